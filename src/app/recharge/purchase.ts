import { writeMoment } from '../core/forms/dates';
import { money } from '../core/forms/money';
import { RechargeServiceType } from '../core/state/enums';
import type { RecordRow } from '../core/widgets/record-card';
import {
  billPaymentConfirm, electricityConfirm, mobileAmount, mobileRechargeConfirm, storeVoucherConfirm, voucherConfirm, type ConfirmModel, type Payer,
} from './confirm-models';
import { lines, priced } from './lines';
import type {
  BillEntry, ElectricityAgainEntry, ElectricityEntry, MobileEntry, MobileRepeatEntry, OnlineResult, PaymentEntryState, RechargeOrderResult,
  RechargeResultState, StoreVoucherEntry, VoucherAgainEntry, VoucherEntry, WalletResult,
} from './recharge-types';

/** A purchase as the pay screen knows it, whatever is bought. */
export interface Purchase {
  /** The call that buys it. */
  call: 'confirmRechargePayment' | 'confirmBillPayment' | 'confirmVoucherPayment' | 'confirmElectricity' | 'confirmShopRiteVoucher';
  model(payer: Payer): ConfirmModel;
  /** What was bought and for how much, for members who are at something else when they hear of it. */
  brief(currency: string): unknown[];
  picture?: string | null;
  /** What the member looks over, in the currency that the server will charge; one that the amounts came with counts where it names none. */
  review(currency: string): RecordRow<object>[];
  fine?(currency: string): RecordRow<object>[];
  /** The screen that has the earlier purchases of the kind. */
  history: string;
  /** What the result screen is told about a purchase from the e-wallet. */
  fromWallet: WalletResult;
  /** What the result screen is told about a purchase that was paid online. */
  fromNetCash: OnlineResult;
}

export function purchaseOf(entry: PaymentEntryState): Purchase {
  if ('fromMobileRecharge' in entry || 'fromMobileReachargPageRepeat' in entry) return mobile(entry);
  if ('fromBillInformationPage' in entry) return bill(entry);
  if ('frombuyVoucher' in entry || 'fromBuyVoucherAgain' in entry) return vouchers(entry);
  if ('fromElectricityRechargePage' in entry || 'fromElectricityRechargeRepeatPage' in entry) return electricity(entry);
  return storeVoucher(entry);
}

export const resultFromWallet = ({ fromWallet }: Purchase, successResponceData: RechargeOrderResult): RechargeResultState =>
  ({ ...fromWallet, successResponceData });

export const resultFromNetCash = ({ fromNetCash }: Purchase, successResponceData: RechargeOrderResult): RechargeResultState =>
  ({ fromNetCash: true, ...fromNetCash, successResponceData });

function mobile(entry: MobileEntry | MobileRepeatEntry): Purchase {
  const origin = { rechargeType: RechargeServiceType.Mobile_Recharge, fromPage: 'fromMobileRecharge' } as const;
  return {
    call: 'confirmRechargePayment',
    history: '/recharge-mobile',
    brief: (currency) =>
      'fromMobileRecharge' in entry
        ? [entry.mobileNumber, money(mobileAmount(entry), currency || entry.currencySymbol)]
        : [entry.transactionHistoryRepeatData.ReferenceAccountNumber, entry.transactionHistoryRepeatData.AmountString],
    model: (payer) => mobileRechargeConfirm(entry, payer),
    picture: 'fromMobileRecharge' in entry ? entry.network.ImageUrl : entry.transactionHistoryRepeatData.ImageUrl,
    review: (currency) => ('fromMobileRecharge' in entry ? firstMobileReview(entry, currency) : repeatedMobileReview(entry)),
    fromWallet: { fromMobileRecharge: true, fromBillInformationPage: false, ...origin },
    fromNetCash: origin,
  };
}

function firstMobileReview(entry: MobileEntry, currency: string): RecordRow<object>[] {
  const { mobileNumber, category, fixedPlanSelectedData: plan, currencySymbol } = entry;
  return lines(
    ['recharge.make.payment.page.mobile.number', mobileNumber],
    ['recharge.make.payment.page.prepaid.recharge', category.code],
    ['recharge.make.payment.page.amount', money(mobileAmount(entry), currency || currencySymbol)],
    ['recharge.make.payment.page.plan', plan ? plan.name : undefined],
  );
}

const repeatedMobileReview = ({ transactionHistoryRepeatData: record }: MobileRepeatEntry): RecordRow<object>[] =>
  lines(
    ['recharge.make.payment.page.mobile.number', record.ReferenceAccountNumber],
    ['recharge.make.payment.page.prepaid.recharge', record.CategoryName],
    ['recharge.make.payment.page.plan', record.ProductName],
    ['recharge.make.payment.page.amount', record.AmountString],
  );

