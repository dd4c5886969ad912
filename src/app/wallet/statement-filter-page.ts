/*
 * Edits the dates and the transaction type by which a wallet statement is narrowed. The incoming
 * filter seeds a writable copy, the form works on that copy, and the filter frame receives the
 * form. The input itself is not written to.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { DateFieldComponent } from '../core/forms/date-field';
import { dateRange } from '../core/forms/date-range';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { allTransactions } from './wallet-records';

/**
 * One object for both date fields and for the range rule, so that they agree on how a date is
 * written.
 */
const days = { form: 'YYYY-MM-DD' } as const;
/**
 * The statement page sends the chosen `Value` as `AppFilterStatus`. "3", listed as all, has the
 * same digit as the number in the first requests of `statements`.
 */
const types = [
  { label: 'admin.common.all', Value: '3' },
  { label: 'accountstatement.filter.option', Value: '0' },
  { label: 'accountstatement.filter.debited', Value: '1' },
];

@Component({
  selector: 'app-wallet-account-statement-filter',
  imports: [ChoiceFieldComponent, DateFieldComponent, FilterFrameComponent, FormField, LabelNamePipe, SectionTitleComponent],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <app-section-title>{{ 'date-wise' | labelname }}</app-section-title>
        <section class="band form">
          <app-date-field [formField]="fields.fromDate" [options]="days" [label]="'account.fields.txtfromdate' | labelname" />
          <app-date-field [formField]="fields.toDate" [options]="days" [label]="'account.fields.enddate' | labelname" />
          <app-choice-field [formField]="fields.statusType" [options]="types" [label]="'payoutreports.logreports.transactiontype' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class WalletAccountStatementFilterPage {
  readonly filter = input(allTransactions);
  /**
   * A `linkedSignal` can be written by the form and still follows `filter`: a new input value
   * replaces whatever was edited before. A `computed` could not take the edits.
   */
  protected readonly fields = form(linkedSignal(this.filter), (path) => dateRange(path.fromDate, path.toDate, days));
  /**
   * Templates reach class members only, hence these two handles on the module's constants.
   */
  protected readonly days = days;
  protected readonly types = types;
}
