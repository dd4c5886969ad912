/*
 * Turns server records into rows that the shared widgets can draw: the dates of a parcel into
 * steps, the amounts of an order into label and value pairs. Both functions are pure and leave out
 * what does not apply. The order of the entries is the order on the screen.
 */
import { writeMoment } from '../../core/forms/dates';
import { firstText, toNumber } from '../../core/server/reply';
import type { Step } from '../../core/widgets/steps';
import type { TotalRow } from '../../core/widgets/totals';
import type { OrderDetailRecord, ShipmentRow } from './order-history-types';

/** When a parcel went out and arrived, as far as it has. A date that is no moment stays as it came. */
export const stepsOf = ({ ShippedDate, DeliveryDate }: Partial<ShipmentRow>): Step[] =>
  [
    { label: 'order.label.dateshipped', date: ShippedDate },
    { label: 'order.label.datedelivered', date: DeliveryDate },
  ].flatMap(({ label, date }) => (date ? [{ label, detail: writeMoment(date, 'DD MMM YYYY, h:mm A') }] : []));

/** What an order came to, and how it was paid. */
export function summaryOf(order: OrderDetailRecord): TotalRow[] {
  // An order without `OrderInfo` gives two undefined values here. The charge then does not count
  // as more than 0, and the delivery row reads as free.
  const { DeliveryCharges, DeliveryChargesString } = order.OrderInfo ?? {};
  // The third entry decides whether a row is shown. Rows that leave it out are shown, through the
  // default in the filter below.
  const rows: [label: string, value: unknown, isShown?: boolean][] = [
    ['Order.Payment.Method', order.PaymentMethod],
    ['admin.affiliates.orders.paymentstatus', order.PaymentMethodStatus],
    ['Order.SubTotal', order.OrderSubtotal],
    ['Order.Shipping', order.OrderShipping],
    [
      'Checkout.deliverycharges.label.deliverycharges',
      toNumber(DeliveryCharges) > 0 ? DeliveryChargesString : 'Checkout.deliverycharges.label.Free',
      !!order.StreetAddress2ByGoogleMaps,
    ],
    ['Order.Tax', order.Tax, (order.Tax ?? null) !== null],
    ['Account.Fields.TotalPV', order.TotalOrderPV, order.IsPVEnabled],
    ['Account.Fields.TotalBV', order.TotalOrderBV, order.IsBVEnabled],
    ['Order.OrderTotal', order.OrderTotal],
  ];
  return rows.filter(([, , isShown = true]) => isShown).map(([label, value]) => ({ label, value: firstText(value) }));
}
