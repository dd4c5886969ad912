import { anything, checkCustomer, envelope, get, json, optional, post, Secret, text, type Visit } from './call.ts';
import { addressRecord } from './places.ts';
import { productPicture } from './product-pictures.ts';
import { upgrades } from './upgrades.ts';
import { payFromWallet } from './wallet-payment.ts';
import { money, written } from './world/company.ts';
import type { Member } from './world/members.ts';
import type { Words } from './world/price-list.ts';
import { inUnits, say } from './world/products.ts';
import { distanceTo, moneyBack, planSums, subscriptionRemark, type Subscription } from './world/subscriptions.ts';
import { clock, dateText } from './world/time.ts';
import { book } from './world/wallet.ts';
import type { World } from './world/world.ts';

const phrases = {
  unreached: { en: 'We do not deliver to this address', fr: 'Nous ne livrons pas à cette adresse' },
  ended: { en: 'This subscription has ended', fr: 'Cet abonnement est terminé' },
  subscription: { en: 'Your subscription', fr: 'Votre abonnement' },
  wallet: { en: 'E-wallet', fr: 'Portefeuille électronique' },
  online: { en: 'Online payment', fr: 'Paiement en ligne' },
  tomorrow: {
    en: 'Subscriptions placed after 8 PM begin the day after tomorrow at the earliest.',
    fr: 'Les abonnements passés après 20 h commencent au plus tôt après-demain.',
  },
  badPause: { en: 'A pause cannot end before it begins', fr: 'Une pause ne peut pas finir avant de commencer' },
};

/** No result: done when there is no error text either. */
const plainly = (e = '') => ({ e, r: '' });
const refused = (words: Words, member: Member) => plainly(say(words, member));

/** The day that the company's clock shows at a moment in world time. A text without a "Z" is a day already. */
const dayOf = (text: string) => {
  const moment = new Date(text);
  return new Date(moment.getTime() - moment.getTimezoneOffset() * 60_000).toISOString().slice(0, 10);
};

const record = {
  EwalletPassword: optional(anything<string | null>()),
  Guid: '',
  ProductId: 0,
  StartDate: '',
  Quantity: 0,
  EndDate: '',
  NoOfDeliveries: 0,
  DaysSelected: '',
  PaymentMethodSystemName: '',
  DistanceInKms: 0,
  DeliveryInclTax: 0,
  DeliveryExclTax: 0,
  ServiceChargesInclTax: 0,
  ServiceChargesExclTax: 0,
  Total: 0,
  AmountToPay: optional(0),
  ShippingAddressId: 0,
  StatusId: 0,
  IsUpdate: false,
};

type Saved = { [K in keyof typeof record]: (typeof record)[K] extends { data: infer T } ? T : (typeof record)[K] };

function historyRow(subscription: Subscription) {
  const { address, cancelled, days, deliveries, from, guid, member, paidBy, product, quantity, to } = subscription;
  const { currency } = member;
  const { price, subTotal, delivery, service, total } = planSums(subscription, currency);
  return {
    Id: subscription.id,
    Guid: guid,
    ProductId: product.id,
    Product: {
      Name: say(product.name, member),
      Price: price / 100,
      OldPrice: product.was ? inUnits(product.was, member) : null,
      PriceString: written(price, currency),
      OldPriceString: product.was ? money(product.was, currency) : null,
    },
    PictureModel: { ImageUrl: productPicture(product.id) },
    Quantity: quantity,
    NoOfDeliveries: deliveries,
    DaysSelected: days,
    StartDate: `${from}T00:00:00`,
    EndDate: `${to}T00:00:00`,
    StartDateString: dateText(from),
    SubtotalInclTaxString: written(subTotal, currency),
    DeliveryInclTaxString: written(delivery, currency),
    TotalString: written(total, currency),
    StatusId: cancelled ? 40 : 0,
    PaymentMethodSystemName: paidBy,
    ShippingAddress: addressRecord(address),
    EwalletPassword: null,
    DistanceInKms: distanceTo(address),
    DeliveryInclTax: delivery / 100,
    DeliveryExclTax: delivery / 100,
    ServiceChargesInclTax: service / 100,
    ServiceChargesExclTax: service / 100,
    Total: total / 100,
    ShippingAddressId: address.id,
  };
}

