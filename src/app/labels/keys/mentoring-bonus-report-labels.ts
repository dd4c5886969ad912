/**
 * Label keys for the mentoring and group development bonus reports, which use the matching income
 * report's keys for income, percentage and tap-here.
 */
export const mentoringBonusReportLabels = [
  'Dashboard.MyCommission.MentoringBonusReport',
  'Dashboard.MyCommission.GroupDevelopmentBonusReport',
  'admin.customers.customers.fields.name',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.InComeEarning',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.Percentage',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.Income',
  'dashboard.mycommission.matchingincomereconsulationreport.taphere',
];
