import type { RecordRow } from '../core/widgets/record-card';
import { parsed } from './confirm-models';
import { lines, priced } from './lines';
import type { PurchaseOrigin, RechargeOrderResult, RechargeResultState } from './recharge-types';

type Pairs = Parameters<typeof lines>;

/** What there is to tell about a purchase. One that was paid online is told in another order than one from the e-wallet. */
export function resultRows(state: RechargeResultState): RecordRow<object>[] {
  const { successResponceData: order } = state;
  const isOnline = 'fromNetCash' in state;
  return lines(
    ...firstRows[originOf(state)][isOnline ? 'online' : 'wallet'](order),
    ['recharge.successful.amount', isOnline ? order.AmountString : priced(`${order.CurrencyCode ?? ''} `, order.Amount)],
    ['recharge.successful.transaction.id', order.RechargeReferenceId],
    ['Admin.Catalog.Products.Fields.PV', order.TotalPVPoints],
  );
}

function originOf(state: RechargeResultState): PurchaseOrigin {
  if ('fromNetCash' in state) return state.fromPage;
  if ('fromBuyVoucherPage' in state) return 'fromBuyVoucherPage';
  if ('fromElectricityPage' in state) return 'fromElectricityRechargePage';
  if ('fromShopRiteVoucher' in state) return 'fromShopRiteVoucherPage';
  return state.fromMobileRecharge ? 'fromMobileRecharge' : 'fromBillInformationPage';
}

const account = (order: RechargeOrderResult): Pairs => [['recharge.successful.account.number', order.ReferenceAccountNumber]];
const meter = (order: RechargeOrderResult): Pairs => [['plugins.shipping.fedex.fields.meternumber', order.ReferenceAccountNumber]];
const phone = (order: RechargeOrderResult): Pairs => [['recharge.successful.mobile.number', order.ReferenceAccountNumber]];
const category = (order: RechargeOrderResult): Pairs => [['recharge.successful.prepaid.recharge', order.CategoryName]];

/** The server keeps the JSON text of a plan; that of an own amount holds none. */
const airtime = (order: RechargeOrderResult): Pairs => [
  ...phone(order),
  ['recharge.successful.plan', parsed<{ name?: string } | null>(order.Product)?.name],
  ...category(order),
];
const vouchers = (order: RechargeOrderResult): Pairs => [
  ['recharge.make.payment.service.provider.name', order.OperatorName],
  ['recharge.voucher.options', order.ProductName],
  ['quantity', order.Quantity],
  ...category(order),
];

/** Each kind of purchase begins with rows of its own. */
const firstRows: Record<PurchaseOrigin, Record<'wallet' | 'online', (order: RechargeOrderResult) => Pairs>> = {
  fromMobileRecharge: { wallet: airtime, online: airtime },
  fromBillInformationPage: {
    wallet: (order) => [...account(order), ...category(order)],
    // The transaction id stands here, too, next to the account.
    online: (order) => [...account(order), ['recharge.successful.transaction.id', order.RechargeReferenceId], ...category(order)],
  },
  fromBuyVoucherPage: { wallet: vouchers, online: vouchers },
  fromElectricityRechargePage: {
    wallet: (order) => [...category(order), ...meter(order)],
    online: (order) => [...meter(order), ...category(order)],
  },
  fromShopRiteVoucherPage: { wallet: (order) => [...phone(order), ...category(order)], online: category },
};
