/*
 * Judges a registration by its settings, model and page state and names what is wrong. Small
 * checks each give a record of faults; firstStepFaults and secondStepFaults merge them, and
 * checkFirstStep and validateRegistrationData add the section to be mended first. remainingFaults
 * later narrows such a finding as fields are put right. personalEntries and nomineeEntries work
 * the other way and turn dates held by the page into entries for the record.
 */
import { dayOfMoment, readDay, yearsSince } from '../../core/forms/dates';
import { isEmptyOrNull } from '../../core/forms/value-tests';
import {
  checkForRequiredValidation, type Entry, isBankTransfer, isFirm, type Registration, type RegistrationModel, Section, selectedPayMode,
} from './registration-model';

// Each check gives all its faults by name, true or false, so that it also takes back those of the time before.

const isMissing = (value: unknown) => !checkForRequiredValidation(value);
/**
 * An emptied entry is '' and not absent. documentFault relies on this to tell a cleared number
 * from one never given.
 */
const isAbsent = (value: Entry) => value === undefined || value === null;
/**
 * String alone would turn null into the word 'null', and the patterns would then test that word.
 */
const text = (value: Entry) => String(value ?? '');

export const hasFault = (faults: object) => Object.values(faults).includes(true);

/** What a check of a whole step comes to. */
interface Finding {
  faults: Faults;
  /** Holds what must be mended first; undefined when all is well. */
  section: Section | undefined;
}

type Faults = Partial<Record<FaultName, boolean>>;
/**
 * Derived from what the two steps return, so a fault added to one of their checks becomes a valid
 * name without further work.
 */
export type FaultName = keyof (ReturnType<typeof firstStepFaults> & ReturnType<typeof secondStepFaults>);

export function checkFirstStep(registration: Registration): Finding {
  const faults = firstStepFaults(registration);
  // The order is that of urgency: a missing proof opens Plan even if the date is incomplete, too.
  // Once proof and date are ruled out, only placement or plan faults can be left, so an unchosen
  // package opens Registration.
  const section = faults.fileUploadRequired ? Section.Plan
    : hasFault(ValidateManualDateInformation(registration)) ? Section.ManualDate
    : hasFault(faults) ? Section.Registration
    : undefined;
  return { faults, section };
}

export function validateRegistrationData(registration: Registration, now: Date): Finding {
  // The order of these pairs decides which section opens. The company takes part only here and not
  // in secondStepFaults, so a finding can name a section although none of its faults is true.
  const byUrgency: [faults: object, section: Section][] = [
    [validatePaymentInformation(registration), Section.Payment],
    [ValidateManualDateInformation(registration), Section.ManualDate],
    [validatePersonalInformation(registration, now), Section.Personal],
    [validateCompanyInformation(registration), Section.Company],
    [validateNomineeInformation(registration), Section.Nominee],
    [validatePasswordInformation(registration), Section.Passwords],
  ];
  return { faults: secondStepFaults(registration, now), section: byUrgency.find(([faults]) => hasFault(faults))?.[1] };
}

/** Whether an entry is taken already, only the server can say. */
export const uniqueFaults: Partial<Record<string, FaultName>> = { Email: 'EmailUniqueError', MPD_PanCardNo: 'PanUniqueError', MPD_AadhaarNo: 'AadharUniqueError' };

/** What the last check found and is still wrong: a message goes when its field is put right. */
export function remainingFaults(found: Faults, registration: Registration): Faults {
  // Both steps are checked again, whichever of them made the finding, so every name it can hold
  // has a present value.
  const present: Faults = { ...firstStepFaults(registration), ...secondStepFaults(registration, new Date()) };
  // The checks here give false for these, which would wipe out the server's word at once. With
  // true, the finding alone decides, and taking such a fault back is up to the caller.
  for (const fault of Object.values(uniqueFaults)) if (fault) present[fault] = true;
  // A fault must be both found and still present. This can take messages away but not add any, so
  // a field not yet complained of stays quiet.
  return Object.fromEntries(Object.entries(found).map(([name, isFound]) => [name, isFound && present[name as FaultName]]));
}

