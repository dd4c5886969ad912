/*
 * Describes the registration form as data: cards made of rows, whose small functions take a view
 * and tell whether something shows, is starred, is disabled or is wrong. Nothing here holds state.
 * Values, settings and found faults come in with the view, and changes go out through the
 * `changed` and `left` hooks, which call the form. Checks elsewhere set faults by name; the rows
 * only translate those names into messages. Since a fault can belong to a row that is not showing,
 * `unaskedFault` finds such cases in the open section.
 */
import { type DatePickerOptions, loadDateOfBirthPickerOptions } from '../../core/forms/date-picker-options';
import { type DatePart, DatePartLists } from '../../core/forms/date-part-lists';
import { relations } from '../../core/forms/relations';
import type { Option } from '../../core/forms/choice-field';
import { OtpChannel } from '../../core/state/enums';
import type { FaultName } from './registration-checks';
import type { RegistrationForm } from './registration-form';
import {
  type EntryName, getFullName, isBankTransfer, isFirm, type PayMode, type Registration, Section, selectedPayMode, type Switch, titleChange,
} from './registration-model';

/** What shows of a registration: itself, and what the last checks have found. */
export interface View extends Registration {
  /**
   * A name that is missing counts as no fault.
   */
  faults: Partial<Record<FaultName, boolean>>;
}

/**
 * Only truthiness counts, so a setting that is null or undefined, or an empty pay mode, means no.
 */
type When = (view: View) => unknown;

/** Gives the text of a label key; empty when there is none. */
type Label = (key: string) => string;
/**
 * A plain string is passed on as it stands, as a label key or a finished text. The function form
 * is for messages with a number in them: it looks up its label itself and returns the finished
 * text.
 */
type Message = string | ((view: View, label: Label) => string);

/** Some of what shows is no part of the server's record: picked days, for one, until they are checked. */
export type FieldName = EntryName | 'dateOfBirthDate' | 'nomineeDateOfBirthDate' | 'isDisabledSponserName';

/** A line of a card. Its texts are label keys, or texts for which there are no labels. */
export interface Row {
  control: 'text' | 'password' | 'choice' | 'radio' | 'date' | 'check' | 'proof' | 'note';
  /**
   * A function where the wording depends on the entries, as with the birthday that becomes a
   * founding date for firms.
   */
  label: string | ((view: View) => string);
  /**
   * Notes and the payment proof have none; entering does nothing for a row without a field.
   */
  field?: FieldName;
  /**
   * A row without it shows whenever its card does, like those for AVSFlag and AVSNumber.
   */
  when?: When;
  /** Marks it as required. */
  star?: When;
  /**
   * Must return an empty text when nothing is wrong, because `unaskedFault` takes any other text
   * for a fault, even while the row is hidden.
   */
  error?: (view: View, label: Label) => string;
  placeholder?: string;
  /**
   * Null and undefined are allowed because several of these lists come straight from the server's
   * record.
   */
  options?: (view: View) => readonly Option[] | null | undefined;
  /**
   * A function, so that the limits are worked out when a row needs them and not once when the
   * module loads.
   */
  dates?: () => DatePickerOptions;
  keyboard?: 'tel' | 'email';
  autocomplete?: AutoFill;
  autocapitalize?: 'off';
  maxLength?: number;
  /**
   * The form gets the entry in upper case, whatever the field shows during typing: "abc" is stored
   * as "ABC".
   */
  capitals?: true;
  readonly?: true;
  /**
   * Depends on the view, unlike `readonly`, which is fixed for the row.
   */
  disabled?: When;
  /** After each change that the newcomer makes. */
  changed?: (form: RegistrationForm) => void;
  /** When the newcomer goes on to something else. */
  left?: (form: RegistrationForm) => void;
  /** Has the entry proved by a one-time code. */
  code?: OtpChannel;
}

/**
 * The result is still a label key where the row has one; translating it is left to the caller.
 */
export const labelOf = ({ label }: Row, view: View): string => (typeof label === 'string' ? label : label(view));

export interface Card {
  section: Section;
  header: string;
  /**
   * Required here, unlike on a row: a card that is there at all times has to say so with `always`.
   */
  when: When;
  rows: readonly Row[];
  /** Two rows side by side: they are short. */
  inPairs?: true;
}

/**
 * Needed for stars above all, since a row without `star` counts as optional.
 */
