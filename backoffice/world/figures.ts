import { money } from './company.ts';
import type { Member } from './members.ts';
import type { Order } from './orders.ts';
import { plan } from './payouts.ts';

type Figures<Name extends string> = Record<`${'' | 'Confirm'}${Name}${'Count' | 'PV' | 'BV' | 'Sale'}`, string | number>;

/** One point for so much business volume. */
const point = 50;

/**
 * How many some people are, and what they have brought, under the names that trees and reports give the figures:
 * LeftCount, ConfirmLeftCount and so on. Confirmed is what has been paid or delivered.
 */
export function figures<Name extends 'Left' | 'Right' | 'Own' | 'Downline'>(
  name: Name,
  people: Member[],
  { orders }: { orders: Order[] },
  { currency }: Member,
): Figures<Name> {
  const buyers = new Set(people);
  const bought = orders.filter(({ member, status }) => buyers.has(member) && status !== 'Cancelled');
  const write = (start: '' | 'Confirm', members: Member[], purchases: Order[]) => {
    const sales = purchases.reduce((sum, { total }) => sum + total, 0);
    const packages = members.reduce((sum, each) => sum + each.package.price, 0);
    const volume = Math.round(((sales + packages) * plan.volume) / 10_000);
    return {
      [`${start}${name}Count`]: members.length,
      [`${start}${name}PV`]: Math.round(volume / point),
      [`${start}${name}BV`]: volume,
      [`${start}${name}Sale`]: money(sales, currency),
    };
  };
  const confirmed = people.filter((member) => member.confirmed);
  return { ...write('', people, bought), ...write('Confirm', confirmed, bought.filter(({ status }) => status === 'Completed')) } as Figures<Name>;
}
