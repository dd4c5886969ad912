import { computed, inject, type Signal } from '@angular/core';
import type { ValidationError } from '@angular/forms/signals';
import { AppLanguageValues } from '../../labels/app-language-values';

interface Checked {
  touched: Signal<boolean>;
  errors: Signal<readonly ValidationError[]>;
}

/** While a form control is built: what the form finds wrong with its field, one text a line. Messages are label keys or texts. */
export function errorTexts({ touched, errors }: Checked): Signal<string> {
  const labels = inject(AppLanguageValues);
  return computed(() => (touched() ? errors().map(({ message = '' }) => labels.find(message) ?? message).join('\n') : ''));
}
