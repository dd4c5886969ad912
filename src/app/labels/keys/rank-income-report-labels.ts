/**
 * Label keys for the rank income report, gathered from the notification, commission, level report
 * and matching income keys.
 */
export const rankIncomeReportLabels = [
  'Admin.PayoutReports.RankIncomeReport',
  'admin.notification.fields.id',
  'admin.commission.fields.name',
  'commission.fields.rankname',
  'admin.payoutreports.levelreport.business',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.Percentage',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.Income',
  'dashboard.mycommission.matchingincomereconsulationreport.taphere',
  'Admin.PayoutReports.LevelReport.PayoutNoo',
];
