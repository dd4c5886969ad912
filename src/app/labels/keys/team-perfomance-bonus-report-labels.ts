/**
 * Label keys for the team performance bonus report; its level report and matching income keys
 * recur in the rank income and referral bonus lists.
 */
export const teamPerfomanceBonusReportLabels = [
  'Web.Catalog.MemberMenu.Levelreconcilationreport',
  'Dashboard.MyCommission.teamPerformaneBonusReport',
  'admin.customers.customers.fields.name',
  'Admin.PayoutReports.LevelReport.PayoutNoo',
  'Admin.PayoutReports.LevelReport.LevelNo',
  'Admin.PayoutReports.LevelReport.LI_Count',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.Percentage',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.Income',
  'dashboard.mycommission.matchingincomereconsulationreport.taphere',
];
