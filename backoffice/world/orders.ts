/*
 * Makes up the order history of the members, from some time after their package was confirmed
 * until now. For each member with a confirmed package and an address it steps forward from one
 * random date to the next and fills a small basket at each. The status follows from the age of the
 * order, and ids are given only at the end, when all orders are sorted by date.
 */
import type { Address } from './addresses.ts';
import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import type { AttributeValue, Product } from './products.ts';
import { compare, day, later, type Moment } from './time.ts';

export interface OrderLine {
  product: Product;
  quantity: number;
  /** What one piece cost on that day, in the base currency. */
  price: number;
  choices: AttributeValue[];
}

export interface Order {
  id: number;
  member: Member;
  placed: Moment;
  status: 'Pending' | 'Processing' | 'In Transit' | 'Completed' | 'Cancelled';
  lines: OrderLine[];
  total: number;
  paidBy: 'E-wallet' | 'Bank transfer' | 'Cheque' | 'Cash on delivery' | 'Online payment';
  /** As they were on that day. */
  billTo: Address;
  shipTo: Address;
  /** Path of the uploaded payment proof. */
  proof?: string;
}

/** Members who have paid their package come back every month or so. The demo member waits for a parcel, too. */
export function createOrders(members: Member[], products: Product[], addresses: Address[], demoNumber: string, now: Moment): Order[] {
  const chance = new Chance('orders');
  const orders: Order[] = [];
  const order = (member: Member, home: Address, placed: Moment): void => {
    // The same product can be drawn twice and the set keeps it once, so three draws may give fewer
    // than three lines.
    const wanted = new Set(Array.from({ length: chance.whole(1, 3) }, () => chance.one(products)));
    const lines = [...wanted].map((product) => ({ product, quantity: chance.whole(1, 3), price: product.price, choices: [] }));
    orders.push({ ...newOrder(placed, lines, chance, now), member, billTo: home, shipTo: home });
  };
  for (const member of members) {
    const home = addresses.find(({ customerId }) => customerId === member.customerId);
    if (!member.confirmed || !home) continue;
    // Each date is drawn from the one before, and the first that is not before now ends the loop,
    // so no order lies in the future.
    for (let placed = chance.moment(member.confirmed, 20, 100); placed < now; placed = chance.moment(placed, 20, 100)) order(member, home, placed);
    // Four days old is past three but not past seven, which gives In Transit unless the order is
    // drawn as cancelled.
    if (member.number === demoNumber) order(member, home, later(now, -4 * day));
  }
  // Replaces the id 0 that every order has until here; the oldest becomes 86000, and ids rise with
  // the date.
  return orders.sort((one, other) => compare(one.placed, other.placed)).map((order, at) => ({ ...order, id: 86_000 + at }));
}

function newOrder(placed: Moment, lines: OrderLine[], chance: Chance, now: Moment) {
  const total = lines.reduce((sum, { price, quantity }) => sum + price * quantity, 0);
  const travelled = (days: number) => placed < later(now, -days * day);
  // The longest time is tested first, as an order older than seven days would pass the shorter
  // tests too.
  const state = travelled(7) ? 'Completed' : travelled(3) ? 'In Transit' : travelled(1) ? 'Processing' : 'Pending';
  const status: Order['status'] = chance.next() < 0.05 ? 'Cancelled' : state;
  return { id: 0, placed, status, lines, total, paidBy: 'Bank transfer' as const };
}
