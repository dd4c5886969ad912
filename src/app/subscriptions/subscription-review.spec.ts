/*
 * Checks the sums and choices behind the review without a screen: what a plan comes to, which
 * method is preselected and what the saved record says about money due. The plans come from one
 * builder, whose last argument turns a new subscription into a change, and the cases vary a shared
 * server reply.
 */
import { PaymentMethods } from '../core/server/app-constants';
import { amountsOf, offeredMethods, presetMethod, type Review, subscriptionRecord } from './subscription-review';
import type { SubscriptionReviewInfo, SubscriptionReviewState } from './subscription-types';
import { weekDays } from './week-days';

const method = (SystemName: string) => ({ SystemName, FriendlyName: SystemName });
const [wallet, online, cash] = [PaymentMethods.EWallet, PaymentMethods.Paytm, PaymentMethods.COD].map(method);

/**
 * The delivery charge counts for each delivery and the service charge once: ten deliveries cost 50
 * plus 20.
 */
const info: SubscriptionReviewInfo = { PaymentMethods: [wallet, online], AddressModel: {}, DistanceInKms: 4, DeliveryCharges: 5, ServiceCharges: 20 };

function plan(price: number | undefined, quantity: number, deliveries: number, edit?: { paid: number; method?: string }): SubscriptionReviewState {
  const product = { id: 7, name: 'Tea', images: [], Guid: 'g', PriceString: '', OldPriceString: null };
  const day = '2026-01-05T00:00:00';
  const data = { selectedDays: weekDays('6,0'), quantity, StartDate: day, EndDate: day, isNewSubscription: !edit, Guid: 'g' };
  // A change is priced by price, a new subscription by sale_price. The text in the new one's price
  // would spoil the sums if the wrong field were read.
  return {
    productDetails: edit ? { ...product, price } : { ...product, price: '₹99', sale_price: price },
    subscriptionPageData: { ...data, TotalPaidAmount: edit?.paid },
    totalNoOfDeliveries: deliveries,
    selectedShippingAddressModal: { Id: 3 },
    ...(edit && { isEdite: true, PaymentMethodSystemName: edit.method }),
  };
}

describe('what a subscription comes to', () => {
  // Two pieces at 50 for ten deliveries make 1000, with 50 for delivery and 20 for service.
  const parts = { subTotal: 1000, delivery: 50, service: 20, total: 1070 };

  // toEqual passes over undefined fields, so a case without toPay or toRefund expects neither to
  // have a value. Plain floating-point sums would miss 3.3 and 0.3 by a trace. Having paid 1100.1
  // against 1070 brings back 30.1, and "1,005.50" is read as 1005.5, ten times which is 10055.
  it.each<[what: string, SubscriptionReviewState, Partial<SubscriptionReviewInfo>, object | undefined]>([
    ['a new one', plan(50, 2, 10), {}, { ...parts, toPay: 1070 }],
    ['without a service charge', plan(50, 2, 10), { ServiceCharges: undefined }, { ...parts, service: 0, total: 1050, toPay: 1050 }],
    ['odd cents', plan(1.1, 1, 3), { DeliveryCharges: 0.1, ServiceCharges: 0 }, { subTotal: 3.3, delivery: 0.3, service: 0, total: 3.6, toPay: 3.6 }],
    ['thousandths', plan(1.005, 1, 3), { DeliveryCharges: 0, ServiceCharges: 0 }, { subTotal: 3.015, delivery: 0, service: 0, total: 3.015, toPay: 3.015 }],
    ['more than before', plan(50, 2, 10, { paid: 900 }), {}, { ...parts, toPay: 170 }],
    ['less than before', plan(50, 2, 10, { paid: 1100.1 }), {}, { ...parts, toRefund: 30.1 }],
    ['as much as before', plan(50, 2, 10, { paid: 1070 }), {}, parts],
    ['no price', plan(undefined, 2, 10), {}, undefined],
    [
      'charges written as texts', plan(50, 2, 10), { DeliveryCharges: '1,005.50', ServiceCharges: '20' } as object,
      { subTotal: 1000, delivery: 10055, service: 20, total: 11075, toPay: 11075 },
    ],
  ])('%s', (_, plan, charges, amounts) => expect(amountsOf(plan, { ...info, ...charges })).toEqual(amounts));
});

describe('the method chosen beforehand', () => {
  const fromCheckout = { ...plan(50, 1, 2), paymentMethods: [{ PaymentMethodSystemName: cash.SystemName, Name: '', Selected: true }] };

  // These plans come to 100 plus 10 for delivery and 20 for service, so 130. Having paid 1 leaves
  // 129 due, 130 leaves nothing, and 500 brings back 370, which goes to the e-wallet even where
  // only cash is offered.
  it.each<[what: string, SubscriptionReviewState, SubscriptionReviewInfo['PaymentMethods'], string]>([
    ['the e-wallet, where it comes first', plan(50, 1, 2), [wallet, online], wallet.SystemName],
    ['that of the checkout', fromCheckout, [online, cash], cash.SystemName],
    ['that of the checkout, where none are offered', fromCheckout, [], cash.SystemName],
    ['that of the checkout, where none are named', fromCheckout, null, cash.SystemName],
    ['none, where that of the checkout is not offered', fromCheckout, [online], ''],
    ['the one it was paid with', plan(50, 1, 2, { paid: 1, method: cash.SystemName }), [wallet, cash], cash.SystemName],
    ['the only one left for a change', plan(50, 1, 2, { paid: 1, method: online.SystemName }), [wallet, online], wallet.SystemName],
    ['none for a change first paid online', plan(50, 1, 2, { paid: 1, method: online.SystemName }), [wallet, online, cash], ''],
    ['the e-wallet for such a change that costs nothing', plan(50, 1, 2, { paid: 130, method: online.SystemName }), [wallet, online, cash], wallet.SystemName],
    ['the e-wallet for money that comes back', plan(50, 1, 2, { paid: 500, method: cash.SystemName }), [cash], wallet.SystemName],
  ])('%s', (_, plan, PaymentMethods, chosen) => {
    const reply = { ...info, PaymentMethods };
    // The methods pass through offeredMethods first, which drops the online one for a change. That
    // leaves the wallet alone in one case, and wallet and cash in another, where the member has to
    // choose.
    expect(presetMethod(plan, { amounts: amountsOf(plan, reply), methods: offeredMethods(plan, reply) })).toBe(chosen);
  });
});

// IsUpdate tells whether money is due, not whether the plan is a change: both plans are changes,
// yet only the one with 170 left to pay sets it.
it.each([
  ['is due', plan(50, 2, 10, { paid: 900 }), { IsUpdate: true, AmountToPay: 170 }],
  ['comes back', plan(50, 2, 10, { paid: 1100 }), { IsUpdate: false, AmountToPay: undefined }],
])('a record says whether money %s', (_, plan, due) => {
  // The list of methods can stay empty, because the record takes the chosen name as an argument
  // and never reads the list.
  const record = subscriptionRecord(plan, { info, amounts: amountsOf(plan, info), methods: [] } as Review, wallet.SystemName, '');
  expect(record).toMatchObject({ ...due, DaysSelected: '6,0', DeliveryInclTax: 50, Total: 1070, StatusId: 0, ShippingAddressId: 3, EwalletPassword: undefined });
});
