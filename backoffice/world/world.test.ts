/*
 * Checks that the invented world agrees with itself: its network, its payouts, its wallets and its
 * reviews. One world is built when the file loads and the tests read it without changing it, so
 * they need no order among themselves. Only the booking test works on a wallet of its own. Totals
 * are worked out anew from members, orders and entries and compared with what the world holds.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { leg as listLeg, sideOf, team as listTeam, type Member } from './members.ts';
import { plan } from './payouts.ts';
import { balanceOf, book, type WalletEntry } from './wallet.ts';
import { createWorld } from './world.ts';

const demoMember = { number: 'VM10293847', password: 'secret' };
const world = createWorld(demoMember);
const demo = world.members.find(({ number }) => number === demoMember.number) as Member;
const leg = (top: Member | undefined) => new Set(listLeg(top));
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);

test('three hundred people below the demo member, the same in both trees', () => {
  const team = listTeam(demo);
  assert.equal(team.length, 300);
  assert.deepEqual(listTeam(demo), team);
  // The two legs together are the whole team, so nobody hangs outside both sides.
  assert.deepEqual(new Set(team), leg(demo.left).union(leg(demo.right)));
  assert.ok(Math.min(leg(demo.left).size, leg(demo.right).size) > 50);
  const left = leg(demo.left);
  for (const each of team) assert.equal(sideOf(demo, each), left.has(each) ? 'left' : 'right');
  // Nobody may have joined before their sponsor or the parent they are placed under; the same
  // moment is allowed.
  for (const { joined, sponsor, parent } of team) assert.ok(sponsor && parent && sponsor.joined <= joined && parent.joined <= joined);
  for (const name of ['number', 'name', 'customerId', 'memberId'] as const) {
    assert.equal(new Set(world.members.map((member) => member[name])).size, world.members.length, name);
  }
});

test('payouts follow from what the network bought', () => {
  const left = leg(demo.left);
  const carried = new Map<Member, number>();
  for (const payout of world.payouts) {
    const { member, from, to, earnings, income, tax, charge, broughtForward, carriedForward, net } = payout;
    assert.equal(income, sum(earnings.map(({ amount }) => amount)));
    assert.equal(net + carriedForward, income - tax - charge + broughtForward);
    // What one payout carries forward must be brought forward by the member's next, so this relies
    // on each member's payouts being listed oldest first.
    assert.equal(broughtForward, carried.get(member) ?? 0);
    carried.set(member, carriedForward);
    if (member !== demo) continue;
    // The start belongs to the period, the end to the next one, so no purchase counts twice.
    const during = (moment = '') => moment >= from && moment < to;
    const packages = [...left].filter(({ confirmed }) => during(confirmed)).map((buyer) => buyer.package.price);
    const orders = world.orders.filter((order) => left.has(order.member) && during(order.placed) && order.status !== 'Cancelled');
    // The volume is a percentage: at 50, purchases of 1,000 would add 500.
    assert.equal(payout.left.added, (sum([...packages, ...orders.map(({ total }) => total)]) * plan.volume) / 100);
  }
});

test('wallets hold every payout and never go below zero', () => {
  const balances = new Map<Member, number>();
  for (const { member, amount } of world.wallet) {
    const balance = (balances.get(member) ?? 0) + amount;
    assert.ok(balance >= 0);
    balances.set(member, balance);
  }
  assert.equal(balanceOf(demo, world.wallet), balances.get(demo));
  const credited = world.wallet.filter(({ remark }) => /^(Payout|Add money)/.test(remark)).map(({ amount }) => amount);
  const added = world.addMoney.filter(({ status }) => status === 'Confirmed').map(({ amount }) => amount);
  assert.equal(sum(credited), sum([...world.payouts.map(({ net }) => net), ...added]));
  for (const { id, paidBy, total, member } of world.orders) {
    const entry = world.wallet.find(({ remark }) => remark === `Order ${id}`);
    // Orders paid in another way must have no entry at all, hence the two undefined values.
    assert.deepEqual([entry?.amount, entry?.member], paidBy === 'E-wallet' ? [-total, member] : [undefined, undefined]);
  }
});

test('money is booked only where no wallet falls below zero, then or later', () => {
  const [member, other] = world.members;
  const wallet: WalletEntry[] = [];
  const move = (day: number, amount: number, who = member) => book(wallet, { member: who, at: `2025-03-0${day}T09:00:00`, amount, remark: '' });
  // On day 3, 200 is refused although 500 is there, since day 4 already takes 400; 100 then fits
  // exactly. The other member's 300 covers nothing, so 51 on day 5 fails against a balance of 50.
  const moves: [day: number, amount: number, isBooked: boolean, who?: Member][] = [
    [2, 500, true], [6, 300, true, other], [4, -400, true], [3, -200, false], [1, -1, false], [3, -100, true], [5, 50, true], [5, -51, false],
  ];
  for (const [day, amount, isBooked, who] of moves) assert.equal(move(day, amount, who), isBooked, `${amount} on day ${day}`);
  // Order of time, not of booking.
  assert.deepEqual(wallet.map(({ amount }) => amount), [500, -100, -400, 50, 300]);
});

test('nobody reviews a product before its time', () => {
  const moments = world.products.flatMap(({ reviews }) => reviews.map(({ at }) => at));
  assert.ok(moments.length > 0 && moments.every((at) => at < world.start));
});
