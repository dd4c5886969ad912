import { anything, checkCustomer, file, get, header, open, post, Refusal, type Visit } from './call.ts';
import { cartRecord, checkoutRecord, confirmRecord, paymentMethods } from './checkout-records.ts';
import { readAddress, type SentAddress } from './places.ts';
import { ownBasket } from './shop.ts';
import { keepAddress } from './world/addresses.ts';
import { smallestOrder, totalOf, type Basket } from './world/carts.ts';
import { converted } from './world/company.ts';
import { keepFile } from './world/files.ts';
import type { Member } from './world/members.ts';
import type { Words } from './world/price-list.ts';
import { currencyOf, languageOf } from './world/products.ts';
import { clock, dateText } from './world/time.ts';
import { book } from './world/wallet.ts';
import type { World } from './world/world.ts';

const phrases = {
  emptyCart: { en: 'Your cart is empty', fr: 'Votre panier est vide' },
  unreached: { en: 'We do not deliver to this address', fr: 'Nous ne livrons pas à cette adresse' },
  noPassword: { en: 'Please set a password for your e-wallet first', fr: 'Veuillez d’abord définir un mot de passe pour votre portefeuille' },
  wrongPassword: { en: 'The e-wallet password is wrong', fr: 'Le mot de passe du portefeuille est incorrect' },
  tooLittle: { en: 'There is not enough money in your e-wallet', fr: 'Le solde de votre portefeuille est insuffisant' },
};

const refusal = (words: Words, member: Member) => new Refusal(400, { Error: [words[languageOf(member)]] });

/** What the app adds to the records of an order, or changes in them. All else comes back as it was sent. */
const choices = [
  ...['isSelected', 'selectedBillingAddressId', 'selectedShippingAddressId', 'selectedShippingMethod', 'PaymentMethodSystemName', 'customerId'],
  ...['txtAccHolder', 'txtPassword', 'BankName', 'BranchName', 'ChequeDDNo', 'HChequeDDDate', 'PictureId', 'CustomerId'],
  ...['OrderPlaceDay', 'OrderPlaceMonth', 'OrderPlaceYear', 'ddlMyHours', 'ddlMyMinutes', 'ddlTimeZone'],
  ...['DistanceInMtrs', 'DistanceInKms', 'DistanceInMiles', 'DeliveryTimeInSeconds', 'DeliveryTimeInMinutes', 'DeliveryCharges'],
  ...['DeliveryCommission', 'DistanceJson', 'CommissionSlab'],
];

const withoutChoices = (record: object): string =>
  JSON.stringify(record, (name, value) =>
    choices.includes(name) ? undefined : name === 'AvailableCountries' ? value.filter(({ Value }: { Value: string }) => Value !== '0') : value,
  );

const sent = new WeakMap<Basket, Set<string>>();

function send<T extends object>(record: T, basket: Basket): T {
  sent.set(basket, (sent.get(basket) ?? new Set()).add(withoutChoices(record)));
  return record;
}

function checkWhole(record: object, basket: Basket, { report }: Visit): void {
  if (!sent.get(basket)?.has(withoutChoices(record))) report('a record of the order did not come back as it was sent');
}

interface ChosenRecord {
  selectedBillingAddressId: number;
  selectedShippingAddressId: number;
  selectedShippingMethod: string;
  PaymentMethodSystemName: string;
  txtAccHolder: string;
  txtPassword?: string;
}

interface SentBlock {
  NewAddress: SentAddress;
  CustomerId: number;
}

type ReturnedOrder = ReturnType<typeof confirmRecord>;

/** The basket becomes an order. Only money that is there can be taken. */
function place(basket: Basket, member: Member, { orders, wallet }: World) {
  const { paidBy = '' } = basket.choice ?? {};
  const id = orders.at(-1)!.id + 1;
  const total = Math.round(totalOf(basket) * member.currency.rate);
  if (!basket.cart.length) return refusal(phrases.emptyCart, member);
  if (paidBy === 'Payments.EWallet' && !book(wallet, { member, amount: -total, remark: `Order ${id}` })) return refusal(phrases.tooLittle, member);
  const placed = clock();
  orders.push({ id, member, placed, status: 'Pending', lines: basket.cart, total, paidBy: paymentMethods[paidBy].en });
  basket.cart = [];
  return { checkoutCompletedModels: [{ OrderId: id, orderDate: dateText(placed), OrderStatus: 'Pending' }] };
}

