import type { CustomerAddress } from '../../core/server/records/address-records';
import { failure, serverError, success, type Outcome } from '../../core/server/reply';
import { placeOf } from '../../core/widgets/postal-address';
import type { CheckoutRecord } from '../catalogue/cart-types';
import type { SavedAddress } from './checkout-types';

/** A label key, for which a server may not have the text. */
export const notServiceable = 'Checkout.ShippingAddress.NotServiceable';

/** Where the record holds the addresses of each kind, and the id of the chosen one. */
const places = {
  billing: ['checkoutBillingAddressModel', 'selectedBillingAddressId'],
  shipping: ['checkoutShippingAddressModel', 'selectedShippingAddressId'],
} as const;

export type AddressKind = keyof typeof places;

export const addressesOf = (record: CheckoutRecord, kind: AddressKind): SavedAddress[] =>
  record[places[kind][0]]?.ExistingAddresses ?? [];

/** What ships to the billing address need not know it as a shipping address. */
export function chosenAddress(record: CheckoutRecord, kind: AddressKind): SavedAddress | undefined {
  const chosen = record[places[kind][1]];
  return [...addressesOf(record, kind), ...addressesOf(record, 'billing')].find(({ Id }) => Id === chosen);
}

/** The shop must deliver to where the order goes. A refusal's text may be `notServiceable`. */
export function chooseAddress(record: CheckoutRecord, kind: AddressKind, address: SavedAddress, shipToSame: boolean): Outcome<CheckoutRecord> {
  const isDestination = kind === 'shipping' || shipToSame;
  if (isDestination && address.IsServiceable === false) return failure(notServiceable);
  const [block, chosen] = places[kind];
  const ExistingAddresses = addressesOf(record, kind).map((each) => {
    const isSelected = each.Id === address.Id;
    return isSelected || each.isSelected ? { ...each, isSelected } : each;
  });
  return success({ ...record, [block]: { ...record[block], ExistingAddresses }, [chosen]: address.Id });
}

/** The record with the addresses chosen before, else the default or the only ones. What the shop cannot deliver to stays unchosen. */
export function withDefaultAddresses(record: CheckoutRecord, shipToSame: boolean, before?: CheckoutRecord): { record: CheckoutRecord; refusal: string } {
  let refusal = '';
  for (const kind of ['billing', 'shipping'] as const) {
    const addresses = addressesOf(record, kind);
    const chosen = addresses.find(({ Id }) => Id === before?.[places[kind][1]]);
    const preset = chosen ?? addresses.findLast(({ IsDefault }) => IsDefault) ?? (addresses.length === 1 ? addresses[0] : undefined);
    const outcome = preset && chooseAddress(record, kind, preset, shipToSame);
    if (outcome?.ok) record = outcome.data;
    else refusal ||= outcome?.text ?? '';
  }
  return { record, refusal };
}

/** An address as people compare it. */
export function written(address: CustomerAddress): string {
  const text = [address.FirstName, address.LastName, address.PhoneNumber, placeOf(address)].join();
  return text.toLowerCase().replace(/[^\p{L}\p{M}\p{N}]+/gu, ' ').trim();
}

/**
 * The record of a guest who has typed an address: bill and parcel go there, whatever other addresses the server knows of them.
 * It may write the new one its own way, or have had it before.
 */
export function withTypedAddress(record: CheckoutRecord, typed: CustomerAddress, saved: SavedAddress[]): Outcome<CheckoutRecord> {
  const known = addressesOf(record, 'billing').map(({ Id }) => Id);
  const address = saved.findLast((each) => written(each) === written(typed)) ?? saved.findLast(({ Id }) => !known.includes(Id));
  if (!address) return failure(serverError);
  const blocks = Object.fromEntries(Object.values(places).map(([block]) => [block, { ...record[block], ExistingAddresses: saved }]));
  const outcome = chooseAddress({ ...record, ...blocks }, 'billing', address, true);
  return outcome.ok ? chooseAddress(outcome.data, 'shipping', address, true) : outcome;
}

/** Ships to the billing address, or else to the one marked among the shipping addresses. */
export function shipTo(record: CheckoutRecord, same: boolean): CheckoutRecord {
  const marked = addressesOf(record, 'shipping').find(({ isSelected }) => isSelected);
  return { ...record, selectedShippingAddressId: same ? record.selectedBillingAddressId : marked?.Id };
}

/** What the order still needs before it can be paid; empty when it has all. */
export function missingAddress(record: CheckoutRecord): string {
  if (!record.selectedBillingAddressId) return 'Please select billing address!!!';
  const isComplete = record.BypassShippingMethodSelectionIfOnlyOne || record.selectedShippingAddressId;
  return isComplete ? '' : 'Please select shipping address!!!';
}

/** The record as it goes on to the payment. */
export function withDestination(record: CheckoutRecord, shipToSame: boolean): Outcome<CheckoutRecord> {
  const billing = shipToSame && !record.BypassShippingMethodSelectionIfOnlyOne && chosenAddress(record, 'billing');
  const outcome = billing ? chooseAddress(record, 'shipping', billing, true) : success(shipToSame ? shipTo(record, true) : record);
  const missing = outcome.ok && missingAddress(outcome.data);
  return missing ? failure(missing) : outcome;
}
