import { Chance } from './chance.ts';
import { converted, currencies, type Currency } from './company.ts';
import { packages, type Member } from './members.ts';
import type { Words } from './price-list.ts';
import { clock, compare, day, later, type Moment } from './time.ts';
import { book, type WalletEntry } from './wallet.ts';

/** A kind of e-pin. Sums are in hundredths of the base currency. */
export interface Voucher {
  id: number;
  name: string;
  type: PinType;
  price: number;
  /** Taken off each pin. */
  discount: number;
}

export interface PinType {
  id: number;
  name: Words;
}

/** In the report of all vouchers 1 stands for any type, so no type has it. */
const joining: PinType = { id: 2, name: { en: 'Joining', fr: 'Adhésion' } };
const shopping: PinType = { id: 3, name: { en: 'Shopping', fr: 'Achats' } };
export const pinTypes = [joining, shopping];

const [starter, growth, leader] = packages;
export const vouchers: Voucher[] = [
  { id: 301, name: starter.name, type: joining, price: starter.price, discount: 0 },
  { id: 302, name: growth.name, type: joining, price: growth.price, discount: 15_000 },
  { id: 303, name: leader.name, type: joining, price: leader.price, discount: 60_000 },
  { id: 304, name: 'Small shopping voucher', type: shopping, price: 50_000, discount: 0 },
  { id: 305, name: 'Large shopping voucher', type: shopping, price: 100_000, discount: 2_550 },
];

export interface PinLine {
  voucher: Voucher;
  quantity: number;
}

/** What is taken off a large order. */
export interface PinDiscount {
  /** So many pins bring it. */
  from: number;
  percent: number;
  /** No more than this, in the base currency. */
  most: number;
}

/** How an order can be paid: system names as the app knows them. */
export const pinPayments = {
  'Payments.BankTransfer': { en: 'Bank transfer', fr: 'Virement bancaire' },
  'Payments.CashDeposit': { en: 'Cash deposit', fr: 'Dépôt en espèces' },
  'Payments.CheckMoneyOrder': { en: 'Cheque', fr: 'Chèque' },
  'Payments.EWallet': { en: 'E-wallet', fr: 'Portefeuille électronique' },
  'Payments.PayStack': { en: 'Card, through a link by e-mail', fr: 'Carte, par un lien envoyé par e‑mail' },
} satisfies Record<string, Words>;

export interface PinOrder {
  id: number;
  member: Member;
  at: Moment;
  /** The trader who sells the pins; else the company does. */
  trader?: Member;
  lines: PinLine[];
  discount: PinDiscount;
  /** Nothing where there was nothing to pay. */
  paidBy?: keyof typeof pinPayments;
  status: 'Pending' | 'Complete' | 'Rejected' | 'Expired';
  decided?: Moment;
  remark?: string;
  /** Where the picture of the receipt lies on the site. */
  proof?: string;
}

/** The member is whoever holds the pin from then on. */
export interface PinEvent {
  what: 'Issued' | 'Transferred' | 'Used' | 'Blocked';
  at: Moment;
  member: Member;
  remark?: string;
}

/** All that lists tell of a pin follows from its story, the oldest event first. */
export interface Pin {
  id: number;
  serial: string;
  code: string;
  voucher: Voucher;
  order: PinOrder;
  /** Its holder has seen the code. */
  isRevealed: boolean;
  story: [PinEvent, ...PinEvent[]];
}

/** The last time that this has happened to the pin. */
export const eventOf = ({ story }: Pin, ...what: PinEvent['what'][]): PinEvent | undefined => story.findLast((event) => what.includes(event.what));
export const ownerOf = ({ story }: Pin): Member => (story.at(-1) ?? story[0]).member;
export const expiryOf = ({ story }: Pin): Moment => later(story[0].at, 365 * day);

/** Used and blocked pins no longer expire. */
export function stateOf(pin: Pin, now = clock()): 'Active' | 'Used' | 'Blocked' | 'Expired' {
  const { what } = pin.story.at(-1) ?? pin.story[0];
  if (what === 'Used' || what === 'Blocked') return what;
  return expiryOf(pin) < now ? 'Expired' : 'Active';
}

/** What the lines come to, in hundredths of the reader's currency. A percentage may leave fractions. */
export function pinTotals(lines: PinLine[], { from, percent, most }: PinDiscount, currency: Currency) {
  const add = (amount: (voucher: Voucher) => number) => lines.reduce((sum, { voucher, quantity }) => sum + converted(amount(voucher), currency) * quantity, 0);
  const quantity = lines.reduce((sum, line) => sum + line.quantity, 0);
  const [net, voucherDiscount] = [add(({ price }) => price), add(({ discount }) => discount)];
  const limit = converted(most, currency);
  const rate = quantity >= from ? percent : 0;
  const orderDiscount = Math.min(((net - voucherDiscount) * rate) / 100, limit);
  return { quantity, net, voucherDiscount, rate, limit, orderDiscount, payable: net - voucherDiscount - orderDiscount };
}

