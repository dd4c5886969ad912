import type { CustomerAddress } from '../core/server/records/address-records';
import type { OrderState } from '../core/state/enums';
import type { ProductRecord } from '../shop/catalogue/product-types';
import type { SubscriptionReviewState as ChosenAddresses } from '../shop/checkout/checkout-types';
import type { WeekDayEntry } from './week-days';

/** What the member has agreed to: sent to place a subscription, to change it and to cancel it. */
export interface SubscriptionRecord {
  EwalletPassword?: string;
  Guid: string;
  ProductId: number;
  /** A moment in world time, or the server's own text. */
  StartDate: string;
  Quantity: number;
  EndDate: string;
  NoOfDeliveries: number;
  /** Ids of the week days: "1,2,3,4,5,6,0". */
  DaysSelected: string | null;
  PaymentMethodSystemName: string;
  DistanceInKms: number;
  /** What all deliveries cost together. */
  DeliveryInclTax: number;
  DeliveryExclTax: number;
  /** Once. */
  ServiceChargesInclTax?: number;
  ServiceChargesExclTax?: number;
  Total: number;
  AmountToPay?: number;
  ShippingAddressId: number;
  StatusId: OrderState;
  /** Money is due. */
  IsUpdate: boolean;
}

/** A subscription as the server lists it. Its days are like 2025-12-22T00:00:00. */
export interface SubscriptionHistoryRow extends Omit<SubscriptionRecord, 'AmountToPay' | 'IsUpdate'> {
  Product: { Name: string; Price: number; OldPrice: number | null; PriceString: string; OldPriceString: string | null } | null;
  PictureModel: { ImageUrl: string | null } | null;
  StartDateString: string;
  SubtotalInclTaxString: string;
  DeliveryInclTaxString: string;
  TotalString: string;
  ShippingAddress: (CustomerAddress & { Id: number }) | null;
}

/** The product as the subscription's screens hand it on. */
export interface SubscribedProduct {
  id: number;
  name: string;
  images: { ImageUrl: string | null }[];
  price?: number | string;
  regular_price?: number | string | null;
  sale_price?: number;
  /** Names the subscription, not the product. */
  Guid: string;
  PriceString?: string;
  OldPriceString?: string | null;
}

/** The plan as the form hands it on. */
export interface SubscriptionPageData {
  selectedDays: WeekDayEntry[];
  quantity: number;
  /** As they are sent; a stored day that nobody has changed goes back as it came. */
  StartDate: string;
  EndDate: string;
  isNewSubscription: boolean;
  Guid: string;
  /** What has been paid for the subscription that is being changed. */
  TotalPaidAmount?: number;
}

/** What the form is opened with: a product of the shop, or a subscription to change. */
export type SubscriptionFormState = { isEdite?: never; productDetails: ProductRecord } | SubscriptionEditState;

export interface SubscriptionEditState {
  showBack: true;
  isEdite: true;
  subscriptionData: Partial<NonNullable<SubscriptionHistoryRow['Product']>> &
    Pick<SubscriptionHistoryRow, 'Quantity' | 'ProductId' | 'NoOfDeliveries' | 'DaysSelected' | 'StartDate' | 'EndDate' | 'PaymentMethodSystemName' | 'Guid'> & {
      ImageUrl: string | null;
    };
  ShippingAddress: SubscriptionHistoryRow['ShippingAddress'];
  subDataForCancel: SubscriptionHistoryRow;
}

/** What the review is opened with: by the address choice for a new subscription, by the form for a changed one. */
export interface SubscriptionReviewState extends Partial<Omit<ChosenAddresses, 'selectedShippingAddressModal'>> {
  subscriptionPageData: SubscriptionPageData;
  productDetails: SubscribedProduct;
  totalNoOfDeliveries: number;
  selectedShippingAddressModal: { Id: number };
  isEdite?: true;
  showBack?: true;
  PaymentMethodSystemName?: string;
}

export interface SubscriptionResultState {
  isEdite: boolean;
  isCancelled: boolean;
  PayTmPaymentSuccess: boolean;
  successMsg: string;
}

/** What a plan comes to at an address, and how it can be paid. */
export interface SubscriptionReviewInfo {
  PaymentMethods: OfferedMethod[] | null;
  AddressModel: { Address1?: string; Address2?: string; cityName?: string; StateProvince?: { Name?: string } | null; ZipPostalCode?: string };
  DistanceInKms: number;
  /** What one delivery costs. */
  DeliveryCharges: number;
  /** Once. */
  ServiceCharges?: number | null;
}

export interface OfferedMethod {
  SystemName: string;
  FriendlyName: string;
}

/** A pause of all deliveries. */
export interface VacationRecord {
  StartDate: string;
  EndDate: string;
  CustomerId: number;
  Active: boolean;
  Update: boolean;
  Cancel: boolean;
  Id: number;
}

export interface CurrentVacation extends VacationRecord {
  /** A subscription that begins tomorrow must be placed by some hour of today. */
  EndTimeToCreateSubscriptionForNextDayEnabled: boolean;
  EndTimeToCreateSubscriptionForNextDayMessage: string;
}
