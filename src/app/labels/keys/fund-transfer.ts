/**
 * Label keys for a fund transfer: available balance, receiving member, amount and the messages
 * about its result.
 */
export const fundTransfer = [
  'Account.FundTransfer',
  'Account.Login.Fields.AvailableBalance',
  'admin.customerreport.memid',
  'common.send',
  'Admin.Ewallet.EnterId',
  'Admin.Ewallet.EnterAmountToTransfer',
  'Admin.Ewallet.InsufficientBalanceToTransfer',
  'Admin.Ewallet.AmountTransfered',
  'ewallet.transfer.unknown',
];
