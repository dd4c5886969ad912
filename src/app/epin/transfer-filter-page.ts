import { Component, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { DateFieldComponent } from '../core/forms/date-field';
import { dateRange } from '../core/forms/date-range';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { noTransferPins } from './epin-records';
import { dayFaults } from './filter-days';

const days = { form: 'DD MMM YYYY' } as const;

@Component({
  selector: 'app-select-epin-filter',
  imports: [ChoiceFieldComponent, DateFieldComponent, FilterFrameComponent, FormField, LabelNamePipe],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-choice-field
            [formField]="fields.VoucherListName"
            [options]="filter().VoucherList"
            [label]="'Dashboard.Epin.EpinRequest.SelectVoucher' | labelname"
          />
          <app-choice-field
            [formField]="fields.EpinTypeId"
            [options]="filter().EpinTypeIdList"
            [label]="'Dashboard.Mynetwork.recivedEpinDetails.EPinType' | labelname"
          />
          <app-date-field [formField]="fields.HFromDate" [options]="days" [label]="'Dashboard.Epin.EpinRequest.FromDate' | labelname" />
          <app-date-field [formField]="fields.HToDate" [options]="days" [label]="'Dashboard.Epin.EpinRequest.ToDate' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class SelectEpinFilterPage {
  protected readonly days = days;
  readonly filter = input(noTransferPins);
  protected readonly fields = form(linkedSignal(this.filter), (path) => {
    dateRange(path.HFromDate, path.HToDate, { ...days, required: true, messages: dayFaults });
  });
}