const always: When = () => true;
/**
 * One switch that is on is enough. With NomineeNameReg null and NomineeDOBReg true, naming both
 * gives true.
 */
const on = (...names: Switch[]): When => ({ settings }) => names.some((name) => settings[name]);

/** The message of the first fault that was found. */
const faults = (messages: Partial<Record<FaultName, Message>>): Row['error'] => (view, label) => {
  // The order in which a row lists its messages decides, not the order in which faults were found.
  // If EmailInvalidError and EmailUniqueError are both set, the email row shows
  // "Common.WrongEmail", which it lists first. Put the more basic fault first when adding one.
  const message = Object.entries(messages).find(([name]) => view.faults[name as FaultName])?.[1] ?? '';
  return typeof message === 'string' ? message : message(view, label);
};

/**
 * The list is built once and the same array comes back on each call, so a row's computed options
 * do not count as changed whenever the view does.
 */
const parts = (list: readonly DatePart[]) => {
  const choices = list.map(({ name, value }) => ({ Text: name, Value: value }));
  return () => choices;
};
/**
 * Object keys are strings, so the key 1 gives the value "1", which matches the "1" that AVSFlag
 * starts with. Keys that look like whole numbers would come first in ascending order, whatever
 * order they are written in.
 */
const choices = (texts: Record<string, string>) => {
  const list = Object.entries(texts).map(([Value, label]) => ({ Value, label }));
  return () => list;
};
/**
 * For choices whose value is also their text: "Mr" gives the value "Mr" with the label "Mr". The
 * value is what the record stores and `isFirm` compares, so rewording "M/s" here would break that
 * test.
 */
const named = (...names: string[]) => choices(Object.fromEntries(names.map((name) => [name, name])));

/**
 * Starred in every case, as the whole card only shows when the date is entered by hand.
 */
const datePart = (field: FieldName, label: string, options: Row['options'], error: Row['error']): Row =>
  ({ control: 'choice', field, label, options, error, star: always });

/**
 * The choices for day to minute are matched against the record's entries, which `confirmedModel`
 * turns back into strings after the first step. The last row starts with the "AM" that
 * `loadedModel` sets.
 */
const manualDate = [
  datePart('JoiningDay', 'Common.Day', parts(DatePartLists.day), faults({ DayRequiredError: ' Joining day is required' })),
  datePart('JoiningMonth', 'Common.Month', parts(DatePartLists.month), faults({ MonthRequiredError: ' Joining month is required' })),
  datePart('JoiningYear', 'Common.Year', parts(DatePartLists.year), faults({ YearRequiredError: ' Joining year is required ' })),
  datePart('ddlMyHours', 'Account.Fields.ddlMyHours', parts(DatePartLists.hour), faults({ HoursReuiredError: ' Joining hours is required ' })),
  datePart('ddlMyMinutes', 'Minute ', parts(DatePartLists.minute), faults({ MinnuteRequiredError: ' Joining minute is required ' })),
  datePart('ddlTimeZone', 'AM/PM ', named('AM', 'PM'), faults({ AmPmRequiredError: ' Joining AM/PM is required ' })),
];

/**
 * Sponsor and placement work alike: typing forgets the earlier answer, leaving the field looks the
 * new ID up, and the name row below shows only while the page marks the ID as valid.
 */
