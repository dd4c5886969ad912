/*
 * Lets the member pick a start and an end date inside a filter frame. The filter comes in as an
 * input, and the form edits a linked copy of it under the rules of `dateRange`.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { DateFieldComponent } from '../core/forms/date-field';
import { dateRange } from '../core/forms/date-range';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { LabelNamePipe } from '../labels/label-name-pipe';

const allRequests = { fromDate: '', toDate: '' };

/**
 * Shared by the validation and both date fields, so that they agree on the month coming first.
 */
const days = { form: 'MM-DD-YYYY' } as const;

/** Withdrawals of some days. Unused so far: no screen opens it. */
@Component({
  selector: 'app-encash-filter-reports',
  imports: [DateFieldComponent, FilterFrameComponent, FormField, LabelNamePipe],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-date-field [formField]="fields.fromDate" [options]="days" [label]="'account.fields.startdate' | labelname" />
          <app-date-field [formField]="fields.toDate" [options]="days" [label]="'account.fields.enddate' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class EncashFilterReportsPage {
  readonly filter = input(allRequests);
  /**
   * A linked signal can be written to, so edits stay in the form, and a new `filter` from the
   * parent replaces them.
   */
  protected readonly fields = form(linkedSignal(this.filter), (path) => dateRange(path.fromDate, path.toDate, { ...days, required: true }));
  /**
   * A template sees members of its class, not constants of the module.
   */
  protected readonly days = days;
}
