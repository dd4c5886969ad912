/*
 * Holds the data side of the upgrade form: the values it starts with, the record that goes back
 * and the rules between. filledForm and withEntries read the server's model through the same
 * textIn, which lets withEntries tell a changed field from an untouched one. The rules get the
 * model through a function, so their conditions follow a model that arrives or changes later.
 */
import { applyWhen, required, schema, validate } from '@angular/forms/signals';
import type { ChosenFile } from '../core/device/chosen-file';
import { requireSought, type Sought } from '../core/forms/search-field';
import { PaymentMethods } from '../core/server/app-constants';
import { firstText, type Reply } from '../core/server/reply';
import type { UpgradeMemberMatch, UpgradeTransactionModel } from './upgrade-types';

/** What the member fills in, by the names under which it goes back. */
const names = [
  ...(['ddlpkg', 'ddlPaymode', 'BankName', 'BranchName', 'ChequeNumber', 'ChequeDate', 'txtAccHolder', 'EwalletPassword', 'UniqueCode'] as const),
  ...(['ManualDay', 'ManualMonth', 'ManualYear', 'ManualHours', 'ManualMinutes', 'ManualTimeZone'] as const),
];

/**
 * The keys come from names, so a name added there becomes a text field, gets its starting value
 * and is compared before sending.
 */
export type UpgradeForm = Record<(typeof names)[number], string> & { member: Sought<UpgradeMemberMatch>; proof: ChosenFile | null };

/**
 * The one way in which a model's value becomes text. Filling and comparing must share it, or
 * untouched fields would look changed.
 */
const textIn = (model: Partial<UpgradeTransactionModel>, name: string) => firstText((model as Reply)[name]);

/** The package is the member's to choose; the first way to pay is chosen beforehand. */
export function filledForm(model: Partial<UpgradeTransactionModel> = {}): UpgradeForm {
  const texts = Object.fromEntries(names.map((name) => [name, textIn(model, name)])) as Record<(typeof names)[number], string>;
  // These entries stand after the texts and so replace the package and the way to pay that the
  // model brought. Without a list of ways the choice is empty; a first Value of 0 becomes '0',
  // which upgradeRules turns down.
  return { ...texts, ddlpkg: '', ddlPaymode: String(model.ddlPaymodeList?.[0]?.Value ?? ''), member: { text: '' }, proof: null };
}

/** The record as the server sent it, with what the member has changed. */
export function withEntries(model: UpgradeTransactionModel, entered: UpgradeForm): UpgradeTransactionModel {
  // An untouched field is left out, so the record keeps the server's own value and type, a number
  // or null for instance. A text that was emptied differs and is sent as ''.
  const changed = names.filter((name) => entered[name] !== textIn(model, name));
  const { chosen } = entered.member;
  // Later spreads win: first the model, then the changes, then the chosen member. With MemId 1 in
  // the model and a member 9 chosen, 9 is sent; with nobody chosen the spread adds nothing and 1
  // stays.
  return { ...model, ...Object.fromEntries(changed.map((name) => [name, entered[name]])), ...(chosen && { MemId: chosen.MJD_MemID }) };
}

/**
 * False while there is no model yet, so the date rules wait for it.
 */
export const asksForDate = (model?: UpgradeTransactionModel): boolean => !!(model?.ManualDateEnabled && model.ShowPaymode);

export const upgradeRules = (model: () => UpgradeTransactionModel | undefined) =>
  schema<UpgradeForm>((path) => {
    // Text in the search field is not enough here: a match must have been picked from the list.
    applyWhen(path, () => !!model()?.Upgradsetting, ({ member }) => requireSought(member, 'chosen', 'Admin.Resale.MemberId.hint'));
    required(path.ddlpkg, { message: 'Account.Fields.ddlProduct' });
    required(path.ddlPaymode, { message: 'Account.Fields.ddlPaymode' });
    // The first way of the list may only ask for a choice
    validate(path.ddlPaymode, ({ value }) => (value() === '0' ? { kind: 'required', message: 'Account.Fields.ddlPaymode' } : undefined));
    // All six parts are required together, so a half-filled date does not pass.
    applyWhen(path, () => asksForDate(model()), ({ ManualDay, ManualMonth, ManualYear, ManualHours, ManualMinutes, ManualTimeZone }) => {
      for (const part of [ManualDay, ManualMonth, ManualYear, ManualHours, ManualMinutes, ManualTimeZone]) {
        required(part, { message: 'Admin.Customers.CustomerAttributes.Fields.IsRequired' });
      }
    });
    // The condition looks at the present choice, so these fields stop being required as soon as
    // another way is picked, even if they are empty.
    applyWhen(path, ({ value }) => value().ddlPaymode === PaymentMethods.ChequeOrder, ({ BankName, BranchName, ChequeNumber, ChequeDate }) => {
      required(BankName, { message: 'account.fields.bankname.required' });
      required(BranchName, { message: 'account.fields.bankbranchname.required' });
      required(ChequeNumber, { message: 'app.register.validation.chequenumber.required' });
      required(ChequeDate, { message: 'account.fields.chequedateRequired' });
    });
    // The account holder is shown read only and comes from the model, so that rule depends on what
    // the server sent; the password is the member's to enter.
    applyWhen(path, ({ value }) => value().ddlPaymode === PaymentMethods.EWallet, ({ txtAccHolder, EwalletPassword }) => {
      required(txtAccHolder, { message: 'Account.Fields.EWalletAccHolder.Required' });
      required(EwalletPassword, { message: 'account.fields.ewalletpassword.required' });
    });
    applyWhen(path, ({ value }) => value().ddlPaymode === PaymentMethods.EPin, ({ UniqueCode }) => {
      required(UniqueCode, { message: 'dashboard.mydetails.upgradedetails.uniquecode' });
    });
  });
