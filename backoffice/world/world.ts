import { Carts } from './carts.ts';
import { Codes } from './codes.ts';
import { createMembers, type Member } from './members.ts';
import { createMessages } from './messages.ts';
import { createOrders } from './orders.ts';
import { createPayouts } from './payouts.ts';
import { addReviews, createProducts } from './products.ts';
import { clock, type Moment } from './time.ts';
import { createWallet } from './wallet.ts';

export type World = ReturnType<typeof createWorld>;

/** Everything the back office knows. Its history is the same each day, up to this morning; what calls change stays changed. */
export function createWorld(demoMember: { number: string; password: string }) {
  const now: Moment = clock().slice(0, 10) + 'T06:00:00';
  const members = createMembers(demoMember, now);
  const products = createProducts();
  const orders = createOrders(members, products, now);
  addReviews(orders);
  const payouts = createPayouts(members, orders, now);
  const wallet = createWallet(payouts, orders, now);
  const messages = createMessages(members, payouts, orders, now);
  const logins = new Map<string, Member>();
  return { start: now, members, products, orders, payouts, wallet, messages, files: [] as File[], logins, codes: new Codes(), carts: new Carts() };
}