const registration: Row[] = [
  {
    control: 'text', field: 'MJD_Introducer', label: 'Account.Fields.MJD_Introducer', when: on('SponsorEnabled'), star: always,
    disabled: ({ page }) => page.isDisabledSponserName,
    // Comes from the lookup and not from the checks' faults. An ID that is null or undefined gives
    // no error, so an untouched field stays quiet; one that was typed and then emptied is "" and
    // can still show it.
    error: ({ page, model }) => (page.validSponsorId || model.MJD_Introducer == null ? '' : page.sponsorInvalidError),
    // Any change makes the known name outdated, so it is forgotten at once, before the lookup that
    // follows on leaving. `void` drops the lookup's result: nothing here waits for it.
    changed: (form) => form.forgetSponsor(), left: (form) => void form.getSponsorNameById(),
  },
  {
    control: 'text', field: 'lblsponname', label: 'Account.Fields.lblsponname', placeholder: 'Enter Sponser ID',
    // For a member `loadedPage` sets this flag from the start, so the name shows without a lookup.
    when: ({ page }) => page.validSponsorId, readonly: true,
  },
  {
    control: 'check', field: 'isDisabledSponserName', label: 'Account.checkbox.donthavesponid', when: on('IDoNotHaveSponsorEnabled'),
    // The tick is already stored when this runs, so the form can act on its new state.
    changed: (form) => form.selectSponser(),
  },
  {
    control: 'text', field: 'MJD_AdjustedTo', label: 'Account.Fields.MJD_AdjustedTo', when: on('AdjustedEnabled'), star: always,
    // Same rule as for the sponsor. The flag starts as true only if the record came with
    // positions, an AdjustedTo ID and a chosen position.
    error: ({ page, model }) => (page.validAdjustedToId || model.MJD_AdjustedTo == null ? '' : page.adjustedToInvalidError),
    changed: (form) => form.forgetPlacement(), left: (form) => void form.getAdjustedNameById(),
  },
  {
    control: 'text', field: 'lblAdjustedtoName', label: 'Account.Fields.lblAdjustedtoName', when: ({ page }) => page.validAdjustedToId,
    readonly: true,
  },
  {
    control: 'choice', field: 'MJD_LR', label: 'Account.Fields.MJD_LR', when: on('PositionEnabled'), star: always,
    // The values have to be those of the server's list, as the chosen one goes back in the record.
    options: ({ model }) => model.PositionList, error: faults({ PositionRequiredError: 'web.customer.positionnotselected' }),
  },
];

/**
 * Left out altogether when joining is free. Otherwise the first package and the first pay mode of
 * the server's lists are chosen on loading, so both choices start filled if those lists are not
 * empty.
 */
const plan: Row[] = [
  {
    control: 'choice', field: 'ddlProduct', label: 'Account.Fields.ddlProduct', star: always,
    options: ({ model }) => model.PackageList, error: faults({ PackageRequiredError: 'account.fields.ddlproduct' }),
  },
  {
    control: 'choice', field: 'ddlPaymode', label: 'Account.Fields.ddlPaymode', star: always,
    options: ({ model }) => model.PaymodeList, error: faults({ PaymodeRequiredError: 'admin.ewallet.fields.paymode.required' }),
    // Payment, personal, nominee, bank and password cards all depend on this flag, so a new pay
    // mode closes the whole second step until it is confirmed again.
    changed: (form) => form.note({ showPaymentInfoCard: false }),
  },
  {
    control: 'proof', label: 'admin.ewallet.fields.uploadpaymentproof.required', when: isBankTransfer, star: always,
    error: faults({ fileUploadRequired: 'Payment proof required' }),
  },
];

/**
 * A finished text and not a label key.
 */
const cashNote =
  'In cases where an order is placed, an authorized representative will contact you, personally or over telephone, to confirm the order. ' +
  'After the order is confirmed, it will be processed. Orders once confirmed, cannot be cancelled.';

/**
 * A registration has exactly one pay mode, so the groups of payment rows exclude each other. For
 * free registration the mode is "", which matches none of them; "COD" covers each mode that has no
 * entry of its own in `payModes`.
 */
const paidBy = (mode: PayMode): When => (view) => selectedPayMode(view) === mode;

/**
 * The e-wallet holder is read-only: `loadedModel` fills an empty one with the sponsor's ID.
 */
const payment: Row[] = [
  {
    control: 'text', field: 'BankName', label: 'Account.Fields.BankName', when: paidBy('Cheque'), star: always,
    error: faults({ ChequeBankNameRequiredError: 'Account.Fields.BankName.Required' }),
  },
  {
    control: 'text', field: 'BranchName', label: 'Account.Fields.BranchName', when: paidBy('Cheque'), star: always,
    error: faults({ ChequeBranchNameRequiredError: 'Account.Fields.BankBranchName.Required' }),
  },
  {
    control: 'text', field: 'ChequeDDNo', label: 'Account.Fields.ChequeNo', when: paidBy('Cheque'), star: always,
    error: faults({ ChequeDDNoRequiredError: 'app.register.validation.chequenumber.required' }),
  },
  {
    control: 'date', field: 'HChequeDDDate', label: 'Account.Fields.ChequeDate', when: paidBy('Cheque'), star: always,
    // Borrows the birthday picker's options but lifts their earliest date. The spread makes a new
    // object, so the birthday rows keep their limit.
    dates: () => ({ ...loadDateOfBirthPickerOptions(), min: undefined }),
    error: faults({ ChequeDDDateRequiredError: 'Admin.Validation.EnterValidChequeDate' }),
  },
  {
    control: 'text', field: 'txtAccHolder', label: 'Account.Fields.txtAccHolder', when: paidBy('EWallet'), star: always, readonly: true,
    error: faults({ EWalletIdRequiredError: 'web.register.ewalletIDError' }),
  },
  {
    control: 'password', field: 'txtPassword', label: 'Account.Fields.txtPassword', when: paidBy('EWallet'), star: always,
    error: faults({ EWalletPasswordRequiredError: 'Admin.Customers.Customers.List.EnterPassword' }),
  },
  {
    control: 'text', field: 'txtUniqueCode', label: 'txtUnique', autocapitalize: 'off', when: paidBy('EPin'), star: always,
    error: faults({ EpinUniqueCodeRequiredError: 'Admin.Epin.EpinInvalid' }),
  },
  { control: 'note', label: 'Plugins.Payments.Paytm.RedirectionTip', when: paidBy('Paytm') },
  { control: 'note', label: cashNote, when: paidBy('COD') },
];

