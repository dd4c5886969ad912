import { Component, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { DateFieldComponent } from '../core/forms/date-field';
import { loadDatePickerOptions } from '../core/forms/date-picker-options';
import { dateRange } from '../core/forms/date-range';
import { TextFieldComponent } from '../core/forms/text-field';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { allPins, noPinChoices } from './epin-records';
import { dayFaults } from './filter-days';

@Component({
  selector: 'app-epin-report-filter',
  imports: [ChoiceFieldComponent, DateFieldComponent, FilterFrameComponent, FormField, LabelNamePipe, TextFieldComponent],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          @if (choices().hasNumbers) {
            <app-choice-field
              [inSheet]="true"
              [formField]="fields.RequestType"
              [options]="numbers"
              [label]="'Dashboard.Mynetwork.MyDownline.ddlOption' | labelname"
            />
            <app-text-field [formField]="fields.RequestNo" [label]="'RequestNo' | labelname" />
          }
          <app-choice-field
            [inSheet]="true"
            [formField]="fields.VoucherId"
            [options]="choices().VoucherList"
            [label]="'Dashboard.Epin.EpinRequest.SelectVoucher' | labelname"
          />
          <app-choice-field
            [inSheet]="true"
            [formField]="fields.PintypeId"
            [options]="choices().PinTypesList"
            [label]="'Dashboard.Mynetwork.recivedEpinDetails.EPinType' | labelname"
          />
          @if (choices().hasNumbers) {
            <app-date-field [formField]="fields.HFromDate" [options]="days" [label]="'Dashboard.Epin.EpinRequest.FromDate' | labelname" />
            <app-date-field [formField]="fields.HTodate" [options]="days" [label]="'Dashboard.Epin.EpinRequest.ToDate' | labelname" />
          }
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class EpinReportFilterPage {
  protected readonly days = loadDatePickerOptions();
  protected readonly numbers = [
    { Text: 'Order No', Value: 'OrderNo' },
    { Text: 'Serial No', Value: 'SerialNo' },
  ];

  readonly filter = input(allPins);
  readonly choices = input(noPinChoices);
  protected readonly fields = form(linkedSignal(this.filter), (path) => {
    dateRange(path.HFromDate, path.HTodate, { form: this.days.form, messages: dayFaults });
  });
}
