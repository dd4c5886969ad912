/*
 * Offers each server call for prepaid purchases as a ready function, made from a controller, an
 * action, a rule that reads the reply and, where needed, a builder of parameters. The functions
 * are built once, with the service, through get, post and pay of ServerCalls. The private methods
 * supply the shared rules: they decipher the reply and fall back to a busy text when there is no
 * usable result. Since the field initialisers call these methods at once, the order of the fields
 * matters.
 */
import { inject, Service } from '@angular/core';
import { Action, Controller, PaymentMethods } from '../core/server/app-constants';
import { accepted, failure, firstText, serverError, type ReplyRule } from '../core/server/reply';
import { json, ServerCalls, text } from '../core/server/server-calls';
import type { RechargeServiceType } from '../core/state/enums';
import { LabelService } from '../labels/label-service';
import type { ConfirmModel } from './confirm-models';
import { deciphered, prepaid, unrefused } from './prepaid-reply';
import type {
  BillAccountQuery, BillAccountVerification, BillProvider, FixedPlan, MeterVerificationReply, MeterVerificationRequest, MobileOperator,
  PaymentMethodList, RechargeCategory, RechargeHistoryRecord, RechargeOrderResult, VoucherOperator, VoucherProduct,
} from './recharge-types';

/** A result with what stands beside it in clear: the currency symbol, or the number of all records. */
export interface Beside<T> {
  result: T;
  beside: string;
}

/**
 * Operators come in r and categories in b, and here both are enciphered.
 */
export interface MobileNetworks {
  operators: MobileOperator[];
  categories: RechargeCategory[];
}

/** The purchase, or the text that the payment page needs for it. */
export type Confirmation = { order: RechargeOrderResult } | { pageText: string };

/** All that the server does for prepaid services. Pictures arrive with their whole address. */
@Service()
export class RechargeProviderService extends ServerCalls {
  private readonly labels = inject(LabelService);
  /**
   * A function, so the label is looked up when a reply fails and not when the service is built; ||
   * also replaces an empty label. It has to stay above the fields below: their initialisers hand
   * this.busy to prepaid at once and would pass undefined if it came later.
   */
  private readonly busy = () => this.labels.getLanguageResoureString('server.busy.error') || serverError;

  // Airtime
  readonly getRechargeOperatorsAndCategory = this.get(Controller.MobileRecharge, Action.GetRechargeOperatorsAndCategory, this.networks());
  /**
   * unrefused takes even a reply with empty e and r as a success, where this.result would answer
   * with the busy text. A failed request still fails with its own text.
   */
  readonly VerifyMobileNumber = this.get(Controller.MobileRecharge, Action.VerifyMobileNumber, unrefused,
    (mobileNumber: string, vendorId: string, amount: string) => ({ mobileNumber, vendorId, amount }));
  readonly GetFixedPlans = this.get(Controller.MobileRecharge, Action.GetFixedPlans, this.withSide<{ PlanTypes?: FixedPlan[] | null } | null>(),
    (vendorId: string, category: string, startIndex: number, length: number) => ({ vendorId, category, startIndex, length }));
  /** Numbers and meters used before. Nobody misses them when there are none, or when the request fails. */
  readonly getAutoSearchNumber = this.get(Controller.MobileRecharge, Action.SearchAutoTermComplete,
    (answer) => (answer.ok ? prepaid((r) => deciphered<string[]>(r), () => '')(answer) : failure('')),
    (term: string, type: RechargeServiceType) => ({ term: text(term), typeId: text(type), customerId: text(this.values.customerId) }));

  // Electricity, bills and vouchers
  readonly verifyMeterNumber = this.post(Controller.PrepaidElectricity, Action.VerifyMeterNumber, this.result<MeterVerificationReply>(),
    (model: MeterVerificationRequest) => ({ s: json(model) }));
  readonly getBillPaymentRechargeOperators = this.get(Controller.BillPayment, Action.GetAllBillPaymentOperators, this.withSide<BillProvider[]>());
  readonly verifyAccount = this.post(Controller.BillPayment, Action.VerifyAccount, this.result<BillAccountVerification>(),
    (model: BillAccountQuery) => ({ s: json(model) }));
  readonly getVoucherOperators = this.get(Controller.Voucher, Action.GetVoucherOperators, this.withSide<VoucherOperator[]>());
  /**
   * The key becomes the name in the address, so renaming it changes the request.
   */
  readonly getVoucherProducts = this.get(Controller.Voucher, Action.GetVoucherProducts, this.withSide<VoucherProduct[]>(), (i: number) => ({ i }));