/**
 * The merged checks need distinct names, since a later spread would overwrite an earlier fault.
 */
const firstStepFaults = (registration: Registration) => ({
  ...ValidateManualDateInformation(registration),
  ...validatePlacement(registration),
  ...validatePlan(registration),
  ...validatePaymentProof(registration),
});

/** The plan can still change; its faults show, and stop nobody any more. */
const secondStepFaults = (registration: Registration, now: Date) => ({
  ...validatePlan(registration),
  ...ValidateManualDateInformation(registration),
  ...validatePaymentInformation(registration),
  ...validatePersonalInformation(registration, now),
  ...validateNomineeInformation(registration),
  ...validatePasswordInformation(registration),
});

// The first step

/** Only whole dates count; whether there is such a day, the server says. */
function ValidateManualDateInformation({ model, settings }: Registration) {
  // Each part is judged alone, so several can be missing at once. A '0' counts as given here,
  // unlike in validatePlan.
  const lacks = (value: Entry) => !!settings.ManualDateEnabled && isMissing(value);
  return {
    DayRequiredError: lacks(model.JoiningDay),
    MonthRequiredError: lacks(model.JoiningMonth),
    YearRequiredError: lacks(model.JoiningYear),
    HoursReuiredError: lacks(model.ddlMyHours),
    MinnuteRequiredError: lacks(model.ddlMyMinutes),
    AmPmRequiredError: lacks(model.ddlTimeZone),
  };
}

/**
 * Each entry hangs on its own switch; free registration does not lift these demands as it does the
 * plan's.
 */
function validatePlacement({ model, settings }: Registration) {
  return {
    SponsorRequiredError: !!settings.SponsorEnabled && isEmptyOrNull(model.MJD_Introducer),
    AdjustedToRequiredError: !!settings.AdjustedEnabled && isEmptyOrNull(model.MJD_AdjustedTo),
    PositionRequiredError: !!settings.PositionEnabled && isEmptyOrNull(model.MJD_LR),
  };
}

/** The value "0" only asks for a choice. */
function validatePlan({ model, settings }: Registration) {
  const lacks = (value: Entry) => !settings.AllowFreeRegistration && (isEmptyOrNull(value) || value === '0');
  return { PackageRequiredError: lacks(model.ddlProduct), PaymodeRequiredError: lacks(model.ddlPaymode) };
}

/**
 * A picture that is merely chosen is not enough: PaymentProofComponent sets isfileUploaded only
 * after the server has accepted it.
 */
const validatePaymentProof = (registration: Registration) => ({
  fileUploadRequired: isBankTransfer(registration) && !registration.page.isfileUploaded,
});

// The second step

export function validatePaymentInformation(registration: Registration) {
  const { model } = registration;
  // The mode is a short name, not the value of ddlPaymode: 'Payments.CheckMoneyOrder' comes out as
  // 'Cheque'. Only one mode holds at a time, so the faults come from one group at most.
  const mode = selectedPayMode(registration);
  return {
    EpinUniqueCodeRequiredError: mode === 'EPin' && isMissing(model.txtUniqueCode),
    EWalletIdRequiredError: mode === 'EWallet' && isMissing(model.txtAccHolder),
    EWalletPasswordRequiredError: mode === 'EWallet' && isMissing(model.txtPassword),
    ChequeBankNameRequiredError: mode === 'Cheque' && isMissing(model.BankName),
    ChequeBranchNameRequiredError: mode === 'Cheque' && isMissing(model.BranchName),
    ChequeDDNoRequiredError: mode === 'Cheque' && isMissing(model.ChequeDDNo),
    ChequeDDDateRequiredError: mode === 'Cheque' && isMissing(model.HChequeDDDate),
  };
}

