import { RechargeServiceType } from '../core/state/enums';
import { jsonText } from '../core/state/json-text';
import { purchaseOf, resultFromNetCash, resultFromWallet } from './purchase';
import type { BillEntry, ElectricityEntry, FixedPlan, MobileEntry, PaymentEntryState, RechargeHistoryRecord, VoucherEntry } from './recharge-types';

const byWallet = { CustomerId: 81, PaymentMethodSystemName: 'Payments.EWallet', EwalletPassword: '1234' };
const online = { CustomerId: 81, PaymentMethodSystemName: 'Payments.NetCash' };
const order = { OrderStatusId: 30 };

const plan: FixedPlan = { id: 7, name: 'Weekend', amount: '49.00' };
const firstMobile: MobileEntry = {
  fromMobileRecharge: true,
  mobileNumber: ' 831234567 ',
  category: { id: 1, code: 'Data', name: 'Data bundles' },
  network: { Id: 2, Code: 'K1', Name: 'Karoo', MininumAmount: 5, MaximumAmount: 0 },
  fixedPlanType: true,
  ownAmountType: false,
  fixedPlanSelectedData: plan,
  ownAmount: 0,
  currencySymbol: 'R',
  RechargeType: RechargeServiceType.Mobile_Recharge,
};
const ownAmount: Partial<MobileEntry> = { fixedPlanType: false, ownAmountType: true, fixedPlanSelectedData: '', ownAmount: 12.5 };
const mobileRecord: RechargeHistoryRecord = {
  OperatorCode: 'K1', OperatorName: 'Karoo', CategoryName: 'Data', Amount: 49, AmountString: 'R49.00', ProductName: 'Weekend',
  ReferenceAccountNumber: '831234567 ', IsOwnAmount: false, Product: jsonText(plan),
};
const bill: BillEntry = {
  fromBillInformationPage: true,
  accountNumberSuccessResp: { reference: 'AE1', amountDue: 80 },
  serviceProviderObj: { productId: 5, name: 'Water' },
  serviceProviderData: { Code: 'CT', Name: 'Cape Water', AllowFinePayment: false },
  isTrafficFineId: RechargeServiceType.Bill_Payment,
  accountNumber: ' 99 ',
  amountToPay: 75,
};
const fine: BillEntry = {
  ...bill,
  accountNumberSuccessResp: { reference: 'AE2', fine: { amountDue: 500, offenceDateTime: '2025-03-04T15:07:00', offenceLocation: null } },
  serviceProviderData: { Code: 'TF', Name: 'Traffic', AllowFinePayment: true },
  isTrafficFineId: RechargeServiceType.Traffic_Fines,
};
const voucher: VoucherEntry = {
  frombuyVoucher: true,
  voucherOperator: { Name: 'Games' },
  voucherProduct: { id: 3, name: 'Any value', vendorId: 'G', ownamount: true },
  amount: 10,
  totalAmount: 30,
  quntity: 3,
  currency: 'R',
};
const meter: ElectricityEntry = {
  fromElectricityRechargePage: true,
  respVerifyElectricity: {
    ResponseModel: { utility: 'City Power', consumer: null, reference: 'V8' },
    RequestModel: jsonText({ meter_number: '0412' }),
    CurrencySymbol: 'R',
  },
  amount: 100,
};

const payer = '"CustomerId":81,"ProviderId":0,';
const wallet = '"PaymentMethodSystemName":"Payments.EWallet","EwalletPassword":"1234",';
const planText = '"{\\"id\\":7,\\"name\\":\\"Weekend\\",\\"amount\\":\\"49.00\\"}"';
const mobileStart = `{${payer}"OperatorCode":"K1","OperatorName":"Karoo","CategoryName":"Data","PaymentMethodSystemName":"Payments.EWallet",`;