  // Earlier purchases, by page number
  readonly getTransactionHistory = this.history(Controller.MobileRecharge);
  readonly getElectricityRechargeHistory = this.history(Controller.PrepaidElectricity);
  readonly getBillingTransactionHistory = this.history(Controller.BillPayment);
  readonly getVoucherHistory = this.history(Controller.Voucher);
  readonly getShopRiteVoucherHistory = this.history(Controller.ShopriteVoucher);

  // Paying
  readonly getPaymentMethod = this.get(Controller.MobileRecharge, Action.PaymentMethod, this.result<PaymentMethodList>(),
    () => ({ customerId: this.getCustomerId(), languageId: this.languageId }));
  readonly confirmRechargePayment = this.confirm(Controller.MobileRecharge);
  readonly confirmElectricity = this.confirm(Controller.PrepaidElectricity);
  readonly confirmBillPayment = this.confirm(Controller.BillPayment);
  readonly confirmVoucherPayment = this.confirm(Controller.Voucher);
  readonly confirmShopRiteVoucher = this.confirm(Controller.ShopriteVoucher);
  /**
   * The order number is enciphered by itself and sent as a, unlike the models above, which go as
   * JSON in s.
   */
  readonly GetRechargeOrderDetail = this.post(Controller.MobileRecharge, Action.GetRechargeOrderDetail, this.result<RechargeOrderResult>(),
    (order: string) => ({ a: text(order) }));

  /** Whether the member signs in with a fingerprint. Unused so far. */
  readonly fingerPrintSetting = this.post(Controller.commonUtility, Action.FingerPrintSetting, accepted, (value: number) => ({ s: text(value) }));

  /**
   * For replies whose whole result is in r. T is a claim for the compiler; nothing compares the
   * deciphered fields with it at run time.
   */
  private result<T>(): ReplyRule<T> {
    return prepaid((r) => deciphered<T>(r), this.busy);
  }

  /**
   * Here b is read in clear by firstText, whereas networks deciphers it.
   */
  private withSide<T>(): ReplyRule<Beside<T>> {
    return prepaid((r, b) => ({ result: deciphered<T>(r), beside: firstText(b) }), this.busy);
  }

  /** Both lists or none; an error text beside them does not count. */
  private networks(): ReplyRule<MobileNetworks> {
    // If either list cannot be read, for example because b is empty, the whole reply ends in the
    // busy text, so callers never get one list without the other.
    const read = prepaid((r, b) => {
      const operators = deciphered<MobileOperator[]>(r).map((operator) => ({ ...operator, ImageUrl: this.onSite(operator.ImageUrl) }));
      const categories = deciphered<RechargeCategory[]>(b).map((category) => ({ ...category, img: this.onSite(category.img) }));
      return { operators, categories };
    }, this.busy);
    // Blanks e in a copy before the usual rule sees it, so { e: 'No', r, b } is read like { e: '',
    // r, b }. A failed request passes unchanged and keeps its error text.
    return (answer) => read(answer.ok ? { ...answer, body: { ...(answer.body as object), e: '' } } : answer);
  }

  private history(controller: string) {
    const read = prepaid((r, b) => {
      // A null in place of the list is read as no purchases, so callers can rely on an array.
      const records = deciphered<RechargeHistoryRecord[] | null>(r) ?? [];
      return { result: records.map((record) => ({ ...record, ImageUrl: this.onSite(record.ImageUrl) })), beside: firstText(b) };
    }, this.busy);
    // Customer and language are read at each call, so a change of either counts from the next page
    // on. The keys appear in the address in this order, which the spec compares as a whole.
    return this.get(controller, Action.TransactionHistory, read, (startIndex: number, length: number) =>
      ({ customerId: this.getCustomerId(), languageId: this.languageId, startIndex, length }));
  }

  /** The payment method decides what comes back. */
  private confirm(controller: string) {
    // Both variants send the same request and differ only in how they read r.
    const confirm = (read: (r: string) => Confirmation) =>
      this.pay(controller, Action.Confirm, prepaid(read, this.busy), (model: ConfirmModel) => ({ s: json(model) }));
    // From the wallet, r is an enciphered order. Otherwise it is meant for the payment page and
    // must not be deciphered or altered.
    const [fromWallet, online] = [confirm((r) => ({ order: deciphered(r) })), confirm((r) => ({ pageText: r }))];
    // Any method other than the e-wallet counts as online, including one that is not known here.
    return (model: ConfirmModel) => (model.PaymentMethodSystemName === PaymentMethods.EWallet ? fromWallet : online)(model);
  }

  private onSite(path: string | null | undefined): string | null | undefined {
    return path && this.values.BaseURL + path;
  }
}
