/*
 * Turns a basket whose choices are made into an order and settles how it is paid. placeOrder
 * checks the cart, makes a guest a member, then either opens an online payment or files the order
 * at once, after taking the money if the e-wallet was chosen. prepareOrder works in two steps: it
 * fixes lines, sum and addresses now and returns a function that files the order, so that a
 * payment page can decide later. basket.choice has to be set before all this.
 */
import { Refusal, Secret, type Visit } from './call.ts';
import { paymentMethods, type confirmRecord } from './checkout-records.ts';
import { walletRefusals } from './wallet-payment.ts';
import { totalOf, unitPrice, type Basket, type CartLine } from './world/carts.ts';
import { written } from './world/company.ts';
import { packages, type Member } from './world/members.ts';
import { enrol } from './world/newcomers.ts';
import type { Order, OrderLine } from './world/orders.ts';
import type { Words } from './world/price-list.ts';
import { currencyOf, say } from './world/products.ts';
import { clock, dateText } from './world/time.ts';
import { book } from './world/wallet.ts';
import type { World } from './world/world.ts';

export const phrases = {
  emptyCart: { en: 'Your cart is empty', fr: 'Votre panier est vide' },
  unreached: { en: 'We do not deliver to this address', fr: 'Nous ne livrons pas à cette adresse' },
  noPassword: { en: 'Please set a password for your e-wallet first', fr: 'Veuillez d’abord définir un mot de passe pour votre portefeuille' },
  noSponsor: { en: 'Please name the member who has sent you', fr: 'Veuillez indiquer le membre qui vous envoie' },
  order: { en: 'Your order', fr: 'Votre commande' },
  unpaid: { en: 'The payment was not made.', fr: 'Le paiement n’a pas été effectué.' },
};

export const refusal = (words: Words, member: Member | undefined) => new Refusal(400, { Error: [say(words, member)] });

export type ReturnedOrder = ReturnType<typeof confirmRecord>;

/**
 * Each unit price is rounded by itself, while prepareOrder rounds the sum once, so the two can
 * differ: at rate 0.5, three units of 33 give 17 each, or 51, but a sum of 99 gives 50.
 */
const orderLine = (line: CartLine, basket: Basket): OrderLine => ({
  product: line.product,
  quantity: line.quantity,
  choices: line.choices,
  price: Math.round(unitPrice(line, basket) * currencyOf(basket.member).rate),
});

/** What is in the cart now becomes an order later: at once, or when its payment has been made. */
function prepareOrder(basket: Basket, member: Member, { addresses, orders }: World): () => Order {
  const { billing = 0, shipping = 0, paidBy = '', proof } = basket.choice ?? {};
  const address = (id: number) => addresses.find((each) => each.id === id)!;
  const order = {
    member,
    status: 'Pending' as const,
    lines: basket.cart.map((line) => orderLine(line, basket)),
    total: Math.round(totalOf(basket) * member.currency.rate),
    paidBy: paymentMethods[paidBy].en,
    billTo: address(billing),
    shipTo: address(shipping),
    proof,
  };
  return () => {
    // Id and time are taken on filing, not on preparing, since other orders may come in between.
    // The list must already hold an order: after 41 comes 42.
    const placed = { ...order, id: orders.at(-1)!.id + 1, placed: clock() };
    orders.push(placed);
    // The cart is emptied on filing, so a refused payment does not touch it.
    basket.cart = [];
    return placed;
  };
}

const completed = ({ id, placed, status }: Order) => ({ OrderId: id, orderDate: dateText(placed), OrderStatus: status });

/** Answers the number for the payment page, which then decides. */
function payOnline(basket: Basket, member: Member, world: World): string {
  const place = prepareOrder(basket, member, world);
  return world.payments.add({
    title: say(phrases.order, member),
    amount: written(totalOf(basket), member.currency),
    finish: (end) => {
      // Returns before place(), so nothing is filed. Any other end files the order, and is
      // answered as 'Pending' unless it is 'paid'.
      if (end === 'refused') return ['Failed', '', say(phrases.unpaid, member), '', ''];
      const { id, placed } = place();
      return [end === 'paid' ? 'Success' : 'Pending', '', String(id), '', dateText(placed)];
    },
  });
}

/** With the first order a guest joins below the member who has sent them. The address of the order is theirs from now on. */
function joinWithOrder({ customerId, choice }: Basket, sponsorId: unknown, { addresses, codes, members }: World): Member | undefined {
  const sponsor = members.find(({ memberId }) => memberId === sponsorId);
  const home = addresses.find(({ id }) => id === choice?.billing);
  if (!sponsor || !home) return undefined;
  const { firstName, lastName, email, phone, city, country } = home;
  const person = { name: `${firstName} ${lastName}`, email, mobile: phone, city: city.name, country: country.name };
  const account = { password: codes.issue('sign-in', email), mustChangePassword: true, joined: clock(), package: packages[0] };
  const member = enrol(members, { ...person, ...account }, sponsor, sponsor, 'left');
  // The guest's addresses move to the new customer id; otherwise lookups by that id would not find
  // them.
  for (const address of addresses) if (address.customerId === customerId) address.customerId = member.customerId;
  return member;
}

/** Only money that is there can be taken. */
export function placeOrder(order: ReturnedOrder, basket: Basket, world: World, { report }: Visit) {
  const { paymentMethodSystemName: method, orderTotal } = order.processPaymentRequest;
  // Comes before joinWithOrder, so an empty cart makes nobody a member.
  if (!basket.cart.length) return refusal(phrases.emptyCart, basket.member);
  const member = basket.member ?? joinWithOrder(basket, order.searchId, world);
  if (!member) return refusal(phrases.noSponsor, member);
  if (basket.member && method === 'Payments.Paytm') {
    // checkWhole leaves orderTotal out of its comparison, so the sum is compared here, as written
    // text with the currency symbol in front.
    if (member.currency.symbol + orderTotal !== written(totalOf(basket), member.currency)) report('the payment is not what the order comes to');
    return { checkoutCompletedModels: [], r: new Secret(payOnline(basket, member, world)) };
  }
  const total = Math.round(totalOf(basket) * member.currency.rate);
  // Foretells the id that prepareOrder will give, so no order may be filed between here and the
  // last line.
  const remark = `Order ${world.orders.at(-1)!.id + 1}`;
  // book runs for the e-wallet alone, and before the order is filed: if it fails, the cart and the
  // order list stay as they are.
  if (method === 'Payments.EWallet' && !book(world.wallet, { member, amount: -total, remark })) return refusal(walletRefusals.tooLittle, member);
  return { checkoutCompletedModels: [completed(prepareOrder(basket, member, world)())] };
}
