import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import { countries, type Country, type Place } from './places.ts';

export interface Address {
  id: number;
  /** Whose it is: a member's, or a guest's who shops. */
  customerId: number;
  firstName: string;
  lastName: string;
  email: string;
  phone: string;
  fax: string;
  street: string;
  more: string;
  city: Place;
  /** Some countries have none. */
  state?: Place;
  country: Place;
  zip: string;
  isDefault: boolean;
  /** Whether the shop delivers there. */
  isReached: boolean;
}

const streets = ['Marigold Lane', 'Station Road', 'Old Mill Street', 'Lake View', 'Church Street', 'Palm Avenue'];

/** Members have told with their first payment where they live. The demo member has more places, one out of the shop's reach. */
export function createAddresses(members: Member[], demoNumber: string): Address[] {
  const chance = new Chance('addresses');
  const addresses: Address[] = [];
  const move = (member: Member, own: Partial<Address> = {}): void => {
    const country: Country = countries.find(({ name }) => name === member.country) ?? countries[0];
    const state = country.states.find(({ cities }) => cities.some(({ name }) => name === member.city)) ?? country.states[0];
    const [firstName, ...names] = member.name.split(' ');
    addresses.push({
      id: 3_100 + addresses.length,
      customerId: member.customerId,
      firstName,
      lastName: names.join(' '),
      email: member.email,
      phone: member.mobile,
      fax: '',
      street: `${chance.whole(1, 90)} ${chance.one(streets)}`,
      more: '',
      city: state.cities.find(({ name }) => name === member.city) ?? state.cities[0],
      state,
      country,
      zip: String(chance.whole(100_000, 899_999)),
      isDefault: true,
      isReached: true,
      ...own,
    });
  };
  for (const member of members) {
    if (member.confirmed) move(member);
    if (member.number !== demoNumber) continue;
    move(member, { street: '12 Harbour Square', more: 'Unit 4, second floor', isDefault: false });
    move(member, { street: 'Farm 88, Cedar Pass', isDefault: false, isReached: false });
  }
  return addresses;
}

/** Keeps what is new, or takes the place of what it changes. There is one default address. Orders keep theirs as it was. */
export function keepAddress(addresses: Address[], sent: Address): Address {
  const text = (address: Address) => JSON.stringify({ ...address, id: 0, isDefault: false, isReached: true });
  const before = addresses.find((address) => (sent.id ? address.id === sent.id : text(address) === text(sent)));
  if (before && !sent.id) return before;
  const kept = { ...sent, id: before?.id ?? Math.max(...addresses.map(({ id }) => id)) + 1 };
  if (kept.isDefault) {
    addresses.forEach((address, at) => address.customerId === kept.customerId && (addresses[at] = { ...address, isDefault: false }));
  }
  addresses.splice(before ? addresses.findIndex(({ id }) => id === before.id) : addresses.length, 1, kept);
  return kept;
}
