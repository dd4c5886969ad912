/*
 * Checks how the billing and shipping addresses of an order are picked, by default, by hand and
 * from what a guest has typed. Each test builds a checkout record from a few addresses and
 * compares the two selected ids, or the refusal that comes instead. Serviceability matters for
 * delivery but not for the bill, so many cases turn on whether the parcel goes to the billing
 * address.
 */
import type { CheckoutRecord } from '../catalogue/cart-types';
import { addressesOf, chooseAddress, shipTo, withDefaultAddresses, withDestination, withTypedAddress } from './address-choice';
import type { SavedAddress } from './checkout-types';

const address = (Id: number, more: Partial<SavedAddress> = {}) => ({ Id, IsServiceable: true, IsDefault: false, City: 'x', ...more }) as SavedAddress;
/**
 * The farm is the one address that nothing can be delivered to.
 */
const [home, office, farm] = [address(1), address(2), address(3, { IsServiceable: false })];
const byDefault = (each: SavedAddress) => ({ ...each, IsDefault: true });

/**
 * Unknown and CustomProperties stand for members the code does not use and has to carry along.
 * Both blocks share one array of addresses, so marking one in place would show up in the other.
 * Whatever is in "more" replaces a whole block, not parts of it.
 */
const recordWith = (addresses: SavedAddress[], more: object = {}) =>
  ({
    Unknown: { kept: true },
    checkoutBillingAddressModel: { CustomProperties: 'kept', ExistingAddresses: addresses },
    checkoutShippingAddressModel: { ExistingAddresses: addresses },
    ...more,
  }) as unknown as CheckoutRecord;

/**
 * Billing comes first, shipping second, in each pair of ids below.
 */
const chosen = ({ selectedBillingAddressId, selectedShippingAddressId }: CheckoutRecord) => [selectedBillingAddressId, selectedShippingAddressId];

const notServiceable = 'Checkout.ShippingAddress.NotServiceable';

