import { Component, effect, input, linkedSignal, untracked } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { DateFieldComponent } from '../core/forms/date-field';
import { dateRange } from '../core/forms/date-range';
import { PickerFieldComponent } from '../core/forms/picker-field';
import { PlaceChoice } from '../core/forms/place-choice';
import { FilterFrameComponent } from '../core/report/filter-frame';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { allDirects, type DirectChoices } from './downline-records';

const days = { form: 'DD/MM/YYYY' } as const;
const reversed = 'From Date should be less than To Date ';
const faults = { future: 'admin.validation.datelessthantoday', noTo: reversed, reversed };

/** Narrows the directs by package, day of joining and place. A last day may stand alone, a first one may not. */
@Component({
  selector: 'app-my-direct-filter',
  imports: [ChoiceFieldComponent, DateFieldComponent, FilterFrameComponent, FormField, LabelNamePipe, PickerFieldComponent],
  template: `
    <app-filter-frame titleText="mydirect.filter.title" [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-choice-field [formField]="fields.package" [options]="choices().packages" [label]="'dashboard.mynetwork.mydirect.packagelistname' | labelname" />
          <app-date-field [formField]="fields.dateFrom" [options]="days" [label]="'Dashboard.Mynetwork.MyDownline.DatewiseFrom' | labelname" />
          <app-date-field [formField]="fields.dateTo" [options]="days" [label]="'Dashboard.Mynetwork.MyDownline.DatewiseTo' | labelname" />
          <app-picker-field [value]="place.country()" [pick]="place.selectCountry" [label]="'Dashboard.Mynetwork.Mydirect.Country' | labelname" />
          <app-picker-field [value]="place.state()" [pick]="place.selectState" [label]="'Dashboard.Mynetwork.Mydirect.ddlState' | labelname" />
          <app-picker-field [value]="place.city()" [pick]="place.selectCity" [label]="'Dashboard.Mynetwork.Mydirect.ddlCity' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class MyDirectFilterPage {
  readonly filter = input(allDirects);
  readonly choices = input<DirectChoices>({ countries: [], packages: [] });
  protected readonly days = days;
  protected readonly fields = form(linkedSignal(this.filter), (path) =>
    dateRange(path.dateFrom, path.dateTo, { ...days, messages: faults }),
  );
  protected readonly place = new PlaceChoice(this.fields.country().value, this.fields.state().value, this.fields.cityId().value);

  constructor() {
    effect(() => this.place.offer(this.choices().countries));
    // The city goes out by its name, which comes a little later where one was chosen before.
    effect(() => {
      const name = this.place.city();
      if (name || this.fields.cityId().value() === null) untracked(() => this.fields.city().value.set(name));
    });
  }
}
