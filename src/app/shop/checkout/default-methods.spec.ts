import type { CheckoutRecord } from '../catalogue/cart-types';
import { withDefaultMethods } from './default-methods';

const method = (name: string, Selected = false) =>
  ({ Name: name, PaymentMethodSystemName: 'Payments.' + name, ShippingRateComputationMethodSystemName: 'Shipping.' + name, Selected });

const recordWith = (methods: object[]) =>
  ({
    selectedShippingMethod: 'as it came',
    checkoutPaymentMethodModel: { PaymentMethods: methods },
    checkoutShippingMethodModel: { ShippingMethods: methods },
  }) as unknown as CheckoutRecord;

it.each([
  [[method('Next day'), method('By sea', true), method('By air', true)], 'Payments.By sea', 'By sea___Shipping.By sea'],
  [[method('Next day'), method('By sea')], 'Payments.Next day', 'Next day___Shipping.Next day'],
  [[], undefined, 'as it came'],
])('an order starts with the marked or first methods: %j', (methods, payment, shipping) => {
  const record = withDefaultMethods(recordWith(methods));
  expect([record.PaymentMethodSystemName, record.selectedShippingMethod]).toEqual([payment, shipping]);
  expect(withDefaultMethods(record)).toEqual(record);
});

it('the form for a new address loses the country that only asks for a choice', () => {
  const [none, one] = [{ Text: 'Select', Value: '0' }, { Text: 'India', Value: '41' }];
  const record = (AvailableCountries: object[]) => ({ ...recordWith([]), checkoutBillingAddressModel: { Kept: 1, NewAddress: { Kept: 2, AvailableCountries } } });
  expect(withDefaultMethods(record([none, one]) as unknown as CheckoutRecord)).toEqual(record([one]));
});
