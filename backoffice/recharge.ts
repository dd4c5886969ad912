/*
 * Answers the app's requests for topping up mobile numbers: networks, plans, ways to pay, the
 * purchase itself and the history. On confirmation, `requested` turns the request into something
 * that can be bought or into nothing, `buy` handles the purchase, and `keep` appends it to
 * world.airtime through a callback. Purchase results, history and order details all use
 * purchaseRecord, so airtime looks alike in each. Prices are converted with inUnits for the
 * member's currency before they are shown. The number search and the order details also look into
 * world.prepaid.
 */
import { anything, checkCustomer, envelope, get, json, optional, page, post, secret, text } from './call.ts';
import { picture } from './pictures.ts';
import { prepaidRecord } from './prepaid.ts';
import { buy, isWithin, phrases, refusal, standing, type Status } from './purchases.ts';
import { airtimePlans, categories, networks, type AirtimePurchase } from './world/airtime.ts';
import { money } from './world/company.ts';
import type { Member } from './world/members.ts';
import type { Words } from './world/price-list.ts';
import { inUnits, say } from './world/products.ts';
import { clock } from './world/time.ts';
import { balanceOf } from './world/wallet.ts';
import type { World } from './world/world.ts';

const drawn = (name: string) => picture(name).slice(1);

/**
 * The amount is text with two decimals, so a price of 5 in the member's currency becomes "5.00".
 */
const planRecord = ({ id, name, price }: (typeof airtimePlans)[number], member: Member) => ({ id, name, amount: inUnits(price, member).toFixed(2) });

/** One record serves the history and the result of a purchase. */
function purchaseRecord({ id, member, at, number, network, category, plan, amount, status }: AirtimePurchase) {
  // A purchase without a plan was made for an amount of the member's own choice: the product's
  // fields are then null and IsOwnAmount is true.
  return {
    ImageUrl: drawn(network.name),
    OperatorCode: network.code,
    OperatorName: network.name,
    CategoryName: category,
    ProductName: plan?.name ?? null,
    ReferenceAccountNumber: number,
    RechargeReferenceId: `VA${id}`,
    ...standing({ member, at, amount, status }),
    IsOwnAmount: !plan,
    Product: plan ? JSON.stringify(planRecord(plan, member)) : null,
  };
}

const confirmation = {
  CustomerId: 0,
  ProviderId: 0,
  OperatorCode: '',
  OperatorName: '',
  CategoryName: '',
  PaymentMethodSystemName: '',
  Amount: anything<number | string>(),
  EwalletPassword: optional(''),
  ReferenceAccountNumber: '',
  ProductId: optional(0),
  Product: '',
  TypeId: 0,
  IsOwnAmount: false,
};

/**
 * The fields of a confirmation that `requested` reads. CategoryName has to be a key of
 * `categories`, not the translated name that the app displays.
 */
interface Wish {
  OperatorCode: string;
  CategoryName: string;
  ProductId?: number;
  Amount: number | string;
  ReferenceAccountNumber: string;
}

/** What a request asks for; nothing when there is no such thing to buy. */
function requested(s: Wish, member: Member) {
  const network = networks.find(({ code }) => code === s.OperatorCode);
  // This lookup alone decides between a plan and a free amount. A missing ProductId, or one that
  // no plan has, means a free amount.
  const plan = airtimePlans.find(({ id }) => id === s.ProductId);
  // A plan's own price wins over the amount sent. A free amount is turned back into the unit of
  // the stored prices: 2.5 at a rate of 80 gives 2.5 * 100 * 80 = 20000. Rounding removes
  // fractions left by the multiplication.
  const amount = plan?.price ?? Math.round(Number(s.Amount) * 100 * member.currency.rate);
  // For a plan, the amount sent must equal its price in the member's present currency, so a price
  // read before a change of currency may be refused. Number() lets "5.00" match 5. A free amount
  // has to lie within the network's limits.
  const isFair = plan ? Number(s.Amount) === inUnits(plan.price, member) : network && isWithin(s.Amount, network, member);
  if (!network || !isFair || !(s.CategoryName in categories)) return undefined;
  return { member, number: s.ReferenceAccountNumber, network, category: s.CategoryName, plan, amount };
}

/**
 * Relies on the list being in order of purchase: the new id is one above the last entry's, and the
 * first purchase in an empty list gets 70001. Sorting or reversing world.airtime in place would
 * break this.
 */
function keep(purchase: Omit<AirtimePurchase, 'id' | 'at'>, { airtime }: World): AirtimePurchase {
  const kept = { ...purchase, id: (airtime.at(-1)?.id ?? 70_000) + 1, at: clock() };
  airtime.push(kept);
  return kept;
}

