import type { CheckoutRecord } from '../catalogue/cart-types';

/** The record with the payment and shipping methods that the server marks, else the first ones. */
export function withDefaultMethods(record: CheckoutRecord): CheckoutRecord {
  const payment = markedOrFirst(record.checkoutPaymentMethodModel?.PaymentMethods);
  const shipping = markedOrFirst(record.checkoutShippingMethodModel?.ShippingMethods);
  return {
    ...withRealCountries(record),
    ...(payment && { PaymentMethodSystemName: payment.PaymentMethodSystemName }),
    ...(shipping && { selectedShippingMethod: `${shipping.Name}___${shipping.ShippingRateComputationMethodSystemName}` }),
  };
}

const markedOrFirst = <T extends { Selected: boolean }>(methods?: T[] | null): T | undefined =>
  methods?.find(({ Selected }) => Selected) ?? methods?.[0];

/** The form for a new address offers no entry that only asks for a choice. */
function withRealCountries(record: CheckoutRecord): CheckoutRecord {
  const { checkoutBillingAddressModel: block } = record;
  if (!block?.NewAddress?.AvailableCountries) return record;
  const AvailableCountries = block.NewAddress.AvailableCountries.filter(({ Value }) => Value !== '0');
  return { ...record, checkoutBillingAddressModel: { ...block, NewAddress: { ...block.NewAddress, AvailableCountries } } };
}
