import type { Choice } from '../core/server/records/address-records';

/** Where a page of a wallet list starts, and how long it is. */
export interface WalletPaging {
  StartIndex: number;
  Length: number;
}

/** A page of a wallet list under the member's balances, all as the server writes them. */
export interface WalletListReply<T> {
  AccountBalance?: string;
  ActualBalance?: string;
  PendingEncash?: string;
  dataTable?: T[] | null;
}

export interface WalletStatementRequest extends WalletPaging {
  /** 0 credits, 1 debits, 3 both; a text once the member has chosen it. */
  AppFilterStatus: number | string;
  AppFilterFromDate?: string;
  AppFilterToDate?: string;
}

/** One movement; each wallet has its own names for the time and for who made it. */
export interface WalletStatementRow {
  ETDatetime?: string;
  DateTime?: string;
  DoneFrom?: string;
  TransactionBy?: string;
  /** 0 for a credit, 1 for a debit. */
  ETFlag?: string | number;
  Credit?: string;
  Debit?: string;
  Remarks?: string;
}

export const allTransactions = { fromDate: '', toDate: '', statusType: 3 as number | string };

export interface PaymentMethod {
  Name: string;
  PaymentMethodSystemName: string;
}

/** Goes back whole, with what the member has filled in. */
export interface AddMoneyModel {
  AccountBalance?: string | number;
  CurrencySymbol?: string;
  PaymentMethods?: PaymentMethod[] | null;
  BankNameList?: { Text: string }[] | null;
  QOCodeID1?: string | null;
  QOCodeID2?: string | null;
  QOCodeID3?: string | null;
  Amount?: number;
  TransactionID?: string;
  Remark?: string;
  Paymode?: string;
  BankName?: string | null;
  BranchName?: string;
  ChequeDDNo?: string;
  ChequeDDDate?: string;
}

export interface AddMoneyReportRequest extends WalletPaging {
  /** Empty for all. */
  Paymode: string;
  /** 4 for all. */
  Status: number;
}

export interface AddMoneyFilterModel {
  paymodeList: Choice[];
  selectedPaymodeValue: string;
  selecteReportStatus: number | string;
}

export interface AddMoneyReportRow {
  ID: number;
  MERequestNo?: string | number;
  EWRequestAmount?: string;
  Status?: string;
  ConfirmRejectedDatetime?: string;
  RequestDatetime?: string;
  Paymode?: string;
  SystemName?: string;
  ChequeDDNo?: string;
  BankName?: string;
  /** Text of the link to the receipt, and where that lies. */
  Paymentproof?: string;
  ImagePath?: string;
  Remarks?: string;
  /** Text of the button that cancels the request; "-" when it can no longer be. */
  Action?: string;
}

/** Goes back whole, with what the member has filled in. */
export interface FundTransferRecord {
  lblBalanceAmount?: number | string;
  /** The balance as people read it. */
  lblbal?: string;
  /** Member number of whoever gets the money, and what the field showed of them. */
  txtspon?: string;
  txtMemberName?: string;
  txtamt?: string;
  txtremark?: string;
}

/** Somebody below the member. */
export interface DownlineMemberSuggestion {
  Name: string;
  MJD_MemNo: string;
}

/** What can be withdrawn; the texts are for people. */
export interface EncashTerms {
  lblactbal?: string;
  MinimumEncashAmt?: number | string;
  MiniEncashAmtWithCurrencySymbol?: string;
}

export interface EncashRequestRow {
  ID: number;
  RequestedDateTime?: string;
  RequestedAmount?: string;
  Remark?: string;
  Status?: string;
  /** Text of the button that cancels the request; "-" when it can no longer be. */
  Action?: string;
  ConfirmedAmount?: string;
  ConfirmeRejectedDate?: string;
}
