import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import { day, later, type Moment } from './time.ts';

/** A year of membership: what it costs, when it is due, and when it was paid. */
export interface Renewal {
  due: Moment;
  paid?: Moment;
  amount: number;
}

/** One for each year since the package was paid, and the next one to come; the last comes first. */
export function renewalsOf({ number, confirmed, package: { price } }: Member, now: Moment): Renewal[] {
  const chance = new Chance(`renewals of ${number}`);
  const renewals: Renewal[] = [];
  for (let due = confirmed; due && !(renewals[0]?.due > now); ) {
    due = later(due, 365 * day);
    renewals.unshift({ due, paid: due > now ? undefined : chance.moment(due, -20, -1), amount: price / 10 });
  }
  return renewals;
}
