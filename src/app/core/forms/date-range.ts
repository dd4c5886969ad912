import { type SchemaPath, validate, type ValidationError } from '@angular/forms/signals';
import { type DateForm, readDay, today } from './dates';

type Fault = 'noFrom' | 'noTo' | 'reversed' | 'future';

export interface DateRangeRules {
  form: DateForm;
  /** Both days must be chosen; else none or both. */
  required?: true;
  /** The label key for each fault; one without a message is none. Where none are named, days may lie ahead, and the usual messages tell the rest. */
  messages?: Partial<Record<Fault, string>>;
}

export const dateRangeMessages = {
  noFrom: 'encasfilter.fromdate.required',
  noTo: 'encasfilter.todate.required',
  reversed: 'encasfilter.dategreater.validation',
};

/** What is wrong with a range of days, by the keys of its messages. */
export function dateRangeFaults(from: string, to: string, { form, required, messages = dateRangeMessages }: DateRangeRules) {
  const [first, last] = [readDay(from, form), readDay(to, form)];
  const expected = required || !!first || !!last;
  const shown = (faults: Partial<Record<Fault, boolean>>) =>
    (Object.keys(faults) as Fault[]).filter((fault) => faults[fault]).flatMap((fault) => messages[fault] ?? []);
  return {
    from: shown({ noFrom: expected && !first }),
    to: shown({
      noTo: expected && !last,
      future: !!last && last > today(),
      reversed: !!first && !!last && first > last,
    }),
  };
}

/** For the schema of a form: ties both fields to the rules, or to what says them. */
export function dateRange(from: SchemaPath<string>, to: SchemaPath<string>, rules: DateRangeRules | (() => DateRangeRules)): void {
  const current = () => (typeof rules === 'function' ? rules() : rules);
  const errors = (messages: string[]): ValidationError[] => messages.map((message) => ({ kind: 'dateRange', message }));
  validate(from, ({ value, valueOf }) => errors(dateRangeFaults(value(), valueOf(to), current()).from));
  validate(to, ({ value, valueOf }) => errors(dateRangeFaults(valueOf(from), value(), current()).to));
}