export function validatePersonalInformation(registration: Registration, now: Date) {
  const { model, settings, page } = registration;
  const firm = isFirm(model);
  // UsernamesEnabledInSignUp demands a user name even where the member number would otherwise take
  // its place.
  const hasUsername = (!settings.UsernamesasMembernumberEnabled && !!settings.UsernamesEnabled) || !!settings.UsernamesEnabledInSignUp;
  // A firm gives its type and name instead of a first and last name. Picking a country code makes
  // a phone number necessary even if the settings do not, while the code itself is demanded only
  // where the settings require the number. EmailUniqueError is a fixed false: it keeps the name
  // among the faults and takes back an earlier finding of the server.
  return {
    TitleRequiredError: isEmptyOrNull(model.MPD_Title),
    CompanyTypeRequiredError: firm && isMissing(model.MPD_FirmType),
    CompanyNameRequiredError: firm && isMissing(model.MPD_FirmDetail),
    CompanyNameCharaterStringRequiredError: firm && !isMissing(model.MPD_FirmDetail) && !/^[A-Za-z0-9 ._&]+$/.test(text(model.MPD_FirmDetail)),
    ManualRegistrationDateRequired: !!settings.ManualDateEnabled && [model.JoiningDay, model.JoiningMonth, model.JoiningYear].some(isEmptyOrNull),
    FirstNameRequiredError: !firm && isMissing(model.FirstName),
    LastNameRequiredError: !firm && isMissing(model.LastName),
    DateOfBirthRequiredError: !!settings.DateOfBirthRequired && !page.dateOfBirthDate,
    MinimumDateOfBirthRequiredError: !isOldEnough(registration, now),
    ...verifyEmail(registration),
    EmailUniqueError: false,
    ...phoneFaults(model, needsPhone(registration) || page.isCountryCodeSelected),
    CountryCodeRequiredError: !!settings.CountryEnabled && needsPhone(registration) && (!page.isCountryCodeSelected || isMissing(model.CountryCode)),
    FaxRequiredError: !!settings.FaxEnabled && !!settings.FaxRequired && isMissing(model.Fax),
    UsernameRequiredError: hasUsername && isMissing(model.Username),
    ...panFaults(registration),
    ...aadhaarFaults(registration),
    ...gstFaults(registration),
  };
}

/** What the personal details add to the record once they are checked. */
export function personalEntries(registration: Registration, now: Date): RegistrationModel {
  const [DateOfBirthDay, DateOfBirthMonth, DateOfBirthYear] = registration.page.dateOfBirthDate.split('/');
  // isOldEnough lets an empty date pass, so the date is tested separately. '05/03/2001' gives
  // '05', '03' and '2001' as text; a birthday below the minimum age adds nothing.
  const born: RegistrationModel = registration.page.dateOfBirthDate && isOldEnough(registration, now) ? { DateOfBirthDay, DateOfBirthMonth, DateOfBirthYear } : {};
  return { ...born, ...trimmedPhone(registration.model) };
}

/** The address alone, before a code goes to it. */
export function verifyEmail({ model: { Email }, settings: { EmailEnabled, EmailRequired } }: Registration) {
  // An empty address is either a required one or no fault at all, and only one that is there is
  // tested for its form. With EmailRequired off, '' thus passes while 'a@b' is invalid.
  const lacks = EmailRequired ? isMissing(Email) : isEmptyOrNull(Email);
  return {
    EmailRequiredError: !!EmailEnabled && !!EmailRequired && lacks,
    EmailInvalidError: !!EmailEnabled && !lacks && !validateEmailAddress(text(Email)),
  };
}

/** The number alone, before a code goes to it. */
export const verifyMobileNUmber = (registration: Registration) => phoneFaults(registration.model, needsPhone(registration));

/**
 * An empty phone gives {} and not Phone: '', so spreading the result leaves an existing entry
 * alone.
 */
