/*
 * Checks which rows a finished purchase gets, and in what order, for each kind and for wallet and
 * online payment. Rows are compared as "label text", so the constants below spell out the expected
 * lines and the table puts them together.
 */
import { RechargeServiceType } from '../core/state/enums';
import type { RechargeOrderResult, RechargeResultState, WalletResult } from './recharge-types';
import { resultRows } from './result-rows';

/**
 * The empty CategoryName still gives a row, while the null TotalPVPoints gives none.
 */
const order: RechargeOrderResult = {
  ReferenceAccountNumber: '831', OperatorName: 'Karoo', ProductName: 'Card', Quantity: 2, CategoryName: '', Amount: 49, CurrencyCode: 'R',
  AmountString: 'R49.00', RechargeReferenceId: 'VA1', TotalPVPoints: null, Product: '{"name":"Weekend"}',
};
/**
 * The first text ends in a blank because the category is empty. The wallet amount is built from
 * currency and number: 'R', a blank and 49 give 'R 49.00'.
 */
const end = ['recharge.successful.prepaid.recharge ', 'recharge.successful.amount R 49.00', 'recharge.successful.transaction.id VA1'];
/**
 * Paid online, the amount is the server's AmountString as it came, without the blank.
 */
const endOnline = [end[0], 'recharge.successful.amount R49.00', end[2]];
const vouchers = ['recharge.make.payment.service.provider.name Karoo', 'recharge.voucher.options Card', 'quantity 2'];
const number = 'recharge.successful.mobile.number 831';
const account = 'recharge.successful.account.number 831';
const meter = 'plugins.shipping.fedex.fields.meternumber 831';
const { Mobile_Recharge, Bill_Payment, Vouchers, Electricity } = RechargeServiceType;
/**
 * resultRows goes by the flags alone; rechargeType and fromPage are here because the type asks for
 * them.
 */
const airtime: WalletResult = { fromMobileRecharge: true, fromBillInformationPage: false, rechargeType: Mobile_Recharge, fromPage: 'fromMobileRecharge' };

describe('result of a purchase', () => {
  it.each<[what: string, state: Omit<RechargeResultState, 'successResponceData'>, rows: string[], told?: RechargeOrderResult]>([
    ['airtime', airtime, [number, 'recharge.successful.plan Weekend', ...end]],
    ['airtime for an own amount', airtime, [number, ...end], { ...order, Product: '""' }],
    ['a bill', { fromBillInformationPage: true, fromMobileRecharge: false, rechargeType: Bill_Payment }, [account, ...end]],
    ['vouchers', { fromBuyVoucherPage: true, rechargeType: Vouchers }, [...vouchers, ...end]],
    ['electricity', { fromElectricityPage: true, rechargeType: Electricity }, [end[0], meter, end[1], end[2]]],
    ['a store voucher', { fromShopRiteVoucher: true }, [number, ...end]],
    ['airtime paid online', { fromNetCash: true, fromPage: 'fromMobileRecharge' }, [number, 'recharge.successful.plan Weekend', ...endOnline]],
    ['a bill paid online', { fromNetCash: true, fromPage: 'fromBillInformationPage' }, [account, end[2], ...endOnline]],
    ['electricity paid online', { fromNetCash: true, fromPage: 'fromElectricityRechargePage' }, [meter, ...endOnline]],
    ['a store voucher paid online', { fromNetCash: true, fromPage: 'fromShopRiteVoucherPage' }, endOnline],
    ['a purchase of which little is known', airtime, [], { OrderStatusId: 10, Amount: null }],
  ])('%s', (_, state, rows, successResponceData = order) => {
    // Omit on a union keeps only the keys that all its members share, so the flags are lost from
    // the type and the cast brings them back. A case without a fourth value uses the order above.
    const shown = resultRows({ ...state, successResponceData } as RechargeResultState);
    // The values are already bound to the rows, so an empty record is enough for the call. A text
    // that is no function would print as "false" and fail the case.
    expect(shown.map(({ label, text }) => `${label} ${typeof text === 'function' && text({})}`)).toEqual(rows);
  });
});
