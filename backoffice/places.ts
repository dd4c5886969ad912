import { envelope, open } from './call.ts';
import type { Address } from './world/addresses.ts';
import { countries } from './world/places.ts';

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
  CountryId: null,
  CountryName: '',
  AvailableCountries: [
    { Text: 'Select country', Value: '0' },
    ...countries.map(({ id, name }) => ({ Text: name, Value: String(id) })),
  ],
  StateProvinceId: null,
  StateProvinceName: '',
  City: null,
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

export const addressRecord = ({ id, member, street, more, city, state, country, zip, isDefault, isReached }: Address) => ({
  ...emptyAddress,
  Id: id,
  FirstName: member.name.split(' ')[0],
  LastName: member.name.split(' ').slice(1).join(' '),
  Email: member.email,
  CountryId: country.id,
  CountryName: country.name,
  StateProvinceId: state.id,
  StateProvinceName: state.name,
  City: city.id,
  cityName: city.name,
  Address1: street,
  Address2: more,
  ZipPostalCode: zip,
  PhoneNumber: member.mobile,
  IsDefault: isDefault,
  IsServiceable: isReached,
});

export const places = [
  open.get('/CommonUtility/GetStatesByCountryId', { countryId: '', addSelectStateItem: '' }, ({ countryId, addSelectStateItem }) => {
    const found = countries.find(({ id }) => String(id) === countryId)?.states ?? [];
    const first = addSelectStateItem === 'true' ? [{ id: 0, name: 'Select state' }] : [];
    return [...first, ...found.map(({ id, name }) => ({ id, name }))];
  }),

  /** A city that is not listed can be typed. */
  open.get('/CommonUtility/GetCitiesByStateId', { StateProvinceId: '' }, ({ StateProvinceId }) => {
    const state = states.find(({ id }) => String(id) === StateProvinceId);
    return state ? [...state.cities, { id: -1, name: 'Other' }] : [];
  }),

  open.get('/Customers/GetCountryCode', { term: '' }, ({ term }) => {
    const found = countries.filter(({ name, dial }) => `${name} ${dial}`.toLowerCase().includes(term.toLowerCase()));
    return found.map(({ id, dial }) => ({ Id: id, label: dial }));
  }),

  open.get('/Customers/AddressAdd', {}, () => envelope({ Address: emptyAddress })),
];