export const recharge = [
  get('/MobileRecharge/GetRechargeOperatorsAndCategory', {}, (_, member) => ({
    ...envelope(
      networks.map(({ id, code, name, least, most }) => ({
        Id: id,
        Code: code,
        Name: name,
        ImageUrl: drawn(name),
        MininumAmount: inUnits(least, member),
        MaximumAmount: inUnits(most, member),
        IsSelected: false,
      })),
    ),
    b: secret(Object.entries(categories).map(([code, name], at) => ({ id: at + 1, code, name: say(name, member), img: drawn(code), isSelected: false }))),
  })),

  get('/MobileRecharge/VerifyMobileNumber', { mobileNumber: '', vendorId: '', amount: '' }, ({ mobileNumber, vendorId }, member) =>
    /^[1-9]\d{8,9}$/.test(mobileNumber) && networks.some(({ code }) => code === vendorId) ? { e: '', r: '' } : refusal(phrases.number, member),
  ),

  get('/MobileRecharge/GetFixedPlans', { vendorId: '', category: '', startIndex: '', length: '' }, ({ vendorId, ...wanted }, member) => {
    // vendorId is compared with the network's code, not with its id. The wanted category stays
    // inside `wanted` because the filter already uses the name `category` for the plan's.
    const plans = airtimePlans.filter(({ network, category }) => network.code === vendorId && category === wanted.category);
    return { ...envelope({ PlanTypes: plans.map((plan) => planRecord(plan, member)) }), b: member.currency.symbol };
  }),

  get('/MobileRecharge/SearchAutoTermComplete', { term: text, typeId: text, customerId: text }, ({ term, typeId, customerId }, member, { airtime, prepaid }, visit) => {
    checkCustomer(customerId, member, visit);
    // Type '14' searches the numbers of electricity purchases, and every other type those of
    // airtime.
    const purchases = typeId === '14' ? prepaid.filter(({ kind }) => kind === 'electricity') : airtime;
    const numbers = purchases.filter((purchase) => purchase.member === member).map(({ number }) => number);
    // A number used several times is offered once, at its first place, so the oldest come first.
    // An empty term matches every number, and the limit of ten applies after the search.
    return envelope([...new Set(numbers)].filter((number) => number.includes(term)).slice(0, 10));
  }),

  get(
    '/MobileRecharge/TransactionHistory',
    { customerId: '', languageId: '', startIndex: '', length: '' },
    ({ customerId, startIndex, length }, member, { airtime }, visit) => {
      checkCustomer(customerId, member, visit);
      // filter has made a new array, so reversing it for "newest first" leaves world.airtime in
      // the order that `keep` needs.
      const own = airtime.filter((purchase) => purchase.member === member).reverse();
      // startIndex counts pages, not rows: page 2 with a length of 10 begins at row 20. `b` is the
      // number of all the member's purchases, not of those on the page.
      return { ...envelope(page(own, Number(startIndex) * Number(length), Number(length)).map(purchaseRecord)), b: own.length };
    },
  ),

  get('/MobileRecharge/PaymentMethod', { customerId: '', languageId: '' }, ({ customerId }, member, { wallet }, visit) => {
    checkCustomer(customerId, member, visit);
    const methods: [string, Words][] = [['Payments.EWallet', phrases.wallet], ['Payments.NetCash', phrases.card], ['Payments.PayGate', phrases.bank]];
    return envelope({
      PaymentMode: methods.map(([SystemName, name]) => ({ Name: say(name, member), SystemName })),
      EwalletBalance: money(balanceOf(member, wallet), { ...member.currency, symbol: '' }),
      CurrencyCode: member.currency.symbol,
    });
  }),

  get('/EWallet/GetEwalletActualBalance', {}, (_, member, { wallet }) => envelope(inUnits(balanceOf(member, wallet), member))),

  post('/MobileRecharge/Confirm', { s: json(confirmation) }, ({ s }, member, world, visit) => {
    const wanted = requested(s, member);
    if (!wanted) return refusal(phrases.amount, member);
    // `buy` receives this function and supplies the status, so nothing is added to world.airtime
    // before it calls back.
    const keepAirtime = (status: Status) => {
      const { id, at } = keep({ ...wanted, status }, world);
      // `keep` has appended the purchase just before, so the last entry exists and is this one.
      return { id, at, record: purchaseRecord(world.airtime.at(-1)!) };
    };
    return buy(s, { ...wanted, remark: `Prepaid airtime for ${wanted.number}`, keep: keepAirtime }, world, visit);
  }),

  post('/MobileRecharge/GetRechargeOrderDetail', { a: text }, ({ a }, member, { airtime, prepaid }) => {
    // The owner is part of the test, so the id of another member's purchase counts as not found.
    const isIt = (purchase: { id: number; member: Member }) => String(purchase.id) === a && purchase.member === member;
    const found = airtime.find(isIt);
    const other = prepaid.find(isIt);
    // Should an id occur in both lists, the entry from `prepaid` is the one shown.
    if (other) return envelope(prepaidRecord(other));
    return found ? envelope(purchaseRecord(found)) : refusal(phrases.number, member);
  }),
];
