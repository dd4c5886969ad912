import { Component, inject } from '@angular/core';
import { DeviceStore } from '../../core/device/device-store';
import { money } from '../../core/forms/money';
import { allPayouts, type PayoutChoice, type PayoutOffer } from '../../core/forms/payout-choice';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { ReportFilter } from '../../core/report/report-filter';
import { screenEntry } from '../../core/screen/screen-entry';
import type { PayoutCycleLists } from '../../core/server/records/report-records';
import { firstText, success } from '../../core/server/reply';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../../core/widgets/record-card';
import { withNumber } from '../../core/widgets/with-number';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { lastLevelPayout } from './last-choice';
import type { LevelReportRow } from './qualification-records';
import { QualificationService } from './qualification-service';

const everyRow = 1_000_000;

/** Who brought the member level income in a payout. */
@Component({
  selector: 'app-level-reconciliation-report',
  imports: [AppHeaderComponent, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="levelreconcilition.title"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="true"
      [toShowBadge]="filter.model().isFilterApply"
      (openFilter)="filter.open()"
    />
    <app-report [refresher]="false" [prompt]="filter.model().isFilterApply ? '' : (prompt | labelname)">
      <app-record-card *reportRow="let row of list" [record]="row" [rows]="rows">
        <span head>{{ withNumber(row.Name, row.ID) }}</span>
      </app-record-card>
    </app-report>
  `,
})
export class LevelReconciliationReportPage {
  private readonly service = inject(QualificationService);
  private readonly store = inject(DeviceStore);
  private readonly values = inject(Values);
  protected readonly withNumber = withNumber;
  protected readonly prompt = 'dashboard.mycommission.matchingincomereconsulationreport.taphere';

  protected readonly list = new PagedList<LevelReportRow>(() => this.load());
  protected readonly filter = new ReportFilter<PayoutChoice, PayoutOffer>({
    blank: allPayouts,
    choices: { PayoutNoList: [] },
    dialog: () => import('./level-reconciliation-filter-page').then((file) => file.LevelReconciliationReportFilterPage),
    changed: () => this.narrow(),
  });
  protected readonly entry = screenEntry([LabelGroup.LevelReconciliation], { load: () => this.list.restart() });
  /** Comes with each reply, and goes back with the next request. */
  private payout: { PayoutNo: number | string; PayoutStartDate?: string; PayoutEndDate?: string } = { PayoutNo: 0 };

  protected readonly rows: RecordRow<LevelReportRow>[] = [
    { label: 'levelreconcilition.label.FromID', text: 'FromID' },
    { label: 'levelreconcilition.label.LevelNo', text: 'LevelNo' },
    { label: 'levelreconcilition.label.LevelAmount', text: ({ LevelAmount }) => money(firstText(LevelAmount), `${this.values.selectedCurrency.Symbol ?? ''} `) },
  ];

  private narrow(): void {
    const { isFilterApply, selectedPayoutNo: PayoutNo, PayoutStartDate, PayoutEndDate } = this.filter.model();
    lastLevelPayout.keep(this.store, isFilterApply ? PayoutNo : undefined);
    this.payout = isFilterApply ? { PayoutNo, PayoutStartDate, PayoutEndDate } : { ...this.payout, PayoutNo: 0 };
    void this.list.restart();
  }

  private async load() {
    const { PayoutNo, PayoutStartDate, PayoutEndDate } = this.payout;
    const outcome = await this.service.getLevelReconsilationReport(0, everyRow, PayoutNo, PayoutStartDate, PayoutEndDate);
    if (!outcome.ok) return outcome;
    const { levelReportList, ...reply } = outcome.data.result;
    const keep = () => {
      this.payout = { PayoutNo: reply.PayoutNo, PayoutStartDate: reply.PayoutStartDate, PayoutEndDate: reply.PayoutEndDate };
      this.filter.choices.set(withoutNone(reply));
    };
    return success({ rows: this.filter.model().isFilterApply ? levelReportList : [], more: false, keep });
  }
}

/** The payout "0" is none to choose. Its dates go too, where they are there. */
function withoutNone(lists: { [list in keyof PayoutCycleLists]?: PayoutCycleLists[list] | null }): PayoutCycleLists {
  const payouts = lists.PayoutNoList ?? [];
  const real = <T>(list: T[] | null = []) => (list?.length === payouts.length ? list.filter((_, at) => String(payouts[at].Value) !== '0') : (list ?? []));
  return { PayoutNoList: real(payouts), PayoutStartDateList: real(lists.PayoutStartDateList), PayoutEndDateList: real(lists.PayoutEndDateList) };
}
