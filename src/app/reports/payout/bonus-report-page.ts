/*
 * Shows one bonus report, chosen by the route's data out of a table of settings that names the
 * service call, the reply's field of rows and the first request. Each load sends `request`, and a
 * reply that is kept becomes the next one with its start index raised. Request, list and filter
 * therefore have to move together. Applying a filter rewrites the request and restarts the list,
 * while a reset puts request and filter back to blank.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { allPayouts, type PayoutChoice, type PayoutOffer } from '../../core/forms/payout-choice';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { ReportFilter } from '../../core/report/report-filter';
import { screenEntry } from '../../core/screen/screen-entry';
import { success } from '../../core/server/reply';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { RecordCardComponent } from '../../core/widgets/record-card';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { type Bonus, bonuses } from './bonuses';
import type { BonusRow, PayoutReportModel } from './commission-records';
import { MyCommissionService } from './my-commission-service';

/** The rows behind one of the member's bonuses. The server takes back its last reply as the next request. */
@Component({
  selector: 'app-bonus-report',
  imports: [AppHeaderComponent, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      [titleText]="report.title"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="canFilter()"
      [toShowBadge]="isFiltered()"
      [filteredCount]="list.count()"
      (openFilter)="filter.open()"
    />
    <app-report [prompt]="isFiltered() ? '' : (prompt | labelname)" (refreshed)="reset()">
      <app-record-card *reportRow="let row of list" [record]="row" [rows]="report.rows">
        <span head>{{ row[report.name] }}</span>
      </app-record-card>
    </app-report>
  `,
})
export class BonusReportPage {
  private readonly commission = inject(MyCommissionService);
  /**
   * The route's data must hold a key of `bonuses`, as the cast checks nothing at run time.
   * `filter`, `entry` and `request` read this field while they are initialised, so it has to stay
   * above them.
   */
  protected readonly report: Bonus = bonuses[inject(ActivatedRoute).snapshot.data['bonus'] as keyof typeof bonuses];
  protected readonly prompt = 'dashboard.mycommission.matchingincomereconsulationreport.taphere';

  protected readonly list = new PagedList<BonusRow>(() => this.load());
  protected readonly filter = new ReportFilter<PayoutChoice, PayoutOffer>({
    blank: allPayouts,
    choices: this.report.hasPlans ? { PlanTypeList: [] } : { PayoutNoList: [] },
    dialog: () => import('../../core/report/payout-filter-page').then((file) => file.ReportFilterPage),
    keepsChoices: true,
    changed: () => this.narrow(),
  });
  protected readonly entry = screenEntry([this.report.labels], {
    load: () => {
      this.reset();
      return this.list.restart();
    },
  });
  protected readonly canFilter = signal(true);
  protected readonly isFiltered = () => this.filter.model().isFilterApply;
  /**
   * What the next load sends. It is replaced and not changed in place, because `blank` is an
   * object shared through `bonuses`.
   */
  private request: PayoutReportModel = this.report.blank;

  /**
   * Loads nothing itself. On entry the restart comes after it, so that the load finds the blank
   * request and no old filter.
   */
  protected reset(): void {
    this.request = this.report.blank;
    this.filter.reset();
  }

  private narrow(): void {
    const { isFilterApply, selectedPlanType: SelectedPlanType, selectedPayoutNo, PayoutStartDate, PayoutEndDate } = this.filter.model();
    const noDates: Partial<PayoutReportModel> = { ddlOption: '0', HDatewiseFrom: '', DatewiseFrom: '', HDatewiseTo: '', DatewiseTo: '' };
    const payout: Partial<PayoutReportModel> = this.report.hasPlans ? { SelectedPayoutNo: selectedPayoutNo } : { PayoutNo: selectedPayoutNo, PayoutStartDate, PayoutEndDate };
    // Paging starts over, since the last reply may have left the index further on: after two pages
    // it stands at 2.
    const fresh = { StartRowIndex: 0, NumRows: 10, IsFilter: true };
    // Later spreads win, so the chosen values replace those that came back with the last reply,
    // and its other fields go along. A cleared filter drops all of that for the blank request.
    this.request = isFilterApply ? { ...this.request, ...noDates, SelectedPlanType, ...payout, ...fresh } : this.report.blank;
    void this.list.restart();
  }

  private async load() {
    const outcome = await this.commission[this.report.call](this.request);
    // A failure leaves `request` as it was, so another try asks for the same page.
    if (!outcome.ok) return outcome;
    const reply = outcome.data;
    const { hasPlans, unfiltered } = this.report;
    const keep = () => {
      // The index goes up by one for each reply, not by `NumRows`: 0 becomes 1, and a missing one
      // counts as 0. For filtered reports without plans `IsFilter` is set again over what the
      // reply says; otherwise the spread of a false value adds nothing.
      this.request = { ...reply, StartRowIndex: (Number(reply.StartRowIndex) || 0) + 1, ...(this.isFiltered() && !hasPlans && { IsFilter: true }) };
      this.offer(reply);
    };
    // A report marked 'nothing' still makes its unfiltered request, because the reply brings the
    // choices for the filter, but its rows are dropped.
    const rows = this.isFiltered() || unfiltered !== 'nothing' ? (reply[this.report.list] ?? []) : [];
    // Further pages come only without a filter, and an empty page ends them.
    return success({ rows, more: unfiltered === 'pages' && !this.isFiltered() && rows.length > 0, keep });
  }

  private offer({ PlanTypeList, PayoutNoList, PayoutStartDateList, PayoutEndDateList }: PayoutReportModel): void {
    this.filter.choices.set(this.report.hasPlans ? { PlanTypeList: PlanTypeList ?? [] } : { PayoutNoList, PayoutStartDateList, PayoutEndDateList });
    // A plan report that offers no plans cannot be narrowed, so its button goes. Under a filter
    // the button stays even then, as it is the way to clear it.
    if (this.report.hasPlans && !this.isFiltered() && !PlanTypeList?.length) this.canFilter.set(false);
  }
}
