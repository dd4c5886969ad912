import { anything, checkCustomer, envelope, envelopeText, get, json, optional, page, post, secret, text } from './call.ts';
import { picture } from './pictures.ts';
import { airtimePlans, categories, networks, type AirtimePurchase } from './world/airtime.ts';
import { converted, money } from './world/company.ts';
import type { Member } from './world/members.ts';
import type { Words } from './world/price-list.ts';
import { languageOf } from './world/products.ts';
import { clock, dateText } from './world/time.ts';
import { balanceOf, book } from './world/wallet.ts';
import type { World } from './world/world.ts';

const phrases = {
  number: { en: 'This network does not know the number', fr: 'Ce réseau ne connaît pas ce numéro' },
  amount: { en: 'The amount is not valid', fr: 'Le montant n’est pas valable' },
  password: { en: 'The e-wallet password is wrong', fr: 'Le mot de passe du portefeuille est incorrect' },
  tooLittle: { en: 'There is not enough money in your e-wallet', fr: 'Le solde de votre portefeuille est insuffisant' },
  refused: { en: 'Your bank has refused the payment', fr: 'Votre banque a refusé le paiement' },
  wallet: { en: 'E-wallet', fr: 'Portefeuille' },
  card: { en: 'Card or bank account', fr: 'Carte ou compte bancaire' },
  bank: { en: 'Bank login', fr: 'Connexion bancaire' },
};

const states: Record<AirtimePurchase['status'], { id: number; name: Words; message: Words }> = {
  Success: { id: 30, name: { en: 'Successful', fr: 'Réussi' }, message: { en: 'Your purchase was successful', fr: 'Votre achat a réussi' } },
  Pending: { id: 10, name: { en: 'Pending', fr: 'En attente' }, message: { en: 'Your purchase waits for the payment', fr: 'Votre achat attend le paiement' } },
  PaymentReject: { id: 70, name: { en: 'Payment refused', fr: 'Paiement refusé' }, message: phrases.refused },
};

/** An error text beside an empty result. */
const refusal = (words: Words, member: Member) => ({ e: words[languageOf(member)], r: '' });

const drawn = (name: string) => picture(name).slice(1);

const inUnits = (sum: number, member: Member) => converted(sum, member.currency) / 100;

const planRecord = ({ id, name, price }: (typeof airtimePlans)[number], member: Member) => ({ id, name, amount: inUnits(price, member).toFixed(2) });

