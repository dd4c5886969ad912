/*
 * Checks the made-up past of e-pins against the orders, members and wallet of the same world. That
 * world is built once, and the tests only read it, so their order does not matter.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { currencies } from './company.ts';
import { pinTotals, stateOf } from './epins.ts';
import { createWorld } from './world.ts';

const number = 'VM10293847';
const { members, pinOrders, pins, start, wallet } = createWorld({ number, password: 'secret' });

test('each e-pin has one story, from a complete order to the newcomer who joined with it', () => {
  const ordered = pinOrders.filter(({ status }) => status === 'Complete').flatMap(({ lines }) => lines.map(({ quantity }) => quantity));
  assert.equal(pins.length, ordered.reduce((sum, quantity) => sum + quantity, 0));
  // Serials and codes share one set, so this also fails if a serial equals some code.
  assert.equal(new Set(pins.flatMap(({ serial, code }) => [serial, code])).size, 2 * pins.length);
  for (const { story, order } of pins) {
    // Sorting a copy of the times shows that each story is already in order.
    assert.deepEqual(story.map(({ at }) => at), story.map(({ at }) => at).sort());
    assert.ok(story[0].member === order.member && story[0].at >= order.at && story.every(({ at }) => at < start));
    assert.ok(story.slice(0, -1).every(({ what }) => what === 'Issued' || what === 'Transferred'), 'a pin that is used or blocked stays so');
  }
  const used = pins.filter((pin) => stateOf(pin) === 'Used').flatMap(({ story }) => story.at(-1) ?? []);
  // A used pin ends at the very moment its newcomer was confirmed, and its holder is that
  // newcomer's sponsor.
  assert.ok(used.length > 50 && used.every((end) => members.some((member) => member.confirmed === end.at && member.sponsor === end.member)));
});

test('what the e-wallet paid for e-pins is in its statement, and no other order is', () => {
  for (const order of pinOrders) {
    // Rounded as at booking, since a percentage can leave fractions.
    const price = Math.round(pinTotals(order.lines, order.discount, currencies[0]).payable);
    const booked = wallet.filter(({ member, remark }) => member === order.member && remark === `E-pin order ${order.id}`).map(({ amount }) => -amount);
    // Exactly one entry for orders paid by e-wallet, none for others. An order the wallet could
    // not cover counts as a cash deposit.
    assert.deepEqual(booked, order.paidBy === 'Payments.EWallet' ? [price] : []);
  }
});

test('the demo member has e-pin orders and pins of every kind', () => {
  const own = pinOrders.filter(({ member }) => member.number === number);
  assert.equal(new Set(own.map(({ status }) => status)).size, 4);
  // Four is the number of states a pin can have, so the pins held by this member must show them
  // all.
  assert.equal(new Set(pins.filter(({ story }) => story.at(-1)?.member.number === number).map((pin) => stateOf(pin))).size, 4);
});
