import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import type { Order } from './orders.ts';
import type { Payout } from './payouts.ts';
import { compare, day, later, type Moment } from './time.ts';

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

/** Payouts fill the wallets, orders and other spending empty them, as far as the money goes. */
export function createWallet(payouts: Payout[], orders: Order[], now: Moment): WalletEntry[] {
  const chance = new Chance('wallet');
  const entries: WalletEntry[] = [];
  const balances = new Map<Member, number>();

  const book = (member: Member, at: Moment, amount: number, remark: string, by: WalletEntry['by'] = 'Member'): boolean => {
    const balance = (balances.get(member) ?? 0) + amount;
    if (balance < 0) return false;
    balances.set(member, balance);
    entries.push({ id: 52_000 + entries.length, member, at, amount, by, remark });
    return true;
  };

  const spend = (member: Member, at: Moment): void => {
    const friend = chance.one([...member.recruits, member.sponsor ?? member]);
    const third = Math.floor((balances.get(member) ?? 0) / 300_000) * 100_000;
    const choices: [amount: number, remark: string][] = [
      [chance.whole(1, 6) * 10_000 - 100, `Prepaid airtime for ${member.mobile}`],
      [chance.whole(2, 12) * 12_500, `Prepaid electricity, meter 0412 8837 ${chance.whole(100, 999)}`],
      [chance.whole(1, 4) * 50_000, `Fund transfer to ${friend.number}`],
      [third || 50_000, 'Withdrawal to the bank account'],
    ];
    const [amount, remark] = chance.one(choices);
    const done = book(member, at, -amount, remark);
    if (done && remark.startsWith('Fund')) book(friend, at, amount, `Fund transfer from ${member.number}`);
  };

  const paid = payouts.filter(({ net }) => net > 0);
  const receive = ({ member, to, net, number }: Payout) => book(member, later(to, day), net, `Payout ${number}`, 'Admin');
  const pay = (order: Order) => {
    if (book(order.member, order.placed, -order.total, `Order ${order.id}`)) order.paidBy = 'E-wallet';
  };
  const events = [
    ...paid.map((payout) => ({ at: later(payout.to, day), happen: () => receive(payout) })),
    ...paid.map(({ member, to }) => ({ at: chance.moment(to, 2, 16), happen: (at: Moment) => spend(member, at) })),
    ...orders.filter(({ status }) => status !== 'Cancelled').map((order) => ({ at: order.placed, happen: () => pay(order) })),
  ];
  events.sort((one, other) => compare(one.at, other.at));
  for (const { at, happen } of events) if (at <= now) happen(at);
  return entries;
}

export const balanceOf = (member: Member, wallet: WalletEntry[]): number =>
  wallet.reduce((sum, entry) => (entry.member === member ? sum + entry.amount : sum), 0);
