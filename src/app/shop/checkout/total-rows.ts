/*
 * Turns the amounts of a cart, a cart line or an order into rows of label, detail and value. The
 * functions only read the record they are given, and its flags and amounts decide which rows
 * appear. In cartTotals and orderTotals the subtotal opens the list and the payable total closes
 * it, even when the record has no totals.
 */
import { firstText, toNumber } from '../../core/server/reply';
import type { TotalRow } from '../../core/widgets/totals';
import type { CartLine, CartRecord, CheckoutRecord, OrderTotals } from '../catalogue/cart-types';

const row = (label: string, value: unknown, detail = ''): TotalRow => ({ label, detail, value: firstText(value) });

const totalPV = 'dashboard.generationdownline.totalpv';
const totalBV = 'dashboard.generationdownline.totalleftbv';

/** What the cart comes to. Points are for members. */
export function cartTotals({ OrderTotals: totals, GiftCards, SHowPV, SHowBV }: CartRecord, isMember: boolean): TotalRow[] {
  const { SubTotalDiscount, Tax, OrderTotalDiscount } = totals ?? {};
  const rows = [row('shoppingcart.totals.netpayablesubtotal', totals?.SubTotal)];
  if (SubTotalDiscount) rows.push(row('ShoppingCart.Totals.SubTotalDiscount', SubTotalDiscount));
  // Only null and undefined leave the tax out, so an empty text still gives a row. The discounts
  // need a truthy value.
  if ((Tax ?? null) !== null) rows.push(row('ShoppingCart.Totals.Tax', Tax));
  if (OrderTotalDiscount) {
    rows.push(row('app.cart.totaltax', OrderTotalDiscount));
    // Gift cards are listed only beneath an order discount. A card A7 of ₹2 gives the detail ' -
    // A7' and the value '₹2'.
    for (const { CouponCode, Amount } of GiftCards ?? []) rows.push(row('ShoppingCart.Totals.GiftCardInfo', Amount, ` - ${CouponCode}`));
  }
  if (isMember && SHowPV) rows.push(row(totalPV, totals?.TotalPV));
  if (isMember && SHowBV) rows.push(row(totalBV, totals?.TotalBV));
  return [...rows, row('ShoppingCart.Totals.TotalPayableOrderTotal', totals?.OrderTotal)];
}

/** The points of one product of the cart. */
export const linePoints = (line: CartLine, { SHowPV, SHowBV }: CartRecord): TotalRow[] => [
  ...(SHowPV ? [row('admin.configuration.settings.dashboard.pv', line.PV)] : []),
  ...(SHowBV ? [row('admin.configuration.settings.dashboard.bv', line.BV)] : []),
  ...(SHowPV ? [row(totalPV, line.TotalPV)] : []),
  ...(SHowBV ? [row(totalBV, line.TotalBV)] : []),
];

/** What the order comes to, its way included. */
export function orderTotals({ OrderTotals, OrderReviewData: review, ...record }: CheckoutRecord): TotalRow[] {
  const totals: Partial<OrderTotals> = OrderTotals ?? {};
  const rows = [row('shoppingcart.totals.netpayablesubtotal', totals.SubTotal)];
  // Number also reads a charge that comes as text, so '0.00' counts as none. With a charge of 5,
  // the row shows the Shipping text and not the number.
  if (!totals.HideShippingTotal && Number(totals.ShippingCharges ?? 0) !== 0) {
    rows.push(row('ShoppingCart.Totals.Shipping', totals.Shipping, review?.ShippingMethod ? ` (${review.ShippingMethod})` : ''));
  }
  if (review?.BillingAddress?.StreetAddress2ByGoogleMaps) {
    // The number decides and the text is shown: 3 gives DeliveryChargesString, 0 gives the label
    // key for free delivery.
    const charges = toNumber(record.DeliveryCharges) > 0 ? record.DeliveryChargesString : 'Checkout.deliverycharges.label.Free';
    rows.push(row('Checkout.deliverycharges.label.deliverycharges', charges));
  }
  if (totals.DisplayTax) rows.push(row('ShoppingCart.Totals.Tax', totals.Tax));
  if (totals.SHowBV) rows.push(row(totalBV, totals.TotalBV));
  if (totals.SHowPV) rows.push(row(totalPV, totals.TotalPV));
  return [...rows, row('ShoppingCart.Totals.TotalPayableOrderTotal', totals.OrderTotal)];
}