describe('addresses of an order', () => {
  // With the farm as default, billing takes 3 and shipping stays open, with a refusal. Once the
  // parcel is to go to the billing address, the farm is no use for that either and both stay open.
  it.each<[case_: string, addresses: SavedAddress[], shipToSame: boolean, ids: unknown[], refusal: string]>([
    ['the only one is taken', [home], false, [1, 1], ''],
    ['the default one is taken', [home, byDefault(office)], false, [2, 2], ''],
    ['of several without a default none is taken', [home, office], false, [undefined, undefined], ''],
    ['a default that nothing is delivered to can still be billed', [home, byDefault(farm)], false, [3, undefined], notServiceable],
    ['but not once the order goes there too', [home, byDefault(farm)], true, [undefined, undefined], notServiceable],
    ['a member without addresses has no choice', [], false, [undefined, undefined], ''],
  ])('%s', (_, addresses, shipToSame, ids, refusal) => {
    const taken = withDefaultAddresses(recordWith(addresses), shipToSame);
    expect([chosen(taken.record), taken.refusal]).toEqual([ids, refusal]);
  });

  // Billing keeps 1 although 2 is now the default. Shipping had 9, which no longer exists, so it
  // falls back to the default 2.
  it('one that was chosen before stays as long as it exists', () => {
    const before = recordWith([], { selectedBillingAddressId: 1, selectedShippingAddressId: 9 });
    expect(chosen(withDefaultAddresses(recordWith([home, byDefault(office)]), false, before).record)).toEqual([1, 2]);
  });

  // Home loses its mark to office, while farm, which was never marked, gets no flag at all. The
  // shipping block must come out untouched.
  it('another choice moves the mark and leaves the rest of the record as it came', () => {
    const first = chooseAddress(recordWith([home, office, farm]), 'billing', home, true);
    const second = chooseAddress(first.ok ? first.data : recordWith([]), 'billing', office, true);
    expect(second).toEqual({
      ok: true,
      data: recordWith([home, office, farm], {
        checkoutBillingAddressModel: {
          CustomProperties: 'kept',
          ExistingAddresses: [{ ...home, isSelected: false }, { ...office, isSelected: true }, farm],
        },
        selectedBillingAddressId: 2,
      }),
    });
  });

  const bypass = { BypassShippingMethodSelectionIfOnlyOne: true };
  const [billing, marked] = [{ selectedBillingAddressId: 1 }, [home, { ...office, isSelected: true }]];
  // When the order goes to the billing address, shipping becomes 1 even if 2 was chosen before.
  // Going back to an address of its own restores the one marked as selected, here 2; without a
  // mark nothing is chosen, and the shopper is asked again. Skipping the choice of a shipping
  // method changes none of this.
  it.each<[case_: string, record: CheckoutRecord, shipToSame: boolean, result: unknown]>([
    ['nothing chosen', recordWith([home, office]), true, 'Please select billing address!!!'],
    ['to the billing address', recordWith([home, office], { ...billing, selectedShippingAddressId: 2 }), true, [1, 1]],
    ['to a billing address out of reach', recordWith([farm], { selectedBillingAddressId: 3 }), true, notServiceable],
    ['to no address yet', recordWith([home, office], billing), false, 'Please select shipping address!!!'],
    ['to one of its own', recordWith([home, office], { ...billing, selectedShippingAddressId: 2 }), false, [1, 2]],
    ['out, however it is shipped,', recordWith([home, office], { ...billing, ...bypass, selectedShippingAddressId: 2 }), true, [1, 1]],
    ['out, however it is shipped, to an address of its own', recordWith([home, office], { ...billing, ...bypass, selectedShippingAddressId: 2 }), false, [1, 2]],
    ['back to the marked one', shipTo(shipTo(recordWith(marked, billing), true), false), false, [1, 2]],
    ['back to none', shipTo(shipTo(recordWith([home, office], billing), true), false), false, 'Please select shipping address!!!'],
  ])('an order that goes %s', (_, record, shipToSame, result) => {
    const outcome = withDestination(record, shipToSame);
    expect(outcome.ok ? chosen(outcome.data) : outcome.text).toEqual(result);
  });

  // The typed address has Id 0 because it has not been saved yet, so it has to be found in the
  // saved list by other means than its id.
  const typed = address(0, { Address1: '7 Marigold Lane' });
  const [earlier, again, tidied] = [address(4), { ...typed, Id: 5 }, { ...typed, Id: 7, Address1: '7 marigold lane ' }];
  // The record already knows ids 4 and 7. Id 5 is found by its text wherever it stands in the
  // list, and 7 although its case and spacing differ. Id 6 matches no text but is the only one the
  // record did not know, so it must be the new one. If only 4 comes back, nothing fits and the
  // outcome is an error, not a wrong address.
  it.each<[case_: string, saved: SavedAddress[], result: unknown]>([
    ['is new', [earlier, byDefault(again)], [5, 5]],
    ['was there before', [again, earlier], [5, 5]],
    ['the shop knew, in its own spelling', [tidied, earlier], [7, 7]],
    ['is written in another way', [earlier, address(6, { Address1: 'Marigold Lane 7' })], [6, 6]],
    ['is out of reach', [earlier, { ...again, IsServiceable: false }], notServiceable],
    ['was not kept', [earlier], 'Server Error!'],
  ])('bill and parcel of a guest go to the address just typed, which %s', (_, saved, result) => {
    const outcome = withTypedAddress(recordWith([earlier, tidied]), typed, saved);
    expect(outcome.ok ? chosen(outcome.data) : outcome.text).toEqual(result);
  });

  it('a record without address blocks has no addresses', () => {
    // The block is null here, not merely empty, and the result is still a list that callers can
    // loop over.
    expect(addressesOf({ checkoutShippingAddressModel: null } as unknown as CheckoutRecord, 'shipping')).toEqual([]);
  });
});
