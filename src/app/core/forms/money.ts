type Amount = string | number | null | undefined;

const grouped = new Intl.NumberFormat('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** Whole cents; the detour keeps 1.005 from being taken for a little less. */
const cents = (amount: Amount) => Math.round(Number((Number(amount ?? 0) * 100).toPrecision(15)));

/** Exact to the cent, whatever the number of amounts. */
export const sum = (...amounts: Amount[]): number => amounts.reduce<number>((total, amount) => total + cents(amount), 0) / 100;

/** The sign of the currency that a written sum is in, at whichever end it stands; empty for a text without a sum. */
export const currencySign = (sum: string | null | undefined): string => (/\d/.test(sum ?? '') && /[^\d\s.,-][^\d\s]*/.exec(sum ?? '')?.[0]) || '';

/** An amount for the member to read: a text as it came, a number with grouped digits and two decimals. */
export function money(amount: Amount, sign?: string | null): string {
  const symbol = sign ?? '';
  if (amount === null || amount === undefined || amount === '' || Number.isNaN(amount)) return '';
  if (typeof amount === 'string') return symbol + amount;
  return (amount < 0 ? '-' : '') + symbol + grouped.format(Math.abs(amount));
}
