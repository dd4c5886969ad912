/*
 * Checks how lines merge and add up in a cart, and who may open which basket. Each test has its
 * own Carts, so guest numbers begin afresh.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Carts, pieces, totalOf } from './carts.ts';
import { currencies } from './company.ts';
import type { Member } from './members.ts';
import { createProducts } from './products.ts';

const member = { customerId: 4102, currency: currencies[1] } as Member;

// The first two calls merge into one line of three, and the protein without a choice stays apart:
// 3 lines, 3 + 1 + 1 = 5 pieces, 8,742 cents in all.
test('a cart is worth its pieces at the prices shown, to the cent, and its choices count', () => {
  const carts = new Carts();
  const basket = carts.find(4102, member)!;
  const [protein, shake] = createProducts();
  const copper = protein.attributes[1].values[2];
  carts.add(basket.cart, protein, 1, [copper]);
  carts.add(basket.cart, protein, 2, [copper]);
  carts.add(basket.cart, protein);
  carts.add(basket.cart, shake);
  assert.deepEqual([basket.cart.length, pieces(basket.cart)], [3, 5]);
  // $18.02 for the protein, $0.31 for its lid, $14.41 for the shake
  assert.equal(totalOf(basket), 3 * (1802 + 31) + 1802 + 1441);
});

// Customer id 0 opens a new guest basket each time. A member cannot open a guest's, nor a guest a
// member's.
test('each customer has one basket, and nobody another one’s', () => {
  const carts = new Carts();
  const guest = carts.findOrOpen(0, undefined)!;
  assert.equal(carts.findOrOpen(guest.customerId, undefined), guest);
  assert.notEqual(carts.findOrOpen(0, undefined), guest);
  assert.equal(carts.findOrOpen(guest.customerId, member), undefined);
  assert.equal(carts.find(member.customerId, undefined), undefined);
});