/** Makes the pins of an order that is complete. */
export function issue(pins: Pin[], order: PinOrder, at: Moment): void {
  for (const { voucher, quantity } of order.lines) {
    for (let count = 0; count < quantity; count++) {
      const id = 20_001 + pins.length;
      const code = (id * 7_919 + order.id * 104_729).toString(36).toUpperCase().padStart(8, 'K');
      pins.push({ id, serial: `${880_000_000 + id * 37}`, code, voucher, order, isRevealed: false, story: [{ what: 'Issued', at, member: order.member }] });
    }
  }
}

export const orderRemark = ({ id }: PinOrder) => `E-pin order ${id}`;

export function createEpins(members: Member[], wallet: WalletEntry[], now: Moment) {
  const discount: PinDiscount = { from: 10, percent: 5, most: 150_000 };
  const traders = members.filter(({ recruits, closed }, at) => at > 1 && at < 10 && !closed && !recruits.length);
  const pinOrders = createPinOrders(members, traders, discount, wallet, now);
  const pins: Pin[] = [];
  for (const order of pinOrders) if (order.status === 'Complete' && order.decided) issue(pins, order, order.decided);
  passOn(pins, now);
  useForNewcomers(pins, members);
  return { pins, pinOrders, traders, pinCarts: new Map<Member, PinLine[]>(), pinSettings: { discount, ordersADay: 3, mostOfAVoucher: 25, hidesCheck: false } };
}

/** Members with a team order e-pins every other month. The e-wallet pays at once; else the company looks at the payment first. */
function createPinOrders(members: Member[], traders: Member[], discount: PinDiscount, wallet: WalletEntry[], now: Moment): PinOrder[] {
  const chance = new Chance('e-pin orders');
  const orders: PinOrder[] = [];
  for (const member of members.filter(({ confirmed, recruits }) => confirmed && recruits.length > 1)) {
    for (let at = chance.moment(member.confirmed!, 5, 60); at < now; at = chance.moment(at, 20, 60)) {
      const lines = [...new Set([chance.one(vouchers), chance.one(vouchers)])].map((voucher) => ({ voucher, quantity: chance.whole(1, 4) }));
      const trader = chance.next() < 0.3 ? chance.one(traders) : undefined;
      orders.push({ id: 0, member, at, trader: trader === member ? undefined : trader, lines, discount, status: 'Pending' });
    }
  }
  orders.sort((one, other) => compare(one.at, other.at));
  for (const [place, order] of orders.entries()) {
    order.id = 6_001 + place;
    Object.assign(order, outcomeOf(order, chance, wallet, now));
  }
  return orders;
}

function outcomeOf(order: PinOrder, chance: Chance, wallet: WalletEntry[], now: Moment): Partial<PinOrder> {
  const { member, at, lines, discount } = order;
  const price = Math.round(pinTotals(lines, discount, currencies[0]).payable);
  const paidBy = chance.one(Object.keys(pinPayments) as (keyof typeof pinPayments)[]);
  if (paidBy !== 'Payments.EWallet') return { ...decision(at, chance, now), paidBy };
  const isPaid = book(wallet, { member, at, amount: -price, remark: orderRemark(order) });
  return isPaid ? { paidBy, status: 'Complete', decided: at } : { ...decision(at, chance, now), paidBy: 'Payments.CashDeposit' };
}

/** What is not paid within ten days expires. */
function decision(at: Moment, chance: Chance, now: Moment): Pick<PinOrder, 'status' | 'decided' | 'remark'> {
  const luck = chance.next();
  const decided = luck < 0.15 ? later(at, 10 * day) : later(at, chance.whole(60, 3 * day));
  if (decided >= now) return { status: 'Pending' };
  if (luck < 0.15) return { status: 'Expired', decided };
  return luck < 0.3 ? { status: 'Rejected', decided, remark: 'No payment has arrived for this order.' } : { status: 'Complete', decided };
}

/** Some pins go to somebody in the team or to the sponsor; a few are reported lost and blocked. */
function passOn(pins: Pin[], now: Moment): void {
  const chance = new Chance('e-pins');
  for (const pin of pins) {
    const { at, member } = pin.story[0];
    const [passed, lost] = [chance.moment(at, 2, 40), chance.moment(at, 41, 90)];
    const friends = [...member.recruits.filter(({ joined }) => joined < passed), ...(member.sponsor ? [member.sponsor] : [])];
    pin.isRevealed = chance.next() < 0.5;
    if (chance.next() < 0.2 && passed < now && friends.length) pin.story.push({ what: 'Transferred', at: passed, member: chance.one(friends) });
    if (chance.next() < 0.06 && lost < now) pin.story.push({ what: 'Blocked', at: lost, member: ownerOf(pin) });
  }
}

/** Sponsors pay for the packages of newcomers with pins that they hold at the time. */
function useForNewcomers(pins: Pin[], members: Member[]): void {
  for (const { sponsor, confirmed: at, package: bought, name, number } of members) {
    if (!sponsor || !at) continue;
    const isReady = (pin: Pin) => pin.voucher.name === bought.name && ownerOf(pin) === sponsor && stateOf(pin, at) === 'Active' && pin.story.every((event) => event.at < at);
    const pin = pins.find(isReady);
    if (pin) Object.assign(pin, { isRevealed: true }).story.push({ what: 'Used', at, member: sponsor, remark: `${name} (${number})` });
  }
}
