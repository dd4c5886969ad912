/*
 * Serves the countries, states and cities behind an address form, and translates addresses between
 * the stored form and the record that the app exchanges. The empty address is the pattern for both
 * directions: addressRecord fills it in, and readAddress checks against it what comes back. The
 * number -1 marks a place typed by hand; the city list offers it, and readAddress keeps the typed
 * name with it.
 */
import { open, type Visit } from './call.ts';
import type { Address } from './world/addresses.ts';
import { countries, type Place } from './world/places.ts';

/**
 * A request for cities names a state without its country, so the search runs over all states and
 * needs ids that differ between countries.
 */
const states = countries.flatMap((country) => country.states);

/** Fields that a form shows, and whether they must be filled. */
const addressFields = {
  CompanyEnabled: false,
  CompanyRequired: false,
  CountryEnabled: true,
  StateProvinceEnabled: true,
  StateProvinceRequired: true,
  CityEnabled: true,
  CityRequired: true,
  StreetAddressEnabled: true,
  StreetAddressRequired: true,
  StreetAddress2Enabled: true,
  StreetAddress2Required: false,
  StreetAddress2ByGoogleMaps: false,
  ZipPostalCodeEnabled: true,
  ZipPostalCodeRequired: true,
  PhoneEnabled: true,
  PhoneRequired: true,
  FaxEnabled: false,
  FaxRequired: false,
};

/** A new address that nobody has typed anything into yet. */
export const emptyAddress = {
  Id: 0,
  FirstName: '',
  LastName: '',
  Email: '',
  Company: null,
  CountryId: null as number | null,
  CountryName: '',
  AvailableCountries: [
    { Text: 'Select country', Value: '0' },
    ...countries.map(({ id, name }) => ({ Text: name, Value: String(id) })),
  ],
  StateProvinceId: null as number | null,
  StateProvinceName: '',
  City: null as number | null,
  cityName: '',
  Address1: '',
  Address2: '',
  Latitude: 0,
  Longitude: 0,
  ZipPostalCode: '',
  PhoneNumber: '',
  FaxNumber: '',
  IsDefault: false,
  IsServiceable: true,
  ...addressFields,
};

export type SentAddress = typeof emptyAddress;

/**
 * The pattern is spread first, so fields that a stored address lacks, such as Company and the form
 * flags, keep their empty values.
 */
export const addressRecord = (address: Address): SentAddress => ({
  ...emptyAddress,
  Id: address.id,
  FirstName: address.firstName,
  LastName: address.lastName,
  Email: address.email,
  CountryId: address.country.id,
  CountryName: address.country.name,
  StateProvinceId: address.state?.id ?? null,
  StateProvinceName: address.state?.name ?? '',
  City: address.city.id,
  cityName: address.city.name,
  Address1: address.street,
  Address2: address.more,
  ZipPostalCode: address.zip,
  PhoneNumber: address.phone,
  FaxNumber: address.fax,
  IsDefault: address.isDefault,
  IsServiceable: address.isReached,
});

/** Reads an address that the app sends, without blanks at the ends of its texts. A place that is in no list has the number -1 and a name of its own. */
export function readAddress(sent: SentAddress, customerId: number, { report }: Visit): Address {
  // A place found by its number wins, and the name from the list is kept even if another one was
  // sent. A number that is not listed is reported, unless it is -1, and turns into -1 with the
  // name that was sent.
  const read = (list: Place[], id: number | null, name: string): Place => {
    const place = list.find((each) => each.id === id);
    if (id !== -1 && place?.name !== name) report(`an address has the number of one place and the name of another`);
    return place ?? { id: -1, name };
  };
  const country = read(countries, sent.CountryId, sent.CountryName);
  // Country, state and city must be read in this order, since each list comes from the place
  // before. A country without states leaves it empty, and then a missing state is no reason for a
  // report.
  const listed = countries.find(({ id }) => id === country.id)?.states ?? [];
  const state = sent.StateProvinceId === null ? undefined : read(listed, sent.StateProvinceId, sent.StateProvinceName);
  if (listed.length && !state) report('an address lacks its state');
  const city = read(listed.find(({ id }) => id === state?.id)?.cities ?? [], sent.City, sent.cityName);
  // Compares the form flags alone, as text, so their order counts as well as their values. The app
  // is expected to send them back as it got them.
  const flags = ({ ...fields }: object) => JSON.stringify(Object.entries(fields).filter(([name]) => name in addressFields));
  if (flags(sent) !== flags(emptyAddress)) report('an address did not come back whole');
  return {
    id: sent.Id,
    customerId,
    firstName: sent.FirstName.trim(),
    lastName: sent.LastName.trim(),
    email: sent.Email,
    phone: sent.PhoneNumber.trim(),
    fax: sent.FaxNumber,
    street: sent.Address1.trim(),
    more: sent.Address2.trim(),
    city,
    state,
    country,
    zip: sent.ZipPostalCode,
    isDefault: sent.IsDefault,
    // The shop's carriers know the towns of its lists, and countries that are one town
    isReached: city.id !== -1 || !listed.length,
  };
}

export const places = [
  open.get('/CommonUtility/GetStatesByCountryId', { countryId: '', addSelectStateItem: '' }, ({ countryId, addSelectStateItem }) => {
    const found = countries.find(({ id }) => String(id) === countryId)?.states ?? [];
    // The number 0 belongs to the prompt and is added when the request asks for it with the text
    // 'true'.
    const first = addSelectStateItem === 'true' ? [{ id: 0, name: 'Select state' }] : [];
    return [...first, ...found.map(({ id, name }) => ({ id, name }))];
  }),

  /** A city that is not listed can be typed. */
  open.get('/CommonUtility/GetCitiesByStateId', { StateProvinceId: '' }, ({ StateProvinceId }) => {
    const state = states.find(({ id }) => String(id) === StateProvinceId);
    // For an unknown state there is no 'Other' either, just an empty list.
    return state ? [...state.cities, { id: -1, name: 'Other' }] : [];
  }),

  open.get('/Customers/GetCountryCode', { term: '' }, ({ term }) => {
    // The term may be part of the name or of the dialling code, and an empty one finds all
    // countries.
    const found = countries.filter(({ name, dial }) => `${name} ${dial}`.toLowerCase().includes(term.toLowerCase()));
    return found.map(({ id, dial }) => ({ Id: id, label: dial }));
  }),
];
