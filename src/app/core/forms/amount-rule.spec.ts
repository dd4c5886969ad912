/*
 * Checks the order of the rules: empty first, then zero, then the limits. So 0 gets the message
 * for zero even with limits, while -5 gets their text.
 */
import { amountFault, typedAmount } from './amount-rule';

const range = () => ({ least: 10, most: 500, text: '10-500' });

it.each([
  ['', undefined, 'missing'],
  ['0', undefined, 'zero'],
  ['-5', undefined, 'zero'],
  ['0.004', undefined, 'zero'],
  ['0.01', undefined, undefined],
  ['', range, 'missing'],
  ['0', range, 'zero'],
  ['-5', range, '10-500'],
  ['9.99', range, '10-500'],
  ['10', range, undefined],
  ['500', range, undefined],
  ['500.01', range, '10-500'],
])('"%s" with limits %s', (text, limits, fault) => expect(amountFault(text, { missing: 'missing', zero: 'zero', range: limits })).toBe(fault));

// Also why 0.004 counts as zero above: rounding comes before the checks.
it('amounts go out to the cent', () => expect(typedAmount('19.999')).toBe(20));
