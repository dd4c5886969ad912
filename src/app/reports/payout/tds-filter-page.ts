import { Component, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { ChoiceFieldComponent } from '../../core/forms/choice-field';
import { FilterFrameComponent } from '../../core/report/filter-frame';
import type { Choice } from '../../core/server/records/address-records';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { allPlans } from './commission-records';

/** Narrows the tax deductions to one plan. The first one is proposed; without plans Apply merely closes the dialog. */
@Component({
  selector: 'app-tds-filter',
  imports: [ChoiceFieldComponent, FilterFrameComponent, FormField, LabelNamePipe],
  template: `
    <app-filter-frame [fields]="fields" [narrows]="!!fields.plan().value()">
      <ng-template>
        <section class="band form">
          <app-choice-field [formField]="fields.plan" [options]="choices()" [label]="'account.fields.ddltype' | labelname" />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class TdsFilterPage {
  readonly filter = input(allPlans);
  readonly choices = input<Choice[]>([]);
  protected readonly fields = form(linkedSignal(() => ({ ...this.filter(), plan: this.filter().plan || this.choices()[0]?.Value || 0 })));
}
