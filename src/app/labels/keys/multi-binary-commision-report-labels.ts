/**
 * Label keys for a commission ledger: period, remark, total income, total deduction and the BF, CF
 * and net amounts.
 */
export const multiBinaryCommisionReportLabels = [
  'Dashboard.MyCommission.CommissionLedger',
  'app.tds.period',
  'app.common.remark',
  'Dashboard.MyCommission.CommissionLedger.TotalIncome',
  'Dashboard.MyCommission.CommissionLedger.TotalDeduction',
  'Dashboard.MyCommission.CommissionLedger.BFAmount',
  'Dashboard.MyCommission.CommissionLedger.CFAmount',
  'Dashboard.MyCommission.CommissionLedger.NetAmount',
];
