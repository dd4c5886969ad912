import { Component, computed, inject, signal } from '@angular/core';
import { writeMoment } from '../core/forms/dates';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter } from '../core/report/report-filter';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { LabelGroup } from '../labels/label-group';
import { dateRules } from './date-rules';
import { allDays, dateWise, type DownlineSummary, type GenerationDownlineLists, type GenerationDownlineRequest, type GenerationDownlineRow } from './downline-records';
import { DownlineSummaryComponent, pair, type SummarySlide } from './downline-summary';
import { figureRow, MemberCardComponent } from './member-card';
import { MyNetworkService } from './my-network-service';

const blank: GenerationDownlineRequest = {
  StartIndex: 0, Length: 10, selectOptions: dateWise, ddlOption: 0,
  FromDate: '', ToDate: '', FromLevel: '', ToLevel: '', ProductId: '', FilterOptionId: '', PlanType: '', Position: '',
  PayoutValue: '', PayoutStartDate: '', PayoutEndDate: '',
  PackageList: [], PayoutStartDateList: [], PayoutEndDateList: [], payoutNoList: [], PlanTypeList: [], PositionList: [],
  isFilterApply: false, isFilterClear: false,
};

const day = (text: string) => writeMoment(text, 'DD/MM/YYYY');

/** Everybody whom the member's recruits have brought in, generation by generation. */
@Component({
  selector: 'app-generation-downline',
  imports: [AppHeaderComponent, DownlineSummaryComponent, MemberCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="Dashboard.MyNetwork.GeneratioDownline"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="canFilter()"
      [toShowBadge]="filter.model().isFilterApply"
      (openFilter)="filter.open()"
    />
    <app-report (refreshed)="reset()">
      @if (list.state() === 'loaded') {
        <app-downline-summary [summary]="summary()" [slides]="slides" />
      }
      <app-member-card *reportRow="let row of list" [record]="row" [rows]="rows" [name]="row.Name" [number]="row.ID" [status]="row.Status" />
    </app-report>
  `,
})
export class GenerationDownlinePage {
  private readonly network = inject(MyNetworkService);

  protected readonly list = new PagedList<GenerationDownlineRow>((place) => this.load(place));
  protected readonly filter = new ReportFilter({
    blank: allDays,
    choices: dateRules.generation,
    dialog: () => import('./date-filter-page').then((file) => file.DateFilterPage),
    changed: () => {
      this.wasAnswered.set(true);
      void this.list.restart();
    },
  });
  protected readonly entry = screenEntry([LabelGroup.GenerationDownline, LabelGroup.MyDownline], {
    load: () => {
      this.reset();
      return this.list.restart();
    },
  });
  private readonly wasAnswered = signal(false);
  protected readonly canFilter = computed(() => this.list.count() > 0 || this.wasAnswered());
  protected readonly summary = signal<DownlineSummary>({});
  /** They come with each reply and go back with the next request. */
  private lists?: GenerationDownlineLists;

  protected readonly slides: SummarySlide[] = [
    { ...pair('DownlineCount', 'ConfirmDownlineCount'), always: true },
    { ...pair('DownlinePV', 'ConfirmDownlinePV'), both: true },
    pair('DownlineBV', 'ConfirmDownlineBV'),
    { lines: [['admin.customers.customers.fields.dwnsale', 'DownlineSale'], ['confirmdownlinesale', 'ConfirmDownlineSale']] },
    pair('OwnPV', 'ConfirmOwnPV'),
    pair('OwnBV', 'ConfirmOwnBV'),
    pair('OwnSale', 'ConfirmOwnSale'),
  ];
  protected readonly rows = [
    figureRow<GenerationDownlineRow>('account.fields.memid', 'ID'),
    figureRow<GenerationDownlineRow>('admin.notification.fields.sponsorid', 'SponsorID'),
    figureRow<GenerationDownlineRow>('doj', 'DOJ', day),
    figureRow<GenerationDownlineRow>('admin.customerreport.levelgrid', 'Level'),
    figureRow<GenerationDownlineRow>('JoiningPackage', 'JoiningPackage'),
    figureRow<GenerationDownlineRow>('currentpackage', 'CurrentPackage'),
    { label: 'admin.customerreport.confirmationdate', text: ({ ConfirmDate }: GenerationDownlineRow) => (ConfirmDate ? day(ConfirmDate) : '-') },
    figureRow<GenerationDownlineRow>('admin.customerreport.adjustedtoid', 'AdjustedToID'),
    figureRow<GenerationDownlineRow>('PositionWRTMe', 'PositionWRTMe'),
  ];

  protected reset(): void {
    this.filter.reset();
    this.wasAnswered.set(false);
  }

  private async load({ row }: Place) {
    const { ddlOption, from, to, isFilterApply } = this.filter.model();
    const days = this.wasAnswered() ? { ddlOption, FromDate: from, ToDate: to, FilterOptionId: ddlOption, isFilterApply } : {};
    const outcome = await this.network.getGenerationDownline({ ...blank, StartIndex: row, ...days, ...this.lists });
    if (!outcome.ok) return outcome;
    const { dataTable, TotalBinarydataTable, PackageList, PayoutStartDateList, PayoutEndDateList, PayoutNoList, PlanTypeList, PositionList } = outcome.data.result;
    const keep = () => {
      this.lists = { PackageList, PayoutStartDateList, PayoutEndDateList, PayoutNoList, PlanTypeList, PositionList };
      this.summary.set(TotalBinarydataTable?.[0] ?? {});
    };
    return success({ rows: dataTable, total: outcome.data.total, keep });
  }
}
