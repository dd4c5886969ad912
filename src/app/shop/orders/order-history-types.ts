import type { CustomerAddress } from '../../core/server/records/address-records';
import type { JsonText } from '../../core/state/json-text';

// What the screens hand on

export interface AddressEntryState {
  /** The one to edit. */
  address: CustomerAddress;
}

export interface OrderDetailsState {
  id: number | string;
  fromPage: 'order-list' | 'order-success';
}

export interface ShipmentState {
  orderDetails: JsonText<OrderDetailRecord>;
  shipmentId: JsonText<number>;
}

export interface ShipmentTrackingState {
  orderId: JsonText<number>;
  trackingId: JsonText<string>;
}

// What the server sends and gets

export interface AddressModel {
  Address: CustomerAddress;
}

export interface AddressList {
  customerAddressListModel?: { Addresses?: CustomerAddress[] }[];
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

export interface OrderItem {
  ProductName: string;
  /** The chosen attributes as formatted text. */
  AttributeInfo?: string | null;
  UnitPrice: string;
  Quantity: number;
  SubTotal: string;
}

export interface ShipmentRow {
  Id: number;
  TrackingNumber: string | null;
  ShippedDate: string | null;
  DeliveryDate: string | null;
}

/** One order in full. The shipment screen gets it whole. */
export interface OrderDetailRecord {
  Id: number;
  OrderStatusId: number | string;
  OrderStatus: string;
  BillingAddress: CustomerAddress | null;
  ShippingAddress: CustomerAddress | null;
  ShippingMethod: string | null;
  ShippingStatus: string;
  Shipments: ShipmentRow[] | null;
  Items: OrderItem[] | null;
  /** Address of the uploaded payment proof. */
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

export interface ShipmentDetailRecord {
  /** Has a slash once there is a date; else it says that there is none. */
  ShippedDate: string | null;
  ShippedDateUtc: string | null;
  DeliveryDate: string | null;
  DeliveryDateUtc: string | null;
  Items: (Omit<OrderItem, 'Quantity'> & { QuantityOrdered: number })[] | null;
  CustomerOrderList?: ShipmentInvoice[] | null;
}

/** Lists that belong together by place, each written as "['One','Two']". */
export interface ReturnOption {
  Id: number;
  Name: string;
}

export interface ReturnItem {
  Id: number;
  ProductName: string;
  /** How many can go back. */
  Quantity: number;
  UnitPrice: string;
}

export interface ReturnRequestDetail {
  Items?: ReturnItem[] | null;
  AvailableReturnReasons: ReturnOption[] | null;
  AvailableReturnActions: ReturnOption[] | null;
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
  Comments?: string | null;
  CreatedUTCOn: string;
}
