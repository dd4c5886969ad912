import { Component, effect, inject } from '@angular/core';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter } from '../core/report/report-filter';
import { screenEntry } from '../core/screen/screen-entry';
import type { MemberSearchMatch } from '../core/server/records/report-records';
import { success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { LabelGroup } from '../labels/label-group';
import { everyone, type IdWiseDownlineRecord } from './downline-records';
import { figureRow, MemberCardComponent } from './member-card';
import { MyNetworkService } from './my-network-service';

const figures = (...fields: (keyof IdWiseDownlineRecord)[]) => fields.map((field) => figureRow<IdWiseDownlineRecord>(field, field));

/** The figures of everybody in the member's downline, or of one of them. */
@Component({
  selector: 'app-idwise-downline-report',
  imports: [AppHeaderComponent, MemberCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="Dashboard.MyNetwork.IDwisedownline"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="true"
      [toShowBadge]="filter.model().isFilterApply"
      (openFilter)="filter.open()"
    />
    <app-report (refreshed)="drop()">
      <app-member-card *reportRow="let row of list" [record]="row" [rows]="rows" [details]="details" [name]="row.Name" [number]="row.ID" [status]="row.Status" />
    </app-report>
  `,
})
export class IdwiseDownlineReportPage {
  private readonly network = inject(MyNetworkService);

  protected readonly list = new PagedList<IdWiseDownlineRecord>((place) => this.load(place));
  protected readonly filter = new ReportFilter({
    blank: everyone,
    dialog: () => import('./idwise-filter-page').then((file) => file.IdwiseFilterPage),
    keepsChoices: true,
    changed: () => {
      if (this.filter.model().isFilterApply) this.nameTaken();
      else this.taken = undefined;
      this.member = this.taken;
      void this.list.restart();
    },
  });
  protected readonly entry = screenEntry([LabelGroup.IdWiseDownline], {
    load: () => {
      this.member = this.taken = undefined;
      this.filter.reset();
      return this.list.restart();
    },
  });
  /** Whom the filter was applied with: the dialog may hold somebody else by now. */
  private member?: MemberSearchMatch;
  /** Who was found last in the dialog: a name that is only typed takes nobody, and Apply keeps to this one. */
  private taken?: MemberSearchMatch;

  protected readonly rows = figures(
    'LeftCount', 'RightCount', 'ConfirmLeftCount', 'ConfirmRightCount', 'LeftPV', 'RightPV', 'ConfirmLeftPV', 'ConfirmRightPV',
    'OwnPV', 'ConfirmOwnPV', 'DownlineCount', 'ConfirmDownlineCount', 'DownlinePV', 'ConfirmDownlinePV',
  );
  protected readonly details = figures(
    'LeftBV', 'RightBV', 'ConfirmLeftBV', 'ConfirmRightBV', 'DownlineBV', 'ConfirmDownlineBV', 'OwnBV', 'ConfirmOwnBV',
    'LeftSale', 'RightSale', 'ConfirmLeftSale', 'ConfirmRightSale', 'OwnSale', 'ConfirmOwnSale',
  );

  constructor() {
    effect(() => (this.taken = this.filter.model().member.chosen ?? this.taken));
  }

  /** The dialog goes on showing the member, who can be applied again. */
  protected drop(): void {
    this.member = undefined;
    this.filter.model.update((model) => ({ ...model, isFilterApply: false }));
  }

  /** The dialog shows who was applied, not what was typed since. */
  private nameTaken(): void {
    const chosen = this.taken;
    if (chosen) this.filter.model.update((model) => ({ ...model, member: { text: chosen.Name, chosen } }));
  }

  private async load({ row }: Place) {
    const outcome = await this.network.getIdWiseDownline(row, this.member);
    return outcome.ok ? success({ rows: outcome.data.result, total: outcome.data.total }) : outcome;
  }
}
