/**
 * Label keys for the encash amount and for requests that were sent, confirmed or cancelled.
 */
export const encashReport = [
  'Account.Ewallet.EncashAmount',
  'Admin.Ewallet.RequestCancelledSuccessfully',
  'Admin.Ewallet.RequestConfirmedByAdmin',
  'Admin.Ewallet.RequestCancelledByAdmin',
  'Admin.Ewallet.RequestSentSuccessfully',
  'Account.EwalletAmountRequestTransaction',
];
