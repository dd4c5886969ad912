import type { Sought } from '../core/forms/search-field';
import type { FilterModel } from '../core/report/report-filter';
import type { Choice } from '../core/server/records/address-records';
import type { StepLists } from '../core/widgets/steps';

/** The request to which a list of pins, of orders or of cart lines answers; pages count from 0. */
export interface PinPaging {
  pageIndex: number;
  pageSize: number;
}

// The order cart

export interface CartLine {
  VoucherDetailId: number;
  VoucherName: string;
  EpinType: string;
  NetAmount: number;
  /** The voucher's own discount. */
  TotalDiscount: number;
  SubTotal: number;
  Quantity: number;
}

/** Sums over all lines of the order, although only ten are listed. */
export interface CartTotals {
  SumTotalQuantity: number;
  SumNetAmount: number;
  SumVoucherWiseTotalDiscount: number;
  /** Per cent or an amount. */
  OrderTotalDiscount: number;
  UsePercentage: boolean;
  /** No more than this is taken off in per cent; 0 is no limit. */
  MaximumDiscountAmount: number;
}

/** An order while it is put together. The settings come without a cart. */
export interface EpinRequestModel {
  RequestToList?: Choice[] | null;
  PaymodeList?: Choice[] | null;
  MaxRequestAllowed?: number;
  /** Whether traders sell e-pins too. */
  TraderEPinSetting?: boolean;
  TraderId?: number | string | null;
  TraderName?: string | null;
  ChequeBank?: string | null;
  ChequeBranch?: string | null;
  ChequeNo?: string | null;
  ChequeDate?: string | null;
  txtPassword?: string | null;
  RequestTo?: string | number | null;
  Paymode?: string;
  RequestByCustomerId?: number;
  txtAccHolder?: string;
  RequestBy?: 'Member';
  WebApiFlag?: true;
  epinRequestModelList?: { Data?: CartLine[] | null; epinRequestTotalDetails?: CartTotals | null } | null;
}

export interface TraderMatch {
  Id: number | string;
  label: string;
}

export interface EpinVoucherListRequest {
  AppFilterStatus: number;
  RequestByCustomerId: number;
  RequestBy: 'Member';
  VoucherId: number | string;
  PintypeId: number | string;
  WebApiFlag: true;
  SelectedVoucherIds: number[];
  isFilterApply: boolean;
}

export interface EpinVoucherRow {
  VoucherDetailId: number;
  VoucherName: string;
  NetAmount: number | string;
  EpinType: string;
  DiscountAmountOrPercentage: number | string;
  PaybleAmount: number | string;
  Selected?: boolean;
}

export interface EpinVoucherListReply {
  VoucherId: number | string;
  PintypeId: number | string;
  VoucherList: Choice[];
  PinTypesList: Choice[];
  Data: EpinVoucherRow[];
  Symbol: string;
}

export interface EpinVoucherFilterModel {
  /** 0 for any, like the type. */
  VoucherId: number | string;
  PintypeId: number | string;
}

export const allVouchers: EpinVoucherFilterModel = { VoucherId: 0, PintypeId: 0 };
export const noVoucherChoices: Pick<EpinVoucherListReply, 'VoucherList' | 'PinTypesList'> = { VoucherList: [], PinTypesList: [] };

// Orders that were placed

export enum EpinOrderRequestStatus {
  Pending = 1,
  Complete = 2,
  Rejected = 3,
  AutoExpired = 4,
}

/** What narrows the list of orders; empty texts narrow nothing. */
export interface OrderNarrowing {
  HFromDate: string;
  HToDate: string;
  RequestNo: string;
  TraderName: string;
  TraderId: number | string;
}

export interface EpinOrderRequestQuery extends PinPaging, Partial<OrderNarrowing> {
  RequestStatus: EpinOrderRequestStatus;
  WebApiFlag: true;
}

export interface EpinRequestReportFilterModel {
  HFromDate: string;
  HTodate: string;
  RequestNo: string;
  trader: Sought<TraderMatch>;
}

export const allOrders: EpinRequestReportFilterModel = { HFromDate: '', HTodate: '', RequestNo: '', trader: { text: '' } };

export interface EpinOrderRequestRow {
  RequestNo: number | string;
  /** Names the order to the server. */
  HRequestNo: number | string;
  PinRequestDateTime: string;
  ComplitedDate: string;
  RejectedDate: string;
  RequestedOn: string;
  RequestedName: string;
  RequestedQuantity: number | string;
  Paymode: string;
}

export interface EpinOrderRequests {
  rowTotal: number;
  RequestStatus: EpinOrderRequestStatus;
  dataTable: EpinOrderRequestRow[];
}

export interface EpinOrderSummary {
  RequestNo: number | string;
  NetAmount: number | string;
  PaybleAmount: number | string;
  VoucherWiseTotalDiscount: number | string;
  OrderTotalDiscount: number | string;
  RequestStatus: EpinOrderRequestStatus;
  Paymode: string;
  Remark?: string | null;
  /** Path of the payment proof on the site, after one sign more. */
  ImageUrl?: string | null;
}

export interface EpinOrderLine {
  VoucherName: string;
  EpinType: string;
  NetAmount: number | string;
  DiscountAmount: number | string;
  TotalDiscount: number | string;
  RequestedQuantity: number | string;
  IssuedQuantity?: number | string | null;
}

// The member's pins

