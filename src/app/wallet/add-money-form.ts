/*
 * Holds the values, rules and small decisions of the add-money form, apart from the page. The
 * payment method steers most of it: `shapeOf` derives from it what is asked for, and the rules use
 * the same function, so that what is shown and what is checked agree.
 */
import { maxLength, metadata, REQUIRED, required, schema, validate } from '@angular/forms/signals';
import type { ChosenFile } from '../core/device/chosen-file';
import { isNumeric } from '../core/forms/value-tests';
import { PaymentMethods } from '../core/server/app-constants';
import type { PaymentMethod } from './wallet-records';

/** What the member fills in. */
export interface AddMoneyForm {
  /**
   * Kept as text, so that it can be shown as typed; the rules turn it into a number.
   */
  amount: string;
  /** System name. */
  method: string;
  bank: string;
  transactionId: string;
  receipt: ChosenFile | null;
  remark: string;
}

export const emptyForm: AddMoneyForm = { amount: '', method: '', bank: '', transactionId: '', receipt: null, remark: '' };

/** What the form asks for, by its payment method. */
export const shapeOf = (method: string) => ({
  isUpi: method === PaymentMethods.UPI,
  needsTransactionId: method !== PaymentMethods.CashDeposit,
  showsTransactionNote: method !== PaymentMethods.ChequeOrder,
});

/**
 * Skipped even when they stand last in the list. If nothing else is offered, the choice starts
 * empty.
 */
const neverPreselected: string[] = [PaymentMethods.CashDeposit, PaymentMethods.ChequeOrder, PaymentMethods.COD, PaymentMethods.UPI];

/** The last method that may be chosen beforehand. */
export const preselection = (methods: PaymentMethod[]): string =>
  methods.findLast(({ PaymentMethodSystemName }) => !neverPreselected.includes(PaymentMethodSystemName))?.PaymentMethodSystemName ?? '';

/**
 * Still allowed itself; only more than this is refused.
 */
const highest = 1_000_000_000;

/** Messages are label keys, or texts that `label` gives. */
export const addMoneyRules = (hasBanks: () => boolean, label: (key: string) => string) =>
  schema<AddMoneyForm>((path) => {
    // Marks the field as required without a message, since the check below already refuses an
    // empty text, which becomes 0.
    metadata(path.amount, REQUIRED, () => true);
    validate(path.amount, ({ value }) => {
      const amount = Number(value());
      // Written as a negation so that text such as "x", which becomes NaN, is refused too.
      if (!(amount > 0)) return { kind: 'min', message: 'admin.traderewallet.fields.amount.greaterthanzero' };
      return amount > highest ? { kind: 'max', message: `${label('admin.traderewallet.fields.amount.lessthan')} ${highest}` } : undefined;
    });
    required(path.method, { message: 'Member.AddMoney.paymoderequired' });
    required(path.bank, {
      message: 'Member.AddMoney.bankNameRequired',
      // A bank is asked for only if there are banks to name, a method is chosen and that method is
      // not UPI.
      when: ({ valueOf }) => hasBanks() && !!valueOf(path.method) && !shapeOf(valueOf(path.method)).isUpi,
    });
    // With no method chosen yet the transaction id already counts as needed; only a cash deposit
    // goes without.
    metadata(path.transactionId, REQUIRED, ({ valueOf }) => shapeOf(valueOf(path.method)).needsTransactionId);
    // Trims first, so that a text of spaces counts as missing.
    validate(path.transactionId, ({ value, valueOf }) =>
      shapeOf(valueOf(path.method)).needsTransactionId && !value().trim()
        ? { kind: 'required', message: 'Admin.TraderEwallet.Fields.TransactionID.Required' }
        : undefined,
    );
    maxLength(path.remark, 100);
    required(path.receipt, { message: 'admin.add.money.request.payment.proof.error' });
  });

/** The amount as it was typed, with two decimals where there were none. */
export function enteredAmount(text: string): string {
  // "12" becomes "12.00" and "12.5" stays "12.5"; anything that is not a number shows as "0.00".
  if (!isNumeric(text)) return '0.00';
  return text.includes('.') ? text : text + '.00';
}
