import { Component, inject, signal } from '@angular/core';
import { writeMoment } from '../core/forms/dates';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter } from '../core/report/report-filter';
import { screenEntry } from '../core/screen/screen-entry';
import type { Choice } from '../core/server/records/address-records';
import { success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import type { RecordRow } from '../core/widgets/record-card';
import { LabelGroup } from '../labels/label-group';
import { allDirects, type DirectChoices, type KeyedChoice, type MyDirectRecord } from './downline-records';
import { figureRow, MemberCardComponent } from './member-card';
import { MyNetworkService } from './my-network-service';

const details: [label: string, field: keyof MyDirectRecord][] = [
  ['admin.customer.pancardconfirmation.joiningpackage', 'UpgradePakage'],
  ['admin.customerreport.paymode', 'Paymode'],
  ['admin.customerreport.packagename', 'PackName'],
  ['account.fields.lblavlamt', 'mjd_amount'],
  ['admin.customerreport.currentpackagename', 'PV_Name'],
  ['dashboard.mynetwork.mydirect.joiningstatus', 'PV_Name'],
  ['account.fields.lblsponname', 'SponsorName'],
  ['admin.message.composemesaage.sponserid', 'SponsorNo'],
  ['account.fields.mjd_adjustedto', 'SponsorNo'],
  ['admin.joiningdetailsreport.adjustedtoname', 'AdjustedToName'],
  ['position_wrt_me', 'Position_wrt_Me'],
  ['admin.compliance.dilistseller.mobileno', 'MobileNo'],
  ['admin.compliance.companyinfo.emailid', 'EmailID'],
  ['admin.customer.pancardconfirmation.pancardno', 'PancardNo'],
  ['account.fields.dateofbirth', 'DateofBirth'],
  ['account.customeraddresses', 'mpd_Address'],
  ['account.fields.country', 'MPD_Country'],
  ['State', 'mpd_State'],
  ['account.fields.city', 'mpd_city'],
  ['mpd_pincode', 'mpd_Pincode'],
  ['admin.catalog.products.fields.bv', 'PV_BVPts'],
  ['admin.catalog.products.fields.pv', 'PV_PVPts'],
  ['confirmleftbv', 'ConfLeftBV'],
  ['confirmrightbv', 'ConfRightBV'],
  ['totalconfbv', 'TotalConfBV'],
  ['admin.customerreport.confirmleftpv', 'ConfLeftPV'],
  ['admin.customerreport.confirmrightpv', 'ConfRightPV'],
  ['admin.joiningdetailsreport.totalconfpv', 'TotalConfPV'],
  ['confirmleftsale', 'ConfLeftSale'],
  ['confirmrightsale', 'ConfRightSale'],
  ['totalconfsale', 'TotalConfSale'],
  ['dashboard.mynetwork.mydirect.confirmedleftcount', 'ConfLeftCnt'],
  ['confirmrightcount', 'ConfRightCnt'],
  ['totalconfcnt', 'TotalConfCnt'],
];

const choicesOf = (list: KeyedChoice[] | null | undefined): Choice[] => (list ?? []).map(({ Key, Value }) => ({ Text: Key, Value: String(Value) }));
const idText = (id: number | null): string => (id === null ? '' : String(id));

/** Everybody whom the member has brought in. */
@Component({
  selector: 'app-my-direct',
  imports: [AppHeaderComponent, MemberCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="Dashboard.MyNetwork.Mydirect"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="list.count() > 0 || filter.model().isFilterApply || wasCleared()"
      [toShowBadge]="filter.model().isFilterApply"
      (openFilter)="filter.open()"
    />
    <app-report (refreshed)="filter.reset()">
      <app-member-card *reportRow="let row of list" [record]="row" [rows]="rows" [details]="details" [name]="row.mpd_name" [number]="row.mjd_memno" />
    </app-report>
  `,
})
export class MyDirectPage {
  private readonly network = inject(MyNetworkService);
  private readonly pageLength = inject(Values).recordPerPageCount;

  protected readonly list = new PagedList<MyDirectRecord>((place) => this.load(place));
  protected readonly filter = new ReportFilter<typeof allDirects, DirectChoices>({
    blank: allDirects,
    choices: { countries: [], packages: [] },
    dialog: () => import('./my-direct-filter-page').then((file) => file.MyDirectFilterPage),
    changed: () => {
      if (!this.filter.model().isFilterApply) this.wasCleared.set(true);
      void this.list.restart();
    },
  });
  protected readonly entry = screenEntry([LabelGroup.MyDirects], {
    load: () => {
      this.filter.reset();
      return this.list.restart();
    },
  });
  protected readonly wasCleared = signal(false);

  protected readonly rows: RecordRow<MyDirectRecord>[] = [
    { label: 'account.fields.txtmydoj', text: ({ mjd_DOJ }) => writeMoment(mjd_DOJ ?? '', 'DD/MM/YYYY hh:mm:ss A') },
    { label: 'admin.customerreport.confirmationdate', text: ({ confirmdate }) => confirmdate || '-' },
  ];
  protected readonly details = details.map(([label, field]) => figureRow<MyDirectRecord>(label, field));

  private async load({ row: start }: Place) {
    const { dateFrom, dateTo, country, state, city, package: chosen } = this.filter.model();
    const outcome = await this.network.getMyDirects({
      start,
      StartIndex: 0,
      length: this.pageLength,
      dateFrom,
      dateTo,
      country: idText(country),
      state: country === null ? '' : String(state ?? 0),
      city,
      package: String(chosen),
      Position_ID: 'All',
      RightSelectedField: [],
    });
    if (!outcome.ok) return outcome;
    const { result, total } = outcome.data;
    const keep = () => this.filter.choices.set({ countries: choicesOf(result.CountryList), packages: choicesOf(result.PackageList) });
    return success({ rows: result.dataTable, total, keep });
  }
}