export const trimmedPhone = ({ Phone }: RegistrationModel): RegistrationModel => (isEmptyOrNull(Phone) ? {} : { Phone: text(Phone).trim() });

const needsPhone = ({ settings }: Registration) => !!settings.PhoneEnabled && !!settings.PhoneRequired;

/** Blanks alone are no number. */
function phoneFaults({ Phone }: RegistrationModel, isNeeded: boolean) {
  // Number('') is 0, so an empty phone is not called invalid. The faults can coincide: 'abc' is
  // both invalid and too short.
  const number = text(Phone).trim();
  return {
    PhoneNumberRequiredError: isNeeded && isMissing(number),
    InvalidPhoneNumber: !validatePhoneNumber(number),
    MinimumPhoneNumber: !isMissing(number) && number.length < 9,
  };
}

/**
 * The address must end in a dot and two to four letters: 'some-mail.co.in' passes, 'a@b' has no
 * dot and fails.
 */
const validateEmailAddress = (address: string): boolean => /^[A-Z0-9a-z._%\xb1]+@([A-Za-z0-9-]+\.)+[A-Za-z]{2,4}$/.test(address);

/** Anything that reads as a number; so does nothing at all. */
const validatePhoneNumber = (number: string): boolean => !Number.isNaN(Number(number));

const isOldEnough = ({ model, settings, page }: Registration, now: Date) =>
  isFirm(model) || validateMinimumYearRequired(settings.DateOfBirthMinimumAge, page.dateOfBirthDate, now);

/**
 * Without a minimum age or a readable date nobody is too young; a missing birthday is left to
 * DateOfBirthRequiredError. For a minimum of 18 on 15 June 2026, 15/06/2008 gives 18 years and
 * passes, 16/06/2008 gives 17 and fails.
 */
function validateMinimumYearRequired(minimumAge: number | null | undefined, date: string, now: Date): boolean {
  const born = readDay(date, 'DD/MM/YYYY');
  return !minimumAge || !born || yearsSince(born, dayOfMoment(now)) >= minimumAge;
}

/** A number of an official document. Who may say that it is applied for must say so, or give one that is right. */
function documentFault(value: Entry, form: RegExp, { canApply, isRequired }: { canApply?: boolean | null; isRequired?: boolean | null }) {
  // Without canApply a cleared '' does not lack; it goes on to the pattern and comes out invalid.
  const lacks = canApply ? isMissing(value) : isAbsent(value);
  if (lacks && isRequired) return 'required';
  // With canApply a lacking number falls through to the pattern and fails it, so it is 'invalid'
  // even where none is required.
  if (lacks && !canApply) return '';
  return form.test(text(value)) ? '' : 'invalid';
}

function panFaults({ model, settings }: Registration) {
  const { PancardEnabled, ApplyPancardEnabled: canApply, panrequired: isRequired } = settings;
  // The statement that a card is applied for counts only while the settings allow it; then
  // whatever number is typed goes unchecked.
  const isAsked = PancardEnabled && !(canApply && model.MPD_ApplyPan);
  const fault = isAsked ? documentFault(model.MPD_PanCardNo, /[A-Z]{5}\d{4}[A-Z]/, { canApply, isRequired }) : '';
  return { PancardNoRequiredError: fault === 'required', PancardNoInvalidError: fault === 'invalid', PanUniqueError: false };
}

function aadhaarFaults({ model, settings }: Registration) {
  const { enableAadharCard, ApplyAadharCard: canApply, adharrequired: isRequired } = settings;
  // MPD_Extra18 does here what MPD_ApplyPan does for the PAN: once set, it lifts the demand for a
  // number.
  const isAsked = enableAadharCard && !(canApply && model.MPD_Extra18);
  const fault = isAsked ? documentFault(model.MPD_AadhaarNo, /^[0-9]{12}$/, { canApply, isRequired }) : '';
  return { AadharCardRequiredError: fault === 'required', AadharCardInvalidError: fault === 'invalid', AadharUniqueError: false };
}

