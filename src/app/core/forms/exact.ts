import { toNumber } from '../server/reply';
import { money } from './money';

// Exact: a result has all its decimals, and none that binary numbers leave behind. The server may write an amount as a text

const read = (amount: number | null) => (amount === null ? 0 : toNumber(amount));
const places = (number: number) => String(number).split('.')[1]?.length ?? 0;

export const plus = (...amounts: number[]): number =>
  Number(amounts.reduce((sum, amount) => sum + read(amount), 0).toFixed(Math.max(0, ...amounts.map(places))));

export const less = (one: number, other: number): number => plus(one, -read(other));

export const times = (...factors: number[]): number =>
  Number(factors.reduce((product, factor) => product * read(factor), 1).toFixed(factors.reduce((sum, factor) => sum + places(factor), 0)));

const withAllDecimals = new Intl.NumberFormat('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 12 });

/** An amount for the member to read: nothing of it is cut. */
export const exactMoney = (amount: Parameters<typeof money>[0], symbol?: string | null): string =>
  money(typeof amount === 'number' && !Number.isNaN(amount) ? withAllDecimals.format(amount) : amount, symbol);
