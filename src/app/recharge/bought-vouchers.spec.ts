/*
 * Checks BoughtVouchers against small purchase records: the numbering of tokens, the exact shared
 * text, and what happens when fields or whole vouchers are missing. A simple function replaces the
 * label lookup, so the expected words are the last parts of the label keys.
 */
import { RechargeServiceType } from '../core/state/enums';
import { BoughtVouchers } from './bought-vouchers';

/**
 * Both 'view.voucher.serial.number' and 'view.voucher.token.number' end up as "number", which is
 * why serial and token lines start alike below.
 */
const textOf = (key: string) => key.split('.').at(-1) ?? '';

test('the text of several purchases tells every token, and of the first entry what it is', () => {
  const tokens = [{ reference: 'R1', serialNumber: 'S1', token: 'T1' }, { reference: null, serialNumber: 'S2', token: 'T2' }];
  const details = [{ productName: 'Games', productAmount: 50, productInstructions: 'Redeem it.', tokens }, { productName: 'Films', tokens: tokens.slice(0, 1) }];
  const bought = new BoughtVouchers({ TypeId: RechargeServiceType.Vouchers, FixedVoucher: { dateTime: '2026-11-02T15:04:05', details } });
  expect(bought.entries.map(({ numbered }) => numbered.map(({ voucherTokenNumber }) => voucherTokenNumber))).toEqual([[1, 2], [1]]);
  const token = (at: number, ...[reference, serial, code]: string[]) =>
    [`    voucher -  ${at}`, `    refrenceid -  ${reference}`, `    number - ${serial}`, `    number - ${code}`, `    ${'-'.repeat(70)}`, '    '];
  // The tokens of both entries run on as 1, 2, 1, while the heading, amount and instructions are
  // those of Games alone. The time 15:04:05 is expected as 3:04:05 pm.
  expect(bought.sharedText('R', textOf)?.split('\n')).toEqual([
    '   Games  2/11/2026, 3:04:05 pm', '    ', ...token(1, 'R1', 'S1', 'T1'), ...token(2, '', 'S2', 'T2'), ...token(1, 'R1', 'S1', 'T1'),
    '   amount - R 50,', '   Redeem it.', '  ',
  ]);
});

test('a voucher of an own amount has a text without gaps for what is missing', () => {
  const VariableVoucher = { productName: 'Songs', serialNumber: 'S1', token: 'T1', amount: 20.1, expiryDateTime: null, productHelp: null };
  const text = new BoughtVouchers({ TypeId: RechargeServiceType.Variable_Vouchers, VariableVoucher }).sharedText('R', textOf);
  expect(text?.split('\n').slice(0, 6)).toEqual([
    '    Songs  ', `    ${'-'.repeat(60)}`, '      number - S1,', '      number - T1,', '      expirydate - ,', '      amount - R 20.1,',
  ]);
  // Looks at the whole text, so it also covers the lines after the six compared above.
  expect(text).not.toMatch(/null|undefined/);
});

test.each([RechargeServiceType.Vouchers, RechargeServiceType.Variable_Vouchers])('a purchase of kind %i without its vouchers has nothing to share', (TypeId) => {
  const bought = new BoughtVouchers({ TypeId, FixedVoucher: null, VariableVoucher: null });
  expect([bought.own, bought.entries, bought.sharedText('R', textOf)]).toEqual([undefined, [], undefined]);
});
