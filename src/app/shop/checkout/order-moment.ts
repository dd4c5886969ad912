import { Component, model } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { DateFieldComponent } from '../../core/forms/date-field';
import type { DatePickerOptions } from '../../core/forms/date-picker-options';
import { readDay } from '../../core/forms/dates';
import { FieldComponent } from '../../core/widgets/field';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { ConfirmRecord } from '../catalogue/cart-types';
import { withOrderDay, withOrderTime } from './confirm-record';

const options: DatePickerOptions = { form: 'DD/MMM/YYYY' };

/** The day and time that an order is placed for. What is not chosen stays as the server said. */
@Component({
  selector: 'app-order-moment',
  imports: [DateFieldComponent, FieldComponent, IonInput, LabelNamePipe, SectionTitleComponent],
  template: `
    <app-section-title>Date Time Information</app-section-title>
    <section class="band form">
      <app-date-field
        placeholder="Select Date"
        [label]="'Account.Fields.ManualDate' | labelname"
        [options]="options"
        (valueChange)="chooseDay($event)"
      />
      <app-field [label]="'Account.Fields.ManualHours' | labelname">
        <ion-input type="time" fill="outline" (ionInput)="chooseTime($event.detail.value)" />
      </app-field>
    </section>
  `,
})
export class OrderMomentComponent {
  protected readonly options = options;
  readonly order = model.required<ConfirmRecord>();

  protected chooseDay(text: string): void {
    const day = readDay(text, options.form);
    if (day) this.order.update((order) => withOrderDay(order, day));
  }

  protected chooseTime(time?: string | null): void {
    if (time) this.order.update((order) => withOrderTime(order, time));
  }
}
