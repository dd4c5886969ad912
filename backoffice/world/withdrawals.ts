import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import { day, later, type Moment } from './time.ts';
import { book, type WalletEntry } from './wallet.ts';

/** Money on its way from the e-wallet to the member's bank. */
export interface Withdrawal {
  id: number;
  member: Member;
  at: Moment;
  amount: number;
  remark: string;
  status: 'Pending' | 'Confirmed' | 'Cancelled';
  decided?: Moment;
}

/** What the wallets say was withdrawn; the company takes up to three days for it. Now and then a member has thought better of one. */
export function createWithdrawals(wallet: WalletEntry[], now: Moment): Withdrawal[] {
  const chance = new Chance('withdrawals');
  const entries = wallet.filter(({ remark }) => remark.startsWith('Withdrawal'));
  const withdrawals = entries.flatMap(({ member, at, amount }): Omit<Withdrawal, 'id'>[] => {
    const request = { member, at, amount: -amount, remark: chance.one(['School fees', 'For the rent', 'Savings']) };
    const decided = later(at, chance.whole(day, 3 * day));
    const made: Omit<Withdrawal, 'id'> = { ...request, ...(decided < now ? { status: 'Confirmed', decided } : { status: 'Pending' }) };
    const [again, back] = [later(at, 60), later(at, 90)];
    if (chance.next() > 0.3 || back > now || !book(wallet, { member, at: again, amount, remark: toBank })) return [made];
    book(wallet, { member, at: back, amount: -amount, remark: 'Withdrawal cancelled' });
    return [made, { ...request, at: again, status: 'Cancelled', decided: back }];
  });
  return withdrawals.map((withdrawal, index) => ({ ...withdrawal, id: 8_001 + index }));
}

/** What a wallet's statement says of a withdrawal. */
export const toBank = 'Withdrawal to the bank account';

export const pendingOf = (member: Member, withdrawals: Withdrawal[]): number =>
  withdrawals.reduce((sum, { member: owner, status, amount }) => (owner === member && status === 'Pending' ? sum + amount : sum), 0);
