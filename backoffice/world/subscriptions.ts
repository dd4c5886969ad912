import type { Address } from './addresses.ts';
import { Chance } from './chance.ts';
import { converted, type Currency } from './company.ts';
import type { Ground } from './ground.ts';
import type { Member } from './members.ts';
import type { Product } from './products.ts';
import { clock, compare, day, later, type Moment } from './time.ts';
import { book, type WalletEntry } from './wallet.ts';

/** A product that comes again and again. Sums are in hundredths of the base currency. */
export interface Subscription {
  id: number;
  guid: string;
  member: Member;
  placed: Moment;
  product: Product;
  quantity: number;
  deliveries: number;
  /** Days of the week with a delivery, Sunday being 0: "6,0". */
  days: string;
  /** Days like 2025-12-22. */
  from: string;
  to: string;
  address: Address;
  paidBy: 'Payments.EWallet' | 'Payments.Paytm';
  cancelled?: Moment;
}

/** A pause of all deliveries; its days are like 2025-12-22. */
export interface Vacation {
  id: number;
  from: string;
  to: string;
}

/** Taken once for each plan. */
const serviceCharge = 2_000;

export const distanceTo = ({ zip }: Address): number => (Number(zip.replace(/\D/g, '')) % 120) / 10;

/** What a plan comes to, in hundredths of a currency. The near ones have their deliveries for nothing. */
export function planSums({ product, quantity, deliveries, address }: Pick<Subscription, 'product' | 'quantity' | 'deliveries' | 'address'>, currency: Currency) {
  const [price, eachDelivery, service] = [product.price, distanceTo(address) > 6 ? 2_550 : 0, serviceCharge].map((sum) => converted(sum, currency));
  const [subTotal, delivery] = [price * quantity * deliveries, eachDelivery * deliveries];
  return { price, subTotal, eachDelivery, delivery, service, total: subTotal + delivery + service };
}

export const isActive = ({ cancelled }: Subscription): boolean => !cancelled;
export const subscriptionRemark = ({ id }: Subscription): string => `Subscription ${id}`;

/** What has not been delivered by then, in hundredths of the member's currency. */
export function moneyBack(subscription: Subscription, now = clock()): number {
  const { member, days, deliveries, from } = subscription;
  let delivered = 0;
  for (let at = `${from}T12:00:00`; at < now && delivered < deliveries; at = later(at, day)) {
    if (days.split(',').includes(String(new Date(`${at}Z`).getUTCDay()))) delivered++;
  }
  return Math.round((planSums(subscription, member.currency).total * (deliveries - delivered)) / deliveries);
}

/** Some members have subscribed; the more people they have brought in, the more they buy. The e-wallet pays where there is enough in it. */
export function createSubscriptions({ addresses, members, products, start, wallet }: Ground) {
  const chance = new Chance('subscriptions');
  const offered = products.filter(({ subscription }) => subscription);
  const subscribers = members.filter(({ confirmed, closed }, at) => confirmed && !closed && at % 40 === 10);
  const subscriptions: Subscription[] = [];
  for (const member of subscribers) {
    const address = addresses.find(({ customerId, isReached }) => customerId === member.customerId && isReached)!;
    for (let count = Math.min(member.recruits.length, 12); count > 0; count--) {
      const placed = chance.moment(start, -24 * count, -24 * count + 12);
      subscriptions.push({
        ...{ id: 0, guid: '', member, placed, product: chance.one(offered), address, paidBy: 'Payments.Paytm' },
        ...{ quantity: chance.whole(1, 3), deliveries: chance.whole(2, 12), days: chance.one(['1,2,3,4,5,6,0', '1,2,3,4,5', '6,0', '1,4']) },
        ...{ from: later(placed, 2 * day).slice(0, 10), to: later(placed, 30 * day).slice(0, 10) },
      });
    }
  }
  subscriptions.sort((one, other) => compare(one.placed, other.placed));
  subscriptions.forEach((subscription, at) => Object.assign(subscription, { id: 7_101 + at, guid: `5f0c2d1e-77aa-4b1c-9d3e-${String(700_000_007_101 + at)}` }));
  for (const subscription of subscriptions) settle(subscription, wallet, chance.next() < 0.25 ? later(subscription.placed, 5 * day) : undefined, start);
  return { subscriptions, vacations: new Map<Member, Vacation>() };
}

/** Who cancels gets back what has not come yet. */
function settle(subscription: Subscription, wallet: WalletEntry[], cancelled: Moment | undefined, now: Moment): void {
  const { member, placed: at } = subscription;
  const inBase = (sum: number) => Math.round(sum * member.currency.rate);
  const amount = -inBase(planSums(subscription, member.currency).total);
  if (book(wallet, { member, at, amount, remark: subscriptionRemark(subscription) })) subscription.paidBy = 'Payments.EWallet';
  if (!cancelled || cancelled > now) return;
  subscription.cancelled = cancelled;
  const back = inBase(moneyBack(subscription, cancelled));
  if (back) book(wallet, { member, at: cancelled, amount: back, by: 'Admin', remark: `${subscriptionRemark(subscription)}, money back` });
}
