/*
 * Builds the records that travel between app and office on the way from cart to order. cartRecord
 * gives lines and sums, checkoutRecord spreads it and adds addresses, methods and the choices made
 * so far, and confirmRecord gives the last record before the order is placed. They change nothing
 * in the basket or the addresses they read. The method tables serve both as menu and as lookup,
 * with the system names as keys.
 */
import { randomUUID } from 'node:crypto';
import { addressRecord, emptyAddress } from './places.ts';
import { points } from './product-records.ts';
import { productPicture } from './product-pictures.ts';
import type { Address } from './world/addresses.ts';
import { totalOf, unitPrice, type Basket, type CartLine } from './world/carts.ts';
import { written } from './world/company.ts';
import type { Member } from './world/members.ts';
import type { Order } from './world/orders.ts';
import type { Words } from './world/price-list.ts';
import { currencyOf, languageOf, say } from './world/products.ts';
import type { Moment } from './world/time.ts';

/** What a member can pay with. The order list has the English names. */
export const paymentMethods: Record<string, Words & { en: Order['paidBy'] }> = {
  'Payments.EWallet': { en: 'E-wallet', fr: 'Portefeuille électronique' },
  'Payments.BankTransfer': { en: 'Bank transfer', fr: 'Virement bancaire' },
  'Payments.CheckMoneyOrder': { en: 'Cheque', fr: 'Chèque' },
  'Payments.CashOnDelivery': { en: 'Cash on delivery', fr: 'Paiement à la livraison' },
  'Payments.Paytm': { en: 'Online payment', fr: 'Paiement en ligne' },
};

/** Guests have no e-wallet. */
const methodsFor = (member: Member | undefined) =>
  member ? paymentMethods : Object.fromEntries(Object.entries(paymentMethods).filter(([name]) => name !== 'Payments.EWallet'));

/**
 * Order matters: options marks the first entry as selected, and checkoutRecord names the first one
 * as the shipping method of the review.
 */
export const shippingMethods: Record<string, Words> = {
  'Shipping.Courier': { en: 'Courier, 2 to 4 days', fr: 'Coursier, 2 à 4 jours' },
  'Shipping.Pickup': { en: 'Collect from a member', fr: 'Retrait chez un membre' },
};

export const chosenAttributes = ({ product, choices }: Pick<CartLine, 'product' | 'choices'>, member: Member | undefined): string => {
  const names = choices.map((choice) => {
    // includes compares objects by identity, so a choice has to be the very object in the
    // product's values. The ! rests on that: a foreign choice would fail at attribute.name.
    const attribute = product.attributes.find(({ values }) => values.includes(choice))!;
    return `${say(attribute.name, member)}: ${say(choice.name, member)}`;
  });
  return names.join('<br />');
};

/** The lines and sums that cart and checkout share. */
export function cartRecord(basket: Basket) {
  const { member } = basket;
  const currency = currencyOf(member);
  const total = written(totalOf(basket), currency);
  // Kept in cart order, so that volume[at] belongs to the line at the same place below. The points
  // are still per unit here.
  const volume = basket.cart.map(({ product, quantity }) => ({ ...points(product.price), quantity }));
  // Two units of 10 points and three of 4 give 20 + 12 = 32; an empty cart gives 0. Inside the
  // callback, points is the running sum and hides the imported function.
  const sum = (name: 'PVPoint' | 'BVPoint') => volume.reduce((points, each) => points + each[name] * each.quantity, 0);
  return {
    Items: basket.cart.map((line, at) => ({
      Id: line.id,
      ProductId: line.product.id,
      ProductName: say(line.product.name, member),
      Picture: { ImageUrl: productPicture(line.product.id) },
      AttributeInfo: chosenAttributes(line, member),
      PV: volume[at].PVPoint,
      BV: volume[at].BVPoint,
      TotalPV: volume[at].PVPoint * line.quantity,
      TotalBV: volume[at].BVPoint * line.quantity,
      UnitPrice: written(unitPrice(line, basket), currency),
      Quantity: line.quantity,
      SubTotal: written(unitPrice(line, basket) * line.quantity, currency),
      DisableRemoval: false,
      Warnings: [],
    })),
    OrderTotals: {
      SubTotal: total,
      SubTotalDiscount: null,
      OrderTotalDiscount: null,
      Shipping: written(0, currency),
      ShippingCharges: 0,
      HideShippingTotal: false,
      Tax: null,
      DisplayTax: false,
      SHowPV: true,
      TotalPV: sum('PVPoint'),
      SHowBV: true,
      TotalBV: sum('BVPoint'),
      OrderTotal: total,
    },
    GiftCards: [],
    SHowPV: 1,
    SHowBV: 1,
    IsEditable: true,
    DiscountBox: { CurrentCode: null, Messages: [] },
    GiftCardBox: { Message: null },
  };
}

