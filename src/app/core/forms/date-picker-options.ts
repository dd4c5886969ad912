import { type DateForm, type Day, today } from './dates';

/** A function says it anew each time the calendar opens: `min: today`. */
type Limit = Day | (() => Day);

/** The days that a calendar offers, and how the chosen one is written. */
export interface DatePickerOptions {
  min?: Limit;
  max?: Limit;
  form: DateForm;
  /** A day that was chosen can be taken back. */
  clears?: boolean;
}

export const limitDay = (limit: Limit | undefined): Day | undefined => (typeof limit === 'function' ? limit() : limit);

/** For the period of a report. */
export const loadDatePickerOptions = (): DatePickerOptions => ({ max: today, form: 'YYYY-MM-DD' });

export const loadDateOfBirthPickerOptions = (): DatePickerOptions => ({
  min: `${new Date().getFullYear() - 110}-01-01`,
  max: today,
  form: 'DD/MM/YYYY',
});

export const loadChequeDatePickerOptions = (): DatePickerOptions => ({ form: 'YYYY-MM-DD' });
