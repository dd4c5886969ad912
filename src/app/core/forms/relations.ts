/*
 * Builds the options for a nominee's relation: an empty entry first, then the relatives, where
 * "Father in Law" gets a label key ending in `fatherinlaw`.
 */
import type { Option } from './choice-field';

const relatives = ['Father', 'Mother', 'Brother', 'Son', 'Daughter', 'Wife', 'Husband', 'Father in Law', 'Mother in Law', 'Brother in Law', 'Nephew', 'Other'];

/** How a nominee is related to the member. */
export const relations: Option[] = [
  { Value: '', label: 'account.fields.nominee.selectrelation' },
  ...relatives.map((Value) => ({ Value, label: `account.fields.nominee.select.${Value.replaceAll(' ', '').toLowerCase()}` })),
];
