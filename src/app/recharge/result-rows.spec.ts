import { RechargeServiceType } from '../core/state/enums';
import type { RechargeOrderResult, RechargeResultState } from './recharge-types';
import { resultRows } from './result-rows';

const order: RechargeOrderResult = {
  ReferenceAccountNumber: '831', OperatorName: 'Karoo', ProductName: 'Card', Quantity: 2, CategoryName: '', Amount: 49, CurrencyCode: 'R',
  AmountString: 'R49.00', RechargeReferenceId: 'VA1', TotalPVPoints: null, Product: '{"name":"Weekend"}',
};
const end = ['recharge.successful.prepaid.recharge ', 'recharge.successful.amount R 49.00', 'recharge.successful.transaction.id VA1'];
const endOnline = [end[0], 'recharge.successful.amount R49.00', end[2]];
const vouchers = ['recharge.make.payment.service.provider.name Karoo', 'recharge.voucher.options Card', 'quantity 2'];
const number = 'recharge.successful.mobile.number 831';
const account = 'recharge.successful.account.number 831';
const meter = 'plugins.shipping.fedex.fields.meternumber 831';

describe('result of a purchase', () => {
  it.each<[what: string, state: Partial<RechargeResultState>, rows: string[]]>([
    ['airtime', { fromMobileRecharge: true, fromBillInformationPage: false }, [number, 'recharge.successful.plan Weekend', ...end]],
    ['airtime for an own amount', { fromMobileRecharge: true, successResponceData: { ...order, Product: '""' } }, [number, ...end]],
    ['a bill', { fromBillInformationPage: true, fromMobileRecharge: false }, [account, ...end]],
    ['vouchers', { fromBuyVoucherPage: true, rechargeType: RechargeServiceType.Vouchers }, [...vouchers, ...end]],
    ['electricity', { fromElectricityPage: true }, [end[0], meter, end[1], end[2]]],
    ['a store voucher', { fromShopRiteVoucher: true }, [number, ...end]],
    ['airtime paid online', { fromNetCash: true, fromPage: 'fromMobileRecharge' }, [number, 'recharge.successful.plan Weekend', ...endOnline]],
    ['a bill paid online', { fromNetCash: true, fromPage: 'fromBillInformationPage' }, [account, end[2], ...endOnline]],
    ['electricity paid online', { fromNetCash: true, fromPage: 'fromElectricityRechargePage' }, [meter, ...endOnline]],
    ['a store voucher paid online', { fromNetCash: true, fromPage: 'fromShopRiteVoucherPage' }, endOnline],
    ['a purchase of which little is known', { fromMobileRecharge: true, successResponceData: { OrderStatusId: 10, Amount: null } }, []],
  ])('%s', (_, state, rows) => {
    const shown = resultRows({ successResponceData: order, ...state });
    expect(shown.map(({ label, text }) => `${label} ${typeof text === 'function' && text({})}`)).toEqual(rows);
  });
});
