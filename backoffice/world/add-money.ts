import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import { compare, day, later, type Moment } from './time.ts';

/** Money that a member has paid to the company and wants in the e-wallet. */
export interface AddMoneyRequest {
  id: number;
  member: Member;
  at: Moment;
  amount: number;
  /** System name of the payment method. */
  method: keyof typeof paymentMethods;
  bank: string;
  transaction: string;
  remark: string;
  /** Where the picture of the receipt lies on the site. */
  receipt: string;
  status: 'Pending' | 'Confirmed' | 'Rejected' | 'Cancelled';
  decided?: Moment;
}

export const paymentMethods = {
  'Payments.CashDeposit': { en: 'Cash deposit', fr: 'Dépôt en espèces' },
  'Payments.CheckMoneyOrder': { en: 'Cheque', fr: 'Chèque' },
  'Payments.BankTransfer': { en: 'Bank transfer', fr: 'Virement bancaire' },
  'Payments.UPI': { en: 'UPI', fr: 'UPI' },
};

export const banks = ['First Coastal Bank', 'Union Savings Bank'];

/** Members who have paid their package add money every other month; the company looks at it within two days. */
export function createAddMoney(members: Member[], now: Moment): AddMoneyRequest[] {
  const chance = new Chance('add money');
  const requests: AddMoneyRequest[] = [];
  for (const member of members) {
    if (!member.confirmed) continue;
    for (let at = chance.moment(member.confirmed, 10, 90); at < now; at = chance.moment(at, 10, 90)) {
      const method = chance.one(Object.keys(paymentMethods) as AddMoneyRequest['method'][]);
      const decided = later(at, chance.whole(60, 2 * day));
      const status = chance.one(['Confirmed', 'Confirmed', 'Confirmed', 'Rejected', 'Cancelled'] as const);
      requests.push({
        id: 0,
        member,
        at,
        amount: chance.whole(1, 20) * 50_000,
        method,
        bank: method === 'Payments.UPI' ? '' : chance.one(banks),
        transaction: method === 'Payments.CashDeposit' ? '' : `FCB88${chance.whole(10_000_000, 99_999_999)}`,
        remark: status === 'Rejected' ? 'The receipt cannot be read. Please send it <b>once more</b>.' : '',
        receipt: '',
        ...(decided < now ? { status, decided } : { status: 'Pending' }),
      });
    }
  }
  return requests.sort((one, other) => compare(one.at, other.at)).map((request, at) => ({ ...request, id: 4_000 + at }));
}