function bill(entry: BillEntry): Purchase {
  const { serviceProviderData: provider, serviceProviderObj, accountNumber, amountToPay, accountNumberSuccessResp: account } = entry;
  const isFine = entry.isTrafficFineId === RechargeServiceType.Traffic_Fines;
  const rechargeType = RechargeServiceType.Bill_Payment;
  const { fine } = account;
  return {
    call: 'confirmBillPayment',
    history: '/recharge-bill-payment',
    brief: (currency) => [serviceProviderObj.name, priced(currency, amountToPay)],
    model: (payer) => billPaymentConfirm(entry, payer),
    review: (currency) =>
      lines(
        ['recharge.make.payment.service.provider.name', provider.Name],
        ['recharge.make.payment.pay.bill.for', serviceProviderObj.name],
        [provider.AllowFinePayment ? 'bill.information.page.notice.number' : 'recharge.make.payment.account.number', accountNumber],
        ['recharge.make.payment.amount.to.pay', priced(currency, amountToPay)],
        ['Recharge.BillPay.Amount.Due', isFine ? undefined : priced(currency, account.amountDue)],
      ),
    fine: isFine
      ? (currency) =>
          lines(
            ['Recharge.BillPay.Amount.Due', priced(currency, fine?.amountDue)],
            ['Recharge.BillPay.Fine.Offense.Date', fine?.offenceDateTime && writeMoment(fine.offenceDateTime, 'D/M/YYYY h:mm A')],
            ['Recharge.BillPay.Fine.Offense.Location', fine?.offenceLocation],
            ['Recharge.BillPay.Fine.Vehicle.OwnerIdNumber', fine?.vehicleOwnerIdNumber],
            ['Recharge.BillPay.Fine.Vehicle.RegistrationNumber', fine?.vehicleRegistrationNumber],
          )
      : undefined,
    fromWallet: { fromBillInformationPage: true, fromMobileRecharge: false, rechargeType },
    fromNetCash: { rechargeType, fromPage: 'fromBillInformationPage' },
  };
}

function vouchers(entry: VoucherEntry | VoucherAgainEntry): Purchase {
  const { OperatorName, ProductName, Quantity, Amount } =
    'fromBuyVoucherAgain' in entry
      ? entry.repeatBuyVoucherObj
      : { OperatorName: entry.voucherOperator.Name, ProductName: entry.voucherProduct.name, Quantity: entry.quntity, Amount: entry.amount };
  const rechargeType = RechargeServiceType.Vouchers;
  return {
    call: 'confirmVoucherPayment',
    history: '/voucher-service-provider',
    brief: (currency) => [ProductName, priced(currency || entry.currency, Amount)],
    model: (payer) => voucherConfirm(entry, payer),
    review: (currency) =>
      lines(
        ['recharge.make.payment.service.provider.name', OperatorName],
        ['recharge.voucher.options', ProductName],
        ['quantity', Quantity],
        ['recharge.make.payment.page.amount', priced(currency || entry.currency, Amount)],
      ),
    fromWallet: { fromBuyVoucherPage: true, rechargeType },
    fromNetCash: { rechargeType, fromPage: 'fromBuyVoucherPage' },
  };
}

function electricity(entry: ElectricityEntry | ElectricityAgainEntry): Purchase {
  const isFirst = 'fromElectricityRechargePage' in entry;
  const sale = isFirst ? entry.respVerifyElectricity.ResponseModel : entry.repeatElectricityObj.ElectricitySalesResponse;
  const amount = isFirst ? entry.amount : entry.repeatElectricityObj.ElectricitySalesResponse?.amount;
  const symbol = isFirst ? entry.respVerifyElectricity.CurrencySymbol : undefined;
  const rechargeType = RechargeServiceType.Electricity;
  return {
    call: 'confirmElectricity',
    history: '/recharge-electricity',
    brief: (currency) => [sale?.utility, priced(currency || symbol, amount)],
    model: (payer) => electricityConfirm(entry, payer),
    review: (currency) =>
      lines(
        ['recharge.make.payment.service.provider.name', sale?.utility],
        ['Recharge.Electricity.Consumer.Name', sale?.consumer?.name],
        ['Recharge.Electricity.Consumer.Address', sale?.consumer?.address],
        ['recharge.make.payment.page.amount', priced(currency || symbol, amount)],
      ),
    fromWallet: { fromElectricityPage: true, rechargeType },
    fromNetCash: { rechargeType, fromPage: 'fromElectricityRechargePage' },
  };
}

const storeVoucher = (entry: StoreVoucherEntry): Purchase => ({
  call: 'confirmShopRiteVoucher',
  history: '/shop-rite-voucher',
  brief: (currency) => [entry.mobileNumber, money(entry.amount, currency || entry.currencySymbol)],
  model: (payer) => storeVoucherConfirm(entry, payer),
  review: (currency) =>
    lines(
      ['recharge.make.payment.page.mobile.number', entry.mobileNumber],
      ['Recharge.Shoprite.Voucher.Purpose', entry.purpose || '-'],
      ['recharge.make.payment.amount.to.pay', money(entry.amount, currency || entry.currencySymbol)],
    ),
  fromWallet: { fromShopRiteVoucher: true },
  fromNetCash: { fromPage: 'fromShopRiteVoucherPage' },
});