/**
 * Needs the title setting as well as the title "M/s", because firm details hang on a title that
 * can be chosen.
 */
const ofFirm: When = ({ model, settings }) => isFirm(model) && settings.CustomerTitle;
/**
 * Does not look at the title setting: without a title row the record still starts the second step
 * as "Mr", and the names have to show.
 */
const ofPerson: When = ({ model }) => !isFirm(model);
/**
 * Runs on each change of either name and rewrites the account holder for payouts: "Ann" and "Lee"
 * give "Ann Lee". It replaces what that field held, also if it was typed by hand. With both names
 * null the change is empty and the holder stays.
 */
const fillHolder = (form: RegistrationForm) => form.change(getFullName(form.model()));

/**
 * The title steers this card. Choosing "Mrs" sets Gender to "F", and "Mx" sets it to "Other", as
 * does "M/s", which also swaps the gender and name rows for the two firm rows. Each change of
 * title puts the firm type back to "Proprietor".
 */
const personal: Row[] = [
  {
    control: 'choice', field: 'MPD_Title', label: 'Account.Fields.Title', when: on('CustomerTitle'),
    // Starred only once the checks have found the title missing.
    star: (view) => view.faults.TitleRequiredError,
    options: named('Mr', 'Mrs', 'Ms', 'Mx', 'M/s', 'Dr'), changed: (form) => form.change(titleChange(form.model())),
    error: faults({ TitleRequiredError: ' Please select Title ' }),
  },
  {
    control: 'choice', field: 'Gender', label: 'Account.Fields.Gender', when: (view) => ofPerson(view) && view.settings.GenderEnabled,
    star: always,
    options: choices({
      M: 'Account.Fields.Gender.Male',
      F: 'Account.Fields.Gender.Female',
      Other: 'Admin.Customers.Customers.Fields.Gender.Other',
    }),
    error: faults({ TitleRequiredError: 'Account.Fields.Gender' }),
  },
  {
    control: 'choice', field: 'MPD_FirmType', label: 'Account.Fields.CompanyType', when: ofFirm, star: always,
    options: named('Proprietor', 'Partnership', 'HUF', 'Company'),
    error: faults({ CompanyTypeRequiredError: 'Admin.Validation.SelectAtleastOneRecordInCompanyType' }),
  },
  {
    control: 'text', field: 'MPD_FirmDetail', label: 'Account.Fields.CompanyName', when: ofFirm, star: always, autocomplete: 'organization',
    error: faults({
      CompanyNameRequiredError: 'Admin.Validation.CompanyNameShouldNotNull',
      CompanyNameCharaterStringRequiredError: 'Accept alphabet,numeric, Dots(.), spaces, and underscore( _ ) only ',
    }),
  },
  {
    control: 'text', field: 'FirstName', label: 'Account.Fields.FirstName', when: ofPerson, star: always, autocomplete: 'given-name',
    changed: fillHolder, error: faults({ FirstNameRequiredError: ' First name required ' }),
  },
  {
    control: 'text', field: 'LastName', label: 'Account.Fields.LastName', when: ofPerson, star: always, autocomplete: 'family-name',
    changed: fillHolder, error: faults({ LastNameRequiredError: 'Account.Fields.LastName.Required' }),
  },
  {
    control: 'date', field: 'dateOfBirthDate',
    // The same field and the same checks serve both meanings; only the wording changes.
    label: ({ model }) => (isFirm(model) ? 'Account.Fields.dateofEstablishment' : 'Account.Fields.DateOfBirth'),
    when: on('DateOfBirthEnabled'), star: on('DateOfBirthRequired'), dates: loadDateOfBirthPickerOptions,
    error: faults({
      DateOfBirthRequiredError: 'Account.Fields.DateOfBirth.Required',
      // Takes the placeholder out of the label and puts the age behind it: "Minimum age {0}" with
      // 18 ends in "18", wherever the placeholder stood.
      MinimumDateOfBirthRequiredError: ({ settings }, label) =>
        ` ${label('Account.Fields.DateOfBirth.MinimumAge').replace('{0}', '')} ${settings.DateOfBirthMinimumAge} `,
    }),
  },
  {
    control: 'text', field: 'Email', label: 'Account.Fields.Email', when: on('EmailEnabled'), star: on('EmailRequired'), keyboard: 'email',
    autocomplete: 'email',
    code: OtpChannel.Email,
    error: faults({
      EmailRequiredError: 'Account.Fields.Email.Required', EmailInvalidError: 'Common.WrongEmail',
      EmailUniqueError: 'Account.Register.Errors.EmailAlreadyExists',
    }),
  },
  {
    control: 'text', field: 'Phone', label: 'Account.Fields.Phone', when: on('PhoneEnabled'), star: on('PhoneRequired'), keyboard: 'tel',
    autocomplete: 'tel-national', maxLength: 10,
    code: OtpChannel.SMS,
    error: faults({
      PhoneNumberRequiredError: 'Account.Fields.Phone.Required', InvalidPhoneNumber: 'Account.Fields.Phone.Invalid',
      MinimumPhoneNumber: 'Account.Fields.Phone.Minimum',
    }),
  },
  {
    control: 'text', field: 'Username', label: 'Account.Fields.Username',
    // No username is asked for when the member number serves as one, even if usernames are
    // enabled.
    when: ({ settings }) => !settings.UsernamesasMembernumberEnabled && settings.UsernamesEnabled,
    star: always, autocomplete: 'username', autocapitalize: 'off',
    error: faults({ UsernameRequiredError: 'Account.Fields.Username.Required' }),
  },
  // The server may require what the form does not ask for.
  { control: 'text', field: 'Fax', label: 'Account.Fields.Fax', when: () => false, error: faults({ FaxRequiredError: 'Account.Fields.Fax.Required' }) },
  { control: 'check', field: 'MPD_ApplyPan', label: 'Account.Fields.MPD_ApplyPan', when: on('ApplyPancardEnabled'), star: always },
  {
    control: 'text', field: 'MPD_PanCardNo', label: 'Account.Fields.MPD_PanCardNo',
    // Someone who ticks that they are applying for a card has no number yet, so the tick hides
    // this row. It does not clear an entry made before.
    when: ({ settings, model }) => settings.PancardEnabled && !model.MPD_ApplyPan, star: on('panrequired'),
    capitals: true,
    error: faults({
      PancardNoRequiredError: 'Registration.RequiredPancard', PancardNoInvalidError: 'Registration.InvalidPancard',
      PanUniqueError: 'Register.Pancard.AlreadyUse',
    }),
  },
  { control: 'check', field: 'MPD_Extra18', label: 'Account.Fields.MPD_Extra18', when: on('ApplyAadharCard'), star: always },
  {
    control: 'text', field: 'MPD_AadhaarNo', label: 'Account.Fields.MPD_AadhaarNo',
    // Works like the row for MPD_PanCardNo, with MPD_Extra18 as the tick that hides it.
    when: ({ settings, model }) => settings.enableAadharCard && !model.MPD_Extra18, star: on('adharrequired'), keyboard: 'tel',
    error: faults({
      AadharCardRequiredError: 'Admin.Configuration.Settings.CustomerUser.AadharCardRequired',
      AadharCardInvalidError: 'Registration.InvalidAadhaarNo',
      AadharUniqueError: 'Register.Aadharcard.AlreadyUse',
    }),
  },
  {
    control: 'text', field: 'gstCode', label: 'Account.Fields.GstCode', when: on('enableGSTCodeonRegistration'), star: on('gstrequired'),
    maxLength: 15,
    error: faults({ GstCodeRequiredError: 'Account.Fields.GstCode.Required', GSTNoInvalidError: 'Register.error.gst.entervalid' }),
  },
];

