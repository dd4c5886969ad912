/**
 * Label keys for rank qualification reports: rank name, qualification date and status.
 */
export const rankqualificationreport = [
  'commission.fields.rankname',
  'admin.customerreport.qualificationdate',
  'member.rankstatus',
  'admin.rankqualificationreport',
  'admin.payoutreports.rankbonusqualificationreport',
];
