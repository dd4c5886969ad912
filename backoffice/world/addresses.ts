import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import { countries, type Country, type Place } from './places.ts';

export interface Address {
  id: number;
  member: Member;
  street: string;
  more: string;
  city: Place;
  state: Place;
  country: Country;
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
    const country = countries.find(({ name }) => name === member.country) ?? countries[0];
    const state = country.states.find(({ cities }) => cities.some(({ name }) => name === member.city)) ?? country.states[0];
    addresses.push({
      id: 3_100 + addresses.length,
      member,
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
