import { currencySign, money, sum } from './money';

it.each([
  [[0.1, 0.2], 0.3],
  [['1.005', 0], 1.01],
  [Array(1000).fill(0.01), 10],
  [[100, -99.99, undefined, null, ''], 0.01],
])('adds %j to the cent', (amounts, total) => expect(sum(...amounts)).toBe(total));

it.each([
  ['1,250.5', 'R', 'R1,250.5'],
  [974, '₹', '₹974.00'],
  [-1234.5, '₹', '-₹1,234.50'],
  [0, '', '0.00'],
  [undefined, '₹', ''],
  [NaN, '₹', ''],
])('shows %s with "%s" as "%s"', (amount, symbol, text) => expect(money(amount, symbol)).toBe(text));

it.each([
  ['₹1,250.50', '₹'],
  ['-$4', '$'],
  ['Rs. 1,250', 'Rs.'],
  ['1 250,50 €', '€'],
  ['1250', ''],
  ['Call us', ''],
  [null, ''],
])('"%s" is in "%s"', (written, sign) => expect(currencySign(written)).toBe(sign));
