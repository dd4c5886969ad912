/**
 * Label keys for TDS details: payout number, start and end dates, cycle and amounts.
 */
export const tdsDetailsLabels = [
  'dashboard.mycommision.tdsdetails',
  'account.fields.payoutno',
  'account.fields.totamt',
  'account.fields.startdate',
  'account.fields.enddate',
  'Account.Fields.PDesc',
  'Account.Fields.Cycle',
  'account.fields.ded2',
  'account.fields.damt',
];
