/*
 * Builds the starting state of the world in one pass and hands it out as a single record. Each
 * list is made from those before it: members first, then addresses and products, then orders, and
 * from these the payouts and the wallet, so the order of the calls matters. One moment is passed
 * to every step that needs a date.
 */
import { createAddMoney } from './add-money.ts';
import { createAddresses } from './addresses.ts';
import { createAirtime } from './airtime.ts';
import { Carts } from './carts.ts';
import type { Chance } from './chance.ts';
import { Codes } from './codes.ts';
import { createMembers, type Member } from './members.ts';
import { newcomerSettings } from './newcomers.ts';
import { createOrders, type Order } from './orders.ts';
import { Payments } from './payments.ts';
import { createPayouts } from './payouts.ts';
import { addReviews, createProducts } from './products.ts';
import { clock, type Moment } from './time.ts';
import { createBonuses, createWallet } from './wallet.ts';

export type Ground = ReturnType<typeof createGround>;

/** What an area adds to the world: lists and records of its own, made from the ground. */
export const part = <Own extends object>(create: (ground: Ground) => Own) => create;

/** What several areas tell of: people, products, orders and money. */
export function createGround(demoMember: { number: string; password: string }) {
  // Six in the morning of the clock's day, so that the dates in all the lists are measured from
  // the same point.
  const now: Moment = clock().slice(0, 10) + 'T06:00:00';
  const members = createMembers(demoMember, now);
  const addresses = createAddresses(members, demoMember.number);
  const products = createProducts();
  const orders = createOrders(members, products, addresses, demoMember.number, now);
  addReviews(orders, now);
  const payouts = createPayouts(members, orders, now);
  const addMoney = createAddMoney(members, now);
  const wallet = createWallet(members, payouts, orders, addMoney, now);
  const cashback = createBonuses('Cashback', orders, now, ({ total }) => Math.round(total * 0.02));
  // The draw comes before the check of the status, so each order uses up one draw whatever its
  // status. What comes back is the price of one piece of the first line, not the line's sum.
  const returned = ({ status, lines }: Order, chance: Chance) => (chance.next() < 0.4 && status === 'Completed' ? lines[0].price : 0);
  const creditNotes = createBonuses('Credit note', orders, now, returned, 12);
  const money = { payouts, addMoney, wallet, cashback, creditNotes, airtime: createAirtime(wallet) };
  // These start empty; the first file kept gets id 1.
  const kept = { files: [] as File[], logins: new Map<string, Member>(), codes: new Codes(), carts: new Carts(), payments: new Payments() };
  return { start: now, members, newcomerSettings: newcomerSettings(), addresses, products, orders, ...money, ...kept };
}
