/** An entry of a list to choose from. */
export interface Choice {
  Text: string;
  Value: string;
}

/** A state or a city. */
export interface Place {
  id: number;
  name: string;
}

export interface DialCode {
  Id: number;
  label: string;
}

/** An address, with the flags that say which fields the form shows and needs. */
export interface CustomerAddress {
  Id: number;
  FirstName: string;
  LastName: string;
  Email: string;
  Company: string | null;
  CompanyEnabled: boolean;
  CompanyRequired: boolean;
  CountryId: number | null;
  CountryName: string;
  CountryEnabled: boolean;
  /** An entry of the value "0" only asks for a choice. */
  AvailableCountries: Choice[];
  StateProvinceId: number | null;
  StateProvinceName: string;
  StateProvinceEnabled: boolean;
  StateProvinceRequired: boolean;
  /** The id of the city; -1 for one that the member has typed. */
  City: number | null;
  cityName: string;
  CityEnabled: boolean;
  CityRequired: boolean;
  Address1: string;
  StreetAddressEnabled: boolean;
  StreetAddressRequired: boolean;
  Address2: string;
  StreetAddress2Enabled: boolean;
  StreetAddress2Required: boolean;
  StreetAddress2ByGoogleMaps: boolean;
  Latitude: number;
  Longitude: number;
  ZipPostalCode: string;
  ZipPostalCodeEnabled: boolean;
  ZipPostalCodeRequired: boolean;
  PhoneNumber: string;
  PhoneEnabled: boolean;
  PhoneRequired: boolean;
  FaxNumber: string;
  FaxEnabled: boolean;
  FaxRequired: boolean;
  IsDefault: boolean;
  IsServiceable: boolean;
}
