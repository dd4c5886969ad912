import { maxLength, metadata, REQUIRED, required, schema, validate } from '@angular/forms/signals';
import type { ChosenFile } from '../core/device/chosen-file';
import { isNumeric } from '../core/forms/value-tests';
import { PaymentMethods } from '../core/server/app-constants';
import type { PaymentMethod } from './wallet-records';

/** What the member fills in. */
export interface AddMoneyForm {
  amount: string;
  /** System name. */
  method: string;
  bank: string;
  transactionId: string;
  receipt: ChosenFile | null;
  remark: string;
}

export const emptyForm: AddMoneyForm = { amount: '', method: '', bank: '', transactionId: '', receipt: null, remark: '' };

/** What the form asks for; the payment method decides, once the member has tapped one. */
export interface FormShape {
  isUpi: boolean;
  showsTransactionStar: boolean;
  needsTransactionId: boolean;
  showsTransactionNote: boolean;
}

export const firstShape: FormShape = { isUpi: false, showsTransactionStar: true, needsTransactionId: false, showsTransactionNote: true };

export const shapeOf = (method: string): FormShape => ({
  isUpi: method === PaymentMethods.UPI,
  showsTransactionStar: method !== PaymentMethods.CashDeposit,
  needsTransactionId: method !== PaymentMethods.CashDeposit,
  showsTransactionNote: method !== PaymentMethods.ChequeOrder,
});

const neverPreselected: string[] = [PaymentMethods.CashDeposit, PaymentMethods.ChequeOrder, PaymentMethods.COD, PaymentMethods.UPI];

/** The last method that may be chosen beforehand. A bank transfer among them asks for its transaction, chosen or not. */
export function preselection(methods: PaymentMethod[]): { method: string; needsTransactionId: boolean } {
  const names = methods.map(({ PaymentMethodSystemName }) => PaymentMethodSystemName).filter((name) => !neverPreselected.includes(name));
  return { method: names.at(-1) ?? '', needsTransactionId: names.includes(PaymentMethods.BankTransfer) };
}

const highest = 1_000_000_000;

/** Messages are label keys, or texts that `label` gives. */
export const addMoneyRules = (shape: () => FormShape, hasBanks: () => boolean, label: (key: string) => string) =>
  schema<AddMoneyForm>((path) => {
    validate(path.amount, ({ value }) => {
      const amount = Number(value());
      if (!(amount > 0)) return { kind: 'min', message: 'admin.traderewallet.fields.amount.greaterthanzero' };
      return amount > highest ? { kind: 'max', message: `${label('admin.traderewallet.fields.amount.lessthan')} ${highest}` } : undefined;
    });
    required(path.method, { message: 'Member.AddMoney.paymoderequired' });
    required(path.bank, {
      message: 'Member.AddMoney.bankNameRequired',
      when: ({ valueOf }) => hasBanks() && !!valueOf(path.method) && !shape().isUpi,
    });
    metadata(path.transactionId, REQUIRED, () => shape().showsTransactionStar);
    validate(path.transactionId, ({ value }) =>
      shape().needsTransactionId && !value().trim()
        ? { kind: 'required', message: 'Admin.TraderEwallet.Fields.TransactionID.Required' }
        : undefined,
    );
    maxLength(path.remark, 100);
    required(path.receipt, { message: 'admin.add.money.request.payment.proof.error' });
  });

/** The amount as it was typed, with two decimals where there were none. */
export function enteredAmount(text: string): string {
  if (!isNumeric(text)) return '0.00';
  return text.includes('.') ? text : text + '.00';
}
