import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import type { Product } from './products.ts';
import { compare, day, later, type Moment } from './time.ts';

export interface Order {
  id: number;
  member: Member;
  placed: Moment;
  status: 'Pending' | 'Processing' | 'In Transit' | 'Completed' | 'Cancelled';
  lines: { product: Product; quantity: number }[];
  total: number;
  paidBy: 'E-wallet' | 'Bank transfer' | 'Cheque' | 'Cash on delivery';
}

/** Members who have paid their package come back every month or so. */
export function createOrders(members: Member[], products: Product[], now: Moment): Order[] {
  const chance = new Chance('orders');
  const orders: Order[] = [];
  for (const member of members) {
    if (!member.confirmed) continue;
    for (let placed = chance.moment(member.confirmed, 20, 100); placed < now; placed = chance.moment(placed, 20, 100)) {
      const wanted = new Set(Array.from({ length: chance.whole(1, 3) }, () => chance.one(products)));
      const basket = [...wanted].map((product) => ({ product, quantity: chance.whole(1, 3) }));
      orders.push(newOrder(member, placed, basket, chance, now));
    }
  }
  return orders.sort((one, other) => compare(one.placed, other.placed)).map((order, at) => ({ ...order, id: 86_000 + at }));
}

function newOrder(member: Member, placed: Moment, lines: Order['lines'], chance: Chance, now: Moment): Order {
  const total = lines.reduce((sum, { product, quantity }) => sum + product.price * quantity, 0);
  const travelled = (days: number) => placed < later(now, -days * day);
  const state = travelled(7) ? 'Completed' : travelled(3) ? 'In Transit' : travelled(1) ? 'Processing' : 'Pending';
  const status = chance.next() < 0.05 ? 'Cancelled' : state;
  return { id: 0, member, placed, status, lines, total, paidBy: 'Bank transfer' };
}
