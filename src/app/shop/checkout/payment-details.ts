import { PaymentMethods } from '../../core/server/app-constants';
import type { CheckoutRecord } from '../catalogue/cart-types';

/** A member of the record that the member fills in, and the labels of its name and of its absence. */
export interface PaymentField {
  name: 'txtAccHolder' | 'txtPassword' | 'txtUniqueCode' | 'BankName' | 'BranchName' | 'ChequeDDNo' | 'HChequeDDDate';
  label: string;
  missing: string;
}

/** What a payment method shows and needs. */
export interface PaymentDetails {
  fields?: PaymentField[];
  /** A label key, or a text for which there is no label. */
  text?: string;
  needsProof?: true;
}

const cash: PaymentDetails = { text: 'payment.cashondelivery.description' };

const wallet: PaymentDetails = {
  fields: [
    { name: 'txtAccHolder', label: 'Account.Fields.txtAccHolder', missing: 'web.register.ewalletIDError' },
    { name: 'txtPassword', label: 'Account.Fields.txtPassword', missing: 'Admin.Customers.Customers.List.EnterPassword' },
  ],
};

const byMethod: Record<string, PaymentDetails | undefined> = {
  [PaymentMethods.COD]: cash,
  [PaymentMethods.CashDeposit]: cash,
  [PaymentMethods.EWallet]: wallet,
  [PaymentMethods.CreditEWallet]: wallet,
  [PaymentMethods.EPin]: {
    fields: [{ name: 'txtUniqueCode', label: 'account.fields.txtuniquecode', missing: 'Admin.Epin.EpinInvalid' }],
  },
  [PaymentMethods.ChequeOrder]: {
    fields: [
      { name: 'BankName', label: 'Account.Fields.BankName', missing: 'account.fields.bankname.required' },
      { name: 'BranchName', label: 'Account.Fields.BranchName', missing: 'account.fields.bankbranchname.required' },
      { name: 'ChequeDDNo', label: 'Account.Fields.ChequeNo', missing: 'app.register.validation.chequenumber.required' },
      { name: 'HChequeDDDate', label: 'Account.Fields.ChequeDate', missing: 'Admin.Validation.EnterValidChequeDate' },
    ],
  },
  [PaymentMethods.BankTransfer]: { needsProof: true },
  [PaymentMethods.Paytm]: { text: 'plugins.payments.paytm.redirectiontip' },
  [PaymentMethods.RazorPay]: { text: 'You will be redirected to RazorPay site to complete the order.' },
  [PaymentMethods.Khalti]: { text: 'plugins.payments.khaltipay.redirectiontip' },
};

export const detailsOf = (method = ''): PaymentDetails | undefined => byMethod[method];

/** The fields of the chosen method that are still empty; blanks count as an entry. */
export const missingDetails = (record: CheckoutRecord): PaymentField['name'][] =>
  record.BypassPaymentMethodSelectionIfOnlyOne
    ? []
    : (detailsOf(record.PaymentMethodSystemName)?.fields ?? []).map(({ name }) => name).filter((name) => !record[name]);
