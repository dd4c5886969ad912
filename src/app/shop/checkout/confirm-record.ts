import type { Day } from '../../core/forms/dates';
import { PaymentMethods } from '../../core/server/app-constants';
import { firstText } from '../../core/server/reply';
import type { CheckoutRecord, ConfirmRecord, Delivery } from '../catalogue/cart-types';

const deliveryFigures: (keyof Delivery)[] = [
  'DistanceInMtrs',
  'DistanceInKms',
  'DistanceInMiles',
  'DeliveryTimeInSeconds',
  'DeliveryTimeInMinutes',
  'DeliveryCharges',
  'DeliveryCommission',
  'DistanceJson',
  'CommissionSlab',
];

/** The order takes over how far it travels, which the server knows once the address is chosen. */
export const withDelivery = (order: ConfirmRecord, record: CheckoutRecord): ConfirmRecord => ({
  ...order,
  processPaymentRequest: {
    ...order.processPaymentRequest,
    ...Object.fromEntries(deliveryFigures.map((name) => [name, record[name]])),
  },
});

export function withOrderDay(order: ConfirmRecord, day: Day): ConfirmRecord {
  const [OrderPlaceYear, OrderPlaceMonth, OrderPlaceDay] = day.split('-').map(Number);
  return { ...order, OrderPlaceYear, OrderPlaceMonth, OrderPlaceDay };
}

/** Takes a time as "HH:mm". Midnight is 0 AM. */
export function withOrderTime(order: ConfirmRecord, time: string): ConfirmRecord {
  const [hours, ddlMyMinutes] = time.split(':').map(Number);
  return { ...order, ddlMyHours: hours > 12 ? hours - 12 : hours, ddlMyMinutes, ddlTimeZone: hours >= 12 ? 'PM' : 'AM' };
}

export const isPaidOnline = ({ processPaymentRequest }: ConfirmRecord): boolean =>
  processPaymentRequest?.paymentMethodSystemName === PaymentMethods.Paytm;

/** The order as it is placed. The online payment wants the total without its currency sign, at whichever end that stands. */
export const readyToPlace = (order: ConfirmRecord, { OrderTotals }: CheckoutRecord, CustomerId: number): ConfirmRecord => ({
  ...order,
  CustomerId,
  processPaymentRequest: {
    ...order.processPaymentRequest,
    ...(isPaidOnline(order) && { orderTotal: firstText(OrderTotals?.OrderTotal).replace(/^\D+|\D+$/g, '') }),
  },
});
