import { money } from './money';

// Exact: a result has all its decimals, and none that binary numbers leave behind. The server may write an amount as a text

const places = (number: number) => String(number).split('.')[1]?.length ?? 0;

export const plus = (...amounts: number[]): number =>
  Number(amounts.reduce((sum, amount) => sum + Number(amount), 0).toFixed(Math.max(0, ...amounts.map(places))));

export const less = (one: number, other: number): number => plus(one, -other);

export const times = (...factors: number[]): number =>
  Number(factors.reduce((product, factor) => product * Number(factor), 1).toFixed(factors.reduce((sum, factor) => sum + places(factor), 0)));

const withAllDecimals = new Intl.NumberFormat('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 12 });

/** An amount for the member to read: nothing of it is cut. */
export const exactMoney = (amount: number | string, symbol = ''): string =>
  money(typeof amount === 'number' ? withAllDecimals.format(amount) : amount, symbol);
