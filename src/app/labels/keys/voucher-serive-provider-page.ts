/**
 * Label keys for picking and searching a voucher service provider, with the busy-server error.
 */
export const voucherSeriveProviderPage = [
  'recharge.voucher.options',
  'recharge.home.voucher',
  'recharge.make.payment.service.provider.name',
  'sevenspikes.smartproductcollections.admin.categorysettings.searchhere',
  'recharge.mobile.select.recharge.button.text',
  'server.busy.error',
];
