/*
 * Holds the values that go with an order besides its vouchers, and the rules they must meet.
 * filledForm turns the server's record into starting values, and orderRules builds the schema that
 * checks them. What is checked depends on the asked function, which tells whether a trader is
 * wanted and which payment method is in force.
 */
import { applyWhen, maxLength, required, schema, type SchemaPath, validate } from '@angular/forms/signals';
import type { ChosenFile } from '../core/device/chosen-file';
import { requireSought, type Sought } from '../core/forms/search-field';
import { validateIsAlphabetical, validateIsNumeric } from '../core/forms/value-tests';
import { PaymentMethods } from '../core/server/app-constants';
import type { EpinRequestModel, TraderMatch } from './epin-records';

/** What the member fills in besides the vouchers. */
export interface OrderForm {
  requestTo: string;
  /**
   * Text and choice are kept apart: a typed name counts as a trader once chosen is set.
   */
  trader: Sought<TraderMatch>;
  /** System name. */
  method: string;
  bank: string;
  branch: string;
  chequeNo: string;
  chequeDate: string;
  holder: string;
  password: string;
  receipt: ChosenFile | null;
}

/** The value for orders that go to the company itself. */
export const company = '1';

/** The methods that members know here, in the server's order; it may offer more. */
export const shownMethods: string[] = [
  PaymentMethods.PayStack, PaymentMethods.BankTransfer, PaymentMethods.CashDeposit, PaymentMethods.ChequeOrder, PaymentMethods.EWallet,
];

/**
 * Bank transfer and cheque take one; for the other methods the answer is false.
 */
export const takesReceipt = (method: string): boolean => method === PaymentMethods.BankTransfer || method === PaymentMethods.ChequeOrder;

/** As the server's record has it. */
export const filledForm = (model: EpinRequestModel = {}, holder: string): OrderForm => ({
  requestTo: String(model.RequestToList?.[0]?.Value ?? company),
  trader: { text: model.TraderName ?? '', chosen: model.TraderId ? { Id: model.TraderId, label: model.TraderName ?? '' } : undefined },
  method: '',
  bank: model.ChequeBank ?? '',
  branch: model.ChequeBranch ?? '',
  chequeNo: model.ChequeNo ?? '',
  chequeDate: model.ChequeDate ?? '',
  holder,
  password: model.txtPassword ?? '',
  receipt: null,
});

/** What the order asks for: a field that is hidden is not in force. */
export interface Asked {
  /**
   * True while the order has to name a trader; otherwise the trader field may stay empty.
   */
  trader: boolean;
  method: string;
}

/**
 * Takes a function, not a value, so that the conditions are worked out anew when the signals it
 * reads change. Values of a method no longer chosen stay in the form but cannot make it invalid.
 */
export const orderRules = (asked: () => Asked) =>
  schema<OrderForm>((path) => {
    applyWhen(path, () => asked().trader, ({ trader }) => requireSought(trader, 'chosen', 'Admin.Validation.TraderIdNameRequired'));
    applyWhen(path, () => asked().method === PaymentMethods.ChequeOrder, ({ bank, branch, chequeNo, chequeDate }) => {
      needs(bank, 'Account.Fields.BankName.Required', validateIsAlphabetical, 'Registration.InvalidBankName');
      needs(branch, 'account.fields.BranchName.required', validateIsAlphabetical, 'Registration.InvalidBranchName');
      needs(chequeNo, 'app.register.validation.chequenumber.required', validateIsNumeric, 'Registration.InvalidBankName');
      // Comes on top of the numeric test: six characters pass, seven do not.
      maxLength(chequeNo, 6, { message: 'Registration.InvalidBankName' });
      required(chequeDate, { message: 'Admin.Validation.EnterValidChequeDate' });
    });
    applyWhen(path, () => asked().method === PaymentMethods.EWallet, ({ holder, password }) => {
      required(holder, { message: 'Account.Fields.EWalletAccHolder.Required' });
      required(password, { message: 'account.fields.ewalletpassword.required' });
    });
  });

/**
 * Joins two rules that never complain together: empty text fails the first alone, since the second
 * passes over it, and filled text can fail the second alone.
 */
function needs(field: SchemaPath<string>, missing: string, isRight: (text: string) => boolean, wrong: string): void {
  required(field, { message: missing });
  validate(field, ({ value }) => (value() && !isRight(value()) ? { kind: 'form', message: wrong } : undefined));
}
