/*
 * Builds the request bodies for mobile recharges, bills, vouchers, electricity and store vouchers
 * from an entry and a Payer. Where a purchase can be repeated, a helper first brings the new and
 * the repeated entry to the same fields, and the exported function then adds the payer and the
 * type. Products travel as JSON text. Nothing is sent from here, and the entries are left
 * unchanged.
 */
import { RechargeProvider, RechargeServiceType } from '../core/state/enums';
import { fromJsonText, jsonText, type JsonText } from '../core/state/json-text';
import type {
  BillEntry, ElectricityAgainEntry, ElectricityEntry, MobileEntry, MobileRepeatEntry, StoreVoucherEntry, VoucherAgainEntry, VoucherEntry,
} from './recharge-types';

/** Who pays, and how. The password goes along whenever there is one. */
export interface Payer {
  CustomerId: number;
  PaymentMethodSystemName: string;
  EwalletPassword?: string;
}

/** What is sent to buy something; each kind has its own fields, in their own order. What is undefined is left out. */
export type ConfirmModel = Payer & { ReferenceAccountNumber?: string } & Record<string, unknown>;

/** Nothing for a text that holds no JSON. */
export function parsed<T>(text: JsonText<T> | null | undefined): T | undefined {
  // An empty or missing text and one that fails to parse both end as undefined, so callers cannot
  // tell them apart.
  try {
    return text ? fromJsonText(text) : undefined;
  } catch {
    return undefined;
  }
}

/**
 * The plan counts only if fixedPlanType is set as well. With a plan of 50 and an own amount of 20
 * the result is 50 when it is set, and 20 when it is not.
 */
export const mobileAmount = ({ fixedPlanType, fixedPlanSelectedData: plan, ownAmount }: MobileEntry) =>
  fixedPlanType && plan ? plan.amount : ownAmount;

/**
 * The mere presence of the key fromMobileRecharge marks a new purchase, whatever its value; any
 * other entry is read as a repeat.
 */
function boughtForMobile(entry: MobileEntry | MobileRepeatEntry) {
  if ('fromMobileRecharge' in entry) {
    const { network, category, fixedPlanSelectedData: plan, mobileNumber, ownAmountType } = entry;
    return {
      OperatorCode: network.Code,
      OperatorName: network.Name,
      CategoryName: category.code,
      Amount: mobileAmount(entry),
      number: mobileNumber,
      ProductId: plan ? plan.id : undefined,
      Product: jsonText(plan),
      IsOwnAmount: ownAmountType,
    };
  }
  const { OperatorCode, OperatorName, CategoryName, Amount, ReferenceAccountNumber, Product, IsOwnAmount } = entry.transactionHistoryRepeatData;
  // The stored product is parsed to get at its id, then written as text again. If it cannot be
  // read, both fields become null, which stays in JSON, whereas undefined would be dropped.
  const plan = parsed(Product);
  return {
    OperatorCode,
    OperatorName,
    CategoryName,
    Amount,
    number: ReferenceAccountNumber,
    ProductId: plan === undefined ? null : plan.id,
    Product: plan === undefined ? null : jsonText(plan),
    IsOwnAmount,
  };
}

/**
 * Blanks around the number are cut off; a missing number stays undefined and does not throw.
 */
export function mobileRechargeConfirm(entry: MobileEntry | MobileRepeatEntry, { CustomerId, PaymentMethodSystemName, EwalletPassword }: Payer): ConfirmModel {
  const { OperatorCode, OperatorName, CategoryName, Amount, number, ProductId, Product, IsOwnAmount } = boughtForMobile(entry);
  return {
    CustomerId,
    ProviderId: 0,
    OperatorCode,
    OperatorName,
    CategoryName,
    PaymentMethodSystemName,
    Amount,
    EwalletPassword,
    ReferenceAccountNumber: number?.trim(),
    ProductId,
    Product,
    TypeId: RechargeServiceType.Mobile_Recharge,
    IsOwnAmount,
  };
}

/**
 * The provider's code goes out twice, as OperatorCode and as VendorId. The reference from the
 * account check becomes AeonTransactionId, so that check has to come first. accountNumber must be
 * set, since trim is called on it without a guard.
 */
export function billPaymentConfirm(entry: BillEntry, { CustomerId, PaymentMethodSystemName, EwalletPassword }: Payer): ConfirmModel {
  const { serviceProviderData: provider, serviceProviderObj: product, accountNumberSuccessResp, accountNumber, amountToPay, isTrafficFineId } = entry;
  return {
    CustomerId,
    ProviderId: 0,
    OperatorCode: provider.Code,
    OperatorName: provider.Name,
    PaymentMethodSystemName,
    Amount: amountToPay,
    EwalletPassword,
    ReferenceAccountNumber: accountNumber.trim(),
    VendorId: provider.Code,
    Product: jsonText(product),
    ProductId: product.productId,
    AeonTransactionId: accountNumberSuccessResp.reference,
    AllowFinePayment: provider.AllowFinePayment,
    TypeId: isTrafficFineId,
  };
}

