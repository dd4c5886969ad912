import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { allPayouts, type PayoutChoice, type PayoutOffer } from '../../core/forms/payout-choice';
import { PagedList, type Place } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { ReportFilter } from '../../core/report/report-filter';
import { screenEntry } from '../../core/screen/screen-entry';
import { success } from '../../core/server/reply';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { RecordCardComponent } from '../../core/widgets/record-card';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { type PlanPayoutReport, planPayoutReports, type PlanPayoutRow } from './plan-payout-reports';
import type { LapsePairModel, MatchingIncomeModel } from './qualification-records';
import { QualificationService } from './qualification-service';

/** Rows of one payout of a plan. There are none before the member has chosen both; from then on the choice can only be changed. */
@Component({
  selector: 'app-plan-payout-report',
  imports: [AppHeaderComponent, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      [titleText]="report.title"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="canFilter()"
      (openFilter)="filter.open()"
    />
    <app-report [refresher]="false" [counts]="false" [prompt]="asksForFilter() ? (prompt | labelname) : ''">
      <app-record-card *reportRow="let row of list" [record]="row" [rows]="rows">
        <span head>{{ report.head(row) }}</span>
      </app-record-card>
    </app-report>
  `,
})
export class PlanPayoutReportPage {
  private readonly service = inject(QualificationService);
  private readonly values = inject(Values);
  protected readonly report: PlanPayoutReport = planPayoutReports[inject(ActivatedRoute).snapshot.data['report'] as keyof typeof planPayoutReports];
  protected readonly prompt = 'dashboard.mycommission.matchingincomereconsulationreport.taphere';
  protected readonly rows = this.report.rows(this.values.selectedCurrency.Symbol ?? '');

  protected readonly list = new PagedList<PlanPayoutRow>((place) => this.load(place));
  protected readonly filter = new ReportFilter<PayoutChoice, PayoutOffer>({
    blank: allPayouts,
    choices: {},
    dialog: () => import('./plan-payout-filter-page').then((file) => file.PlanPayoutFilterPage),
    changed: () => void this.list.restart(),
  });
  protected readonly entry = screenEntry([this.report.labels], { load: () => this.list.restart() });
  protected readonly canFilter = computed(() => {
    const { PlanTypeList, PayoutNoList } = this.filter.choices();
    return !!PlanTypeList?.length && !!PayoutNoList?.length;
  });
  protected readonly asksForFilter = computed(() => !this.filter.model().isFilterApply && this.canFilter());

  private async load({ row }: Place) {
    const { isFilterApply, selectedPlanType, selectedPayoutNo, PayoutStartDate, PayoutEndDate } = this.filter.model();
    const dates = this.filter.choices().PayoutNoList ? [PayoutStartDate, PayoutEndDate] : [];
    const outcome = await this.service[this.report.call](row, this.values.recordPerPageCount, selectedPayoutNo || 0, selectedPlanType, ...dates);
    if (!outcome.ok) return outcome;
    const reply: Partial<MatchingIncomeModel & LapsePairModel> = outcome.data.result;
    return success(isFilterApply ? { rows: reply[this.report.list] } : { rows: [], keep: () => this.take(reply) });
  }

  /** Before there is a filter, the server says which choice its dialog opens with. */
  private take({ PlanTypeList, PayoutNoList = [], PayoutStartDateList, PayoutEndDateList, ...reply }: Partial<MatchingIncomeModel>): void {
    const { SelectedPlanType: selectedPlanType = '', SelectedPayoutNo, PayoutStartDate = '', PayoutEndDate = '' } = reply;
    this.filter.choices.set({ PlanTypeList, PayoutNoList, PayoutStartDateList, PayoutEndDateList });
    const offered = { selectedPlanType, selectedPayoutNo: SelectedPayoutNo ?? 0, PayoutStartDate, PayoutEndDate };
    this.filter.model.update((model) => ({ ...model, ...offered }));
  }
}
