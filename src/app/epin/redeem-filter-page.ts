import { Component, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { TextFieldComponent } from '../core/forms/text-field';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { noRedeemPins, RedeemOption } from './epin-records';

@Component({
  selector: 'app-select-redeem-filter',
  imports: [ChoiceFieldComponent, FilterFrameComponent, FormField, LabelNamePipe, TextFieldComponent],
  template: `
    @let option = fields.SelectOption().value();
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-choice-field [formField]="fields.SelectOption" [options]="options" [label]="'Dashboard.Epin.EpinRequest.SelectOption' | labelname" />
          @if (option === Option.Voucher) {
            <app-choice-field
              [formField]="fields.VoucherListName"
              [options]="filter().VoucherList"
              [label]="'admin.customer.fields.requestdetail.voucher.hint' | labelname"
            />
          }
          @if (option === Option.Amount) {
            <app-choice-field [formField]="fields.PriceId" [options]="filter().PriceList" [label]="'dashboard.epin.epinrequest.price' | labelname" />
          }
          <app-text-field [formField]="fields.SerialNoSearch" [label]="'Account.Login.Fields.SerialNo' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class SelectRedeemFilterPage {
  protected readonly Option = RedeemOption;
  protected readonly options = [
    { Text: 'All Record(s)', Value: RedeemOption.All },
    { Text: 'Voucher Wise', Value: RedeemOption.Voucher },
    { Text: 'Amount Wise', Value: RedeemOption.Amount },
  ];
  readonly filter = input(noRedeemPins);
  protected readonly fields = form(linkedSignal(this.filter));
}
