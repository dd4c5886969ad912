import { type DateForm, type Day, today } from './dates';

/** The days that a calendar offers, and how the chosen one is written. */
export interface DatePickerOptions {
  min?: Day;
  max?: Day;
  form: DateForm;
  /** A day that was chosen can be taken back. */
  clears?: boolean;
}

/** For the period of a report. */
export const loadDatePickerOptions = (): DatePickerOptions => ({ max: today(), form: 'YYYY-MM-DD' });

export const loadDateOfBirthPickerOptions = (): DatePickerOptions => ({
  min: `${new Date().getFullYear() - 110}-01-01`,
  max: today(),
  form: 'DD/MM/YYYY',
});

export const loadChequeDatePickerOptions = (): DatePickerOptions => ({ form: 'YYYY-MM-DD' });
