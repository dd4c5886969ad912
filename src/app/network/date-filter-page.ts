import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { DateFieldComponent } from '../core/forms/date-field';
import { dateRange, type DateRangeRules } from '../core/forms/date-range';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { dateRules } from './date-rules';
import { allDays, dateWise } from './downline-records';

/** Narrows a downline report to some days. Where no day need be chosen, Apply without one merely closes the dialog. */
@Component({
  selector: 'app-date-filter',
  imports: [ChoiceFieldComponent, DateFieldComponent, FilterFrameComponent, FormField, LabelNamePipe],
  template: `
    <app-filter-frame [fields]="fields" [narrows]="narrows()">
      <ng-template>
        <section class="band form">
          <app-choice-field [formField]="fields.ddlOption" [options]="options" [inSheet]="true" [label]="'Dashboard.Mynetwork.MyDownline.ddlOption' | labelname" />
          <app-date-field [formField]="fields.from" [options]="choices()" [label]="'Dashboard.Mynetwork.MyDownline.DatewiseFrom' | labelname" />
          <app-date-field [formField]="fields.to" [options]="choices()" [label]="'Dashboard.Mynetwork.MyDownline.DatewiseTo' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class DateFilterPage {
  readonly filter = input(allDays);
  readonly choices = input<DateRangeRules>(dateRules[inject(ActivatedRoute).snapshot.data['rules'] as keyof typeof dateRules]);
  protected readonly options = dateWise.map(({ Text, Value }) => ({ label: Text, Value }));
  protected readonly fields = form(linkedSignal(this.filter), (path) => dateRange(path.from, path.to, () => this.choices()));
  protected readonly narrows = computed(() => !!this.choices().required || !!this.fields.from().value() || !!this.fields.to().value());
}
