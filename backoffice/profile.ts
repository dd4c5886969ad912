/*
 * Answers the calls around a member's own profile: reading it, changing it, asking whether an
 * email or identity number is taken, and storing a photo. One flat record is put together from the
 * member, the extra profile data and the default address. That same record is the answer to a
 * read, the measure for what is sent back, and the answer after a change. Changes are written
 * straight into the shared member and world objects, so checks have to run before anything is
 * kept.
 */
import { anything, checkCustomer, file, get, header, post, refusal, type Visit } from './call.ts';
import { paymentMethods } from './checkout-records.ts';
import { identityDocuments } from './identity-documents.ts';
import { portrait } from './pictures.ts';
import { emptyAddress } from './places.ts';
import { keepAddress, type Address } from './world/addresses.ts';
import { profileOf, type Profile } from './world/areas/profile.ts';
import { money } from './world/company.ts';
import { keepFile } from './world/files.ts';
import type { Member } from './world/members.ts';
import { countries } from './world/places.ts';
import { say } from './world/products.ts';
import type { World } from './world/world.ts';

const on = (...names: string[]) => Object.fromEntries(names.map((name) => [name, true]));

/** Which fields the profile has, and which of them must be filled. */
const flags = {
  ...on('SponsorEnabled', 'AdjustedEnabled', 'ShowAdjustedId', 'PositionEnabled', 'IsQuillonUser', 'GenderEnabled', 'DateOfBirthEnabled'),
  ...on('PhoneEnabled', 'PhoneRequired', 'FaxEnabled', 'GstCodeEnabled', 'StreetAddressEnabled', 'StreetAddressRequired', 'StreetAddress2Enabled'),
  ...on('ZipPostalCodeEnabled', 'ZipPostalCodeRequired', 'CountryEnabled', 'CountryRequired', 'StateProvinceEnabled', 'StateProvinceRequired'),
  ...on('CityEnabled', 'CityRequired'),
  UsernamesEnabled: true,
  AllowUsersToChangeUsernames: false,
  IsTraderUser: false,
  DateOfBirthRequired: false,
  FaxRequired: false,
  CompanyEnabled: false,
  CompanyRequired: false,
  StreetAddress2Required: false,
  customerSettings: {
    ...on('EmailEnabled', 'EmailRequired', 'StreetAddress2Enabled', 'KYCDocumentEnabled', 'UniqueEmail', 'UniquePancardNo', 'UniqueAadhardNo'),
    ...on('NomineeNameMem', 'NomineeDOBMem', 'NomineeRelationMem', 'NomineeNameIsMProfile'),
    AllowFreeRegistration: false,
    CustomerTitle: null,
    DateOfBirthRequired: false,
    DateOfBirthMinimumAge: 18,
    StreetAddress2Required: false,
  },
  addressSettings: { StreetAddress2ByGoogleMaps: false },
};

const phrases = {
  left: { en: 'Left', fr: 'Gauche' },
  right: { en: 'Right', fr: 'Droite' },
};

/**
 * Gives year, month and day in this order, as numbers without leading zeros: `1990-04-07` becomes
 * 1990, 4 and 7.
 */
const dayParts = (day: string) => day.split('-').map(Number);

/**
 * Undefined for a member without a default address, so `record` falls back to null for the address
 * fields.
 */
const homeOf = ({ customerId }: Member, { addresses }: World) => addresses.find((address) => address.customerId === customerId && address.isDefault);

