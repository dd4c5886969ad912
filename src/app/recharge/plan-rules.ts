import { sum } from '../core/forms/money';
import { toNumber } from '../core/server/reply';
import type { FixedPlan, MobileOperator } from './recharge-types';

/** Plans with the text in their name, or in their amount. */
export const findPlans = (plans: readonly FixedPlan[], text: string): readonly FixedPlan[] => {
  const wanted = text.toLowerCase();
  return plans.filter(({ name, amount }) => `${name}`.toLowerCase().includes(wanted) || `${amount}`.includes(wanted));
};

export type AmountFault = 'missing' | 'tooLittle' | 'outside';

/** What is wrong with an amount that the member has typed. A network without a maximum takes any. */
export function amountFault(typed: string, { MininumAmount, MaximumAmount }: MobileOperator): AmountFault | undefined {
  if (typed === '') return 'missing';
  const amount = sum(typed);
  if (!(amount > 0)) return 'tooLittle';
  const [least, most] = [MininumAmount, MaximumAmount].map(toNumber);
  return most && (amount < least || amount > most) ? 'outside' : undefined;
}
