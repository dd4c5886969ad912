/*
 * Checks the summary rows of an order and the steps of a parcel as plain functions, with no
 * Angular test bed. Each case lays a few fields over one base order, so the table shows just what
 * makes the difference.
 */
import type { OrderDetailRecord } from './order-history-types';
import { stepsOf, summaryOf } from './order-summary';

const order = {
  ...{ PaymentMethod: 'Cheque', PaymentMethodStatus: 'Paid', OrderSubtotal: '₹8', OrderShipping: '₹0', OrderTotal: '₹9', Tax: null },
  ...{ TotalOrderPV: 3, TotalOrderBV: 0, IsPVEnabled: false, IsBVEnabled: false },
} as OrderDetailRecord;

const free = 'Checkout.deliverycharges.label.Free';

// The listed values are the optional rows, which stand between shipping and the total. The last
// case expects '0' for a points row: the flag decides whether it shows, not the amount.
it.each<[case_: string, more: object, values: string[]]>([
  ['with nothing more', {}, []],
  ['of a server that says nothing of its delivery', { StreetAddress2ByGoogleMaps: true }, [free]],
  ['delivered for nothing', { StreetAddress2ByGoogleMaps: 1, OrderInfo: { DeliveryCharges: 0, DeliveryChargesString: '₹0' } }, [free]],
  ['delivered for money', { StreetAddress2ByGoogleMaps: 1, OrderInfo: { DeliveryCharges: 2, DeliveryChargesString: '₹2' } }, ['₹2']],
  ['with tax and points', { Tax: '₹1', IsPVEnabled: true, IsBVEnabled: true }, ['₹1', '3', '0']],
])('the summary of an order %s', (_, more, values) => {
  expect(summaryOf({ ...order, ...more }).map(({ value }) => value)).toEqual(['Cheque', 'Paid', '₹8', '₹0', ...values, '₹9']);
});

// Text that is no date passes through unchanged, while null and the empty string give no step.
it.each([
  ['2026-06-15T09:03:00', null, ['15 Jun 2026, 9:03 AM']],
  ['Last week', '2026-12-01T12:30:10.5', ['Last week', '01 Dec 2026, 12:30 PM']],
  [null, '', []],
])('a parcel shipped %j and delivered %j', (ShippedDate, DeliveryDate, dates) => {
  expect(stepsOf({ ShippedDate, DeliveryDate }).map(({ detail }) => detail)).toEqual(dates);
});
