import { Component, inject, input, linkedSignal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { form } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../../core/forms/choice-field';
import { DateFieldComponent } from '../../core/forms/date-field';
import { today } from '../../core/forms/dates';
import { allPayouts } from '../../core/forms/payout-choice';
import { TextFieldComponent } from '../../core/forms/text-field';
import { FilterFrameComponent } from '../../core/report/filter-frame';

type Field = { label: string; kind: 'text' | 'date' } | { label: string; kind: 'choice'; options: { Text: string; Value: string }[] };

export interface FixedFilter {
  title: string;
  fields: Field[];
}

const choice = (label: string, options: Record<string, string>): Field => ({
  label,
  kind: 'choice',
  options: Object.entries(options).map(([Value, Text]) => ({ Text, Value })),
});
const dates = { '01': '01-01-2020', '02': '02-01-2020', '03': '03-01-2020' };
const payout = [
  choice('Select Payout No.', { 'Payout No.1': 'Payout No.1', 'Payout No.2': 'Payout No.2', 'Payout No.3': 'Payout No.3' }),
  choice('Select Payout From Date', dates),
  choice('Select Payout To Date', dates),
];
const fund = [choice('Fund Name', { car: 'Car Fund', travel: 'Travel Bonus', house: 'House Fund' }), ...payout];

export const fixedFilters = {
  directBusiness: {
    title: 'My Direct Business Filter',
    fields: [
      choice('Select Option', { date: 'Date Wise' }),
      { label: 'Enter Distributor ID', kind: 'text' },
      { label: 'Enter Order No.', kind: 'text' },
      { label: 'Date wise from date', kind: 'date' },
      { label: 'Date wise to date', kind: 'date' },
    ],
  },
  freshBusiness: { title: 'Fresh Business Qualification Filter', fields: payout },
  points: {
    title: 'Point Details Filter',
    fields: [choice('Commission Wise', { monthly: 'Monthly Bonus', payfundout: 'Fund Bonus', commission: 'Franchise commission' }), ...fund],
  },
  fund: { title: 'Fund Qualification Filter', fields: fund },
  newFund: { title: 'New Fund Qualification Filter', fields: fund },
} satisfies Record<string, FixedFilter>;

/** A filter with choices of its own. It narrows nothing: every button merely closes it. */
@Component({
  selector: 'app-fixed-filter',
  imports: [ChoiceFieldComponent, DateFieldComponent, FilterFrameComponent, TextFieldComponent],
  template: `
    <app-filter-frame [titleText]="choices().title" [fields]="fields" [narrows]="false">
      <ng-template>
        <section class="band form">
          @for (field of choices().fields; track field.label) {
            @switch (field.kind) {
              @case ('choice') {
                <app-choice-field [label]="field.label" [options]="field.options" />
              }
              @case ('date') {
                <app-date-field [label]="field.label" [options]="days" />
              }
              @default {
                <app-text-field [label]="field.label" />
              }
            }
          }
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class FixedFilterPage {
  readonly filter = input(allPayouts);
  readonly choices = input(inject(ActivatedRoute).snapshot.data as FixedFilter);
  protected readonly days = { form: 'DD MMM YYYY', min: today } as const;
  protected readonly fields = form(linkedSignal(this.filter));
}
