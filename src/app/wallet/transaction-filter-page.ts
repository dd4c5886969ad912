/*
 * Filters transactions by a first and a last day. The incoming filter seeds a writable copy for
 * the form, and `dateRange` holds the rule between the two dates. If both are empty, the frame
 * also gets `transaction: 3` to apply; once either is filled it gets an empty object, and nothing
 * is added.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { DateFieldComponent } from '../core/forms/date-field';
import { type DatePickerOptions, loadDatePickerOptions } from '../core/forms/date-picker-options';
import { dateRange } from '../core/forms/date-range';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelNamePipe } from '../labels/label-name-pipe';

/**
 * Local to this page and unlike the constant of the same name in `wallet-records`, which the
 * statement filter uses.
 */
const allTransactions = { fromDate: '', toDate: '', transaction: 0 };

/** What the server knows as transactions of every kind. */
const everyKind = 3;

/**
 * Label keys and not finished texts; `dateRange` receives them as its `messages`.
 */
const faults = {
  noFrom: 'admin.memberreports.levelwisecount.datewisefrom',
  noTo: 'admin.customers.customers.list.lbltodate.hint',
};

/** Transactions of some days, in whatever order these were chosen. Unused so far: no screen opens it. */
@Component({
  selector: 'app-my-transction-filter',
  imports: [DateFieldComponent, FilterFrameComponent, FormField, LabelNamePipe, SectionTitleComponent],
  template: `
    <app-filter-frame [fields]="fields" [applied]="isWithoutDates() ? { transaction: everyKind } : {}">
      <ng-template>
        <app-section-title>{{ 'date-wise' | labelname }}</app-section-title>
        <section class="band form">
          <app-date-field [formField]="fields.fromDate" [options]="days" [label]="'Dashboard.Mynetwork.MyDownline.DatewiseFrom' | labelname" />
          <app-date-field [formField]="fields.toDate" [options]="days" [label]="'Dashboard.Mynetwork.MyDownline.DatewiseTo' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class MyTransctionFilterPage {
  readonly filter = input(allTransactions);
  /**
   * `form` comes after the spread so that it wins over a format among the loaded options. The
   * range rule below repeats the same pattern, and the two have to change together.
   */
  protected readonly days: DatePickerOptions = { ...loadDatePickerOptions(), form: 'DD MMM YYYY' };
  protected readonly fields = form(linkedSignal(this.filter), (path) => dateRange(path.fromDate, path.toDate, { form: 'DD MMM YYYY', messages: faults }));
  /**
   * Both dates must be empty: a first day alone already makes this false, and `everyKind` is then
   * not applied.
   */
  protected readonly isWithoutDates = computed(() => !this.fields.fromDate().value() && !this.fields.toDate().value());
  protected readonly everyKind = everyKind;
}
