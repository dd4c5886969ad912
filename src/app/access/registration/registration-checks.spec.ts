/*
 * Runs the registration checks on plain data and compares the names of the faults that come out
 * true. The registration helper starts from a valid person, so a case states only what differs,
 * and found reduces a fault record to its true names. The day is passed in where age matters,
 * which keeps those cases from changing with the calendar. The closing test mends one section
 * after another to prove the order of urgency.
 */
import {
  checkFirstStep, nomineeEntries, personalEntries, validateNomineeInformation, validatePasswordInformation, validatePaymentInformation,
  validatePersonalInformation, validateRegistrationData,
} from './registration-checks';
import { type CustomerSettings, newPage, type PageState, type Registration, type RegistrationModel, Section } from './registration-model';

/**
 * Months count from zero, so this is 15 June 2026, the day on which the ages are measured.
 */
const now = new Date(2026, 5, 15, 8);
const person: RegistrationModel = { MPD_Title: 'Mr', FirstName: 'Alpha', LastName: 'Beta' };

/**
 * The given model is laid over person: FirstName: '' replaces the valid name, while leaving it out
 * keeps it. The page state is laid over newPage likewise.
 */
const registration = (settings: CustomerSettings, model: RegistrationModel = {}, page: Partial<PageState> = {}): Registration => ({
  settings,
  model: { ...person, ...model },
  page: { ...newPage, ...page },
});

/**
 * The names keep the order in which the check builds its record, and toEqual compares that order,
 * so rearranging a check means rearranging the expected lists.
 */
const found = (faults: object) => Object.entries(faults).filter(([, isFound]) => isFound).map(([name]) => name);

type Case = [settings: CustomerSettings, model: RegistrationModel, faults: string[], page?: Partial<PageState>];

const email = { EmailEnabled: true, EmailRequired: true };
const phone = { PhoneEnabled: true, PhoneRequired: true, CountryEnabled: true };
/**
 * A country code counts only if the page also says that one was picked. The flag has a second
 * effect: it makes a phone number necessary, even with no settings at all.
 */
const withCode = { isCountryCodeSelected: true };
/**
 * Lets the newcomer say that the card is applied for. An empty number without that statement is
 * then a fault, even where panrequired is off.
 */
const applied = { PancardEnabled: true, ApplyPancardEnabled: true };
const born = (dateOfBirthDate: string) => ({ dateOfBirthDate });

