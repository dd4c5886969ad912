/*
 * Answers the cart and checkout requests of members and guests. The way to an order runs through
 * Checkout, if needed NewBillingAddress and UploadProof, then Confirm, which saves the choices on
 * the basket, and last a posted Checkout, which hands over to placeOrder. The app returns whole
 * records on this way, so their text is remembered per basket and compared when they come back,
 * leaving out the fields that the app may change.
 */
import { anything, envelope, envelopeError, file, get, header, open, type Visit } from './call.ts';
import { phrases, placeOrder, refusal, type ReturnedOrder } from './checkout-orders.ts';
import { cartRecord, checkoutRecord, confirmRecord, paymentMethods } from './checkout-records.ts';
import { readAddress, type SentAddress } from './places.ts';
import { ownBasket } from './shop.ts';
import { opensWallet, walletRefusals } from './wallet-payment.ts';
import { keepAddress } from './world/addresses.ts';
import { smallestOrder, totalOf, type Basket } from './world/carts.ts';
import { converted } from './world/company.ts';
import { filePath, keepFile } from './world/files.ts';
import type { Member } from './world/members.ts';
import { currencyOf } from './world/products.ts';
import { clock } from './world/time.ts';

/** What the app adds to the records of an order, or changes in them. All else comes back as it was sent. */
const choices = [
  ...['isSelected', 'selectedBillingAddressId', 'selectedShippingAddressId', 'selectedShippingMethod', 'PaymentMethodSystemName', 'customerId'],
  ...['txtAccHolder', 'txtPassword', 'BankName', 'BranchName', 'ChequeDDNo', 'HChequeDDDate', 'PictureId', 'CustomerId', 'searchId', 'orderTotal'],
  ...['OrderPlaceDay', 'OrderPlaceMonth', 'OrderPlaceYear', 'ddlMyHours', 'ddlMyMinutes', 'ddlTimeZone'],
  ...['DistanceInMtrs', 'DistanceInKms', 'DistanceInMiles', 'DeliveryTimeInSeconds', 'DeliveryTimeInMinutes', 'DeliveryCharges'],
  ...['DeliveryCommission', 'DistanceJson', 'CommissionSlab'],
];

/**
 * Returning undefined from the replacer drops a field at every depth, so a listed name is ignored
 * wherever it occurs. Country entries with Value '0' are dropped too. What is compared is text, so
 * the order of the fields counts as well.
 */
const withoutChoices = (record: object): string =>
  JSON.stringify(record, (name, value) =>
    choices.includes(name) ? undefined : name === 'AvailableCountries' ? value.filter(({ Value }: { Value: string }) => Value !== '0') : value,
  );

/**
 * The keys are held weakly, so the remembered texts can go when their basket does.
 */
const sent = new WeakMap<Basket, Set<string>>();

function send<T extends object>(record: T, basket: Basket): T {
  // Adds to the set rather than replacing it, so a record from an earlier step still passes.
  sent.set(basket, (sent.get(basket) ?? new Set()).add(withoutChoices(record)));
  return record;
}

function checkWhole(record: object, basket: Basket, { report }: Visit): void {
  // A basket to which nothing was sent has no set, and that is reported too.
  if (!sent.get(basket)?.has(withoutChoices(record))) report('a record of the order did not come back as it was sent');
}

interface ChosenRecord {
  selectedBillingAddressId: number;
  selectedShippingAddressId: number;
  selectedShippingMethod: string;
  PaymentMethodSystemName: string;
  customerId: number;
  txtAccHolder: string;
  txtPassword?: string;
  PictureId?: number | string;
}

interface SentBlock {
  NewAddress: SentAddress;
  CustomerId: number;
}

