/**
 * Label keys for the matching income report: earnings, percentage, plan type, payout number and
 * payout dates. Other report lists repeat some of these keys, so a key renamed here keeps its old
 * name there.
 */
export const matchingIncomeReconciliationLabels = [
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport',
  'dashboard.mycommission.matchingincomereconsulationreport.taphere',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.InComeEarning',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.Income',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.Percentage',
  'dashboard.MyCommission.MatchingIncomeReconsulationReport.SelectedPlanType',
  'dashboard.MyCommission.MatchingIncomeReconsulationReport.SelectedPayoutNo',
  'dashboard.MyCommission.MatchingIncomeReconsulationReport.PayoutStartDate',
  'dashboard.MyCommission.MatchingIncomeReconsulationReport.PayoutEndDate',
];