/**
 * Each row has two switches: the one ending in "Reg" shows it, the one ending in "IsMProfile"
 * stars it. The star is only a mark; whether an empty field is a fault is decided by the checks.
 */
const nominee: Row[] = [
  {
    control: 'text', field: 'MPD_nomName', label: 'Account.Fields.MPD_nomName', when: on('NomineeNameReg'),
    star: on('NomineeNameIsMProfile'), error: faults({ NomineeNameRequiredError: 'account.fields.nomineename.required' }),
  },
  {
    control: 'date', field: 'nomineeDateOfBirthDate', label: 'Account.Fields.nomineeDateOfBirth', when: on('NomineeDOBReg'),
    star: on('NomineeDOBIsMProfile'),
    dates: loadDateOfBirthPickerOptions, error: faults({ NomineeDateOfBirthRequiredError: 'Account.Fields.NomineeDOB.Required' }),
  },
  {
    control: 'choice', field: 'MPD_nomRel', label: 'Account.Fields.MPD_nomRel', when: on('NomineeRelationReg'),
    star: on('NomineeRelationIsMProfile'),
    // Fixed in the app, unlike the lists that come with the record; wrapped in a function only
    // because `options` has to be one.
    options: () => relations,
    error: faults({ NomineeRelationRequiredError: 'account.fields.nomineerelation.required' }),
  },
];

