/*
 * Runs each test of a value against a list it must accept and a list it must refuse.
 */
import { isEmptyOrNull, isNumeric, validateIsAlphabetical, validateIsNumeric } from './value-tests';

it.each([
  [isEmptyOrNull, [undefined, null, '', 0, false, []], ['0', ' ', true, 5, [0], {}]],
  [isNumeric, [5, Infinity, ' 12 ', '1e3', '-0.5', '0x1F'], [NaN, '', ' ', '12a', null, true, [5]]],
  [validateIsAlphabetical, ['ABC123', 'Bank'], ['123', '', ' ', 'First Bank', 'Crédit']],
  [validateIsNumeric, ['123', '12-34', ''], ['12ab', 'Bank']],
])('%o', (test: (value: never) => boolean, accepted: unknown[], refused: unknown[]) => {
  // Filtering both lists together catches a value wrongly refused as well as one wrongly accepted.
  expect([...accepted, ...refused].filter((value) => test(value as never))).toEqual(accepted);
});
