/**
 * Label keys for selecting a downline, with joining date and sponsor.
 */
export const SelectDownlinePageLabels = [
  'selectdownline.label.downline',
  'selectdownline.label.dateofjoining',
  'selectdownline.label.sponsorid',
  'account.save.button',
];
