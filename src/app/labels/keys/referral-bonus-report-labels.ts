/**
 * Label keys for the referral bonus report; FromID comes from the level reconciliation keys,
 * LevelNo and LI_Count from the level report's.
 */
export const referralBonusReportLabels = [
  'Admin.PayoutReports.ReferralBonusReport',
  'admin.notification.fields.id',
  'admin.commission.fields.name',
  'levelreconcilition.label.FromID',
  'Dashboard.MyCommission.MatchingIncomeReconsulationReport.Income',
  'dashboard.mycommission.matchingincomereconsulationreport.taphere',
  'Admin.PayoutReports.LevelReport.LevelNo',
  'Admin.PayoutReports.LevelReport.LI_Count',
];
