import type { RechargeServiceType, RechargeStatus } from '../core/state/enums';
import type { JsonText } from '../core/state/json-text';

/** A mobile network. */
export interface MobileOperator {
  Id: number;
  Code: string;
  Name: string;
  ImageUrl?: string | null;
  /** Limits of an own amount; a maximum of 0 means that there are none. */
  MininumAmount: number;
  MaximumAmount: number;
  IsSelected?: boolean;
}

/** What is bought for the phone: airtime, data and so on. */
export interface RechargeCategory {
  id: number;
  code: string;
  name: string;
  img?: string | null;
  isSelected?: boolean;
}

export interface FixedPlan {
  id: number;
  name: string;
  amount: string;
}

export interface MeterVerificationRequest {
  ReferenceAccountNumber: string;
  Amount: number;
}

export interface BillAccountQuery {
  ReferenceAccountNumber: string;
  ProductId: string | number;
  VendorId: string;
  AllowFinePayment: boolean;
}

export interface BillProvider {
  Code: string;
  Name: string;
  /** Its accounts are notices of traffic fines. */
  AllowFinePayment: boolean;
  BillPaymentProducts?: BillProduct[] | null;
}

export interface BillProduct {
  productId: string | number;
  name: string;
  tenderTypes?: string[] | null;
  partialPaymentAllowed?: boolean;
  /** Limits of a payment; a maximum of 0 means that there are none. */
  minimumAmount?: number;
  maximumAmount?: number;
}

/** What the list of a provider's products is handed. */
export interface BillProductsState {
  serviceProviderData: BillProvider;
  currency: string;
}

/** What the last step before paying a bill is handed. */
export interface BillAccountState extends BillProductsState {
  serviceProviderObj: BillProduct;
  isTrafficFineId: RechargeServiceType.Bill_Payment | RechargeServiceType.Traffic_Fines;
}

export interface TrafficFine {
  amountDue?: number | string | null;
  offenceDateTime?: string | null;
  offenceLocation?: string | null;
  vehicleOwnerIdNumber?: string | null;
  vehicleRegistrationNumber?: string | null;
}

/** An account or a fine that the provider knows. */
export interface BillAccountVerification {
  reference?: string;
  amountDue?: number | string | null;
  fine?: TrafficFine | null;
}

export interface VoucherOperator {
  Id?: number;
  Name: string;
}

export interface VoucherProduct {
  id: string | number;
  name: string;
  vendorId: string | number;
  /** The buyer says how much one voucher is worth. */
  ownamount: boolean;
  /** Price of one voucher. */
  amount?: number;
  /** Limits of an own amount; a maximum of 0 means that there are none. */
  minimumamount?: number;
  maximumamount?: number;
}

/** What the choice of an amount or a quantity is handed. */
export interface VoucherInfoState {
  voucherOperator: VoucherOperator;
  voucherProduct: VoucherProduct;
  currency: string;
}

export interface VoucherToken {
  reference?: string | null;
  serialNumber?: string | null;
  token?: string | null;
}

/** Vouchers of a fixed amount that were bought together. */
export interface FixedVoucher {
  dateTime?: string | null;
  details?: { productName?: string | null; productAmount?: number | string | null; productInstructions?: string | null; tokens?: VoucherToken[] | null }[] | null;
}

/** A voucher whose amount the buyer has named. */
export interface VariableVoucher extends VoucherToken {
  productName?: string | null;
  dateTime?: string | null;
  expiryDateTime?: string | null;
  amount?: number | string | null;
  amountString?: string | null;
  productInstructions?: string | null;
  productHelp?: string | null;
  customerMessage?: string | null;
}

type Told = string | number | null;

export interface ElectricityToken {
  token?: string | null;
  tokenDescription?: string | null;
  type?: string | null;
  receiptNumber?: string | null;
  amount?: number | null;
  amountString?: string | null;
  tax?: Told;
  tariffName?: Told;
  stepTariffs?: Told;
  tariffDescription?: Told;
  units?: { quantity?: Told; unit?: Told; free?: unknown }[] | null;
}

/** What the utility says of electricity that was bought. */
export interface ElectricitySale {
  reference?: string | null;
  utility?: string | null;
  utilityVatNumber?: string | null;
  consumer?: { name?: string | null; address?: string | null; standNumber?: string | null } | null;
  amount: number;
  amountString?: string | null;
  dateTime?: string | null;
  meter?: { meterNumber?: string | null } | null;
  tokens?: ElectricityToken[] | null;
  debts?: { description?: string | null; amount?: number | null; amountString?: string | null; tax?: Told }[] | null;
  notes?: string[] | null;
}

/** A meter that the utility knows. */
export interface MeterVerificationReply {
  ResponseModel?: (Omit<ElectricitySale, 'amount'> & { reference?: string }) | null;
  /** The request as the utility got it; goes back as it came. */
  RequestModel?: JsonText<{ meter_number: string }> | null;
  CurrencySymbol?: string;
}