export const checkout = [
  // Cart
  open.get('/ShoppingCartItems/Cart', { customerId: '' }, ({ customerId }, member, world, visit) => {
    const basket = ownBasket(customerId, member, world, visit);
    const isSmall = !!basket && totalOf(basket) < converted(smallestOrder, currencyOf(member));
    return {
      shoppingCartModel: basket?.cart.length ? [cartRecord(basket)] : null,
      customerSettings: { AcceptPrivacyPolicyEnabled: true },
      Result: Number(isSmall),
    };
  }),
  open.get('/ShoppingCartItems/UpdateCart', { shoppingCartItemModelId: '', customerId: '' }, (line, member, world, visit) => {
    const basket = ownBasket(line.customerId, member, world, visit);
    if (basket) basket.cart = basket.cart.filter(({ id }) => String(id) !== line.shoppingCartItemModelId);
    return true;
  }),
  open.get('/ShoppingCartItems/MoveToWishList', { shoppingCartItemId: '' }, ({ shoppingCartItemId }, member, { carts }) => {
    const basket = carts.holding(Number(shoppingCartItemId));
    if (basket?.member !== member || !basket) return 'Cart';
    const line = basket.cart.find(({ id }) => String(id) === shoppingCartItemId)!;
    basket.cart = basket.cart.filter((other) => other !== line);
    carts.add(basket.wishlist, line.product);
    return 'MoveToWishlist';
  }),

  // The way to an order
  get('/Customers/GetMemberNo', {}, (_, { number }) => number),
  get('/CheckoutApi/Checkout', { customerId: '', shippingAddressId: '' }, ({ customerId, shippingAddressId }, member, world, visit) => {
    checkCustomer(customerId, member, visit);
    const basket = world.carts.find(member.customerId, member)!;
    return { shoppingCartModel: [send(checkoutRecord(basket, member, world.addresses, Number(shippingAddressId)), basket)] };
  }),
  post('/CheckoutApi/NewBillingAddress', { checkoutBillingAddressModel: anything<SentBlock>() }, ({ checkoutBillingAddressModel: block }, member, world, visit) => {
    const basket = world.carts.find(member.customerId, member)!;
    if (block.CustomerId !== member.customerId) visit.report('an address for somebody else');
    keepAddress(world.addresses, readAddress(block.NewAddress, member.customerId, visit));
    return { shoppingCartModel: [send(checkoutRecord(basket, member, world.addresses, 0), basket)] };
  }),
  open.post('/CheckoutApi/UploadProof', { 'Content-Disposition': header, file }, ({ file }, _, { files }) => {
    const { fault, id } = keepFile(files, file, ['image/jpeg']);
    return { ResponseStatus: !fault, SuccessMessage: fault || 'The payment proof has arrived.', c: id };
  }),
  post('/CheckoutApi/Confirm', { shoppingCartModel: anything<ChosenRecord>() }, ({ shoppingCartModel: record }, member, world, visit) => {
    const basket = world.carts.find(member.customerId, member)!;
    checkWhole(record, basket, visit);
    const { selectedBillingAddressId: billing, selectedShippingAddressId: shipping, PaymentMethodSystemName: paidBy } = record;
    const isKnown = (id: number) => world.addresses.some((address) => address.id === id && address.customerId === member.customerId);
    if (!isKnown(billing) || !isKnown(shipping) || !paymentMethods[paidBy] || !record.selectedShippingMethod.includes('___Shipping.')) {
      visit.report('the order lacks a choice');
    }
    if (!world.addresses.find(({ id }) => id === shipping)?.isReached) return refusal(phrases.unreached, member);
    const isPaidByWallet = paidBy === 'Payments.EWallet';
    if (isPaidByWallet && record.txtAccHolder !== member.number) visit.report('the e-wallet is not that of the member');
    if (isPaidByWallet && record.txtPassword !== member.walletPassword) {
      return refusal(member.walletPassword ? phrases.wrongPassword : phrases.noPassword, member);
    }
    basket.choice = { billing, shipping, paidBy };
    return { checkoutConfirmModel: [send(confirmRecord(basket, paidBy, totalOf(basket) / 100, clock()), basket)], Status: 1 };
  }),
  post('/CheckoutApi/Checkout', { checkoutConfirmModel: anything<ReturnedOrder>() }, ({ checkoutConfirmModel: order }, member, world, visit) => {
    const basket = world.carts.find(member.customerId, member)!;
    checkWhole(order, basket, visit);
    if (order.CustomerId !== member.customerId) visit.report('an order for somebody else');
    return place(basket, member, world);
  }),
];
