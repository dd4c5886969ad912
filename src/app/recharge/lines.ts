import { money } from '../core/forms/money';
import { firstText } from '../core/server/reply';
import type { RecordRow } from '../core/widgets/record-card';

/** Rows of a record card, made of label keys and what there is to tell; what is missing has no row. */
export const lines = (...pairs: [label: string, value: unknown][]): RecordRow<object>[] =>
  pairs.filter(([, value]) => value !== undefined && value !== null).map(([label, value]) => ({ label, text: () => firstText(value) }));

type Amount = number | string | null | undefined;

/** An amount with its currency; nothing without an amount. */
export const priced = (currency: string | undefined, amount: Amount): string | undefined =>
  amount === undefined || amount === null ? undefined : money(amount, currency);