/** Money that has not been used comes back to the e-wallet, however it was paid. */
function cancel(sent: Saved, subscription: Subscription | undefined, member: Member, { wallet }: World, { report }: Visit) {
  if (!subscription || subscription.cancelled) return refused(phrases.ended, member);
  const stored = historyRow(subscription) as Record<string, unknown>;
  const changed = Object.entries(sent).filter(([name, value]) => value !== undefined && name in stored && name !== 'StatusId' && stored[name] !== value);
  if (changed.length || sent.IsUpdate || sent.AmountToPay !== undefined) report('a subscription is cancelled as it was stored');
  const amount = Math.round(moneyBack(subscription) * member.currency.rate);
  subscription.cancelled = clock();
  if (amount) book(wallet, { member, amount, by: 'Admin', remark: `${subscriptionRemark(subscription)}, money back` });
  return plainly();
}

/** The plan that a record describes, and what is due for it in hundredths of the member's currency. */
function readPlan(sent: Saved, before: Subscription | undefined, member: Member, { addresses, products, subscriptions }: World, { report }: Visit) {
  const product = products.find(({ id, subscription }) => subscription && id === sent.ProductId);
  const address = addresses.find(({ id, customerId }) => id === sent.ShippingAddressId && customerId === member.customerId);
  if (!product || !address) return undefined;
  const plan: Subscription = {
    ...{ id: before?.id ?? subscriptions.at(-1)!.id + 1, guid: sent.Guid, member, placed: before?.placed ?? clock(), product, address },
    ...{ quantity: sent.Quantity, deliveries: sent.NoOfDeliveries, days: sent.DaysSelected, from: dayOf(sent.StartDate), to: dayOf(sent.EndDate) },
    paidBy: before?.paidBy ?? (sent.PaymentMethodSystemName as Subscription['paidBy']),
  };
  const sums = planSums(plan, member.currency);
  const due = sums.total - (before ? planSums(before, member.currency).total : 0);
  const shown = [sent.Total, sent.DeliveryInclTax, sent.DeliveryExclTax, sent.ServiceChargesInclTax, sent.AmountToPay ?? 0];
  const right = [sums.total, sums.delivery, sums.delivery, sums.service, Math.max(due, 0)].map((sum) => sum / 100);
  if (shown.join() !== right.join()) report('the sums of a subscription are not what it comes to');
  if (sent.IsUpdate !== due > 0) report('IsUpdate says that money is due');
  if (plan.from <= clock().slice(0, 10) && !before) report('a subscription begins tomorrow at the earliest');
  return { plan, due };
}

function save(sent: Saved, member: Member, world: World, visit: Visit) {
  const { payments, subscriptions, wallet } = world;
  const before = subscriptions.find((each) => each.guid === sent.Guid && each.member === member);
  if (sent.StatusId === 40) return cancel(sent, before, member, world, visit);
  if (before?.cancelled) return refused(phrases.ended, member);
  const { plan, due = 0 } = readPlan(sent, before, member, world, visit) ?? {};
  if (!plan?.address.isReached) return refused(phrases.unreached, member);
  const place = () => void subscriptions.splice(before ? subscriptions.indexOf(before) : subscriptions.length, before ? 1 : 0, plan);
  if (sent.PaymentMethodSystemName === 'Payments.Paytm') {
    if (before) visit.report('a change is not paid online');
    const title = say(phrases.subscription, member);
    const finish = (end: string): [string, string, string, string, string] => {
      if (end !== 'refused') place();
      return [end === 'refused' ? 'Failed' : end === 'paid' ? 'Success' : 'Pending', '', '', '', ''];
    };
    return { e: '', r: new Secret(payments.add({ title, amount: written(due, member.currency), finish })) };
  }
  const remark = `${subscriptionRemark(plan)}${before ? ', changed' : ''}`;
  const amount = Math.round(due * member.currency.rate);
  const refusal = amount > 0 ? payFromWallet(world, sent.EwalletPassword, { member, amount, remark }) : undefined;
  if (refusal) return refused(refusal, member);
  if (amount < 0) book(wallet, { member, amount: -amount, remark });
  place();
  return plainly();
}

