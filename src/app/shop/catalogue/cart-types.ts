import type { CustomerAddress } from '../../core/server/records/address-records';

/** A line as it was just put into the cart or the wishlist. */
export interface AddedLine {
  /** Under which the server keeps it: a guest gets one with the first line. */
  customerId: number | string;
}

/** What the server says of a product that was added with its attributes. */
export interface CartResult {
  customerId: number | string;
  ShowMinimumOrderNotAcceptMessage: boolean;
  MinimumOrderNotAcceptMessage: string | null;
}

export interface WishlistEntry {
  ProductId: number;
  ProductName: string;
  /** For people; may be empty. */
  UnitPrice: string;
  Picture: { ImageUrl: string | null } | null;
  /** Not empty: something has to be chosen before the product can go into the cart. */
  AttributeInfo: string | null;
}

export interface WishlistReply {
  wishlistModel?: { Items: WishlistEntry[] | null }[] | null;
}

export interface QuantityChange {
  productId: number;
  shoppingCartTypeId: 1;
  quantity: 1 | -1;
  customerId: number;
  forceredirection: false;
  /** True with a quantity of -1. */
  DeleteQuantityFlag: boolean;
  shoppingCartItemId: number;
}

export interface CartLine {
  Id: number;
  ProductId: number;
  ProductName: string;
  Picture: { ImageUrl: string | null };
  PV: number;
  BV: number;
  TotalPV: number;
  TotalBV: number;
  /** The chosen attributes as formatted text. */
  AttributeInfo: string | null;
  UnitPrice: string;
  SubTotal: string;
  Quantity: number;
  DisableRemoval: boolean;
}

/** Sums for people, as the server writes them. */
export interface OrderTotals {
  SubTotal: string;
  SubTotalDiscount: string | null;
  Shipping: string | null;
  ShippingCharges: number;
  HideShippingTotal: boolean;
  Tax: string | null;
  DisplayTax: boolean;
  OrderTotalDiscount: string | null;
  OrderTotal: string;
  TotalPV: number;
  TotalBV: number;
  SHowPV: boolean;
  SHowBV: boolean;
}

export interface CartRecord {
  Items: CartLine[];
  OrderTotals: OrderTotals | null;
  GiftCards: { CouponCode: string; Amount: string }[] | null;
  SHowPV: number | boolean;
  SHowBV: number | boolean;
  IsEditable: boolean;
  AttributeInfo?: string | null;
}

export interface CartReply {
  shoppingCartModel: CartRecord[] | null;
  customerSettings: { AcceptPrivacyPolicyEnabled: boolean };
  /** 1: the cart is below the smallest order. */
  Result: number;
}

export interface AddressChoice {
  ExistingAddresses: (CustomerAddress & { isSelected?: boolean })[];
  /** An empty address that says which fields the form shows. */
  NewAddress: CustomerAddress;
  CustomerId?: number;
}

export interface ShippingMethod {
  Name: string;
  ShippingRateComputationMethodSystemName: string;
  Fee: string;
  Selected: boolean;
}

export interface PaymentMethod {
  Name: string;
  PaymentMethodSystemName: string;
  Selected: boolean;
}

/** How far an order travels, and what that costs. */
export interface Delivery {
  DistanceInMtrs: number;
  DistanceInKms: number;
  DistanceInMiles: number;
  DeliveryTimeInSeconds: number;
  DeliveryTimeInMinutes: number;
  DeliveryCharges: number;
  DeliveryCommission: number;
  DistanceJson: string | null;
  CommissionSlab: string | null;
}

/** The one record of the checkout. It goes back whole, with the choices in it. */
export interface CheckoutRecord extends Delivery {
  Items: CartLine[] | null;
  OrderTotals: OrderTotals | null;
  checkoutBillingAddressModel: AddressChoice;
  checkoutShippingAddressModel: AddressChoice;
  checkoutShippingMethodModel: { ShippingMethods: ShippingMethod[] };
  checkoutPaymentMethodModel: { PaymentMethods: PaymentMethod[] };
  BypassShippingMethodSelectionIfOnlyOne: boolean;
  BypassPaymentMethodSelectionIfOnlyOne: boolean;
  QRCodeUrl: string | null;
  DeliveryChargesString: string;
  OrderReviewData: {
    BillingAddress: CustomerAddress | null;
    ShippingAddress: CustomerAddress | null;
    PaymentMethod: string;
    ShippingMethod: string;
  } | null;
  // The choices
  selectedBillingAddressId?: number;
  selectedShippingAddressId?: number;
  /** Name, "___" and system name. */
  selectedShippingMethod?: string;
  PaymentMethodSystemName?: string;
  /** The member number. */
  txtAccHolder?: string;
  customerId?: number;
  txtPassword?: string;
  txtUniqueCode?: string;
  BankName?: string;
  BranchName?: string;
  ChequeDDNo?: string;
  HChequeDDDate?: string;
  /** The uploaded proof of payment. */
  PictureId?: number | string;
}

export interface CheckoutReply {
  shoppingCartModel: CheckoutRecord[];
}

export interface ConfirmRecord {
  ManualDateEnabled: boolean;
  OrderPlaceDay?: number;
  OrderPlaceMonth?: number;
  OrderPlaceYear?: number;
  ddlMyHours?: number;
  ddlMyMinutes?: number;
  ddlTimeZone?: 'AM' | 'PM';
  /** The sponsor whom a guest has chosen. */
  searchId?: number | string;
  CustomerId?: number;
  processPaymentRequest: Partial<Delivery> & { paymentMethodSystemName: string; orderTotal: number | string };
}

export interface ConfirmReply {
  checkoutConfirmModel: ConfirmRecord[];
}

export interface PlacedOrder {
  OrderId: number;
  orderDate: string;
  OrderStatus: string;
}

export interface PlaceOrderReply {
  checkoutCompletedModels: PlacedOrder[];
  /** What the online payment is opened with. */
  r?: string;
  /** Why there is no order. */
  e?: unknown;
}

export interface SponsorMatch {
  label: string;
  MJD_MemID: number;
  MJD_MemNo: string;
}
