import type { ServerRecord } from '../../state/values';

export interface WishlistEntry extends ServerRecord {
  ProductId: number;
  ProductName: string;
  UnitPrice: string;
  Picture: { ImageUrl: string | null };
  Quantity: number;
  AttributeInfo: string | null;
}

export interface WishlistReply {
  wishlistModel: { Items: WishlistEntry[] }[];
}

export interface ReviewRequest {
  Title: string;
  ReviewText: string;
  Rating: number;
  productId: number;
  CustomProperties: object;
}

export interface OrderListRow {
  Id: number;
  CreatedDate: string;
  OrderTotal: string;
  BV: number | string;
  PV: number | string;
  OrderStatus: string;
}

export interface OrderListReply {
  customerOrderList: { IsBvEnabled: boolean; IsPvEnabled: boolean; OrderTotals: number; Orders: OrderListRow[] }[];
}

export interface OrderAddress {
  FirstName: string | null;
  LastName: string | null;
  Address1: string | null;
  Address2: string | null;
  cityName: string | null;
  ZipPostalCode: string | null;
  StateProvinceName: string | null;
  CountryName: string | null;
  Email: string | null;
  PhoneNumber: string | null;
}

/** One order in full. The shipment screen gets it whole. */
export interface OrderDetailRecord extends ServerRecord {
  Id: number;
  OrderStatusId: number | string;
  OrderStatus: string;
  BillingAddress: OrderAddress;
  ShippingAddress: OrderAddress;
  ShippingMethod: string | null;
  ShippingStatus: string;
  Shipments: { Id: number; TrackingNumber: string | null; ShippedDate: string | null; DeliveryDate: string | null }[];
  Items: { ProductName: string; UnitPrice: string; Quantity: number; SubTotal: string }[];
  PayProofPictureUrl: string | null;
  PaymentMethodSystemName: string;
  IsReturnRequestAllowed: boolean;
  PaymentMethod: string;
  PaymentMethodStatus: string;
  OrderSubtotal: string;
  OrderShipping: string;
  Tax: string | null;
  OrderTotal: string;
  StreetAddress2ByGoogleMaps: unknown;
  OrderInfo: { DeliveryCharges: number; DeliveryChargesString: string };
  TotalOrderPV: number | string;
  TotalOrderBV: number | string;
  IsPVEnabled: boolean;
  IsBVEnabled: boolean;
}

/** What names the invoice of a shipment. */
export interface ShipmentInvoice {
  VendorInvoiceId: number | string;
  AddressId: number | string;
  Invoiceno: number | string;
  OI_Id: number | string;
  OI_ShipmentId: number | string;
}

export interface ReturnOption {
  Id: number;
  Name: string;
}

export interface ReturnRequestDetail {
  Items?: { Id: number; ProductName: string; Quantity: number; UnitPrice: string }[];
  AvailableReturnReasons: ReturnOption[];
  AvailableReturnActions: ReturnOption[];
}

export interface ReturnRequestSubmitModel {
  ReturnRequestReasonId: string;
  ReturnRequestActionId?: string;
  /** For each item its id, "_" and the quantity. */
  AvailableQuntity: string[];
  Remark?: string;
  OrderId: string;
}

export interface CustomerReturnRequestRow {
  Id: number;
  ReturnRequestStatus: string;
  ProductName: string;
  ReturnReason: string;
  ReturnAction: string;
  Comments?: string;
  CreatedUTCOn: string;
}
