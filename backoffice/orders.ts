import { anything, envelope, envelopeText, get, json, open, post } from './call.ts';
import { addressRecord, emptyAddress, readAddress, type SentAddress } from './places.ts';
import { keepAddress } from './world/addresses.ts';
import type { Words } from './world/price-list.ts';
import { languageOf } from './world/products.ts';

const phrases = {
  added: { en: 'The address has been added.', fr: 'L’adresse a été ajoutée.' },
  changed: { en: 'The address has been changed.', fr: 'L’adresse a été modifiée.' },
} satisfies Record<string, Words>;

/** The address book takes places that are in no list. */
const otherCountry = { Text: 'Other', Value: '-1' };
const newAddress = { ...emptyAddress, AvailableCountries: [...emptyAddress.AvailableCountries, otherCountry] };

const sentAddress = { s: json({ Address: anything<SentAddress>() }) };

export const orders = [
  // Addresses
  get('/Customers/Addresses', {}, (_, { customerId }, { addresses }) => {
    const own = addresses.filter((address) => address.customerId === customerId).map(addressRecord);
    return envelope({ customerAddressListModel: [{ Addresses: own.map((address) => ({ ...address, AvailableCountries: newAddress.AvailableCountries })) }] });
  }),
  open.get('/Customers/AddressAdd', {}, () => envelope({ Address: newAddress })),
  post('/Customers/AddressAdd', sentAddress, ({ s: { Address } }, member, { addresses }, visit) => {
    if (Address.Id !== 0) visit.report('a new address has a number already');
    keepAddress(addresses, readAddress(Address, member.customerId, visit));
    return envelopeText(phrases.added[languageOf(member)]);
  }),
  post('/Customers/AddressEdit', sentAddress, ({ s: { Address } }, member, { addresses }, visit) => {
    const isOwn = addresses.some(({ id, customerId }) => id === Address.Id && customerId === member.customerId);
    if (!isOwn) visit.report('somebody changes an address that is not theirs');
    else keepAddress(addresses, readAddress(Address, member.customerId, visit));
    return envelopeText(phrases.changed[languageOf(member)]);
  }),
];
