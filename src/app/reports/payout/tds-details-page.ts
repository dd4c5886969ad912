import { Component, inject, signal } from '@angular/core';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { ReportFilter } from '../../core/report/report-filter';
import { screenEntry } from '../../core/screen/screen-entry';
import type { Choice } from '../../core/server/records/address-records';
import { success } from '../../core/server/reply';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../../core/widgets/record-card';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { allPlans, taxRequest, type TaxRow } from './commission-records';
import { MyCommissionService } from './my-commission-service';

/** The tax taken from each of the member's payouts. */
@Component({
  selector: 'app-tds-details',
  imports: [AppHeaderComponent, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="Dashboard.Mycommision.TDSDetails"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="true"
      [toShowBadge]="filter.model().isFilterApply"
      (openFilter)="filter.open()"
    />
    <app-report>
      <app-record-card *reportRow="let row of list" [record]="row" [rows]="rows">
        <span head>{{ 'account.fields.payoutno' | labelname }} {{ row.PayoutNo }}</span>
      </app-record-card>
    </app-report>
  `,
})
export class TdsDetailsPage {
  private readonly commission = inject(MyCommissionService);

  protected readonly list = new PagedList<TaxRow>(() => this.load());
  protected readonly filter = new ReportFilter({
    blank: allPlans,
    choices: [] as Choice[],
    dialog: () => import('./tds-filter-page').then((file) => file.TdsFilterPage),
    changed: () => void this.list.restart(),
  });
  protected readonly entry = screenEntry([LabelGroup.TdsDetails], {
    load: () => {
      this.filter.reset();
      return this.list.restart();
    },
  });
  private readonly hasCycles = signal(false);

  protected readonly rows: RecordRow<TaxRow>[] = [
    { label: 'account.fields.totamt', text: 'TotAmt' },
    { label: 'account.fields.startdate', text: 'StartDate' },
    { label: 'account.fields.enddate', text: 'EndDate' },
    { label: 'Account.Fields.PDesc', text: 'PDesc' },
    { label: 'Account.Fields.Cycle', text: 'Cycle', when: () => this.hasCycles() },
    { label: '', text: 'Cycle', when: ({ Cycle }) => !!Cycle && !this.hasCycles() },
    { label: 'account.fields.ded2', text: 'Ded2' },
    { label: 'account.fields.damt', text: 'DAmt' },
  ];

  private async load() {
    const { isFilterApply, plan } = this.filter.model();
    const request = isFilterApply ? { ...taxRequest, ddltype: plan, BinaryIcomeType: 1 } : taxRequest;
    const outcome = await this.commission.getTdsReport(request, isFilterApply);
    if (!outcome.ok) return outcome;
    const { planList, tDSDdetailsReportDetails: rows, DailyBinaryFlag, BinaryIcomeType } = outcome.data;
    const keep = () => {
      this.filter.choices.set(planList ?? []);
      this.hasCycles.set(DailyBinaryFlag === true && Number(BinaryIcomeType) === 1);
    };
    return success({ rows, more: false, keep });
  }
}
