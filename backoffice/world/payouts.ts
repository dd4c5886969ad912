import type { Member } from './members.ts';
import type { Order } from './orders.ts';
import { day, later, type Moment } from './time.ts';

/** Every two weeks members earn from what others bought: percentages of its business volume, or of what others earned. */
export const plan = {
  /** Share of a price that counts as business volume. */
  volume: 60,
  /** From the package of a recruit. */
  referral: 10,
  /** From all purchases, one to five generations down. */
  team: [4, 3, 2, 1, 1],
  /** From the volume that the two legs have in common; the rest waits for the next payout. */
  matching: 8,
  /** From what recruits, and their recruits, earned by matching. */
  mentoring: 10,
  development: 5,
  /** From matched volume too, once so much of it has been matched in all. */
  ranks: [
    { name: 'Bronze', after: 5_000_000, percent: 1 },
    { name: 'Silver', after: 15_000_000, percent: 2 },
    { name: 'Gold director', after: 50_000_000, percent: 3 },
    { name: 'Platinum director', after: 150_000_000, percent: 4 },
  ],
  tax: 5,
  charge: 3,
  /** Less is carried forward. */
  smallest: 50_000,
};

/** One reason for money: a percentage of an amount that somebody brought about. */
export interface Earning {
  kind: 'referral' | 'team' | 'matching' | 'mentoring' | 'development' | 'rank';
  from: Member;
  /** Generations between the two; 0 for one's own legs. */
  level: number;
  base: number;
  percent: number;
  amount: number;
}

/** Business volume of a leg: what waited, and what came. */
export interface Leg {
  before: number;
  added: number;
}

export interface Payout {
  number: number;
  member: Member;
  from: Moment;
  to: Moment;
  earnings: Earning[];
  income: number;
  tax: number;
  charge: number;
  broughtForward: number;
  carriedForward: number;
  net: number;
  left: Leg;
  right: Leg;
  /** Volume taken from each leg, by this payout and in all. */
  matched: number;
  matchedInAll: number;
}

const share = (amount: number, percent: number): number => Math.round((amount * percent) / 100);
const total = (amounts: number[]): number => amounts.reduce((sum, amount) => sum + amount, 0);

/** The payouts of the last year; the newest closed three days ago. */
export function createPayouts(members: Member[], orders: Order[], now: Moment): Payout[] {
  const purchases: Purchase[] = [
    ...members.flatMap((buyer) => (buyer.confirmed ? [{ buyer, at: buyer.confirmed, price: buyer.package.price, joins: true }] : [])),
    ...orders.flatMap(({ member, placed, status, total: price }) =>
      status === 'Cancelled' ? [] : [{ buyer: member, at: placed, price, joins: false }],
    ),
  ];
  const payouts: Payout[] = [];
  let latest = new Map<Member, Payout>();
  for (let number = 93; number <= 118; number++) {
    const to = later(now, (-3 - 14 * (118 - number)) * day);
    const from = later(to, -14 * day);
    latest = new Map(members.map((member) => [member, openPayout(member, number, from, to, latest.get(member))]));
    credit(purchases.filter(({ at }) => at >= from && at < to), latest);
    for (const payout of latest.values()) match(payout);
    for (const payout of latest.values()) mentor(payout, latest);
    for (const payout of latest.values()) close(payout);
    payouts.push(...[...latest.values()].filter(({ income, broughtForward }) => income || broughtForward));
  }
  return payouts;
}

interface Purchase {
  buyer: Member;
  at: Moment;
  price: number;
  joins: boolean;
}

function openPayout(member: Member, number: number, from: Moment, to: Moment, last?: Payout): Payout {
  const waiting = (leg: Leg = { before: 0, added: 0 }): Leg => ({ before: leg.before + leg.added - (last?.matched ?? 0), added: 0 });
  const sums = { income: 0, tax: 0, charge: 0, broughtForward: last?.carriedForward ?? 0, carriedForward: 0, net: 0 };
  const volumes = { left: waiting(last?.left), right: waiting(last?.right), matched: 0, matchedInAll: last?.matchedInAll ?? 0 };
  return { number, member, from, to, earnings: [], ...sums, ...volumes };
}

function earn(payout: Payout | undefined, kind: Earning['kind'], from: Member, level: number, base: number, percent: number): void {
  payout?.earnings.push({ kind, from, level, base, percent, amount: share(base, percent) });
}

/** A purchase counts in the leg of everybody above, and earns its buyer's sponsors money. */
function credit(purchases: Purchase[], payouts: Map<Member, Payout>): void {
  for (const { buyer, price, joins } of purchases) {
    const volume = share(price, plan.volume);
    for (let child = buyer, parent = buyer.parent; parent; child = parent, parent = parent.parent) {
      const leg = payouts.get(parent)?.[parent.left === child ? 'left' : 'right'];
      if (leg) leg.added += volume;
    }
    if (joins && buyer.sponsor) earn(payouts.get(buyer.sponsor), 'referral', buyer, 1, volume, plan.referral);
    let sponsor = buyer.sponsor;
    for (const [at, percent] of plan.team.entries()) {
      if (!sponsor) break;
      earn(payouts.get(sponsor), 'team', buyer, at + 1, volume, percent);
      sponsor = sponsor.sponsor;
    }
  }
}

/** Pays for the volume that both legs have, and sees to the member's rank. */
function match(payout: Payout): void {
  const { member, left, right, to } = payout;
  payout.matched = Math.min(left.before + left.added, right.before + right.added);
  if (!payout.matched) return;
  payout.matchedInAll += payout.matched;
  earn(payout, 'matching', member, 0, payout.matched, plan.matching);
  const reached = plan.ranks.filter(({ after }) => after <= payout.matchedInAll);
  for (const { name } of reached.slice(member.ranks.length)) member.ranks.push({ name, reached: to });
  const rank = reached.at(-1);
  if (rank) earn(payout, 'rank', member, 0, payout.matched, rank.percent);
}

function mentor({ member, earnings }: Payout, payouts: Map<Member, Payout>): void {
  const matching = earnings.find(({ kind }) => kind === 'matching');
  const { sponsor } = member;
  if (!matching || !sponsor) return;
  earn(payouts.get(sponsor), 'mentoring', member, 1, matching.amount, plan.mentoring);
  if (sponsor.sponsor) earn(payouts.get(sponsor.sponsor), 'development', member, 2, matching.amount, plan.development);
}

function close(payout: Payout): void {
  payout.income = total(payout.earnings.map(({ amount }) => amount));
  payout.tax = share(payout.income, plan.tax);
  payout.charge = share(payout.income, plan.charge);
  const due = payout.income - payout.tax - payout.charge + payout.broughtForward;
  payout[due < plan.smallest ? 'carriedForward' : 'net'] = due;
}