/**
 * Selection goes by position in the table passed in. A guest's payment table lacks the e-wallet,
 * so there bank transfer comes first and is the one selected.
 */
const options = (methods: Record<string, Words>, member: Member | undefined) =>
  Object.entries(methods).map(([systemName, words], at) => ({ systemName, Name: say(words, member), Selected: at === 0 }));

/** The order as it stands: what is in the cart, what can be chosen, and what has been. */
export function checkoutRecord(basket: Basket, addresses: Address[], shippingAddressId: number) {
  const { member } = basket;
  // Takes the addresses under the basket's customer id. chosen searches this list too, so an
  // address of another customer shows as the empty one.
  const own = addresses.filter(({ customerId }) => customerId === basket.customerId).map(addressRecord);
  // Before the first Confirm there is no choice yet; the defaults let the record be built all the
  // same.
  const { billing = 0, shipping: shipTo = 0, paidBy = '' } = basket.choice ?? {};
  const chosen = (id: number) => own.find(({ Id }) => Id === id) ?? emptyAddress;
  // Looks at the address id from the request, not at the saved choice. An id that is not found
  // gives undefined, and the distances are 0.
  const isNear = own.find(({ Id }) => Id === shippingAddressId)?.CountryName === 'India';
  const shipping = options(shippingMethods, member);
  return {
    ...cartRecord(basket),
    checkoutBillingAddressModel: { ExistingAddresses: own, NewAddress: emptyAddress, NewAddressPreselected: false },
    checkoutShippingAddressModel: { ExistingAddresses: own, NewAddress: emptyAddress, NewAddressPreselected: false },
    checkoutShippingMethodModel: {
      ShippingMethods: shipping.map(({ systemName, ...method }) => ({ ...method, ShippingRateComputationMethodSystemName: systemName, Fee: '0' })),
    },
    checkoutPaymentMethodModel: {
      PaymentMethods: options(methodsFor(member), member).map(({ systemName, ...method }) => ({ ...method, PaymentMethodSystemName: systemName })),
    },
    BypassShippingMethodSelectionIfOnlyOne: false,
    BypassPaymentMethodSelectionIfOnlyOne: false,
    QRCodeUrl: '/bank-transfer.svg',
    DistanceInMtrs: isNear ? 4_200 : 0,
    DistanceInKms: isNear ? 4.2 : 0,
    DistanceInMiles: isNear ? 2.6 : 0,
    DeliveryTimeInSeconds: 1_380,
    DeliveryTimeInMinutes: 23,
    DeliveryCharges: 0,
    DeliveryChargesString: written(0, currencyOf(member)),
    DeliveryCommission: 0,
    DistanceJson: null,
    CommissionSlab: null,
    OrderReviewData: {
      BillingAddress: chosen(billing),
      ShippingAddress: chosen(shipTo),
      PaymentMethod: paymentMethods[paidBy]?.[languageOf(member)] ?? '',
      ShippingMethod: shipping[0].Name,
    },
  };
}

/** The order as the office has understood it. */
export const confirmRecord = ({ customerId }: Basket, paymentMethodSystemName: string, orderTotal: number, now: Moment) => {
  // Takes the numbers in the order year, month, day, hour, minute and drops what follows. Hour 14
  // becomes 2 PM; % 12 turns both midnight and noon into 0, and AM or PM tells them apart.
  const [year, month, day, hour, minute] = now.split(/\D/).map(Number);
  // searchId starts as null, and placeOrder reads it as the sponsor's id when a guest orders. The
  // random OrderGuid makes each record distinct, even for an unchanged basket.
  return {
    ManualDateEnabled: false,
    OrderPlaceDay: day,
    OrderPlaceMonth: month,
    OrderPlaceYear: year,
    ddlMyHours: hour % 12,
    ddlMyMinutes: minute,
    ddlTimeZone: hour < 12 ? 'AM' : 'PM',
    searchId: null,
    CustomerId: customerId,
    MinOrderTotalWarning: null,
    Warnings: [],
    processPaymentRequest: { OrderGuid: randomUUID(), CustomerId: customerId, paymentMethodSystemName, orderTotal, InitialOrderId: 0 },
  };
};