function gstFaults({ model: { gstCode }, settings: { enableGSTCodeonRegistration, gstrequired } }: Registration) {
  // As in verifyEmail, an empty code is a fault only where it is required, and it is not tested
  // against the pattern, which knows capitals only.
  const lacks = gstrequired ? isMissing(gstCode) : isEmptyOrNull(gstCode);
  const isRight = /[0-9]{2}[A-Z]{5}[0-9]{4}[A-Z][1-9A-Z]Z[0-9A-Z]/.test(text(gstCode));
  return {
    GstCodeRequiredError: !!enableGSTCodeonRegistration && !!gstrequired && lacks,
    GSTNoInvalidError: !!enableGSTCodeonRegistration && !lacks && !isRight,
  };
}

/** The form has no such field: the record brings the company along, or the server gets none. */
const validateCompanyInformation = ({ model, settings }: Registration) => ({
  CompanyNameRequiredError: !!settings.CompanyEnabled && !!settings.CompanyRequired && isMissing(model.Company),
});

/**
 * Both switches of a detail must be on before its absence counts. The birthday is read from the
 * page, where it stays one text until nomineeEntries takes it apart.
 */
export function validateNomineeInformation({ model, settings, page }: Registration) {
  return {
    NomineeNameRequiredError: !!settings.NomineeNameReg && !!settings.NomineeNameIsMProfile && isMissing(model.MPD_nomName),
    NomineeDateOfBirthRequiredError: !!settings.NomineeDOBReg && !!settings.NomineeDOBIsMProfile && !page.nomineeDateOfBirthDate,
    NomineeRelationRequiredError: !!settings.NomineeRelationReg && !!settings.NomineeRelationIsMProfile && isMissing(model.MPD_nomRel),
  };
}

/** What the nominee's details add to the record: a birthday goes along whenever it is asked for, required or not. */
export function nomineeEntries({ settings, page }: Registration): RegistrationModel {
  if (!settings.NomineeDOBReg || !page.nomineeDateOfBirthDate) return {};
  // Number drops leading zeros: '05/03/1980' gives 5, 3 and 1980.
  const [nomDateOfBirthDay, nomDateOfBirthMonth, nomDateOfBirthYear] = page.nomineeDateOfBirthDate.split('/').map(Number);
  return { nomDateOfBirthDay, nomDateOfBirthMonth, nomDateOfBirthYear };
}

export function validatePasswordInformation({ model, settings }: Registration) {
  const { Password, ConfirmPassword, EwalletPassword, EpinPassword } = model;
  const { RegistrationPasswordEnabled: login, EwalletPasswordEnabled: wallet, EPinPasswordEnabled: pins, PasswordMinLength } = settings;
  // A missing password is not also called short, so it gets one message and not two.
  const isShort = (password: Entry, length: number) => !isMissing(password) && text(password).length < length;
  // Without PasswordMinLength the minimum is 0 and no sign-in password is too short. The
  // confirmation must match exactly, case included; an empty one is reported as missing, not as a
  // mismatch.
  return {
    PasswordRequiredError: !!login && isMissing(Password),
    PasswordMinLenghtError: !!login && isShort(Password, PasswordMinLength ?? 0),
    ConfirmPasswordRequiredError: !!login && isMissing(ConfirmPassword),
    ConfirmPasswordMissmatchError: !!login && !isMissing(ConfirmPassword) && ConfirmPassword !== Password,
    EpinPasswordRequiredError: !!pins && isMissing(EpinPassword),
    EpinPasswordMinLenghtError: !!pins && isShort(EpinPassword, 4),
    EwalletPswdRequiredError: !!wallet && isMissing(EwalletPassword),
    EwalletPasswordMinLenghtError: !!wallet && isShort(EwalletPassword, 4),
  };
}
