import { MAX_LENGTH, metadata, REQUIRED, type SchemaPath, type SchemaPathTree, validate } from '@angular/forms/signals';
import { readDay, yearsSince } from '../core/forms/dates';
import { emailForm } from '../core/forms/form-validators';
import { isEmptyOrNull } from '../core/forms/value-tests';
import { firstText } from '../core/server/reply';
import type { ProfileEntries } from './profile-form';
import { emailTaken } from './profile-service';
import type { ProfileRecord, ProfileSettings } from './profile-types';

/** What the rules depend on. */
export interface ProfileView {
  record: ProfileRecord;
  settings: ProfileSettings;
  isFirm: boolean;
  taken: string;
  /** The country is divided into states. */
  hasStates: boolean;
  /** The state has a list of its cities. */
  hasCities: boolean;
  /** The member types the name of the city. */
  typesCity: boolean;
  minimumAge: string;
}

type Finding = string | boolean | null | undefined;

const gstForm = /[0-9]{2}[A-Z]{5}[0-9]{4}[A-Z][1-9A-Z]Z[0-9A-Z]/;
const numberForm = /^\s*([+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?)?\s*$/i;
const longestPhone = 9;

/** The last thing that is found is the message. */
const check = <T>(field: SchemaPath<T>, find: (value: T) => Finding): void =>
  validate(field, ({ value }) => {
    const message = find(value());
    return typeof message === 'string' && message ? { kind: 'wrong', message } : undefined;
  });

/** A star need not mean that the field is checked, nor the other way round. */
function demand<T>(field: SchemaPath<T>, message: string, isNeeded: () => Finding, hasStar = isNeeded): void {
  metadata(field, REQUIRED, () => !!hasStar());
  check(field, (value) => isNeeded() && isEmptyOrNull(value) && message);
}

/** The rules of the profile, as its record sets them. What is stored must keep them too. */
export function profileRules(path: SchemaPathTree<ProfileEntries>, view: () => ProfileView): void {
  const { personal, address, nominee } = path;
  const record = () => view().record;
  const settings = () => view().settings;

  const needsBirthDate = () => record().DateOfBirthEnabled && record().DateOfBirthRequired;
  demand(personal.birthDate, 'Account.Fields.DateOfBirth.Required', needsBirthDate, () => settings().DateOfBirthRequired);
  check(personal.birthDate, (date) => needsBirthDate() && !view().isFirm && ageOf(date) < (settings().DateOfBirthMinimumAge ?? 0) && view().minimumAge);

  demand(personal.Email, 'Account.Fields.Email.Required', () => settings().EmailEnabled && settings().EmailRequired);
  check(personal.Email, (email) => settings().EmailEnabled && email && !emailForm.test(email) && 'Common.WrongEmail');

  check(personal.Email, () => view().taken === emailTaken && emailTaken);
  check(personal, () => view().taken !== emailTaken && view().taken);

  const needsPhone = () => record().PhoneEnabled && record().PhoneRequired;
  demand(personal.Phone, 'Account.Fields.Phone.Required', () => record().PhoneEnabled, needsPhone);
  const isOtherPhone = (phone: string) => phone !== firstText(record().Phone);
  check(personal.Phone, (phone) => {
    const isWrong = !numberForm.test(phone) || (phone.trim().length > longestPhone && isOtherPhone(phone));
    return record().PhoneEnabled && isWrong && 'Account.Fields.Phone.Invalid';
  });
  check(personal.Phone, (phone) => record().PhoneEnabled && phone && numberForm.test(phone) && phone.trim().length < 9 && 'Account.Fields.Phone.Minimum');

  demand(personal.Fax, 'Account.Fields.Fax.Required', () => record().FaxEnabled && record().FaxRequired);
  check(personal.gstCode, (number) => record().GstCodeEnabled && number && !gstForm.test(number) && 'Register.error.gst.entervalid');

  // The screen has no fields for these
  check(personal, () => {
    const { UsernamesEnabled, AllowUsersToChangeUsernames, IsQuillonUser, Username } = record();
    return UsernamesEnabled && AllowUsersToChangeUsernames && !IsQuillonUser && !Username && 'Account.Fields.Username.Required';
  });
  check(personal, () => {
    const { CountryEnabled, CountryCode, CountryCodeId } = record();
    return needsPhone() && !(CountryCode && (CountryCodeId || !CountryEnabled)) && 'account.validation.countrycode.required';
  });
  check(path, () => record().CompanyEnabled && record().CompanyRequired && !record().Company && 'Admin.Validation.CompanyNameShouldNotNull');

  demand(address.StreetAddress, 'Account.Fields.StreetAddress.Required', () => record().StreetAddressEnabled && record().StreetAddressRequired);
  demand(
    address.StreetAddress2,
    'Account.Fields.StreetAddress2.Required',
    () => record().StreetAddress2Enabled && record().StreetAddress2Required,
    () => settings().StreetAddress2Required,
  );
  demand(address.ZipPostalCode, 'Account.Fields.ZipPostalCode.Required', () => record().ZipPostalCodeEnabled && record().ZipPostalCodeRequired);
  check(address.ZipPostalCode, (code) => hasAddress(record()) && !numberForm.test(code) && 'Account.Fields.ZipPostalCode.Invalid');

  const { CountryId, StateProvinceId, CityId, typedCity } = address.place;
  const needsCity = () => record().CountryEnabled && record().StateProvinceEnabled && record().CityEnabled && record().CityRequired;
  const isOtherCity = () => record().CityEnabled && !record().IsTraderUser && view().hasCities;
  demand(CountryId, 'Account.Fields.Country.Required', () => record().CountryEnabled && record().CountryRequired);
  demand(StateProvinceId, 'Account.Fields.StateProvince.Required', () => view().hasStates && record().StateProvinceRequired);
  demand(CityId, 'Admin.Address.Fields.City.Required', () => needsCity() && view().hasCities);
  demand(typedCity, 'Admin.Address.Fields.City.Required', () => view().typesCity && (isOtherCity() || needsCity()));

  for (const [field, name, message] of [
    [nominee.MPD_nomName, 'NomineeName', 'Account.Fields.NomineeName.Required'],
    [nominee.nomDateOfBirth, 'NomineeDOB', 'Account.Fields.NomineeDOB.Required'],
    [nominee.MPD_nomRel, 'NomineeRelation', 'Account.Fields.NomineeRelation.Required'],
  ] as const) {
    const isMandatory = () => settings()[`${name}IsMProfile`];
    demand(field, message, () => settings()[`${name}Mem`] && isMandatory() && !settings()[`${name}Editable`], isMandatory);
  }

  // These stop the typing alone: a record may have more
  metadata(personal.Phone, MAX_LENGTH, () => longestPhone);
  metadata(personal.AfricanMusicians, MAX_LENGTH, () => 200);
}

export const hasAddress = (record: ProfileRecord): boolean =>
  !!(record.StreetAddressEnabled || record.StreetAddress2Enabled || record.ZipPostalCodeEnabled || record.CityEnabled || record.CountryEnabled);

/** Without a date nobody is too young. */
function ageOf(date: string): number {
  const born = readDay(date, 'DD/MM/YYYY');
  return born ? yearsSince(born) : Infinity;
}

/** Where members must give the type of their bank account, it has to be right, though it has no field on this screen. */
export function checkAccountType(record: ProfileRecord): { record: ProfileRecord; fault?: string } {
  const { BankAccountTypeMem, BankAccountTypeIsMProfile, BankAccountTypeEditable } = record.customerSettings ?? {};
  if (!BankAccountTypeMem || !BankAccountTypeIsMProfile || BankAccountTypeEditable) return { record };
  const isOther = record.MPDAccountType === 'Other';
  const AccountType = isOther ? record.AccountType : null;
  const isMissing = record.MPDAccountType === 'Select AccountType' || (isOther && AccountType == null);
  const isTooLong = (AccountType ?? '').length > 30;
  const fault = isMissing ? 'Registration.Ivalid.AccountType' : isTooLong ? 'Registration.Ivalid.AccountTypeGraterthan30Charater' : undefined;
  return { record: { ...record, AccountType }, fault };
}
