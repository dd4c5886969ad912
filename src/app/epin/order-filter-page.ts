/*
 * Lets the member narrow the order report by request number, date range and trader. The current
 * filter comes in as an input, the form edits a copy of it, and the filter frame receives that
 * form to work with. A range rule spans the two dates, and another rule makes sure that a trader
 * was picked and not merely typed.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { form, FormField, validate } from '@angular/forms/signals';
import { DateFieldComponent } from '../core/forms/date-field';
import { dateRange } from '../core/forms/date-range';
import { SearchFieldComponent } from '../core/forms/search-field';
import { TextFieldComponent } from '../core/forms/text-field';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { allOrders, type TraderMatch } from './epin-records';
import { EpinService } from './epin-service';
import { dayFaults } from './filter-days';

/**
 * Shared by the two date fields and the range rule, so that the dates are written and compared in
 * one form.
 */
const days = { form: 'YYYY-MM-DD' } as const;

@Component({
  selector: 'app-epin-detail-filter',
  imports: [DateFieldComponent, FilterFrameComponent, FormField, LabelNamePipe, SearchFieldComponent, TextFieldComponent],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-text-field [formField]="fields.RequestNo" [label]="'RequestNo' | labelname" />
          <app-date-field [formField]="fields.HFromDate" [options]="days" [label]="'Dashboard.Epin.EpinRequest.FromDate' | labelname" />
          <app-date-field [formField]="fields.HTodate" [options]="days" [label]="'Dashboard.Epin.EpinRequest.ToDate' | labelname" />
          <app-search-field
            [formField]="fields.trader"
            [label]="'Dashboard.Epin.EpinRequest.TraderName' | labelname"
            [search]="epin.getTraderNameAutoComplete"
            [nameOf]="nameOf"
          />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class EpinDetailFilterPage {
  /**
   * The template passes getTraderNameAutoComplete itself, not a call of it, so that function must
   * work without the service as its receiver.
   */
  protected readonly epin = inject(EpinService);
  protected readonly days = days;
  protected readonly nameOf = ({ label }: TraderMatch) => label;

  readonly filter = input(allOrders);
  /**
   * The linked signal is a writable copy: typing leaves the input alone, and a new input value
   * replaces what was typed. An empty trader field is valid, as is a picked one; text such as "An"
   * without a choice is not.
   */
  protected readonly fields = form(linkedSignal(this.filter), (path) => {
    dateRange(path.HFromDate, path.HTodate, { ...days, messages: dayFaults });
    // Without a word: the list of traders under the field says enough.
    validate(path.trader, ({ value }) => (value().text && !value().chosen ? { kind: 'unchosen' } : undefined));
  });
}