/** Only the server judges these. */
const bank: Row[] = [
  {
    control: 'text', field: 'MPD_ChqPayTo', label: 'Account.Fields.MPD_ChqPayTo', when: on('BankAccountHolderNameReg'),
    star: on('BankAccountHolderNameIsMProfile'),
  },
  {
    control: 'text', field: 'MPD_AccNo', label: 'Account.Fields.MPD_AccNo', when: on('BankAccountNumberReg'),
    star: on('BankAccountNumberIsMProfile'),
  },
  { control: 'text', field: 'MPD_Bank', label: 'Account.Fields.MPD_Bank', when: on('BankNameReg'), star: on('BankNameIsMProfile') },
  {
    control: 'text', field: 'MPD_Branch', label: 'Account.Fields.MPD_Branch', when: on('BankBranchNameReg'),
    star: on('BankBranchNameIsMProfile'),
  },
  {
    control: 'text', field: 'MPD_BankAddress', label: 'Account.Fields.MPD_BankAddress', when: on('BankAddressReg'),
    star: on('BankAddressIsMProfile'),
  },
  {
    control: 'choice', field: 'MPDAccountType', label: 'Account.Fields.MPD_BankAccountType', when: on('BankAccountTypeReg'),
    star: on('BankAccountTypeIsMProfile'),
    options: ({ model }) => model.AvailableAccountTypes,
    // The model already holds the new choice here. "Other" opens the free text row below, and any
    // other type closes it again.
    changed: (form) => form.note({ isSelctAccountTypeOther: form.model().MPDAccountType === 'Other' }),
  },
  {
    control: 'text', field: 'AccountType', label: 'Account.Fields.MPD_BankAccountType', when: ({ page }) => page.isSelctAccountTypeOther,
    star: always,
  },
  {
    control: 'text', field: 'MPD_IFSDCode', label: 'admin.bankinformation.fields.branchcode', when: on('BankIFSCCodeReg'),
    star: on('BankIFSCCodeIsMProfile'),
  },
  {
    control: 'radio', field: 'AVSFlag', label: 'Account.Fields.AVSFlag', star: always,
    options: choices({ 1: 'account.fields.avs.s', 2: 'account.fields.avs.p' }),
  },
  { control: 'text', field: 'AVSNumber', label: 'Account.Fields.AVSNumber', star: always, maxLength: 16 },
];

/**
 * Shared by the e-wallet and e-pin passwords; the login password has a length set by the server
 * and so a message of its own.
 */
const tooShort = 'Admin.Password.MustBeFourCharacter';

/**
 * In each row the message for a missing password is listed before the one for its length or a
 * mismatch, so an empty field is called missing.
 */
