import { metadata, REQUIRED, type SchemaPath, validate } from '@angular/forms/signals';
import { sum } from './money';

export interface AmountRange {
  least: number;
  most: number;
  /** Tells both. */
  text: string;
}

interface AmountMessages {
  missing: string;
  zero: string;
  range?: () => AmountRange | undefined;
}

/** An amount goes out as it is shown, to the cent. */
export const typedAmount = (text: string): number => sum(text);

/** What is wrong with a typed amount; below zero counts as zero where there are no limits. */
export function amountFault(text: string, { missing, zero, range }: AmountMessages): string | undefined {
  if (!text.trim()) return missing;
  const amount = typedAmount(text);
  if (amount === 0) return zero;
  const limits = range?.();
  if (limits) return amount >= limits.least && amount <= limits.most ? undefined : limits.text;
  return amount > 0 ? undefined : zero;
}

/** For the schema of a form. */
export function requireAmount(field: SchemaPath<string>, messages: AmountMessages): void {
  metadata(field, REQUIRED, () => true);
  validate(field, ({ value }) => {
    const message = amountFault(value(), messages);
    return message === undefined ? undefined : { kind: 'amount', message };
  });
}