/** Which fields go out depends on the tab and on how it was opened. */
export interface EpinReportQuery {
  PinDetailsStatusAction: string | null;
  pinDetailsStatus?: string | 0;
  WebApiFlag?: true;
  HFromDate: string;
  HToDate?: string;
  HTodate?: string;
  RequestNo: string | null;
  SerialNo: string | null;
  PintypeId: number | string;
  VoucherId: number | string;
  SealedAction?: string | null;
  MemberSideFlag?: true;
  FromDate?: '';
  ToDate?: '';
}

export type EpinReportRequest = PinPaging & EpinReportQuery;

export interface EpinReportFilterModel {
  HFromDate: string;
  HTodate: string;
  RequestNo: string;
  /** What the number is. */
  RequestType: 'OrderNo' | 'SerialNo';
  PintypeId: number | string;
  VoucherId: number | string;
}

export const allPins: EpinReportFilterModel = { HFromDate: '', HTodate: '', RequestNo: '', RequestType: 'OrderNo', PintypeId: 0, VoucherId: 0 };

/** What the filter offers, as the open tab has it. */
export const noPinChoices = { VoucherList: [] as Choice[], PinTypesList: [] as Choice[], hasNumbers: false };

export interface EpinReportRow {
  SerialNo: string;
  /** Empty until the member has the code revealed. */
  SecretCodeMAPP?: string;
  SecretCode?: string;
  VoucherName: string;
  EpinType: string;
  Amount: number | string;
  EpinReceivedDate?: string | null;
  EpinExpiredDate?: string | null;
  EpinUsedDate?: string | null;
  EpinBlockedDate?: string | null;
  EpinTransferredDate?: string | null;
  UserInfo?: string | null;
  TransferFrom?: string | null;
  TransferTo?: string | null;
  /** How many there are of a type in stock, by what has become of them. */
  Active?: number | string;
  Used?: number | string;
  Blocked?: number | string;
  Expired?: number | string;
}

export interface EpinReportReply {
  isPasswordSet?: boolean;
  VoucherList: Choice[];
  PinTypesList: Choice[];
  dataTable: EpinReportRow[];
  rowTotal: number;
}

export interface PinCurrentStatusReply extends StepLists {
  MemberName: string;
  MemberNo: string;
  Expiry: string;
  status: string;
}

// Pins that change hands

export interface TransferPinRow {
  Id: number;
  VoucherName: string;
  Amount: number | string;
  GenerationDate: string;
  SerialNo: string;
  Status: string;
  EpinType: string;
  Selected?: boolean;
}

/** The request for a list of pins, and what has been loaded of it: both travel together, to the server and between screens. */
export interface PinListModel extends FilterModel {
  StartIndex: number;
  Length: number;
  CurrentcustomerId: number;
  /** So many pages are loaded. */
  PageNumber: number;
  EPinList: { VoucherName: string; Amount: number | string; Selected?: boolean }[];
}

export interface TransferPinListModel extends PinListModel {
  VoucherListName: string;
  HFromDate: string;
  HToDate: string;
  EpinTypeId: string;
  EpinTypeIdList: Choice[];
  VoucherList: Choice[];
  EPinList: TransferPinRow[];
}

export const noTransferPins: TransferPinListModel = {
  StartIndex: 0, Length: 10, CurrentcustomerId: 0, VoucherListName: '', HFromDate: '', HToDate: '', EpinTypeId: '', PageNumber: 1, EpinTypeIdList: [],
  VoucherList: [], EPinList: [], isFilterClear: false, isFilterApply: false,
};

export interface TransferPins {
  VoucherList: Choice[];
  Pintypes: Choice[];
  epinDataTabletransferEpin: TransferPinRow[];
}

export interface RedeemPinRow {
  Id: number;
  VoucherName: string;
  Amount: number | string;
  SerialNo: string;
  TransferDate: string;
  EpinType: string;
  Selected?: boolean;
}

/** Which of the other fields a list is narrowed by, besides the serial number. */
export enum RedeemOption {
  All = 0,
  Voucher = 1,
  Amount = 2,
}

export interface RedeemPinListModel extends PinListModel {
  VoucherListName: string;
  PriceId: string;
  SerialNoSearch: string;
  SelectOption: RedeemOption;
  PriceList: Choice[];
  VoucherList: Choice[];
  EPinList: RedeemPinRow[];
}

export const noRedeemPins: RedeemPinListModel = {
  StartIndex: 0, Length: 10, CurrentcustomerId: 0, VoucherListName: '', PriceId: '', SerialNoSearch: '', PageNumber: 1, SelectOption: RedeemOption.All,
  PriceList: [], VoucherList: [], EPinList: [], isFilterClear: false, isFilterApply: false,
};

export interface RedeemPins {
  VoucherList: Choice[];
  PriceList: Choice[];
  epinDataTabletransferEpin: RedeemPinRow[];
}

export interface EPinTransferModel {
  /** Ids, each followed by a comma; null for none. */
  SelectedEpins: string | null;
  SearchFirstName: string;
  MemId: number | string;
  OriginalMemberName: string;
  CurrentcustomerId: number;
}

export interface MemberSuggestion {
  Name: string;
  MJD_MemID: number | string;
  CustomerId: number | string;
}

export interface EpinPasswordChangeRequest {
  txtNewPassword: string;
  txtOldPassword: string;
  txtConfirmPassword: string;
}
