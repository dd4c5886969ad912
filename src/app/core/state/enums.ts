/** Code values shared with the server. */

export enum ApiEnvironment {
  LOCAL = 1,
  KTR = 2,
  UAT = 3,
  LIVE = 4,
  NGROK = 5,
  VUDUR = 6,
  LOCAL_35 = 7,
  KTR_B = 8,
  KTR_BG = 9,
  KTR_G = 10,
  VARAR_B = 11,
  VARAR_BG = 12,
  VARAR_G = 13,
  KESTRAVA = 14,
  LOCAL_78 = 15,
}

export enum HttpMethod {
  GET = 1,
  POST = 2,
  PUT = 3,
  DELETE = 4,
}

export enum HttpStatus {
  BadRequest = 400,
  Unauthorized = 401,
  Forbidden = 403,
  Gone = 410,
  InternalServerError = 500,
}

/** How a product attribute is entered. */
export enum AttributeControlType {
  DropdownList = 1,
  RadioList = 2,
  Checkboxes = 3,
  TextBox = 4,
  /**
   * Written out because automatic numbering would go on with 5 after `TextBox`.
   */
  MultilineTextbox = 10,
  Datepicker = 20,
  FileUpload = 30,
  ColorSquares = 40,
  ImageSquares = 45,
  ReadonlyCheckboxes = 50,
}

export enum RechargeServiceType {
  Mobile_Recharge = 13,
  Prepaid_Electricity = 14,
  Bill_Payment = 15,
  Traffic_Fines = 16,
  Vouchers = 17,
  Variable_Vouchers = 18,
  PaymentReject = 70,
  Shoprite_Vouchers = 19,
  Mobile_Recharge_Repeat = 31,
  Bill_Payment_Repeat = 32,
  own_Amount_Buy_Voucher = 33,
  Fixed_Amount_Buy_Voucher = 34,
  Electricity = 35,
}

/**
 * The numbers are no order of progress: `ApiReject` is 140 and `Success` 30, so compare for
 * equality, not by size.
 */
export enum RechargeStatus {
  Pending = 10,
  Success = 30,
  Cancelled = 40,
  ApiReject = 140,
  PaymentReject = 70,
  Processing = 20,
}

export enum RechargeProvider {
  SMS_Archarya = 1,
  Quick_Recharge = 2,
  Recharge_Daddy = 3,
  Blue_Label_Telecoms = 4,
  Shoprite = 5,
}

/**
 * `granted` accepts `Success` alone, so a `Status` of 2 is no yes there, while `verdict` counts
 * anything above 0 as done.
 */
export enum ApiResult {
  Success = 1,
  Fail = 0,
}

/**
 * `EWallet` is 0 and therefore falsy: a plain truth test cannot tell it from a kind that is not
 * set.
 */
export enum PopupKind {
  EWallet = 0,
  EPin = 1,
  Success = 2,
  Failure = 3,
}

export enum RoleId {
  Registered = 3,
}

/** Status of a product subscription. */
export enum OrderState {
  /**
   * Also 0, so test for `undefined` rather than for truth.
   */
  Placed = 0,
  Cancelled = 40,
}

/** Status of a request that the company works on. */
export enum RequestStatus {
  /**
   * The codes match `RechargeStatus` from 10 to 40, but a rejection is 50 here and 70 or 140
   * there.
   */
  Pending = 10,
  Processing = 20,
  Complete = 30,
  Cancelled = 40,
  Rejected = 50,
}

/** What a one-time code is for. */
export enum OtpPurpose {
  /**
   * These values are texts that cannot be derived from the member names:
   * `EWalletForgotFundTransfer` holds "EWallet Fund Transfer".
   */
  Login = 'Login',
  ForgotPassword = 'Forgot Password',
  ChangePasword = 'Change password',
  Registration = 'Registration',
  EWalletChangePassword = 'EWallet Change password',
  EWalletForgotPassword = 'EWallet Forgot password',
  EWalletForgotFundTransfer = 'EWallet Fund Transfer',
  EwalletAmountRequestTransaction = 'EWallet Amount Request Transaction',
  UpdateProfile = 'Update Profile',
}

/**
 * The digits are texts, so a strict comparison with the number 1 fails.
 */
export enum OtpChannel {
  SMS = '1',
  Email = '2',
}

/**
 * `as const` keeps the literal types, so `currencyCode` has the type 'INR' and assigning to it
 * does not compile; nothing is frozen at run time.
 */
export const UiConstants = {
  currencyCode: 'INR',
  shareAppMessages: '',
  storeUrl: '',
} as const;
