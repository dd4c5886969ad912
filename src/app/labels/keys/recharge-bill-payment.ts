/**
 * Label keys for paying a bill: provider, notice number, account number, reference, history and
 * the busy-server error.
 */
export const rechargeBillPayment = [
  'recharge.bill.payment',
  'recharge.make.payment.service.provider.name',
  'admin.recurringpayments.history',
  'recharge.bill.payment.payserviceprovider',
  'recharge.bill.payment.noticenumber',
  'admin.customerreport.accountnumber',
  'recharge.mobile.refrenceid',
  'account.fields.totalpv',
  'server.busy.error',
];
