/*
 * Makes up the money history of the members and books new movements into it. createWallet gathers
 * what could have moved money as events, sorts them by time and lets each happen against a running
 * balance, so a movement that the money does not cover is left out. createBonuses fills separate
 * lists, order by order, and pays a balance out when it is large enough. The exported book adds to
 * a finished list and finds balances by summing up its entries.
 */
import type { AddMoneyRequest } from './add-money.ts';
import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import type { Order } from './orders.ts';
import type { Payout } from './payouts.ts';
import { clock, compare, day, later, type Moment } from './time.ts';

/** A movement of a member's e-wallet; the balance is the sum of all. */
export interface WalletEntry {
  id: number;
  member: Member;
  at: Moment;
  /** Above 0 comes in, below 0 goes out. */
  amount: number;
  /** Whether the member made it, or the company. */
  by: 'Member' | 'Admin';
  remark: string;
}

/** Payouts and added money fill the wallets, orders and other spending empty them, as far as the money goes. */
export function createWallet(members: Member[], payouts: Payout[], orders: Order[], added: AddMoneyRequest[], now: Moment): WalletEntry[] {
  const chance = new Chance('wallet');
  const entries: WalletEntry[] = [];
  const balances = new Map<Member, number>();

  // Refuses with false and changes nothing when the balance would fall below zero; exactly zero is
  // allowed.
  const book = (member: Member, at: Moment, amount: number, remark: string, by: WalletEntry['by'] = 'Member'): boolean => {
    const balance = (balances.get(member) ?? 0) + amount;
    if (balance < 0) return false;
    balances.set(member, balance);
    entries.push({ id: 52_000 + entries.length, member, at, amount, by, remark });
    return true;
  };

  const spend = (member: Member, at: Moment): void => {
    const friend = chance.one([...member.recruits.filter(({ joined }) => joined < at), member.sponsor ?? member]);
    // A third of the balance, rounded down to steps of 100,000: 750,000 gives 200,000. Below
    // 300,000 it is 0, and 50,000 is tried instead.
    const third = Math.floor((balances.get(member) ?? 0) / 300_000) * 100_000;
    const choices: [amount: number, remark: string][] = [
      [chance.whole(1, 6) * 10_000 - 100, `Prepaid airtime for ${member.mobile}`],
      [chance.whole(2, 12) * 12_500, `Prepaid electricity, meter 0412 8837 ${chance.whole(100, 999)}`],
      [chance.whole(1, 4) * 50_000, `Fund transfer to ${friend.number}`],
      [third || 50_000, 'Withdrawal to the bank account'],
    ];
    const [amount, remark] = chance.one(choices);
    const done = book(member, at, -amount, remark);
    // The friend gets the money only once the member's side is booked, so a refused transfer
    // creates none.
    if (done && remark.startsWith('Fund')) book(friend, at, amount, `Fund transfer from ${member.number}`);
  };

  const paid = payouts.filter(({ net }) => net > 0);
  const receive = ({ member, to, net, number }: Payout) => book(member, later(to, day), net, `Payout ${number}`, 'Admin');
  // Marks the order itself as paid by e-wallet, but only where the balance covers it; this
  // function leaves other orders as they are.
  const pay = (order: Order) => {
    if (book(order.member, order.placed, -order.total, `Order ${order.id}`)) order.paidBy = 'E-wallet';
  };
  // 50,000 comes in and five sales of 9,900 each go out over the next 100 minutes, which adds 500
  // to the wallet.
  const serve = (member: Member, at: Moment) => {
    book(member, at, 50_000, 'Cash from the counter');
    for (let sale = 1; sale <= 5; sale++) book(member, later(at, sale * 20), -9_900, `Prepaid airtime for +27 7${chance.whole(10_000_000, 99_999_999)}`);
  };
  const counters = members.filter(({ sellsAirtime }) => sellsAirtime);
  const events = [
    ...counters.flatMap((member) => Array.from({ length: 100 }, (_, at) => ({ at: later(now, (at - 100) * 600), happen: (at: Moment) => serve(member, at) }))),
    ...added.flatMap(({ member, id, amount, status, decided: at }) =>
      status === 'Confirmed' && at ? [{ at, happen: () => book(member, at, amount, `Add money request ${id} approved`, 'Admin') }] : [],
    ),
    ...paid.map((payout) => ({ at: later(payout.to, day), happen: () => receive(payout) })),
    ...paid.map(({ member, to }) => ({ at: chance.moment(to, 2, 16), happen: (at: Moment) => spend(member, at) })),
    ...orders.filter(({ status }) => status !== 'Cancelled').map((order) => ({ at: order.placed, happen: () => pay(order) })),
  ];
  // Whether money suffices depends on what happened before, so events run in order of time.
  // Sorting is stable: at the same moment a payout comes before an order.
  events.sort((one, other) => compare(one.at, other.at));
  for (const { at, happen } of events) if (at <= now) happen(at);
  return entries;
}

type Bonus = (order: Order, chance: Chance) => number;

/** Money for what was bought, so many days later: it fills a wallet of its own, which the company pays out whenever enough has come together. */
export function createBonuses(name: string, orders: Order[], now: Moment, bonus: Bonus, days = 4): WalletEntry[] {
  const chance = new Chance(name);
  const entries: WalletEntry[] = [];
  const balances = new Map<Member, number>();
  const book = (member: Member, at: Moment, amount: number, remark: string) => {
    balances.set(member, (balances.get(member) ?? 0) + amount);
    entries.push({ id: 1 + entries.length, member, at, amount, by: 'Admin', remark });
  };
  for (const order of orders) {
    const amount = bonus(order, chance);
    const at = later(order.placed, days * day);
    // The bonus is worked out before this check, so the draws of chance do not depend on what is
    // due yet.
    if (!amount || at > now) continue;
    book(order.member, at, amount, `${name} for order ${order.id}`);
    const balance = balances.get(order.member) ?? 0;
    // Over 100,000 the whole balance goes out at the same moment: 60,000 and then 50,000 lead to
    // an entry of -110,000.
    if (balance > 100_000) book(order.member, at, -balance, 'Paid out to the bank account');
  }
  return entries;
}

export const balanceOf = (member: Member, wallet: WalletEntry[]): number =>
  wallet.reduce((sum, entry) => (entry.member === member ? sum + entry.amount : sum), 0);

/** A movement that the member makes now, unless it says otherwise. */
type Booking = Pick<WalletEntry, 'member' | 'amount' | 'remark'> & Partial<WalletEntry>;

/** Moves money, in a part's past too. Nothing happens, and the answer is false, where the wallet would then or later be below zero. */
export function book(wallet: WalletEntry[], { at = clock(), by = 'Member', ...booking }: Booking): boolean {
  const next = wallet.findLastIndex((entry) => entry.at <= at) + 1;
  // Money going out must also leave later entries covered: with 500 on day 2 and -400 on day 4,
  // taking 200 on day 3 is refused, as only 100 is left in the end.
  if (booking.amount < 0 && lowestSince(next, booking.member, wallet) + booking.amount < 0) return false;
  wallet.splice(next, 0, { id: 52_000 + wallet.length, at, by, ...booking });
  return true;
}

function lowestSince(place: number, member: Member, wallet: WalletEntry[]): number {
  let balance = balanceOf(member, wallet.slice(0, place));
  let lowest = balance;
  for (const entry of wallet.slice(place)) {
    if (entry.member === member) lowest = Math.min(lowest, (balance += entry.amount));
  }
  return lowest;
}
