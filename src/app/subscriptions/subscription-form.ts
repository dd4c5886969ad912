/*
 * Prepares what the subscription form starts with, and the record that cancels a stored
 * subscription. `openedForm` brings two kinds of navigation state to one shape: a product from the
 * shop gets a new id and a fresh week, a stored subscription keeps its own. The form can then
 * treat both alike and looks at `edited` where they differ.
 */
import { money } from '../core/forms/money';
import type { SubscribedProduct, SubscriptionEditState, SubscriptionFormState, SubscriptionHistoryRow, SubscriptionRecord } from './subscription-types';
import { weekDays, type WeekDayEntry } from './week-days';

interface OpenedForm {
  product: SubscribedProduct;
  week: WeekDayEntry[];
  /**
   * Set only for a stored subscription; its absence marks a new one.
   */
  edited?: SubscriptionEditState;
}

/** What the form starts with; nothing when it was opened without a product. */
export function openedForm(state: Partial<SubscriptionFormState>, symbol = ''): OpenedForm | undefined {
  if (state.isEdite) return storedForm(state as SubscriptionEditState);
  const { productDetails } = state as Partial<Exclude<SubscriptionFormState, SubscriptionEditState>>;
  if (!productDetails) return undefined;
  const { price, regular_price: OldPriceString, sale_price, attributes } = productDetails;
  // A subscription knows no chosen attributes, which the price text may count.
  const PriceString = attributes?.length ? money(sale_price, symbol) : price;
  // The spread comes first, so the new id and the two price texts win over fields of the same
  // name. Each call makes another `Guid`.
  return { product: { ...productDetails, Guid: crypto.randomUUID(), PriceString, OldPriceString }, week: weekDays() };
}

function storedForm(edited: SubscriptionEditState): OpenedForm {
  const { Name, Price, OldPrice, PriceString, OldPriceString, ImageUrl, Guid, ProductId, DaysSelected } = edited.subscriptionData;
  // The stored fields are flat, so they are put into the shape of a shop product here. The `Guid`
  // stays, as it belongs to the stored subscription.
  const product = { id: ProductId, name: Name ?? '', price: Price, regular_price: OldPrice, images: [{ ImageUrl }], Guid, PriceString, OldPriceString };
  return { product, week: weekDays(DaysSelected), edited };
}

/** The stored subscription as it goes back to be cancelled, in the order of its fields. */
export function cancelRecord(row: SubscriptionHistoryRow): Omit<SubscriptionRecord, 'StatusId' | 'IsUpdate'> {
  // The fields are picked by name, so the display fields of the row, such as its product and
  // picture, are not sent back. The caller adds the two that the return type leaves out.
  const { EwalletPassword, Guid, ProductId, StartDate, Quantity, EndDate, NoOfDeliveries, DaysSelected, PaymentMethodSystemName, DistanceInKms } = row;
  const { DeliveryInclTax, DeliveryExclTax, ServiceChargesInclTax, ServiceChargesExclTax, Total, ShippingAddressId } = row;
  return {
    ...{ EwalletPassword, Guid, ProductId, StartDate, Quantity, EndDate, NoOfDeliveries, DaysSelected, PaymentMethodSystemName, DistanceInKms },
    ...{ DeliveryInclTax, DeliveryExclTax, ServiceChargesInclTax, ServiceChargesExclTax, Total, ShippingAddressId },
  };
}