/**
 * A repeat is copied field by field as it stands, so repeatBuyVoucherObj must already use the
 * names that voucherConfirm picks out. Fields under other names go no further.
 */
function boughtVouchers(entry: VoucherEntry | VoucherAgainEntry) {
  if ('fromBuyVoucherAgain' in entry) return { ...entry.repeatBuyVoucherObj };
  const { voucherProduct: product, voucherOperator, quntity, totalAmount } = entry;
  return {
    VendorId: product.vendorId,
    ProductId: product.id,
    Quantity: quntity,
    Amount: totalAmount,
    IsOwnAmount: product.ownamount,
    Product: jsonText(product),
    ProductName: product.name,
    OperatorName: voucherOperator.Name,
  };
}

/**
 * IsOwnAmount settles the type: Variable_Vouchers when truthy, otherwise Vouchers. The amount goes
 * out as both Amount and totalamount. It is not multiplied by Quantity here, so the entry must
 * bring the full total.
 */
export function voucherConfirm(entry: VoucherEntry | VoucherAgainEntry, { CustomerId, PaymentMethodSystemName, EwalletPassword }: Payer): ConfirmModel {
  const { VendorId, ProductId, Quantity, Amount, IsOwnAmount, Product, ProductName, OperatorName } = boughtVouchers(entry);
  return {
    CustomerId,
    ProviderId: 0,
    PaymentMethodSystemName,
    EwalletPassword,
    VendorId,
    ProductId,
    Quantity,
    Amount,
    TypeId: IsOwnAmount ? RechargeServiceType.Variable_Vouchers : RechargeServiceType.Vouchers,
    totalamount: Amount,
    IsOwnAmount,
    Product,
    ProductName,
    OperatorName,
  };
}

/**
 * A new purchase takes along the meter check that came before it. Its three verification fields
 * fall back to null and are still sent, while an unreadable request leaves the meter number
 * undefined and so left out.
 */
function boughtElectricity(entry: ElectricityEntry | ElectricityAgainEntry) {
  if ('fromElectricityRechargePage' in entry) {
    const { ResponseModel: response, RequestModel } = entry.respVerifyElectricity;
    return {
      VerificationRequest: RequestModel ?? null,
      VerificationResponse: response ? jsonText(response) : null,
      Reference: response?.reference ?? null,
      ReferenceAccountNumber: parsed(RequestModel)?.meter_number,
      amount: entry.amount,
      utility: response?.utility,
    };
  }
  // A repeat has no meter check to show, hence the three nulls. Without a sale, amount and utility
  // are undefined.
  const { ReferenceAccountNumber, ElectricitySalesResponse: sale } = entry.repeatElectricityObj;
  return {
    VerificationRequest: null,
    VerificationResponse: null,
    Reference: null,
    ReferenceAccountNumber: ReferenceAccountNumber ?? undefined,
    amount: sale?.amount,
    utility: sale?.utility,
  };
}

export function electricityConfirm(entry: ElectricityEntry | ElectricityAgainEntry, { CustomerId, PaymentMethodSystemName, EwalletPassword }: Payer): ConfirmModel {
  // These two are split off because they go out under other names: amount as Amount and
  // totalamount, utility as OperatorName. The rest is spread in unchanged.
  const { amount, utility, ...verified } = boughtElectricity(entry);
  return {
    CustomerId,
    ProviderId: 0,
    PaymentMethodSystemName,
    EwalletPassword,
    ...verified,
    Amount: amount,
    TypeId: RechargeServiceType.Prepaid_Electricity,
    totalamount: amount,
    OperatorName: utility,
  };
}

/**
 * The mobile number takes the place of the account number and must be set, since it is trimmed
 * without a guard. ProviderId comes from the RechargeProvider enum here, not the 0 of the other
 * builders.
 */
export function storeVoucherConfirm(entry: StoreVoucherEntry, { CustomerId, PaymentMethodSystemName, EwalletPassword }: Payer): ConfirmModel {
  return {
    ReferenceAccountNumber: entry.mobileNumber.trim(),
    CustomerId,
    ProviderId: RechargeProvider.Shoprite,
    PaymentMethodSystemName,
    EwalletPassword,
    Amount: entry.amount,
    Purpose: entry.purpose,
    TypeId: RechargeServiceType.Shoprite_Vouchers,
  };
}