describe('purchases', () => {
  it.each<[what: string, entry: PaymentEntryState, request: string]>([
    [
      'a plan',
      firstMobile,
      `${mobileStart}"Amount":"49.00","EwalletPassword":"1234","ReferenceAccountNumber":"831234567","ProductId":7,"Product":${planText},"TypeId":13,"IsOwnAmount":false}`,
    ],
    [
      'airtime for an own amount',
      { ...firstMobile, ...ownAmount },
      `${mobileStart}"Amount":12.5,"EwalletPassword":"1234","ReferenceAccountNumber":"831234567","Product":"\\"\\"","TypeId":13,"IsOwnAmount":true}`,
    ],
    [
      'a plan again',
      { fromMobileReachargPageRepeat: true, transactionHistoryRepeatData: mobileRecord },
      `${mobileStart}"Amount":49,"EwalletPassword":"1234","ReferenceAccountNumber":"831234567","ProductId":7,"Product":${planText},"TypeId":13,"IsOwnAmount":false}`,
    ],
    [
      'airtime again whose plan is not known',
      { fromMobileReachargPageRepeat: true, transactionHistoryRepeatData: { ...mobileRecord, Product: null } },
      `${mobileStart}"Amount":49,"EwalletPassword":"1234","ReferenceAccountNumber":"831234567","ProductId":null,"Product":null,"TypeId":13,"IsOwnAmount":false}`,
    ],
    [
      'a bill',
      bill,
      `{${payer}"OperatorCode":"CT","OperatorName":"Cape Water","PaymentMethodSystemName":"Payments.EWallet","Amount":75,"EwalletPassword":"1234",` +
        `"ReferenceAccountNumber":"99","VendorId":"CT","Product":"{\\"productId\\":5,\\"name\\":\\"Water\\"}","ProductId":5,"AeonTransactionId":"AE1","AllowFinePayment":false,"TypeId":15}`,
    ],
    [
      'vouchers of an own amount',
      voucher,
      `{${payer}${wallet}"VendorId":"G","ProductId":3,"Quantity":3,"Amount":30,"TypeId":18,"totalamount":30,"IsOwnAmount":true,` +
        `"Product":"{\\"id\\":3,\\"name\\":\\"Any value\\",\\"vendorId\\":\\"G\\",\\"ownamount\\":true}","ProductName":"Any value","OperatorName":"Games"}`,
    ],
    [
      'vouchers again',
      { fromBuyVoucherAgain: true, repeatBuyVoucherObj: { Amount: 20, Quantity: 2, VendorId: 'G', ProductId: 4, IsOwnAmount: false }, currency: 'R' },
      `{${payer}${wallet}"VendorId":"G","ProductId":4,"Quantity":2,"Amount":20,"TypeId":17,"totalamount":20,"IsOwnAmount":false}`,
    ],
    [
      'electricity',
      meter,
      `{${payer}${wallet}"VerificationRequest":"{\\"meter_number\\":\\"0412\\"}","VerificationResponse":"{\\"utility\\":\\"City Power\\",\\"consumer\\":null,\\"reference\\":\\"V8\\"}",` +
        `"Reference":"V8","ReferenceAccountNumber":"0412","Amount":100,"TypeId":14,"totalamount":100,"OperatorName":"City Power"}`,
    ],
    [
      'electricity again',
      { fromElectricityRechargeRepeatPage: true, repeatElectricityObj: { ReferenceAccountNumber: '0412', ElectricitySalesResponse: { utility: 'City Power', amount: 60 } } },
      `{${payer}${wallet}"VerificationRequest":null,"VerificationResponse":null,"Reference":null,"ReferenceAccountNumber":"0412","Amount":60,"TypeId":14,"totalamount":60,"OperatorName":"City Power"}`,
    ],
    [
      'a store voucher without a purpose',
      { fromShopRiteVoucherPage: true, mobileNumber: '831234567 ', amount: 200, currencySymbol: 'R' },
      `{"ReferenceAccountNumber":"831234567","CustomerId":81,"ProviderId":5,${wallet}"Amount":200,"TypeId":19}`,
    ],
  ])('%s is asked for as the server knows it', (_, entry, request) => expect(JSON.stringify(purchaseOf(entry).model(byWallet))).toBe(request));

  it('send no password that nobody has entered', () => expect(JSON.stringify(purchaseOf(bill).model(online))).not.toContain('Password'));

  it.each<[what: string, entry: PaymentEntryState, fromWallet: object, fromNetCash: object]>([
    [
      'airtime',
      firstMobile,
      { fromMobileRecharge: true, fromBillInformationPage: false, rechargeType: 13, fromPage: 'fromMobileRecharge' },
      { rechargeType: 13, fromPage: 'fromMobileRecharge' },
    ],
    ['a fine', fine, { fromBillInformationPage: true, fromMobileRecharge: false, rechargeType: 15 }, { rechargeType: 15, fromPage: 'fromBillInformationPage' }],
    ['vouchers', voucher, { fromBuyVoucherPage: true, rechargeType: 17 }, { rechargeType: 17, fromPage: 'fromBuyVoucherPage' }],
    ['electricity', meter, { fromElectricityPage: true, rechargeType: 35 }, { rechargeType: 35, fromPage: 'fromElectricityRechargePage' }],
    [
      'electricity again',
      { fromElectricityRechargeRepeatPage: true, repeatElectricityObj: {} },
      { fromElectricityPage: true, rechargeType: 35 },
      { rechargeType: 35, fromPage: 'fromElectricityRechargePage' },
    ],
    [
      'a store voucher',
      { fromShopRiteVoucherPage: true, mobileNumber: '83', amount: 200, currencySymbol: 'R' },
      { fromShopRiteVoucher: true },
      { fromPage: 'fromShopRiteVoucherPage' },
    ],
  ])('%s: what the result screen is told', (_, entry, fromWallet, fromNetCash) => {
    const purchase = purchaseOf(entry);
    expect(resultFromWallet(purchase, order)).toEqual({ ...fromWallet, successResponceData: order });
    expect(resultFromNetCash(purchase, order)).toEqual({ fromNetCash: true, ...fromNetCash, successResponceData: order });
  });

  it('a fine has its own details, and a notice in place of an account', () => {
    const purchase = purchaseOf(fine);
    const shown = (rows = purchase.review('R')) => rows.map(({ label, text }) => [label, typeof text === 'function' && text({})]);
    expect(shown()).toContainEqual(['bill.information.page.notice.number', ' 99 ']);
    expect(shown(purchase.fine?.('R'))).toEqual([['Recharge.BillPay.Amount.Due', 'R500.00'], ['Recharge.BillPay.Fine.Offense.Date', '4/3/2025 3:07 PM']]);
    expect(purchaseOf(bill).fine).toBeUndefined();
  });
});
