/*
 * Lets the member choose a plan and one of its payouts, and fills in the two dates of that payout.
 * Where no plan is chosen, the lists come from the offer itself; a chosen plan starts a request,
 * and its reply takes the place of the offer. An effect then looks up the chosen payout in
 * whichever lists apply and writes its dates into the form, so the dates follow the choice and are
 * read-only on the screen.
 */
import { Component, computed, effect, inject, input, resource, untracked } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { AppApiService } from '../server/app-api-service';
import type { PayoutCycleLists } from '../server/records/report-records';
import { CustomLoaderComponent } from '../widgets/custom-loader';
import { TryAgainComponent } from '../widgets/try-again';
import { ChoiceFieldComponent } from './choice-field';
import { isChosen, type PayoutChoice, type PayoutOffer } from './payout-choice';
import { TextFieldComponent } from './text-field';

type Fields = { [Name in keyof PayoutChoice]: FieldTree<PayoutChoice[Name]> };

/** A plan, one of its payouts, and the two dates of that payout, as one group. */
@Component({
  selector: 'app-payout-fields',
  imports: [ChoiceFieldComponent, CustomLoaderComponent, FormField, LabelNamePipe, TextFieldComponent, TryAgainComponent],
  template: `
    @if (offer().PlanTypeList; as plans) {
      <app-choice-field [formField]="fields().selectedPlanType" [options]="plans" [inSheet]="inSheet()" [label]="planLabel() | labelname" />
    }
    @if (payoutsOfPlan.isLoading()) {
      <app-custom-loader />
    } @else if (payouts(); as payouts) {
      <app-choice-field
        [formField]="fields().selectedPayoutNo"
        [options]="payouts.PayoutNoList ?? []"
        [unlisted]="payoutNumber()"
        [inSheet]="inSheet()"
        [label]="payoutLabel() | labelname"
      />
      @if (payoutNumber()) {
        <div class="dates">
          <app-text-field [readonly]="true" [value]="fields().PayoutStartDate().value()" [label]="startLabel() | labelname" />
          <app-text-field [readonly]="true" [value]="fields().PayoutEndDate().value()" [label]="endLabel() | labelname" />
        </div>
      }
    } @else if (isPlanChosen()) {
      <app-try-again (again)="payoutsOfPlan.reload()" />
    }
  `,
  styles: `
    :host { display: block; }
    :host > * + * { margin-top: var(--s6); }
    app-custom-loader, app-try-again { padding-block: var(--s4); background: none; }
    .dates { display: grid; grid-template-columns: var(--two); align-items: end; gap: var(--s4); }
  `,
})
export class PayoutFieldsComponent {
  private readonly api = inject(AppApiService);
  private readonly feedback = inject(CommonUtilityService);

  readonly fields = input.required<Fields>();
  readonly offer = input.required<PayoutOffer>();
  /** Where the lists of dates have what is shown and sent. */
  readonly dateIn = input<'Text' | 'Value'>('Text');
  readonly inSheet = input(false);
  readonly planLabel = input('Dashboard.Mynetwork.MyDownline.PM_ID');
  readonly payoutLabel = input('Dashboard.Mynetwork.MyDownline.PN_ID');
  readonly startLabel = input('Payout From Date');
  readonly endLabel = input('Payout To Date');

  private readonly plan = computed(() => this.fields().selectedPlanType().value());
  /**
   * An offer without plans gives false whatever the plan field holds, so a leftover plan id starts
   * no request.
   */
  protected readonly isPlanChosen = computed(() => !!this.offer().PlanTypeList && isChosen(this.plan()));
  protected readonly payoutsOfPlan = resource({
    // While this is undefined the resource stays idle and the loader does not run. A new plan
    // aborts the request that is still running and starts another.
    params: () => (this.isPlanChosen() ? this.plan() : undefined),
    loader: async ({ params, abortSignal }) => {
      const reply = await this.api.getPayoutNoList(params, 1);
      if (reply.ok) return reply.data;
      // After a change of plan the failure belongs to the plan before, so it is not shown.
      if (!abortSignal.aborted) this.feedback.showErrorToast(reply.text);
      return undefined;
    },
  });
  protected readonly payouts = computed<Partial<PayoutCycleLists> | undefined>(() => {
    // `hasValue` comes first because reading `value()` of a resource in error throws. Undefined
    // here, once loading is over, brings up the button to try again.
    if (this.isPlanChosen()) return this.payoutsOfPlan.hasValue() ? this.payoutsOfPlan.value() : undefined;
    const { PlanTypeList, PayoutNoList } = this.offer();
    // With plans but no payouts of its own, the offer has nothing to choose from until a plan is
    // chosen, so the payout field stays away.
    return PlanTypeList && !PayoutNoList ? undefined : this.offer();
  });
  /** A payout outlives a change of the plan: it goes on showing, by its number, since it goes on counting. */
  protected readonly payoutNumber = computed(() => {
    const payout = this.fields().selectedPayoutNo().value();
    // An empty text, "0" and anything that is not a number all give '', which also hides the
    // dates.
    return Number(payout) > 0 ? String(payout) : '';
  });

  constructor() {
    effect(() => {
      const { PayoutNoList, PayoutStartDateList, PayoutEndDateList } = this.payouts() ?? {};
      // The three lists run in parallel: a payout found at index 2 has its dates at index 2 of the
      // other two. One that is not found gives -1, so both dates come out undefined and those in
      // the form stay.
      const at = PayoutNoList?.findIndex(({ Value }) => String(Value) === this.payoutNumber()) ?? -1;
      const [start, end] = [PayoutStartDateList?.[at], PayoutEndDateList?.[at]].map((date) => date?.[this.dateIn()]);
      // What is read in here does not become a dependency, so the effect follows the lists, the
      // payout and `dateIn`, but not the date fields that it writes.
      untracked(() => {
        if (start !== undefined) this.fields().PayoutStartDate().value.set(String(start));
        if (end !== undefined) this.fields().PayoutEndDate().value.set(String(end));
      });
    });
  }
}