// Several cases sit on an edge. Whoever was born on 15/06/2008 turns 18 on the day of the test and
// passes; a day younger fails, but a firm passes at any age. Nine digits are enough for a phone,
// eight are not, and blanks alone are a fault only where a number is needed. The joining date 31/2
// fails here for its absent year, not for being no real day. The text 'null' counts as missing,
// like null itself.
it.each<Case>([
  [{}, {}, []],
  [{}, { MPD_Title: null, FirstName: 'null', LastName: '' }, ['TitleRequiredError', 'FirstNameRequiredError', 'LastNameRequiredError']],
  [{}, { MPD_Title: 'M/s', FirstName: '', MPD_FirmDetail: 'A & B_1 Co.' }, ['CompanyTypeRequiredError']],
  [{}, { MPD_Title: 'M/s', MPD_FirmType: 'HUF' }, ['CompanyNameRequiredError']],
  [{}, { MPD_Title: 'M/s', MPD_FirmType: 'HUF', MPD_FirmDetail: 'A-B Traders' }, ['CompanyNameCharaterStringRequiredError']],
  [{ ManualDateEnabled: true }, { JoiningDay: '31', JoiningMonth: '2' }, ['ManualRegistrationDateRequired']],

  [{ DateOfBirthRequired: true }, {}, ['DateOfBirthRequiredError']],
  [{ DateOfBirthMinimumAge: 18 }, {}, [], born('15/06/2008')],
  [{ DateOfBirthMinimumAge: 18 }, {}, ['MinimumDateOfBirthRequiredError'], born('16/06/2008')],
  [{ DateOfBirthMinimumAge: 18 }, { MPD_Title: 'M/s', MPD_FirmType: 'HUF', MPD_FirmDetail: 'New' }, [], born('08/06/2026')],

  [email, { Email: '' }, ['EmailRequiredError']],
  [email, { Email: 'a+b@mail.test' }, ['EmailInvalidError']],
  [email, { Email: 'a-b@mail.test' }, ['EmailInvalidError']],
  [email, { Email: 'a.b_c%d@some-mail.co.in' }, []],
  [email, { Email: 'a@mail.shops' }, ['EmailInvalidError']],
  [{ EmailEnabled: true }, { Email: '' }, []],
  [{ EmailEnabled: true }, { Email: 'a@b' }, ['EmailInvalidError']],
  [{}, { Email: 'a@b' }, []],

  [phone, { CountryCode: '+91' }, ['PhoneNumberRequiredError'], withCode],
  [phone, { Phone: '987654321' }, ['CountryCodeRequiredError']],
  [phone, { Phone: ' 987654321', CountryCode: '+91' }, [], withCode],
  [{}, { Phone: '' }, ['PhoneNumberRequiredError'], withCode],
  [{}, { Phone: '98765432' }, ['MinimumPhoneNumber']],
  [{}, { Phone: '987-654321' }, ['InvalidPhoneNumber']],
  [{}, { Phone: '   ' }, []],
  [phone, { Phone: '   ', CountryCode: '+91' }, ['PhoneNumberRequiredError'], withCode],

  [{ FaxEnabled: true, FaxRequired: true }, {}, ['FaxRequiredError']],
  [{ UsernamesEnabled: true }, {}, ['UsernameRequiredError']],
  [{ UsernamesEnabled: true, UsernamesasMembernumberEnabled: true }, {}, []],
  [{ UsernamesasMembernumberEnabled: true, UsernamesEnabledInSignUp: true }, {}, ['UsernameRequiredError']],

  [{ PancardEnabled: true }, {}, []],
  [{ PancardEnabled: true }, { MPD_PanCardNo: '' }, ['PancardNoInvalidError']],
  [{ PancardEnabled: true }, { MPD_PanCardNo: 'XABCDE1234FX' }, []],
  [{ PancardEnabled: true, panrequired: true }, {}, ['PancardNoRequiredError']],
  [{ PancardEnabled: true, panrequired: true }, { MPD_PanCardNo: '' }, ['PancardNoInvalidError']],
  [{ ...applied, panrequired: true }, { MPD_PanCardNo: '' }, ['PancardNoRequiredError']],
  [applied, {}, ['PancardNoInvalidError']],
  [{ ...applied, panrequired: true }, { MPD_ApplyPan: true }, []],

  [{ enableAadharCard: true }, { MPD_AadhaarNo: '123456789012' }, []],
  [{ enableAadharCard: true }, { MPD_AadhaarNo: '1234 5678 9012' }, ['AadharCardInvalidError']],
  [{ enableAadharCard: true }, { MPD_AadhaarNo: '1234567890123' }, ['AadharCardInvalidError']],
  [{ enableAadharCard: true, ApplyAadharCard: true, adharrequired: true }, {}, ['AadharCardRequiredError']],
  [{ enableAadharCard: true, ApplyAadharCard: true, adharrequired: true }, { MPD_Extra18: true }, []],

  [{ enableGSTCodeonRegistration: true }, { gstCode: '' }, []],
  [{ enableGSTCodeonRegistration: true, gstrequired: true }, { gstCode: '' }, ['GstCodeRequiredError']],
  [{ enableGSTCodeonRegistration: true }, { gstCode: '27ABCDE1234F1Z5' }, []],
  [{ enableGSTCodeonRegistration: true }, { gstCode: '27abcde1234f1z5' }, ['GSTNoInvalidError']],
])('a person with %j and %j: %j', (settings, model, faults, page) => {
  // A case without page state passes undefined, for which the helper takes its default.
  expect(found(validatePersonalInformation(registration(settings, model, page), now))).toEqual(faults);
});

