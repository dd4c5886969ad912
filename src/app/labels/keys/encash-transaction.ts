/**
 * Label keys for sending an encash request, with messages about entering an amount and exceeding
 * the limit.
 */
export const encashTransaction = [
  'Account.EwalletAmountRequestTransaction',
  'Ewallet.EncashAmount.MEA',
  'Account.SendRequest.Button',
  'Admin.Ewallet.EnterAmount',
  'Admin.Ewallet.EnterAmountGreaterThanEncashAmount',
  'Admin.Ewallet.RequestSentSuccessfully',
  'ewallet.withdrawal.unknown',
];