function record(member: Member, world: World, { site }: Visit) {
  const { born, gender, fax, gst, musicians, nominee, paidBy } = profileOf(member, world);
  // Until a way of payment is known, the amount counts as 0, whatever the package costs.
  const paid = paidBy ? member.package.price : 0;
  // The first word is the first name and the rest the last name: `Anna Maria Berg` gives `Anna`
  // and `Maria Berg`. A single word leaves the last name empty.
  const [FirstName, ...names] = member.name.split(' ');
  const [DateOfBirthYear, DateOfBirthMonth, DateOfBirthDay] = dayParts(born);
  // The mobile number is held as dialling code, space, number, and `keepProfile` writes it back in
  // that form. Without a space, `Phone` is an empty text.
  const [CountryCode, Phone = ''] = member.mobile.split(' ');
  const home = homeOf(member, world);
  // The country is matched by name, first that of the home, else the member's own. Its entry in
  // `countries` supplies the id and the states to choose from.
  const country = countries.find(({ name }) => name === (home?.country.name ?? member.country));
  // Empty texts for fax, tax code and musicians go out as null, and `keepProfile` turns null back
  // into an empty text. The side under the parent is found by comparing objects, so the parent
  // must hold this very member. `AvailableCities` holds no more than the home's own city, and only
  // if the home has a state.
  return {
    Id: member.customerId,
    MJD_MemNo: member.number,
    Username: member.username ?? member.number,
    MPD_Name: member.name,
    MPD_Title: null,
    FirstName,
    LastName: names.join(' '),
    Gender: gender,
    DateOfBirthDay,
    DateOfBirthMonth,
    DateOfBirthYear,
    MJD_Introducer: member.sponsor?.number ?? '',
    MJD_AdjustedTo: member.parent?.number ?? '',
    MJD_LR: member.parent ? say(phrases[member.parent.left === member ? 'left' : 'right'], member) : '',
    ddlProduct: member.package.name,
    paymodeDesc: paidBy ? say(paymentMethods[paidBy], member) : null,
    MJD_Amount: paid / 100,
    MPMJD_Amount: money(paid, member.currency),
    ProfilePictureUrl: site + portrait(member).slice(1),
    Email: member.email,
    CountryCode,
    CountryCodeId: countries.find(({ dial }) => dial === CountryCode)?.id ?? null,
    Phone,
    Fax: fax || null,
    gstCode: gst || null,
    AfricanMusicians: musicians || null,
    MPD_Extra5: null,
    StreetAddress: home?.street ?? null,
    StreetAddress2: home?.more ?? null,
    Latitude: null,
    Longitude: null,
    ZipPostalCode: home?.zip ?? null,
    CountryId: country?.id ?? null,
    StateProvinceId: home?.state?.id ?? null,
    CityId: home?.city.id ?? null,
    City: home?.city.name ?? null,
    AvailableCountries: emptyAddress.AvailableCountries,
    AvailableStates: country?.states.map(({ id, name }) => ({ id, name })) ?? [],
    AvailableCities: home?.state ? [home.city] : [],
    AvailableAccountTypes: [],
    MPD_nomName: nominee?.name ?? null,
    nomDateOfBirth: nominee?.born ? `${nominee.born}T00:00:00` : null,
    MPD_nomRel: nominee?.relation ?? null,
    MPDAccountType: null,
    AccountType: null,
    MPD_PanCardNo: member.pan ?? null,
    MPD_ApplyPan: !member.pan,
    MPD_AadhaarNo: member.aadhaar ?? null,
    MPD_Extra18: !member.aadhaar,
    OtpEmailEnabled: false,
    OtpPhoneEnabled: false,
    EnteredOTP: null,
    Company: null,
    ...flags,
  };
}

/**
 * Derived from `record`, so a field added there is also expected back. The three parts of the
 * nominee's birth date are extra: they are only ever sent in, never sent out.
 */
type Sent = ReturnType<typeof record> & Partial<Record<'nomDateOfBirthDay' | 'nomDateOfBirthMonth' | 'nomDateOfBirthYear', number>>;

/**
 * The record goes out in a list of one, but must come back on its own, as `UpdateInfo` checks.
 */
const reply = (member: Member, world: World, visit: Visit) => ({ customerInfoModel: [record(member, world, visit)], Revision: 7 });

/** What a member may change, or the app writes in another form. All else must come back as it went. */
const changing = new Set([
  'Email', 'Phone', 'Fax', 'gstCode', 'AfricanMusicians', 'StreetAddress', 'StreetAddress2', 'Latitude', 'Longitude', 'ZipPostalCode', 'CountryId',
  'StateProvinceId', 'CityId', 'City', 'MPD_nomName', 'nomDateOfBirth', 'MPD_nomRel', 'DateOfBirthDay', 'DateOfBirthMonth', 'DateOfBirthYear', 'EnteredOTP',
]);

/**
 * Gives no result: what it finds goes to `report`. It needs the record as it was before the
 * change, or the new values would be compared with themselves.
 */
function checkRecord(sent: Sent, before: Sent, { report }: Visit): void {
  // Only the fields of the old record are walked through, so additional fields pass without a
  // report.
  for (const name of Object.keys(before) as (keyof Sent)[]) {
    // Comparing as JSON covers nested settings and lists by content, though the order of their
    // keys counts too. A field left out differs from one that is null. `CountryCode` is not among
    // the changing fields, so another dialling code is reported.
    if (!changing.has(name) && JSON.stringify(sent[name]) !== JSON.stringify(before[name])) report(`${name} did not come back as it was sent`);
  }
  const { DateOfBirthDay, DateOfBirthMonth, DateOfBirthYear, nomDateOfBirth, nomDateOfBirthDay, nomDateOfBirthMonth, nomDateOfBirthYear } = sent;
  // `record` sends these parts as numbers, but they are expected back as texts, which is why they
  // are among the changing fields.
  if ([DateOfBirthDay, DateOfBirthMonth, DateOfBirthYear].some((part) => typeof part !== 'string')) report('the parts of the birth date should be texts');
  // The nominee's date goes out as `1990-04-07T00:00:00` but is expected back as `07/04/1990`,
  // beside the numbers 7, 4 and 1990. A part that is not a number becomes `?`, so no proper date
  // can match it.
  const parts = [nomDateOfBirthDay, nomDateOfBirthMonth, nomDateOfBirthYear].map((part) => (typeof part === 'number' ? String(part).padStart(2, '0') : '?'));
  if (nomDateOfBirth && nomDateOfBirth !== parts.join('/')) report("the nominee's birth date and its parts differ");
}

