import type { CheckoutRecord, ConfirmRecord } from '../catalogue/cart-types';
import { readyToPlace, withDelivery, withOrderDay, withOrderTime } from './confirm-record';

const order = { Unknown: 'kept', processPaymentRequest: { paymentMethodSystemName: 'Payments.EPin', orderTotal: 0, Guid: 'kept' } } as unknown as ConfirmRecord;

it.each([
  ['00:15', 0, 15, 'AM'],
  ['11:59', 11, 59, 'AM'],
  ['12:00', 12, 0, 'PM'],
  ['23:59', 11, 59, 'PM'],
])('an order of %s', (time, ddlMyHours, ddlMyMinutes, ddlTimeZone) => {
  expect(withOrderTime(order, time)).toEqual({ ...order, ddlMyHours, ddlMyMinutes, ddlTimeZone });
});

it('an order of another day', () => {
  expect(withOrderDay(order, '2025-03-09')).toEqual({ ...order, OrderPlaceDay: 9, OrderPlaceMonth: 3, OrderPlaceYear: 2025 });
});

it('an order takes over its way and nothing else', () => {
  const record = { DistanceInKms: 4, DeliveryCharges: 0, DistanceJson: null, QRCodeUrl: 'x' } as CheckoutRecord;
  const { processPaymentRequest } = withDelivery(order, record);
  expect(processPaymentRequest).toEqual({ ...order.processPaymentRequest, DistanceInKms: 4, DeliveryCharges: 0, DistanceJson: null });
});

it.each([
  ['Payments.Paytm', '₹1,299.00', '1,299.00'],
  ['Payments.Paytm', 'Rs. 1,299.00', '1,299.00'],
  ['Payments.Paytm', '1 299,00 €', '1 299,00'],
  ['Payments.EWallet', '₹1,299.00', 0],
])('an order paid by %s that comes to %s names the total %j', (paymentMethodSystemName, OrderTotal, orderTotal) => {
  const paid = { ...order, processPaymentRequest: { ...order.processPaymentRequest, paymentMethodSystemName } };
  const placed = readyToPlace(paid, { OrderTotals: { OrderTotal } } as CheckoutRecord, 4110);
  expect(placed).toEqual({ ...paid, CustomerId: 4110, processPaymentRequest: { ...paid.processPaymentRequest, orderTotal } });
});
