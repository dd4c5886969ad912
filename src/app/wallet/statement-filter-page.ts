import { Component, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { DateFieldComponent } from '../core/forms/date-field';
import { dateRange } from '../core/forms/date-range';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { FieldComponent } from '../core/widgets/field';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { allTransactions } from './wallet-records';

const days = { form: 'YYYY-MM-DD' } as const;
const faults = {
  noFrom: 'encasfilter.fromdate.required',
  noTo: 'encasfilter.todate.required',
  reversed: 'encasfilter.dategreater.validation',
};

@Component({
  selector: 'app-wallet-account-statement-filter',
  imports: [DateFieldComponent, FieldComponent, FilterFrameComponent, FormField, IonSelect, IonSelectOption, LabelNamePipe, SectionTitleComponent],
  template: `
    <app-filter-frame [fields]="fields" [needsLabels]="true">
      <ng-template>
        <app-section-title>{{ 'date-wise' | labelname }}</app-section-title>
        <section class="band form">
          <app-date-field [formField]="fields.fromDate" [options]="days" [label]="'account.fields.txtfromdate' | labelname" />
          <app-date-field [formField]="fields.toDate" [options]="days" [label]="'account.fields.enddate' | labelname" />
          <app-field [label]="'payoutreports.logreports.transactiontype' | labelname">
            <ion-select
              fill="outline"
              interface="alert"
              [formField]="fields.statusType"
              [compareWith]="isSame"
              [interfaceOptions]="{ header: 'payoutreports.logreports.transactiontype' | labelname }"
              [okText]="'accountstatement.filter.Okay' | labelname"
              [cancelText]="'accountstatement.filter.dissmiss' | labelname"
            >
              <ion-select-option value="3">{{ 'admin.common.all' | labelname }}</ion-select-option>
              <ion-select-option value="0">{{ 'accountstatement.filter.option' | labelname }}</ion-select-option>
              <ion-select-option value="1">{{ 'accountstatement.filter.debited' | labelname }}</ion-select-option>
            </ion-select>
          </app-field>
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class WalletAccountStatementFilterPage {
  readonly filter = input(allTransactions);
  protected readonly fields = form(linkedSignal(this.filter), (path) =>
    dateRange(path.fromDate, path.toDate, { ...days, missingIsReversed: true, messages: faults }),
  );
  protected readonly days = days;

  /** The number 3 stands for all until the member has chosen a type, which is a text. */
  protected readonly isSame = (one: unknown, other: unknown) => String(one) === String(other);
}
