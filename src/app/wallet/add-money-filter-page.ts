/*
 * Offers a choice of payment method and request status to narrow a list of add-money requests. The
 * filter handed in is copied into a form, and the frame around the fields gets that form, along
 * with a flag that says whether a payment method is chosen.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { AddMoneyFilterModel } from './wallet-records';

/**
 * Stands in when no filter is handed in: no methods to choose from, and 4, the value that `states`
 * lists for all requests.
 */
const allRequests: AddMoneyFilterModel = {
  paymodeList: [],
  selectedPaymodeValue: '',
  selecteReportStatus: 4,
};

const states = [
  { label: 'app.reports.header.all', Value: '4' },
  { label: 'app.reports.header.pending', Value: '0' },
  { label: 'app.reports.header.confirm', Value: '1' },
  { label: 'app.reports.header.reject', Value: '2' },
  { label: 'app.reports.header.cancelled', Value: '3' },
];

/** Apply counts only with a payment method. Unused so far: no screen opens it. */
@Component({
  selector: 'app-add-meney-report-filter',
  imports: [ChoiceFieldComponent, FilterFrameComponent, FormField, LabelNamePipe],
  template: `
    <app-filter-frame [fields]="fields" [narrows]="!!fields.selectedPaymodeValue().value()">
      <ng-template>
        <section class="band form">
          <app-choice-field
            [formField]="fields.selectedPaymodeValue"
            [options]="filter().paymodeList"
            [label]="'admin.customers.customers.list.paymode' | labelname"
          />
          <app-choice-field [formField]="fields.selecteReportStatus" [options]="states" [label]="'app.reports.filter.status' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class AddMeneyReportFilterPage {
  readonly filter = input(allRequests);
  /**
   * The form edits a linked copy and not the input itself. A new filter from outside replaces what
   * was chosen here.
   */
  protected readonly fields = form(linkedSignal(this.filter));
  protected readonly states = states;
}
