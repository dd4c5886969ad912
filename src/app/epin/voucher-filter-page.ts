import { Component, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { allVouchers, noVoucherChoices } from './epin-records';

@Component({
  selector: 'app-epin-voucher-filter',
  imports: [ChoiceFieldComponent, FilterFrameComponent, FormField, LabelNamePipe],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-choice-field
            [formField]="fields.VoucherId"
            [options]="choices().VoucherList"
            [label]="'Dashboard.Epin.EpinRequest.SelectVoucher' | labelname"
          />
          <app-choice-field
            [formField]="fields.PintypeId"
            [options]="choices().PinTypesList"
            [label]="'admin.customers.customers.list.pintypeid.hint' | labelname"
          />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class EpinVoucherFilterPage {
  readonly filter = input(allVouchers);
  readonly choices = input(noVoucherChoices);
  protected readonly fields = form(linkedSignal(this.filter));
}