/** An earlier purchase. Its kind decides which fields it has. */
export interface RechargeHistoryRecord {
  ImageUrl?: string | null;
  OperatorCode?: string;
  OperatorName?: string;
  CategoryName?: string | null;
  ProductName?: string | null;
  ReferenceAccountNumber?: string | null;
  RechargeReferenceId?: string | null;
  TotalPVPoints?: number | string | null;
  CreatedOnUtcString?: string;
  Amount?: number | string;
  AmountString?: string;
  OrderStatusId?: RechargeStatus;
  OrderStatus?: string;
  IsOwnAmount?: boolean;
  Product?: JsonText<FixedPlan> | null;
  ProductId?: string | number;
  VendorId?: string | number;
  Quantity?: number | null;
  /** The bill was a traffic fine. */
  AllowFinePayment?: boolean;
  Purpose?: string | null;
  TypeId?: RechargeServiceType;
  ElectricitySalesResponse?: ElectricitySale;
  FixedVoucher?: FixedVoucher | null;
  VariableVoucher?: VariableVoucher | null;
}

export interface PaymentMethodList {
  PaymentMode?: { Name: string; SystemName: string }[] | null;
  EwalletBalance?: string | number;
  CurrencyCode?: string;
}

/** A purchase as the server has recorded it. */
export interface RechargeOrderResult {
  OrderStatusId?: RechargeStatus;
  SuccessMessage?: string;
  ErrorMessage?: string;
  ReferenceAccountNumber?: string | null;
  OperatorName?: string | null;
  ProductName?: string | null;
  Quantity?: number | null;
  CategoryName?: string | null;
  Amount?: number | string | null;
  CurrencyCode?: string;
  AmountString?: string | null;
  RechargeReferenceId?: string | null;
  TotalPVPoints?: number | string | null;
  Product?: string | null;
}

/** What the second step of buying airtime is handed. */
export interface PlanEntryState {
  category: RechargeCategory;
  network: MobileOperator;
  mobileNumber: string;
}

// What the pay screen is handed: one flag names the purchase, the other fields belong to it

export interface MobileEntry {
  fromMobileRecharge: true;
  mobileNumber: string;
  category: RechargeCategory;
  network: MobileOperator;
  fixedPlanType: boolean;
  ownAmountType: boolean;
  /** An empty text beside an own amount. */
  fixedPlanSelectedData: FixedPlan | '';
  /** 0 beside a plan. */
  ownAmount: number;
  currencySymbol: string;
  RechargeType: RechargeServiceType.Mobile_Recharge;
}

export interface MobileRepeatEntry {
  fromMobileReachargPageRepeat: true;
  transactionHistoryRepeatData: RechargeHistoryRecord;
}

export interface BillEntry {
  fromBillInformationPage: true;
  accountNumberSuccessResp: BillAccountVerification;
  serviceProviderObj: BillProduct;
  serviceProviderData: BillProvider;
  isTrafficFineId: RechargeServiceType.Bill_Payment | RechargeServiceType.Traffic_Fines;
  accountNumber: string;
  amountToPay: number | string;
}

export interface VoucherEntry {
  frombuyVoucher: true;
  voucherOperator: VoucherOperator;
  voucherProduct: VoucherProduct;
  /** Price of one voucher where the buyer has named it, else of all together. */
  amount: number | string;
  totalAmount: number | string;
  quntity: number;
  currency: string;
}

export interface VoucherAgainEntry {
  fromBuyVoucherAgain: true;
  repeatBuyVoucherObj: RechargeHistoryRecord;
  currency: string;
}

export interface ElectricityEntry {
  fromElectricityRechargePage: true;
  respVerifyElectricity: MeterVerificationReply;
  amount: number | string;
}

export interface ElectricityAgainEntry {
  fromElectricityRechargeRepeatPage: true;
  repeatElectricityObj: RechargeHistoryRecord;
}

export interface StoreVoucherEntry {
  fromShopRiteVoucherPage: true;
  mobileNumber: string;
  amount: number | string;
  purpose?: string;
  currencySymbol: string;
}

export type PaymentEntryState =
  | MobileEntry
  | MobileRepeatEntry
  | BillEntry
  | VoucherEntry
  | VoucherAgainEntry
  | ElectricityEntry
  | ElectricityAgainEntry
  | StoreVoucherEntry;

/** The kinds of purchases, each by the screen that it comes from. */
export type PurchaseOrigin =
  | 'fromMobileRecharge'
  | 'fromBillInformationPage'
  | 'fromBuyVoucherPage'
  | 'fromElectricityRechargePage'
  | 'fromShopRiteVoucherPage';

/** One flag names what was bought from the e-wallet. */
export type WalletResult =
  | { fromMobileRecharge: true; fromBillInformationPage: false; rechargeType: RechargeServiceType; fromPage: PurchaseOrigin }
  | { fromMobileRecharge: false; fromBillInformationPage: true; rechargeType: RechargeServiceType }
  | { fromBuyVoucherPage: true; rechargeType: RechargeServiceType }
  | { fromElectricityPage: true; rechargeType: RechargeServiceType }
  | { fromShopRiteVoucher: true };

export interface OnlineResult {
  rechargeType?: RechargeServiceType;
  fromPage: PurchaseOrigin;
}

/** What the result screen is handed. */
export type RechargeResultState = { successResponceData: RechargeOrderResult } & (WalletResult | ({ fromNetCash: true } & OnlineResult));
