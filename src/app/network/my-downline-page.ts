import { Component, computed, inject, signal } from '@angular/core';
import { writeMoment } from '../core/forms/dates';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter } from '../core/report/report-filter';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { LabelGroup } from '../labels/label-group';
import { dateRules } from './date-rules';
import { allDays, type MyDownlineReply, type MyDownlineRow } from './downline-records';
import { DownlineSummaryComponent, pair, type SummarySlide } from './downline-summary';
import { figureRow, MemberCardComponent } from './member-card';
import { MyNetworkService } from './my-network-service';

const moment = (text: string) => (text ? writeMoment(text, 'DD/MM/YYYY h:mm:ss A') : '-');

const twoLegs: SummarySlide[] = [
  { ...pair('MDD_LeftCnt', 'MDD_RightCnt'), always: true },
  { ...pair('MDD_ConfLeftCnt', 'MDD_ConfRightCnt'), always: true },
  pair('MDD_LeftBV', 'MDD_RightBV'),
  pair('MDD_ConfLeftBV', 'MDD_ConfRightBV'),
  pair('MDD_OwnPV', 'MDD_ConfOwnPV'),
  pair('MDD_OwnBV', 'MDD_ConfOwnBV'),
  pair('MDD_OwnSale', 'MDD_ConfOwnSale'),
];

const oneDownline: SummarySlide[] = [
  { lines: [['mdd_leftcnt', 'DownlineCount'], ['mdd_confleftcnt', 'ConfirmDownlineCount']], always: true },
  { lines: [['mdd_leftpv', 'DownlinePV'], ['mdd_confleftpv', 'ConfirmDownlinePV']], both: true },
  pair('DownlineBV', 'ConfirmDownlineBV'),
  pair('DownlineSale', 'ConfirmDownlineSale'),
  pair('OwnPV', 'ConfirmOwnPV'),
  pair('OwnBV', 'ConfirmOwnBV'),
  pair('OwnSale', 'ConfirmOwnSale'),
];

/** Everybody below the member in the binary tree. */
@Component({
  selector: 'app-mydownline-report',
  imports: [AppHeaderComponent, DownlineSummaryComponent, MemberCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="Dashboard.MyNetwork.MyDownline"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="list.count() > 0 || filter.model().isFilterApply"
      [toShowBadge]="filter.model().isFilterApply"
      (openFilter)="filter.open()"
    />
    <app-report (refreshed)="filter.reset()">
      @if (list.state() === 'loaded') {
        <app-downline-summary [summary]="summary()" [slides]="slides()" />
      }
      <app-member-card *reportRow="let row of list" [record]="row" [rows]="rows" [name]="row.Name" [number]="row.ID" [status]="row.Status" />
    </app-report>
  `,
})
export class MydownlineReportPage {
  private readonly network = inject(MyNetworkService);
  private readonly pageLength = inject(Values).recordPerPageCount;

  protected readonly list = new PagedList<MyDownlineRow>((place) => this.load(place));
  protected readonly filter = new ReportFilter({
    blank: allDays,
    choices: dateRules.downline,
    dialog: () => import('./date-filter-page').then((file) => file.DateFilterPage),
    changed: () => void this.list.restart(),
  });
  protected readonly entry = screenEntry([LabelGroup.MyDownline], {
    load: () => {
      this.filter.reset();
      return this.list.restart();
    },
  });
  protected readonly summary = signal<MyDownlineReply['TotalBinarydataTable'][number]>({});
  private readonly planType = signal(1);
  protected readonly slides = computed(() => (this.planType() === 2 ? oneDownline : twoLegs));

  protected readonly rows = [
    figureRow<MyDownlineRow>('account.fields.txtmydoj', 'DOJ', moment),
    figureRow<MyDownlineRow>('JoiningPackage', 'JoiningPackage'),
    figureRow<MyDownlineRow>('admin.customerreport.confirmationdate', 'ConfirmDate', moment),
    figureRow<MyDownlineRow>('currentpackage', 'CurrentPackage'),
    figureRow<MyDownlineRow>('admin.notification.fields.sponsorid', 'Sponsor ID'),
    figureRow<MyDownlineRow>('admin.customerreport.adjustedtoid', 'AdjustedToID'),
    figureRow<MyDownlineRow>('PositionWRTMe', 'PositionWRTMe'),
    figureRow<MyDownlineRow>('admin.customerreport.levelgrid', 'Level'),
  ];

  constructor() {
    void this.network.getPlansettingmain().then((outcome) => outcome.ok && this.planType.set(outcome.data));
  }

  private async load({ row }: Place) {
    const { from, to } = this.filter.model();
    const outcome = await this.network.getMyDownline(row, this.pageLength, from, to);
    if (!outcome.ok) return outcome;
    const { result, total } = outcome.data;
    return success({ rows: result.dataTable, total, keep: () => this.summary.set(result.TotalBinarydataTable?.[0] ?? {}) });
  }
}
