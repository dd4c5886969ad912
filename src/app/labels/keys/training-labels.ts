/**
 * Label keys for training details, sharing RQ_Datetime with rankDetailsLabels.
 */
export const trainingLabels = [
  'training.Title',
  'rankDetail.RQ_Datetime',
  'Dashboard.Title.training',
  'Traing Details',
];
