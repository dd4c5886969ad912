import type { JsonText } from '../../core/state/json-text';
import type { AddressChoice, CheckoutRecord, ConfirmReply, PaymentMethod } from '../catalogue/cart-types';

/** An address that the member has kept; `isSelected` marks the chosen one. */
export type SavedAddress = AddressChoice['ExistingAddresses'][number];

// What the screens on the way to an order hand on

/** Sign-in leads back to the cart. */
export interface GuestCheckoutState {
  fromShoppingCart: true;
}

export interface PaymentEntryState {
  checkoutRawData: JsonText<CheckoutRecord>;
}

/** For a member without an address. */
export interface OrderAddressEntryState {
  shoppingCartModel: JsonText<CheckoutRecord>;
}

export interface OrderReviewEntryState {
  rawData: JsonText<ConfirmReply>;
  selectedShippingAddressId: number | undefined;
}

/** What a guest's order has led to: a place in the network. */
export interface GuestOrder {
  /** The new member's number. */
  searchId: string;
  /** The sponsor's. */
  MJD_Adjusted: string;
}

export interface OrderResultState extends GuestOrder {
  isOrderSuccess: boolean;
  OrderId: JsonText<number | string>;
  OrderFailureMessage: JsonText<string>;
}

/** A subscription has its addresses chosen here too. What else it brings goes on with it unchanged. */
export interface SubscriptionCheckoutState {
  fromSubscribePage: true;
  subscriptionData: object;
  productDetails: object;
  totalNoOfDeliveries: number;
}

export interface SubscriptionReviewState {
  subscriptionPageData: object;
  productDetails: object;
  totalNoOfDeliveries: number;
  paymentMethods: PaymentMethod[];
  selectedBillingAddressModal: SavedAddress | undefined;
  selectedShippingAddressModal: SavedAddress | undefined;
}
