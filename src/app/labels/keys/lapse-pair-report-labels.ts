/**
 * Label keys for the lapse pair report and its choice of plan type and payout. The selection and
 * tap-here keys also stand in matchingIncomeReconciliationLabels; repeating them spares this list
 * from depending on that one.
 */
export const lapsePairReportLabels = [
  'Dashboard.MyCommission.LapsePairReport',
  'dashboard.MyCommission.LapsePairReport.PayoutStartDate',
  'dashboard.MyCommission.LapsePairReport.PayoutEndDate',
  'Admin.PayoutReports.LapsePairReport.IDName',
  'Dashboard.MyCommission.LapsePairReport.PayoutNo',
  'Dashboard.MyCommission.LapsePairReport.LapsePairNo',
  'app.report.emptypayout',
  'app.report.emptyplanlist',
  'dashboard.MyCommission.MatchingIncomeReconsulationReport.SelectedPlanType',
  'dashboard.mycommission.matchingincomereconsulationreport.taphere',
  'admin.common.viewreport',
  'dashboard.MyCommission.MatchingIncomeReconsulationReport.SelectedPayoutNo',
];
