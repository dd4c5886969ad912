import { Component, computed, inject, input, model } from '@angular/core';
import type { FormValueControl, ValidationError } from '@angular/forms/signals';
import { Dialogs } from '../dialogs/dialogs';
import { type DatePickerOptions, limitDay } from './date-picker-options';
import { type Day, readDay, writeDay } from './dates';
import { errorTexts } from './error-texts';
import { PickerFieldComponent } from './picker-field';

/** A day chosen from a calendar, held as text in the form that the options name. Bind it with `[(value)]` or `[formField]`. */
@Component({
  selector: 'app-date-field',
  imports: [PickerFieldComponent],
  template: `
    <app-picker-field
      icon="calendar-outline"
      [label]="label()"
      [required]="required()"
      [error]="error() || found()"
      [hint]="hint()"
      [placeholder]="placeholder() || shownForm()"
      [value]="shown()"
      [pick]="pick"
    />
  `,
  styles: `:host { display: block; }`,
})
export class DateFieldComponent implements FormValueControl<string> {
  private readonly dialogs = inject(Dialogs);

  readonly value = model('');
  readonly options = input.required<DatePickerOptions>();
  readonly label = input('');
  readonly placeholder = input('');
  readonly required = input(false);
  readonly error = input('');
  readonly errors = input<readonly ValidationError[]>([]);
  readonly touched = input(false);
  protected readonly found = errorTexts(this);
  readonly hint = input('');

  /** A month before its day would be taken for the day: the screen names it. */
  protected readonly shownForm = computed(() => (this.options().form.startsWith('MM') ? 'DD MMM YYYY' : this.options().form));
  protected readonly shown = computed(() => {
    const day = readDay(this.value(), this.options().form);
    return day ? writeDay(day, this.shownForm()) : this.value();
  });

  protected readonly pick = async () => {
    const { form, min, max, clears } = this.options();
    const chosen = readDay(this.value(), form);
    const calendar = import('./calendar').then((file) => file.Calendar);
    const inputs = { day: chosen, min: limitDay(min), max: limitDay(max), clears: clears && !!chosen };
    const day = await this.dialogs.open<Day | ''>(calendar, inputs, { cssClass: 'calendar', htmlAttributes: { 'aria-label': this.label() } });
    if (day !== undefined) this.value.set(day && writeDay(day, form));
  };
}
