/**
 * Label keys for the level reconciliation report; LevelAmount and FromID stand both alone and with
 * a prefix, as separate keys.
 */
export const LevelreconcilationreportLabels = [
  'levelreconcilition.title',
  'levelreconcilition.label.Name',
  'levelreconcilition.label.ID',
  'levelreconcilition.label.FromID',
  'levelreconcilition.label.LevelNo',
  'levelreconcilition.label.LevelAmount',
  'dashboard.mycommission.matchingincomereconsulationreport.taphere',
  'LevelAmount',
  'FromID',
];