export const checkout = [
  // Cart
  open.get('/ShoppingCartItems/Cart', { customerId: '' }, ({ customerId }, member, world, visit) => {
    const basket = ownBasket(customerId, member, world, visit);
    // A sum equal to the smallest order is enough. Result is 1 for a cart below it and 0
    // otherwise, also when there is no basket.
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
    // When no basket holds the line, both sides of the first test are undefined for a guest, so
    // the second test is needed.
    if (basket?.member !== member || !basket) return 'Cart';
    const line = basket.cart.find(({ id }) => String(id) === shoppingCartItemId)!;
    basket.cart = basket.cart.filter((other) => other !== line);
    // The product alone is handed on; quantity and choices of the cart line are not.
    carts.add(basket.wishlist, line.product);
    return 'MoveToWishlist';
  }),

  // The way to an order
  get('/Customers/GetMemberNo', {}, (_, { number }) => number),
  open.get('/CheckoutApi/Checkout', { customerId: '', shippingAddressId: '' }, ({ customerId, shippingAddressId }, member, world, visit) => {
    const basket = ownBasket(customerId, member, world, visit);
    return { shoppingCartModel: basket ? [send(checkoutRecord(basket, world.addresses, Number(shippingAddressId)), basket)] : [] };
  }),
  open.post('/CheckoutApi/NewBillingAddress', { checkoutBillingAddressModel: anything<SentBlock>() }, (sent, member, world, visit) => {
    // In this handler sent is the request body and hides the map of the same name; send still uses
    // the map.
    const block = sent.checkoutBillingAddressModel;
    const basket = ownBasket(block.CustomerId, member, world, visit);
    if (!basket) return refusal(phrases.emptyCart, member);
    // Has to come before checkoutRecord, which reads world.addresses, or the reply would lack the
    // new address.
    keepAddress(world.addresses, readAddress(block.NewAddress, basket.customerId, visit));
    return { shoppingCartModel: [send(checkoutRecord(basket, world.addresses, 0), basket)] };
  }),
  open.post('/CheckoutApi/UploadProof', { 'Content-Disposition': header, file }, ({ file }, _, { files }) => {
    const { fault, id } = keepFile(files, file, ['image/jpeg']);
    return { ResponseStatus: !fault, SuccessMessage: fault || 'The payment proof has arrived.', c: id };
  }),
  open.post('/CheckoutApi/Confirm', { shoppingCartModel: anything<ChosenRecord>() }, ({ shoppingCartModel: record }, member, world, visit) => {
    const basket = ownBasket(record.customerId, member, world, visit);
    if (!basket) return refusal(phrases.emptyCart, member);
    checkWhole(record, basket, visit);
    const { selectedBillingAddressId: billing, selectedShippingAddressId: shipping, PaymentMethodSystemName: paidBy } = record;
    // An address counts as known only under the customer id of this basket, not merely because its
    // id exists.
    const isKnown = (id: number) => world.addresses.some((address) => address.id === id && address.customerId === basket.customerId);
    // The shipping method is a text with '___' before the system name: 'Collect from a
    // member___Shipping.Pickup' would pass, the bare system name would not.
    if (!isKnown(billing) || !isKnown(shipping) || !paymentMethods[paidBy] || !record.selectedShippingMethod.includes('___Shipping.')) {
      visit.report('the order lacks a choice');
    }
    if (!world.addresses.find(({ id }) => id === shipping)?.isReached) return refusal(phrases.unreached, member);
    const isPaidByWallet = paidBy === 'Payments.EWallet';
    if (isPaidByWallet && record.txtAccHolder !== member?.number) visit.report('the e-wallet is not that of the member');
    if (isPaidByWallet && !opensWallet(record.txtPassword, member)) {
      // A member without an e-wallet password is asked to set one, rather than told that the
      // password is wrong.
      return refusal(member?.walletPassword ? walletRefusals.password : phrases.noPassword, member);
    }
    // PictureId is looked up among the files that UploadProof adds to. With other ways of paying,
    // proof stays undefined.
    const proof = paidBy === 'Payments.BankTransfer' ? filePath(world.files, Number(record.PictureId)) : undefined;
    // prepareOrder reads this later. It is saved after the refusals above, so a refused Confirm
    // leaves the former choice in place.
    basket.choice = { billing, shipping, paidBy, proof };
    // The sum goes out divided by 100: 12345 becomes 123.45.
    return { checkoutConfirmModel: [send(confirmRecord(basket, paidBy, totalOf(basket) / 100, clock()), basket)], Status: 1 };
  }),
  open.post('/CheckoutApi/Checkout', { checkoutConfirmModel: anything<ReturnedOrder>() }, ({ checkoutConfirmModel: order }, member, world, visit) => {
    const basket = ownBasket(order.CustomerId, member, world, visit);
    if (!basket) return refusal(phrases.emptyCart, member);
    checkWhole(order, basket, visit);
    return placeOrder(order, basket, world, visit);
  }),

  // Guests name who has sent them
  open.get('/CheckoutApi/SearchTermAutoCompleteGuest', { term: '' }, ({ term }, _, { members }) => {
    // Number and name are searched as one text, so a term may run from the end of the number into
    // the name. Closed members are left out, and at most ten matches are answered.
    const found = members.filter(({ name, number, closed }) => !closed && `${number} ${name}`.toLowerCase().includes(term.toLowerCase()));
    const match = ({ name, number, memberId }: Member) => ({ label: `${name} (${number})`, MJD_MemID: memberId, MJD_MemNo: number });
    return envelope(found.slice(0, 10).map(match));
  }),
  open.get('/CheckoutApi/CheckOutAsGuestOrderCompleted', { orderId: '' }, ({ orderId }, _, { orders }) => {
    const member = orders.find(({ id }) => String(id) === orderId)?.member;
    return member ? envelope({ searchId: member.number, MJD_Adjusted: member.sponsor?.number }) : envelopeError(phrases.noSponsor.en);
  }),
];
