import type { Reply } from '../core/server/reply';

/** What a record says now, but for the entries that the member has changed since it was asked for. */
export const renewed = <T extends object>(entered: T, asked: T, said: T): T => {
  const isChanged = (name: string) => entered[name as keyof T] !== asked[name as keyof T];
  return Object.fromEntries(Object.entries(said).map(([name, value]) => [name, isChanged(name) ? entered[name as keyof T] : value])) as T;
};

/** A record with what the member has entered; what is as empty as before stays as it came. */
export const filledIn = <T extends object>(record: T, entered: Partial<T>): T => ({
  ...record,
  ...Object.fromEntries(Object.entries(entered).filter(([name, value]) => (value || '') !== ((record as Reply)[name] || ''))),
});
