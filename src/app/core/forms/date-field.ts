import { Component, inject, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { FieldComponent } from '../widgets/field';
import type { DatePickerOptions } from './date-picker-options';
import { type Day, readDay, writeDay } from './dates';

/** A day chosen from a calendar, held as text in the form that the options name. Bind it with `[(value)]` or `[formField]`. */
@Component({
  selector: 'app-date-field',
  imports: [FieldComponent, IonIcon, IonInput],
  template: `
    <app-field [label]="label()" [required]="required()" [error]="error()" [hint]="hint()">
      <ion-input
        fill="outline"
        readonly
        aria-haspopup="dialog"
        [attr.aria-label]="label() || placeholder()"
        [placeholder]="placeholder() || options().form"
        [value]="value()"
        (click)="open()"
        (keydown.enter)="$event.preventDefault(); open()"
      >
        <ion-icon slot="end" name="calendar-outline" aria-hidden="true" />
      </ion-input>
    </app-field>
  `,
  styles: `
    :host { display: block; }
    ion-icon { font-size: 22px; color: var(--soft); }
  `,
})
export class DateFieldComponent implements FormValueControl<string> {
  private readonly modals = inject(ModalController);
  private isOpen = false;

  readonly value = model('');
  readonly options = input.required<DatePickerOptions>();
  readonly label = input('');
  readonly placeholder = input('');
  readonly required = input(false);
  readonly error = input('');
  readonly hint = input('');

  constructor() {
    addIcons({ calendarOutline });
  }

  /** One tap can arrive twice, from the icon and from the input that it belongs to. */
  protected async open(): Promise<void> {
    if (this.isOpen) return;
    this.isOpen = true;
    const { form, min, max } = this.options();
    const { Calendar } = await import('./calendar');
    const modal = await this.modals.create({ component: Calendar, componentProps: { day: readDay(this.value(), form), min, max }, cssClass: 'calendar' });
    await modal.present();
    const { data } = await modal.onDidDismiss<Day>();
    if (data) this.value.set(writeDay(data, form));
    this.isOpen = false;
  }
}
