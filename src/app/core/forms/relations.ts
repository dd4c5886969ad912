import type { Choice } from '../server/records/address-records';

const relatives = ['Father', 'Mother', 'Brother', 'Son', 'Daughter', 'Wife', 'Husband', 'Father in Law', 'Mother in Law', 'Brother in Law', 'Nephew', 'Other'];

/** How a nominee is related to the member. */
export const relations: Choice[] = [
  { Value: '', Text: 'account.fields.nominee.selectrelation' },
  ...relatives.map((Value) => ({ Value, Text: `account.fields.nominee.select.${Value.replaceAll(' ', '').toLowerCase()}` })),
];