it('days and the phone reach the record only as they should', () => {
  const days = { dateOfBirthDate: '05/03/2020', nomineeDateOfBirthDate: '25/12/1980' };
  // Born in 2020 with a minimum age of 18: the birthday must stay out, and only the trimmed phone
  // comes through.
  const young = registration({ DateOfBirthMinimumAge: 18, NomineeDOBReg: true }, { Phone: ' 98 ' }, days);
  expect(personalEntries(young, now)).toEqual({ Phone: '98' });
  // Without a minimum age the birthday passes. Its parts stay text with their leading zeros,
  // whereas the nominee's below become numbers.
  const grown = personalEntries(registration({}, {}, born('05/03/2001')), now);
  expect(grown).toEqual({ DateOfBirthDay: '05', DateOfBirthMonth: '03', DateOfBirthYear: '2001' });
  expect(nomineeEntries(young)).toEqual({ nomDateOfBirthDay: 25, nomDateOfBirthMonth: 12, nomDateOfBirthYear: 1980 });
  // The date is still on the page, but with NomineeDOBReg off it must not reach the record.
  expect(nomineeEntries({ ...young, settings: {} })).toEqual({});
});

/**
 * Each switch asks for its own password; with none on, as in the first case below, absent
 * passwords are no fault.
 */
const secrets = { RegistrationPasswordEnabled: true, EwalletPasswordEnabled: true, EPinPasswordEnabled: true };
const right = { Password: 'secret', ConfirmPassword: 'secret', EwalletPassword: '1234', EpinPassword: '1234' };

// 'secret' has six characters, so a minimum of 6 lets it pass and 7 does not. 'Secret' differs
// only in case and still counts as a mismatch. The other two passwords have a fixed minimum of
// four, which '123' misses.
it.each<Case>([
  [{}, {}, []],
  [secrets, {}, ['PasswordRequiredError', 'ConfirmPasswordRequiredError', 'EpinPasswordRequiredError', 'EwalletPswdRequiredError']],
  [{ ...secrets, PasswordMinLength: 6 }, right, []],
  [{ ...secrets, PasswordMinLength: 7 }, right, ['PasswordMinLenghtError']],
  [
    secrets,
    { ...right, ConfirmPassword: 'Secret', EwalletPassword: '123', EpinPassword: '123' },
    ['ConfirmPasswordMissmatchError', 'EpinPasswordMinLenghtError', 'EwalletPasswordMinLenghtError'],
  ],
])('passwords with %j and %j: %j', (settings, model, faults) => {
  expect(found(validatePasswordInformation(registration(settings, model)))).toEqual(faults);
});

/**
 * One set of switches asks for the details, the other makes them compulsory. Neither raises a
 * fault alone; only both together do.
 */
const nominee = { NomineeNameReg: true, NomineeDOBReg: true, NomineeRelationReg: true };
const allRequired = { NomineeNameIsMProfile: true, NomineeDOBIsMProfile: true, NomineeRelationIsMProfile: true };

it.each<Case>([
  [nominee, {}, []],
  [allRequired, {}, []],
  [
    { ...nominee, ...allRequired },
    { MPD_nomRel: '' },
    ['NomineeNameRequiredError', 'NomineeDateOfBirthRequiredError', 'NomineeRelationRequiredError'],
  ],
])('a nominee with %j and %j: %j', (settings, model, faults) => {
  expect(found(validateNomineeInformation(registration(settings, model)))).toEqual(faults);
});

// The pay mode decides what is missed. A bank transfer misses nothing here, as its proof belongs
// to the first step, and with AllowFreeRegistration even a chosen EPin asks for nothing.
it.each<Case>([
  [{}, { ddlPaymode: 'Payments.BankTransfer' }, []],
  [{}, { ddlPaymode: 'Payments.EPin' }, ['EpinUniqueCodeRequiredError']],
  [{}, { ddlPaymode: 'Payments.EWallet', txtAccHolder: 'VM1' }, ['EWalletPasswordRequiredError']],
  [
    {},
    { ddlPaymode: 'Payments.CheckMoneyOrder' },
    ['ChequeBankNameRequiredError', 'ChequeBranchNameRequiredError', 'ChequeDDNoRequiredError', 'ChequeDDDateRequiredError'],
  ],
  [{ AllowFreeRegistration: true }, { ddlPaymode: 'Payments.EPin' }, []],
])('a payment with %j and %j: %j', (settings, model, faults) => {
  expect(found(validatePaymentInformation(registration(settings, model)))).toEqual(faults);
});

