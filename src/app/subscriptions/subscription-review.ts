import { less, plus, times } from '../core/forms/exact';
import { PaymentMethods } from '../core/server/app-constants';
import { toNumber } from '../core/server/reply';
import { OrderState } from '../core/state/enums';
import { startOf } from './subscription-days';
import type { OfferedMethod, SubscriptionRecord, SubscriptionReviewInfo, SubscriptionReviewState } from './subscription-types';
import { daysSelected } from './week-days';

/** Nothing is rounded. */
export interface Amounts {
  subTotal: number;
  delivery: number;
  service: number;
  total: number;
  toPay?: number;
  toRefund?: number;
}

/** Not a number where the shop has named no price. */
export function subTotalOf({ isEdite, productDetails, subscriptionPageData, totalNoOfDeliveries }: SubscriptionReviewState): number {
  const price = isEdite ? productDetails.price : productDetails.sale_price;
  return times(subscriptionPageData.quantity, totalNoOfDeliveries, toNumber(price));
}

/** The delivery is charged each time, the service once. A changed subscription is paid up to what it cost before. */
export function amountsOf(plan: SubscriptionReviewState, { DeliveryCharges, ServiceCharges }: SubscriptionReviewInfo): Amounts | undefined {
  const subTotal = subTotalOf(plan);
  const delivery = times(DeliveryCharges, plan.totalNoOfDeliveries);
  const service = plus(ServiceCharges ?? 0);
  const total = plus(subTotal, delivery, service);
  if (Number.isNaN(total)) return undefined;
  const amounts = { subTotal, delivery, service, total };
  if (!plan.isEdite) return { ...amounts, toPay: total };
  const due = less(total, plan.subscriptionPageData.TotalPaidAmount ?? 0);
  return { ...amounts, ...(due > 0 && { toPay: due }), ...(due < 0 && { toRefund: -due }) };
}

/** A change is never paid online. */
export const offeredMethods = ({ isEdite }: SubscriptionReviewState, { PaymentMethods: methods }: SubscriptionReviewInfo): OfferedMethod[] =>
  (methods ?? []).filter(({ SystemName }) => !isEdite || SystemName !== PaymentMethods.Paytm);

/** What the server makes of a plan. */
export interface Review {
  info: SubscriptionReviewInfo;
  amounts: Amounts;
  methods: OfferedMethod[];
}

/**
 * The method that is chosen beforehand; empty when the member has to choose. Money always goes back to the e-wallet. That of the
 * checkout counts unless others are offered in its place: nobody pays by a method that does not show.
 */
export function presetMethod(plan: SubscriptionReviewState, { amounts, methods = [] }: Partial<Review> = {}): string {
  const isWalletFirst = methods[0]?.SystemName === PaymentMethods.EWallet;
  if (amounts?.toRefund || (isWalletFirst && !plan.isEdite)) return PaymentMethods.EWallet;
  const isOffered = (name: string) => methods.some(({ SystemName }) => SystemName === name);
  if (!plan.isEdite) {
    const { PaymentMethodSystemName: chosen = '' } = plan.paymentMethods?.findLast(({ Selected }) => Selected) ?? {};
    return !methods.length || isOffered(chosen) ? chosen : '';
  }
  const { PaymentMethodSystemName: before = '' } = plan;
  const isFree = amounts?.toPay === undefined;
  return isOffered(before) ? before : isFree || (isWalletFirst && methods.length === 1) ? PaymentMethods.EWallet : '';
}

/** What the member agrees to, in the order of its fields. */
export function subscriptionRecord(plan: SubscriptionReviewState, { info, amounts }: Review, method: string, password: string): SubscriptionRecord {
  const { productDetails, selectedShippingAddressModal, subscriptionPageData, totalNoOfDeliveries } = plan;
  const { EndDate, quantity, selectedDays } = subscriptionPageData;
  return {
    EwalletPassword: password || undefined,
    Guid: productDetails.Guid,
    ProductId: productDetails.id,
    StartDate: startOf(subscriptionPageData),
    Quantity: quantity,
    EndDate,
    NoOfDeliveries: totalNoOfDeliveries,
    DaysSelected: daysSelected(selectedDays),
    PaymentMethodSystemName: method,
    DistanceInKms: info.DistanceInKms,
    DeliveryInclTax: amounts.delivery,
    DeliveryExclTax: amounts.delivery,
    ServiceChargesInclTax: info.ServiceCharges ?? undefined,
    ServiceChargesExclTax: info.ServiceCharges ?? undefined,
    Total: amounts.total,
    AmountToPay: amounts.toPay,
    ShippingAddressId: selectedShippingAddressModal.Id,
    StatusId: OrderState.Placed,
    IsUpdate: amounts.toPay !== undefined,
  };
}
