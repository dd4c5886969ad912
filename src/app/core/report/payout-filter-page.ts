/*
 * Lets the member pick a payout inside the filter frame, which checks the form and closes the
 * dialog. The form edits a linked copy of `filter`, so the input itself stays as it was. Whether
 * `choices` has a `PlanTypeList` decides both what is offered and what `requirePayout` is told
 * about plans.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { ActivatedRoute } from '@angular/router';
import { allPayouts, type PayoutChoice, type PayoutOffer, requirePayout } from '../forms/payout-choice';
import { PayoutFieldsComponent } from '../forms/payout-fields';
import { FilterFrameComponent } from './filter-frame';
import type { FilterModel } from './report-filter';

/**
 * Its empty value matches the `selectedPlanType` that the form starts with while no filter is
 * applied.
 */
const noPlan = { Text: 'Select Plan Type', Value: '' };

/** Narrows a report to one payout, chosen among those of a plan where the report has plans. */
@Component({
  selector: 'app-report-filter',
  imports: [FilterFrameComponent, PayoutFieldsComponent],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form"><app-payout-fields [fields]="fields" [offer]="offer()" /></section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class ReportFilterPage {
  readonly filter = input<PayoutChoice & Partial<FilterModel>>(allPayouts);
  /**
   * Holds until choices are passed in. Even an empty `PlanTypeList` counts as having plans, and
   * then offers just `noPlan`.
   */
  readonly choices = input<PayoutOffer>(inject(ActivatedRoute).snapshot.data['hasPlans'] ? { PlanTypeList: [] } : { PayoutNoList: [] });
  protected readonly offer = computed(() => {
    const { PlanTypeList, ...payouts } = this.choices();
    return PlanTypeList ? { PlanTypeList: [noPlan, ...PlanTypeList] } : payouts;
  });
  /** A plan stays only once it was applied, a payout in any case. */
  protected readonly fields = form(
    linkedSignal<PayoutChoice>(() => (this.filter().isFilterApply ? this.filter() : { ...this.filter(), selectedPlanType: '' })),
    (path) => requirePayout(path, () => !!this.choices().PlanTypeList),
  );
}
