import { Component, input, linkedSignal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { allPayouts, type PayoutOffer } from '../../core/forms/payout-choice';
import { PayoutFieldsComponent } from '../../core/forms/payout-fields';
import { FilterFrameComponent } from '../../core/report/filter-frame';

/** Chooses the plan and the payout of a report. Nothing need be chosen. */
@Component({
  selector: 'app-plan-payout-filter',
  imports: [FilterFrameComponent, PayoutFieldsComponent],
  template: `
    <app-filter-frame clearText="" [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-payout-fields
            dateIn="Value"
            [fields]="fields"
            [offer]="choices()"
            [inSheet]="true"
            [planLabel]="label + 'SelectedPlanType'"
            [payoutLabel]="label + 'SelectedPayoutNo'"
            [startLabel]="label + 'PayoutStartDate'"
            [endLabel]="label + 'PayoutEndDate'"
          />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class PlanPayoutFilterPage {
  readonly filter = input(allPayouts);
  readonly choices = input<PayoutOffer>({ PlanTypeList: [], PayoutNoList: [] });
  protected readonly fields = form(linkedSignal(this.filter));
  protected readonly label = 'dashboard.MyCommission.MatchingIncomeReconsulationReport.';
}
