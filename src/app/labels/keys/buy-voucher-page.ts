/**
 * Label keys for buying a voucher: choosing and searching a provider, quantity, history, viewing,
 * repeating and the busy-server error.
 */
export const buyVoucherPage = [
  'Recharge.Voucher.Choose',
  'recharge.home.voucher',
  'admin.recurringpayments.history',
  'sevenspikes.smartproductcollections.admin.categorysettings.searchhere',
  'rechargemodule.makepayment.label.serviceprovider',
  'recharge.voucher.options',
  'recharge.mobile.refrenceid',
  'quantity',
  'account.fields.totalpv',
  'view.voucher',
  'recharge.mobile.repeat',
  'server.busy.error',
];
