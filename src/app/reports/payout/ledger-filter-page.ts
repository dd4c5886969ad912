/*
 * Lets the member narrow the ledger either by days or by payout, with one form holding the fields
 * of both ways. `selectedOption` decides which fields are drawn and also which rules apply, so
 * template and rules have to test for the same values. Fields that are out of sight keep what they
 * hold but are not checked by the rules of their way.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { applyWhen, form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../../core/forms/choice-field';
import { DateFieldComponent } from '../../core/forms/date-field';
import { dateRange } from '../../core/forms/date-range';
import { type PayoutOffer, requirePayout } from '../../core/forms/payout-choice';
import { PayoutFieldsComponent } from '../../core/forms/payout-fields';
import { FilterFrameComponent } from '../../core/report/filter-frame';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { wholeLedger } from './commission-records';

/**
 * Shared by the date fields and the rule for the range, so that both go by the same form of date.
 */
const days = { form: 'DD/MM/YYYY' } as const;
const faults = {
  noFrom: 'From date required',
  noTo: 'encasfilter.todate.required',
  future: 'admin.validation.datelessthantoday',
  reversed: 'mynetwork.mydownline.date',
};
/**
 * These values are compared as texts in the template and in the rules below. The blank ledger
 * filter starts with '0', so the dialog first opens on the days.
 */
const ways = [
  { label: 'Date-Wise', Value: '0' },
  { label: 'Payout-Wise', Value: '1' },
];

/** Narrows the ledger to some days or to one payout. What the other way holds stays, and goes along. */
@Component({
  selector: 'app-commission-ledger-filter',
  imports: [ChoiceFieldComponent, DateFieldComponent, FilterFrameComponent, FormField, LabelNamePipe, PayoutFieldsComponent],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-choice-field [formField]="fields.selectedOption" [options]="ways" [label]="'Dashboard.Mynetwork.MyDownline.ddlOption' | labelname" />
          @if (fields.selectedOption().value() === '0') {
            <app-date-field [formField]="fields.fromDate" [options]="days" [label]="'Dashboard.Mynetwork.MyDownline.DatewiseFrom' | labelname" />
            <app-date-field [formField]="fields.toDate" [options]="days" [label]="'Dashboard.Mynetwork.MyDownline.DatewiseTo' | labelname" />
          } @else {
            <app-payout-fields
              startLabel="admin.customerreport.payoutstartdate"
              endLabel="dashboard.mycommission.lapsepairreport.payoutenddate"
              [fields]="fields"
              [offer]="choices()"
            />
          }
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class CommissionLedgerFilterPage {
  readonly filter = input(wholeLedger);
  /**
   * What the payout fields can offer, which the ledger page takes from the server's reply. Both
   * lists are empty by default.
   */
  readonly choices = input<PayoutOffer>({ PlanTypeList: [], PayoutNoList: [] });
  protected readonly ways = ways;
  protected readonly days = days;
  /**
   * The rules look at the live value, so switching the way changes at once what is checked.
   */
  protected readonly fields = form(linkedSignal(this.filter), (path) => {
    // The days are required, but only here. With '1' chosen an empty `fromDate` is no fault;
    // without the condition it would hold up a filter by payout through a field that the member
    // cannot see.
    applyWhen(path, ({ value }) => value().selectedOption === '0', (dates) => dateRange(dates.fromDate, dates.toDate, { ...days, required: true, messages: faults }));
    // The counterpart for payouts: a filter by days is not held up by a missing payout.
    applyWhen(path, ({ value }) => value().selectedOption === '1', (payout) => requirePayout(payout, () => true));
  });
}
