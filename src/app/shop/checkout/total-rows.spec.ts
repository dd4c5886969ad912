/*
 * Checks which rows cartTotals and orderTotals give, and in what order, with one table of cases
 * for each. A case lays its own amounts over the shared sums, and the labels of the rows are not
 * compared.
 */
import type { TotalRow } from '../../core/widgets/totals';
import type { CartRecord, CheckoutRecord } from '../catalogue/cart-types';
import { cartTotals, orderTotals } from './total-rows';

/**
 * Left as they are, the null and empty amounts give no row, while the TotalBV of 0 does give one.
 */
const sums = { SubTotal: '₹9', SubTotalDiscount: null, OrderTotalDiscount: '', Tax: null, TotalPV: 4, TotalBV: 0, OrderTotal: '₹8' };
/**
 * Detail and value are joined without a space, so ' - A7' and '₹2' are expected as ' - A7₹2'.
 */
const values = (rows: TotalRow[]) => rows.map(({ detail, value }) => detail + value);

// The third case expects a row for an empty Tax, and the last one no gift card without an order
// discount.
it.each<[case_: string, totals: object, record: object, isMember: boolean, rows: string[]]>([
  ['of a guest', {}, { SHowPV: 1, SHowBV: true }, false, ['₹9', '₹8']],
  ['of a member', {}, { SHowPV: 1, SHowBV: true }, true, ['₹9', '4', '0', '₹8']],
  ['with discounts and tax', { SubTotalDiscount: '-₹1', Tax: '', OrderTotalDiscount: '-₹2' }, { GiftCards: null }, true, ['₹9', '-₹1', '', '-₹2', '₹8']],
  ['with a gift card', { OrderTotalDiscount: '-₹2' }, { GiftCards: [{ CouponCode: 'A7', Amount: '₹2' }] }, true, ['₹9', '-₹2', ' - A7₹2', '₹8']],
  ['with a gift card without effect', {}, { GiftCards: [{ CouponCode: 'A7', Amount: '₹2' }] }, true, ['₹9', '₹8']],
])('the totals %s', (_, totals, record, isMember, rows) => {
  expect(values(cartTotals({ OrderTotals: { ...sums, ...totals }, ...record } as CartRecord, isMember))).toEqual(rows);
});

const free = 'Checkout.deliverycharges.label.Free';
// The byMap column switches the delivery row on; charges of 0 then expect the free label, and 3
// expects '₹3'.
it.each<[case_: string, totals: object, byMap: boolean, charges: number, rows: string[]]>([
  ['costs nothing to ship', { ShippingCharges: 0 }, false, 0, ['₹9', '₹8']],
  ['costs something to ship', { ShippingCharges: 5, Shipping: '₹5' }, false, 0, ['₹9', ' (By air)₹5', '₹8']],
  ['does not tell', { ShippingCharges: 5, HideShippingTotal: true }, false, 0, ['₹9', '₹8']],
  ['is delivered free', { ShippingCharges: 0 }, true, 0, ['₹9', free, '₹8']],
  ['is delivered at a charge', { ShippingCharges: 0, DisplayTax: true, Tax: '₹1', SHowPV: true }, true, 3, ['₹9', '₹3', '₹1', '4', '₹8']],
])('an order that %s', (_, totals, StreetAddress2ByGoogleMaps, DeliveryCharges, rows) => {
  const record = {
    OrderTotals: { ...sums, ...totals },
    OrderReviewData: { ShippingMethod: 'By air', BillingAddress: { StreetAddress2ByGoogleMaps } },
    DeliveryCharges,
    DeliveryChargesString: '₹3',
  };
  expect(values(orderTotals(record as CheckoutRecord))).toEqual(rows);
});
