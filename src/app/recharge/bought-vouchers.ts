/*
 * Sorts a purchase record into a single voucher or a list of entries with numbered tokens, and
 * writes either as plain text for sharing. The constructor decides by TypeId which of the two is
 * filled, and sharedText picks the layout by what it finds filled. The words come from a lookup
 * function that the caller passes in. A record of another type leaves the object empty and gives
 * no text.
 */
import { writeMoment } from '../core/forms/dates';
import { RechargeServiceType } from '../core/state/enums';
import type { FixedVoucher, RechargeHistoryRecord, VariableVoucher, VoucherToken } from './recharge-types';

/** Label keys of the words in a shared text. */
const words = {
  serial: 'view.voucher.serial.number',
  token: 'view.voucher.token.number',
  expiry: 'admin.kyc.fields.expirydate',
  amount: 'amount',
  help: 'view.voucher.need.help',
  terms: 'view.voucher.term.and.condition',
  reference: 'recharge.mobile.refrenceid',
  voucher: 'admin.customer.fields.epinrequest.voucher',
};

type Words = Record<keyof typeof words, string>;

interface NumberedToken extends VoucherToken {
  /** Starts again with each entry. */
  voucherTokenNumber: number;
}

/** What a purchase of vouchers has brought. One whose amount the buyer has named is a single voucher. */
export class BoughtVouchers {
  /**
   * Filled for Variable_Vouchers alone; entries then stays empty and date unset.
   */
  readonly own?: VariableVoucher;
  readonly date?: string | null;
  readonly entries: (NonNullable<FixedVoucher['details']>[number] & { numbered: NumberedToken[] })[] = [];

  constructor({ TypeId, FixedVoucher, VariableVoucher }: RechargeHistoryRecord) {
    if (TypeId === RechargeServiceType.Variable_Vouchers) this.own = VariableVoucher ?? undefined;
    if (TypeId !== RechargeServiceType.Vouchers) return;
    this.date = FixedVoucher?.dateTime;
    // Missing details or tokens count as empty lists. Entries and tokens are copied, so the
    // numbers are not written into the record itself.
    this.entries = (FixedVoucher?.details ?? []).map((entry) => ({
      ...entry,
      numbered: (entry.tokens ?? []).map((token, at) => ({ ...token, voucherTokenNumber: at + 1 })),
    }));
  }

  /** What goes to a friend, blank for blank; nothing where there is no voucher. */
  sharedText(currency: string, textOf: (key: string) => string): string | undefined {
    // Swaps each label key for its text, so said.serial holds what textOf gives for words.serial.
    // The cast is needed because Object.fromEntries loses the names of the keys.
    const said = Object.fromEntries(Object.entries(words).map(([word, key]) => [word, textOf(key)])) as Words;
    if (this.own) return sharedOwn(this.own, currency, said);
    return this.entries.length ? this.sharedFixed(currency, said) : undefined;
  }

  /**
   * Needs at least one entry, which sharedText checks beforehand, because first is read without a
   * guard. Tokens are taken from all entries, but name, amount and instructions from the first.
   */
  private sharedFixed(currency: string, said: Words): string {
    const [first] = this.entries;
    const tokens = this.entries.flatMap(({ numbered }) => numbered).flatMap(({ voucherTokenNumber, reference, serialNumber, token }) => [
      `    ${said.voucher} -  ${voucherTokenNumber}`,
      `    ${said.reference} -  ${reference ?? ''}`,
      `    ${said.serial} - ${serialNumber ?? ''}`,
      `    ${said.token} - ${token ?? ''}`,
      `    ${'-'.repeat(70)}`,
      '    ',
    ]);
    return [
      `   ${first.productName ?? ''}  ${moment(this.date)}`,
      '    ',
      ...tokens,
      `   ${said.amount} - ${currency} ${first.productAmount ?? ''},`,
      `   ${first.productInstructions ?? ''}`,
      '  ',
    ].join('\n');
  }
}

/**
 * A missing field leaves its label and punctuation standing with nothing between them, so the
 * number of lines does not depend on the data.
 */
function sharedOwn(voucher: VariableVoucher, currency: string, said: Words): string {
  return [
    `    ${voucher.productName ?? ''}  ${moment(voucher.dateTime)}`,
    `    ${'-'.repeat(60)}`,
    `      ${said.serial} - ${voucher.serialNumber ?? ''},`,
    `      ${said.token} - ${voucher.token ?? ''},`,
    `      ${said.expiry} - ${moment(voucher.expiryDateTime)},`,
    `      ${said.amount} - ${currency} ${voucher.amount ?? ''},`,
    `    ${'-'.repeat(61)}`,
    `      ${voucher.productInstructions ?? ''},`,
    `      ${said.help} : `,
    `      ${voucher.productHelp ?? ''}`,
    `      ${said.terms} `,
    `      ${voucher.customerMessage ?? ''}`,
    '    ',
  ].join('\n');
}

/**
 * Lower case turns "PM" into "pm". A missing or empty text gives an empty string without reaching
 * writeMoment.
 */
const moment = (text: string | null | undefined): string => (text ? writeMoment(text, 'D/M/YYYY, h:mm:ss A').toLowerCase() : '');