// Pauses

const months = ['Jan', 'Feb', 'March', 'April', 'May', 'June', 'July', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

/** The day in a text like "5 Sept 2022". */
function readDay(text: string, { report }: Visit): string {
  const [date, month, year] = text.split(' ');
  if (!/^[1-9]\d?$/.test(date) || !months.includes(month)) report('a day of a pause is written like 5 Sept 2022');
  return [year, String(months.indexOf(month) + 1).padStart(2, '0'), date.padStart(2, '0')].join('-');
}

function vacationRecord(member: Member, { vacations }: World) {
  const { id = 0, from = '0001-01-01', to = '0001-01-01' } = vacations.get(member) ?? {};
  return {
    Id: id,
    StartDate: `${from}T00:00:00Z`,
    EndDate: `${to}T00:00:00Z`,
    CustomerId: member.customerId,
    Active: to >= clock().slice(0, 10),
    Update: false,
    Cancel: false,
    EndTimeToCreateSubscriptionForNextDayEnabled: true,
    EndTimeToCreateSubscriptionForNextDayMessage: say(phrases.tomorrow, member),
  };
}

const vacation = { StartDate: '', EndDate: '', CustomerId: 0, Active: true, Update: false, Cancel: false, Id: 0 };

export const subscriptions = [
  post('/Subscription/GetReviewSubscriptionInfo', { a: json(0), c: text, o: text, l: text, s: text }, ({ a, c, s }, member, { addresses }, visit) => {
    checkCustomer(c, member, visit);
    if (!(Number(s) > 0)) visit.report('the subscription has no sub-total');
    const address = addresses.find(({ id, customerId }) => id === a && customerId === member.customerId);
    if (!address?.isReached) return refused(phrases.unreached, member);
    const { eachDelivery, service } = planSums({ product: { price: 0 } as Subscription['product'], quantity: 1, deliveries: 1, address }, member.currency);
    const method = (SystemName: string, words: Words) => ({ SystemName, FriendlyName: say(words, member) });
    return envelope({
      PaymentMethods: [method('Payments.EWallet', phrases.wallet), method('Payments.Paytm', phrases.online)],
      AddressModel: { ...addressRecord(address), StateProvince: address.state && { Name: address.state.name } },
      DistanceInKms: distanceTo(address),
      DeliveryCharges: eachDelivery / 100,
      ServiceCharges: service / 100,
    });
  }),
  post('/Subscription/CustomerSubscription', { s: json(record) }, ({ s }, member, world, visit) => save(s, member, world, visit)),
  post('/Subscription/GetSubscriptionHistory', { s: json(0), a: json(0), c: text }, ({ s, a, c }, member, world, visit) => {
    checkCustomer(c, member, visit);
    const own = world.subscriptions.filter((subscription) => subscription.member === member).reverse();
    return envelope(JSON.stringify({ CustomerSubscriptionModelList: own.slice(s * a, (s + 1) * a).map(historyRow) }));
  }),

  get('/Subscription/GetCustomerVacation', {}, (_, member, world) => envelope(vacationRecord(member, world))),
  post('/Subscription/SetCustomerVacation', { s: json(vacation) }, ({ s }, member, world, visit) => {
    checkCustomer(String(s.CustomerId), member, visit);
    const { Active, Id } = vacationRecord(member, world);
    if (s.Update !== Active || s.Id !== Id) visit.report('the pause is not the one that is on');
    const [from, to] = [readDay(s.StartDate, visit), readDay(s.EndDate, visit)];
    if (to < from) return refused(phrases.badPause, member);
    world.vacations.set(member, { id: Id || 401 + world.vacations.size, from, to });
    return envelope(vacationRecord(member, world));
  }),
  post('/Subscription/CancelCustomerVacation', { s: json({ Active: false, Update: false, Cancel: true }) }, (_, member, world) => {
    world.vacations.delete(member);
    return envelope(vacationRecord(member, world));
  }),

  ...upgrades,
];
