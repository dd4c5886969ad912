import { RechargeServiceType } from '../core/state/enums';
import type { RecordRow } from '../core/widgets/record-card';
import { parsed } from './confirm-models';
import { lines, priced } from './lines';
import type { RechargeResultState } from './recharge-types';

/** What there is to tell about a purchase. One that was paid online is told in another order than one from the e-wallet. */
export const resultRows = (state: RechargeResultState): RecordRow<object>[] => (state.fromNetCash ? onlineRows(state) : walletRows(state));

function walletRows(state: RechargeResultState): RecordRow<object>[] {
  const { successResponceData: order, rechargeType, fromMobileRecharge } = state;
  const isBill = state.fromBillInformationPage || rechargeType === RechargeServiceType.Bill_Payment;
  const isVoucher = state.fromBuyVoucherPage || rechargeType === RechargeServiceType.Vouchers;
  return lines(
    ['recharge.successful.account.number', isBill ? order.ReferenceAccountNumber : undefined],
    ['recharge.make.payment.service.provider.name', isVoucher ? order.OperatorName : undefined],
    ['recharge.voucher.options', isVoucher ? order.ProductName : undefined],
    ['quantity', isVoucher ? order.Quantity : undefined],
    ['recharge.successful.mobile.number', fromMobileRecharge || state.fromShopRiteVoucher ? order.ReferenceAccountNumber : undefined],
    ['recharge.successful.plan', fromMobileRecharge ? planName(order.Product) : undefined],
    ['recharge.successful.prepaid.recharge', order.CategoryName],
    ['plugins.shipping.fedex.fields.meternumber', state.fromElectricityPage ? order.ReferenceAccountNumber : undefined],
    ['recharge.successful.amount', priced(`${order.CurrencyCode ?? ''} `, order.Amount)],
    ['recharge.successful.transaction.id', order.RechargeReferenceId],
    ['Admin.Catalog.Products.Fields.PV', order.TotalPVPoints],
  );
}

/** A bill has its transaction id twice: next to the account, and where all have it. */
function onlineRows({ successResponceData: order, fromPage }: RechargeResultState): RecordRow<object>[] {
  const from = <T>(page: string, value: T) => (fromPage === page ? value : undefined);
  return lines(
    ['recharge.successful.account.number', from('fromBillInformationPage', order.ReferenceAccountNumber)],
    ['recharge.successful.transaction.id', from('fromBillInformationPage', order.RechargeReferenceId)],
    ['plugins.shipping.fedex.fields.meternumber', from('fromElectricityRechargePage', order.ReferenceAccountNumber)],
    ['recharge.make.payment.service.provider.name', from('fromBuyVoucherPage', order.OperatorName)],
    ['recharge.voucher.options', from('fromBuyVoucherPage', order.ProductName)],
    ['quantity', from('fromBuyVoucherPage', order.Quantity)],
    ['recharge.successful.mobile.number', from('fromMobileRecharge', order.ReferenceAccountNumber)],
    ['recharge.successful.plan', from('fromMobileRecharge', planName(order.Product))],
    ['recharge.successful.prepaid.recharge', order.CategoryName],
    ['recharge.successful.amount', order.AmountString],
    ['recharge.successful.transaction.id', order.RechargeReferenceId],
    ['Admin.Catalog.Products.Fields.PV', order.TotalPVPoints],
  );
}

/** The server keeps the JSON text of a plan; that of an own amount holds none. */
const planName = (product: string | null | undefined) => parsed<{ name?: string } | null>(product)?.name;