const passwords: Row[] = [
  {
    control: 'password', field: 'Password', label: 'Account.Fields.Password', when: on('RegistrationPasswordEnabled'), star: always,
    autocomplete: 'new-password',
    error: faults({
      PasswordRequiredError: 'Account.Fields.Password.Required',
      // With a minimum of 6, "At least {0} characters" becomes "At least 6 characters". Only the
      // first placeholder is replaced.
      PasswordMinLenghtError: ({ settings }, label) =>
        label('account.fields.password.lengthvalidation').replace('{0}', String(settings.PasswordMinLength)),
    }),
  },
  {
    control: 'password', field: 'ConfirmPassword', label: 'Account.Fields.ConfirmPassword', placeholder: 'Account.Fields.Password',
    when: on('RegistrationPasswordEnabled'), star: always, autocomplete: 'new-password',
    error: faults({
      ConfirmPasswordRequiredError: 'Account.Fields.ConfirmPassword.Required',
      ConfirmPasswordMissmatchError: 'Account.Fields.ConfirmPassword.PasswordsDoNotMatch',
    }),
  },
  {
    control: 'password', field: 'EwalletPassword', label: 'Account.Fields.EwalletPassword', when: on('EwalletPasswordEnabled'),
    star: always,
    error: faults({ EwalletPswdRequiredError: 'Ewallet.Password.Validation', EwalletPasswordMinLenghtError: tooShort }),
  },
  {
    control: 'password', field: 'EpinPassword', label: 'Account.Fields.EpinPassword', when: on('EPinPasswordEnabled'), star: always,
    error: faults({ EpinPasswordRequiredError: 'Epin.Password.Validation', EpinPasswordMinLenghtError: tooShort }),
  },
];

/** For sections that come with the second step, and only with one of these fields. */
const withAny = (...names: Switch[]): When => (view) => view.page.showPaymentInfoCard && on(...names)(view);

/**
 * The order here is not that of the section numbers: Nominee, 9, and Bank, 10, stand before
 * Passwords, 8. Each section may appear only once, since lookups by section stop at the first
 * match. Registration is the only card without a condition.
 */
export const cards: Card[] = [
  { section: Section.ManualDate, header: 'Account.Register.ManualDate', when: on('ManualDateEnabled'), rows: manualDate, inPairs: true },
  { section: Section.Registration, header: 'Admin.Common.Registration', when: always, rows: registration },
  { section: Section.Plan, header: 'Account.Plandetails', when: ({ settings }) => !settings.AllowFreeRegistration, rows: plan },
  {
    section: Section.Payment, header: 'Checkout.PaymentInfo', rows: payment,
    // For free registration the pay mode is "", which is falsy, so the card stays away even in the
    // second step.
    when: (view) => view.page.showPaymentInfoCard && selectedPayMode(view),
  },
  { section: Section.Personal, header: 'Account.YourPersonalDetails', when: ({ page }) => page.showPaymentInfoCard, rows: personal },
  {
    section: Section.Nominee, header: 'Account.NomineeDetails', rows: nominee,
    when: withAny('NomineeNameReg', 'NomineeDOBReg', 'NomineeRelationReg'),
  },
  {
    section: Section.Bank, header: 'Account.YourBankInformation', rows: bank,
    when: withAny(
      'BankAccountHolderNameReg', 'BankAccountNumberReg', 'BankNameReg', 'BankAccountTypeReg', 'BankIFSCCodeReg', 'BankBranchNameReg',
      'BankAddressReg',
    ),
  },
  {
    section: Section.Passwords, header: 'Account.YourPassword', rows: passwords,
    when: withAny('RegistrationPasswordEnabled', 'EwalletPasswordEnabled', 'EPinPasswordEnabled'),
  },
];

/** What alone is wrong in the open section though no field there asks for it: its label. */
export function unaskedFault(view: View): string | undefined {
  // Undefined when no section is open or when the open one has no card, such as Section.Company;
  // the result is then undefined too.
  const open = cards.find(({ section }) => section === view.page.expandContentIndex);
  // Hidden rows are included on purpose. `String` stands in for the label lookup and returns the
  // key itself, which is enough because only empty or not empty matters here.
  const wrong = open?.rows.filter(({ error }) => error?.(view, String)) ?? [];
  // A faulty row that shows displays its own error, so nothing more has to be said, even if a
  // hidden row is wrong as well.
  if (wrong.some(({ when }) => !when || when(view))) return undefined;
  // If FaxRequiredError is the only fault in the open personal section, the result is
  // "Account.Fields.Fax", as the fax row never shows. With several hidden faults the first row
  // wins; with none the list is empty and gives undefined.
  return wrong.map((row) => labelOf(row, view)).at(0);
}
