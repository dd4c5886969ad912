/**
 * Label keys for the rank detail titles and the RQ_Datetime label.
 */
export const rankDetailsLabels = [
  'rankDetail.Title',
  'rankDetail.RQ_Datetime',
  'Dashboard.Title.RankDetail',
];