/** One record serves the history and the result of a purchase. */
function purchaseRecord({ id, member, at, number, network, category, plan, amount, status }: AirtimePurchase) {
  const language = languageOf(member);
  return {
    ImageUrl: drawn(network.name),
    OperatorCode: network.code,
    OperatorName: network.name,
    CategoryName: category,
    ProductName: plan?.name ?? null,
    ReferenceAccountNumber: number,
    RechargeReferenceId: `VA${id}`,
    TotalPVPoints: (amount / 10_000).toFixed(2),
    CreatedOnUtcString: dateText(at),
    Amount: inUnits(amount, member),
    CurrencyCode: member.currency.symbol,
    AmountString: money(amount, member.currency),
    OrderStatusId: states[status].id,
    OrderStatus: states[status].name[language],
    SuccessMessage: states[status].message[language],
    ErrorMessage: status === 'PaymentReject' ? phrases.refused[language] : '',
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
  const plan = airtimePlans.find(({ id }) => id === s.ProductId);
  const amount = plan?.price ?? Math.round(Number(s.Amount) * 100 * member.currency.rate);
  const isFair = plan ? Number(s.Amount) === inUnits(plan.price, member) : amount > 0 && (!network?.most || amount <= network.most);
  if (!network || !isFair || !(s.CategoryName in categories)) return undefined;
  return { member, number: s.ReferenceAccountNumber, network, category: s.CategoryName, plan, amount };
}

function keep(purchase: Omit<AirtimePurchase, 'id' | 'at'>, { airtime }: World): AirtimePurchase {
  const kept = { ...purchase, id: (airtime.at(-1)?.id ?? 70_000) + 1, at: clock() };
  airtime.push(kept);
  return kept;
}

const remark = ({ number }: { number: string }) => `Prepaid airtime for ${number}`;

/** Answers the text for the payment page, which then decides. */
function payOnline(purchase: Omit<AirtimePurchase, 'id' | 'at' | 'status'>, method: string, world: World): string {
  const { member, amount } = purchase;
  return world.payments.add({
    title: remark(purchase),
    amount: money(amount, member.currency),
    byBank: method === 'Payments.PayGate',
    finish: (end) => {
      const { id, at } = keep({ ...purchase, status: end === 'paid' ? 'Success' : end === 'pending' ? 'Pending' : 'PaymentReject' }, world);
      return end === 'refused' ? ['failed', '', phrases.refused[languageOf(member)], '', at] : ['success', '', String(id), '', at];
    },
  });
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
    b: secret(Object.entries(categories).map(([code, name], at) => ({ id: at + 1, code, name: name[languageOf(member)], img: drawn(code), isSelected: false }))),
  })),

  get('/MobileRecharge/VerifyMobileNumber', { mobileNumber: '', vendorId: '', amount: '' }, ({ mobileNumber, vendorId }, member) =>
    /^[1-9]\d{8,9}$/.test(mobileNumber) && networks.some(({ code }) => code === vendorId) ? { e: '', r: '' } : refusal(phrases.number, member),
  ),

  get('/MobileRecharge/GetFixedPlans', { vendorId: '', category: '', startIndex: '', length: '' }, ({ vendorId, ...wanted }, member) => {
    const plans = airtimePlans.filter(({ network, category }) => network.code === vendorId && category === wanted.category);
    return { ...envelope({ PlanTypes: plans.map((plan) => planRecord(plan, member)) }), b: member.currency.symbol };
  }),

  get('/MobileRecharge/SearchAutoTermComplete', { term: text, typeId: text, customerId: text }, ({ term, customerId }, member, { airtime }, visit) => {
    checkCustomer(customerId, member, visit);
    const numbers = airtime.filter((purchase) => purchase.member === member).map(({ number }) => number);
    return envelope([...new Set(numbers)].filter((number) => number.includes(term)).slice(0, 10));
  }),

  get(
    '/MobileRecharge/TransactionHistory',
    { customerId: '', languageId: '', startIndex: '', length: '' },
    ({ customerId, startIndex, length }, member, { airtime }, visit) => {
      checkCustomer(customerId, member, visit);
      const own = airtime.filter((purchase) => purchase.member === member).reverse();
      return { ...envelope(page(own, Number(startIndex) * Number(length), Number(length)).map(purchaseRecord)), b: own.length };
    },
  ),

  get('/MobileRecharge/PaymentMethod', { customerId: '', languageId: '' }, ({ customerId }, member, { wallet }, visit) => {
    checkCustomer(customerId, member, visit);
    const methods: [string, Words][] = [['Payments.EWallet', phrases.wallet], ['Payments.NetCash', phrases.card], ['Payments.PayGate', phrases.bank]];
    return envelope({
      PaymentMode: methods.map(([SystemName, name]) => ({ Name: name[languageOf(member)], SystemName })),
      EwalletBalance: money(balanceOf(member, wallet), { ...member.currency, symbol: '' }),
      CurrencyCode: member.currency.symbol,
    });
  }),

  post('/MobileRecharge/Confirm', { s: json(confirmation) }, ({ s }, member, world, visit) => {
    checkCustomer(String(s.CustomerId), member, visit);
    const wanted = requested(s, member);
    if (!wanted) return refusal(phrases.amount, member);
    if (s.PaymentMethodSystemName !== 'Payments.EWallet') return envelopeText(payOnline(wanted, s.PaymentMethodSystemName, world));
    if (!member.walletPassword || s.EwalletPassword !== member.walletPassword) return refusal(phrases.password, member);
    if (!book(world.wallet, { member, amount: -wanted.amount, remark: remark(wanted) })) return refusal(phrases.tooLittle, member);
    return envelope(purchaseRecord(keep({ ...wanted, status: 'Success' }, world)));
  }),

  post('/MobileRecharge/GetRechargeOrderDetail', { a: text }, ({ a }, member, { airtime }) => {
    const found = airtime.find((purchase) => String(purchase.id) === a && purchase.member === member);
    return found ? envelope(purchaseRecord(found)) : refusal(phrases.number, member);
  }),
];