/**
 * There is no 31 February, yet the first step accepts it, since it looks only for parts that are
 * missing. The zeros for hour and minute count as given.
 */
const date = { JoiningDay: '31', JoiningMonth: '2', JoiningYear: '2026', ddlMyHours: '0', ddlMyMinutes: '0', ddlTimeZone: 'AM' };
const transfer = { ddlProduct: '1', ddlPaymode: 'Payments.BankTransfer' };
const proven = { isfileUploaded: true };
/**
 * Free registration rules out the plan's faults, which leaves only those of the placement.
 */
const placed = { AdjustedEnabled: true, PositionEnabled: true, AllowFreeRegistration: true };
/**
 * The null has to come after date, whose hour it replaces.
 */
const undated = { ...transfer, ...date, ddlMyHours: null };

// The last column is the section to open. Where an hour and a sponsor are both missing, the date
// goes first; where a sponsor and the proof are missing, the proof does, and Plan opens.
it.each<[...Case, Section | undefined]>([
  [{ AllowFreeRegistration: true }, {}, [], {}, undefined],
  [{ ManualDateEnabled: true }, { ...transfer, ...date }, [], proven, undefined],
  [{ ManualDateEnabled: true, SponsorEnabled: true }, undated, ['HoursReuiredError', 'SponsorRequiredError'], proven, Section.ManualDate],
  [placed, {}, ['AdjustedToRequiredError', 'PositionRequiredError'], {}, Section.Registration],
  [{}, { ddlProduct: '0', ddlPaymode: '0' }, ['PackageRequiredError', 'PaymodeRequiredError'], {}, Section.Registration],
  [{ SponsorEnabled: true }, transfer, ['SponsorRequiredError', 'fileUploadRequired'], {}, Section.Plan],
])('the first step with %j and %j: %j', (settings, model, faults, page, section) => {
  const finding = checkFirstStep(registration(settings, model, page));
  expect([found(finding.faults), finding.section]).toEqual([faults, section]);
});

it('opens the most urgent of the sections that are wrong', () => {
  // Six sections start out wrong: these switches demand a date, a company, a nominee and passwords
  // that are not there, and the entries in wrong add a payment without its code and an empty first
  // name.
  const all = { ...secrets, ManualDateEnabled: true, CompanyEnabled: true, CompanyRequired: true, NomineeNameReg: true, NomineeNameIsMProfile: true };
  const wrong = { ddlPaymode: 'Payments.EPin', FirstName: '' };
  const sectionOf = (settings: CustomerSettings, mended: RegistrationModel) =>
    validateRegistrationData(registration(settings, { ...wrong, ...mended }), now).section;
  // Each call below keeps the repairs of the one before and adds another, so the section moves on
  // step by step until none is left. Spreading person puts the first name right again.
  const mended = { txtUniqueCode: '1' };
  expect([
    sectionOf(all, {}),
    sectionOf(all, mended),
    sectionOf(all, { ...mended, ...date }),
    sectionOf(all, { ...mended, ...date, ...person }),
    sectionOf(all, { ...mended, ...date, ...person, Company: 'Velmora' }),
    sectionOf(all, { ...mended, ...date, ...person, Company: 'Velmora', MPD_nomName: 'Gamma' }),
    sectionOf(all, { ...mended, ...date, ...person, Company: 'Velmora', MPD_nomName: 'Gamma', ...right }),
  ]).toEqual([
    Section.Payment, Section.ManualDate, Section.Personal, Section.Company, Section.Nominee, Section.Passwords, undefined,
  ]);
});
