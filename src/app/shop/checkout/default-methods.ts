import { PaymentMethods } from '../../core/server/app-constants';
import type { CheckoutRecord, PaymentMethod } from '../catalogue/cart-types';

/** What an order can be paid with. Nobody could pay one online yet: it would only look paid. */
export const paymentMethodsOf = ({ checkoutPaymentMethodModel: model }: CheckoutRecord): PaymentMethod[] =>
  (model?.PaymentMethods ?? []).filter(({ PaymentMethodSystemName }) => PaymentMethodSystemName !== PaymentMethods.Paytm);

/** The record with the payment and shipping methods that the server marks, else the first ones. */
export function withDefaultMethods(record: CheckoutRecord): CheckoutRecord {
  const payment = markedOrFirst(paymentMethodsOf(record));
  const shipping = markedOrFirst(record.checkoutShippingMethodModel?.ShippingMethods);
  return {
    ...withRealCountries(record),
    ...(payment && { PaymentMethodSystemName: payment.PaymentMethodSystemName }),
    ...(shipping && { selectedShippingMethod: `${shipping.Name}___${shipping.ShippingRateComputationMethodSystemName}` }),
  };
}

const markedOrFirst = <T extends { Selected: boolean }>(methods: T[] = []): T | undefined =>
  methods.find(({ Selected }) => Selected) ?? methods.at(0);

/** The form for a new address offers no entry that only asks for a choice. */
function withRealCountries(record: CheckoutRecord): CheckoutRecord {
  const { checkoutBillingAddressModel: block } = record;
  if (!block?.NewAddress?.AvailableCountries) return record;
  const AvailableCountries = block.NewAddress.AvailableCountries.filter(({ Value }) => Value !== '0');
  return { ...record, checkoutBillingAddressModel: { ...block, NewAddress: { ...block.NewAddress, AvailableCountries } } };
}