/** The places that an address names. A city that is in no list has the number -1. */
function placesOf({ CountryId, StateProvinceId, CityId, City }: Sent, { report }: Visit): Pick<Address, 'country' | 'state' | 'city'> | undefined {
  const country = countries.find(({ id }) => id === CountryId);
  // Each place is looked up within the one before it, so a state of another country is not found.
  // In a country without states, only a city numbered -1 can be found.
  const state = country?.states.find(({ id }) => id === StateProvinceId);
  const city = CityId === -1 ? { id: -1, name: City ?? '' } : state?.cities.find(({ id }) => id === CityId);
  if (!country || (country.states.length && !state) || city?.name !== City) report('the places of the address do not belong together');
  // Only a missing country or city gives undefined. A missing state or a differing city name is
  // reported above, but the places are still returned.
  return country && city && { country, state, city };
}

/** The home is the default address of the address book. */
function keepProfile(sent: Sent, member: Member, world: World, visit: Visit): void {
  const places = placesOf(sent, visit);
  // The name comes from the member, not from what was sent, so a changed name is never kept.
  const [firstName, ...names] = member.name.split(' ');
  // `Object.assign` changes the member itself and returns it, so the values taken out here are
  // already the new ones. The email is kept in lower case because the checks for duplicates
  // compare with that form.
  const { email, mobile: phone, customerId } = Object.assign(member, { email: sent.Email.toLowerCase(), mobile: `${sent.CountryCode} ${sent.Phone}` });
  const person = { id: 0, customerId, firstName, lastName: names.join(' '), email, phone, fax: '', isDefault: true, isReached: true };
  // Without usable places the address book and the member's city and country stay as they are,
  // while the rest of the profile is still kept.
  if (places) {
    const lines = { street: sent.StreetAddress ?? '', more: sent.StreetAddress2 ?? '', zip: sent.ZipPostalCode ?? '' };
    // Later parts win: `person` fills in a first home, an existing home then keeps its own id,
    // name and phone, and the sent lines and places replace the old ones in either case.
    keepAddress(world.addresses, { ...person, ...homeOf(member, world), ...lines, ...places });
    Object.assign(member, { city: places.city.name, country: places.country.name });
  }
  const { nomDateOfBirthYear: year, nomDateOfBirthMonth: month, nomDateOfBirthDay: day } = sent;
  // Stored with the year first, since `record` appends a time to it: 1990, 4 and 7 become
  // `1990-04-07`. Without a year the whole date is empty.
  const born = year ? [year, ...[month, day].map((part) => String(part).padStart(2, '0'))].join('-') : '';
  // Without a name the nominee is removed altogether, and any date or relation sent along is
  // dropped.
  Object.assign(profileOf(member, world), {
    fax: sent.Fax ?? '',
    gst: sent.gstCode ?? '',
    musicians: sent.AfricanMusicians ?? '',
    nominee: sent.MPD_nomName ? { name: sent.MPD_nomName, born, relation: sent.MPD_nomRel ?? '' } : undefined,
  } satisfies Partial<Profile>);
}

/**
 * The member is left out by comparing objects, so keeping one's own email or number counts as 0.
 */
const others = (member: Member, { members }: World, isSame: (other: Member) => boolean) => members.filter((other) => other !== member && isSame(other)).length;

/**
 * The three check calls answer with a number of other members, where 0 means that the value is
 * free. Members without an identity number are never counted, so an empty one finds nobody.
 */
export const profile = [
  get('/Customers/GetInfo', {}, (_, member, world, visit) => reply(member, world, visit)),

  post('/Customers/UpdateInfo', anything<{ customerInfoModel: Sent }>(), ({ customerInfoModel: sent }, member, world, visit) => {
    if (Array.isArray(sent)) visit.report('the profile should come on its own, not in a list');
    checkRecord(sent, record(member, world, visit), visit);
    // This has to come before `keepProfile`, so that a refusal leaves the member, the address and
    // the profile untouched.
    if (others(member, world, ({ email }) => email === sent.Email.toLowerCase())) return refusal(400, 'This email address is already in use.', '');
    keepProfile(sent, member, world, visit);
    // The record is built anew, so the answer shows what was kept, such as the email in lower
    // case.
    return reply(member, world, visit);
  }),

  get('/Customers/checkUniqueEmailForProfile', { emailId: '' }, ({ emailId }, member, world) =>
    others(member, world, ({ email }) => email === emailId.toLowerCase()),
  ),
  get('/Customers/checkUniquePanCardForProfile', { panCardNo: '' }, ({ panCardNo }, member, world) =>
    others(member, world, ({ pan }) => !!pan && pan === panCardNo),
  ),
  get('/Customers/checkUniqueAadharForProfile', { aadharCardNo: '' }, ({ aadharCardNo }, member, world) =>
    others(member, world, ({ aadhaar }) => !!aadhaar && aadhaar === aadharCardNo),
  ),

  post('customers/UploadProfileImage', { CustomerId: header, 'Content-Disposition': header, file }, ({ CustomerId, file }, member, world, visit) => {
    checkCustomer(CustomerId, member, visit);
    const { path } = keepFile(world.files, file, ['image/jpeg']);
    // If the file yields no path, the former photo stays and that empty result is itself the
    // answer.
    if (path) member.photo = path;
    return path && visit.site + path;
  }),

  ...identityDocuments,
];
