/*
 * Lets the member pick one scheme in a filter dialog. The opener passes the current filter and the
 * choices as inputs, a form is built over them, and the filter frame receives that form.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { DeviceStore } from '../../core/device/device-store';
import { ChoiceFieldComponent } from '../../core/forms/choice-field';
import { FilterFrameComponent } from '../../core/report/filter-frame';
import type { Choice } from '../../core/server/records/address-records';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { lastScheme } from './last-choice';
import { allSchemes } from './qualification-records';

/** Narrows the report to one scheme: the one applied last is proposed, or else the first. */
@Component({
  selector: 'app-schemes-offers-filter',
  imports: [ChoiceFieldComponent, FilterFrameComponent, FormField, LabelNamePipe],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-choice-field [formField]="fields.scheme" [options]="choices()" [inSheet]="true" [label]="'Admin.Customers.Customers.List.lblSelectScheme' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class SchemesOffersFilterPage {
  private readonly store = inject(DeviceStore);

  /**
   * Supplies the form's other values, and its scheme when there is nothing to propose.
   */
  readonly filter = input(allSchemes);
  readonly choices = input<Choice[]>([]);
  /**
   * A linked signal can be edited, yet starts afresh when either input changes. With choices 3 and
   * 7 and 7 kept, 7 is proposed; if no kept scheme is found, 3. The spread leaves the shared
   * allSchemes unchanged.
   */
  protected readonly fields = form(
    linkedSignal(() => ({ ...this.filter(), scheme: lastScheme.find(this.store, this.choices()) ?? this.choices()[0]?.Value ?? this.filter().scheme })),
  );
}
