/*
 * Lists the member's e-pin orders by status, each tab with its own paged list, behind a gate that
 * has to open first. All lists load through one method, which adds the applied filter to the
 * request and passes every reply through the gate. Changing the filter renews the open tab at once
 * and marks the others as out of date, so they load when they are next opened. A tap on an order
 * hands its row to the details page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import chevronForward from 'ionicons/chevron-forward.svg';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { Navigator } from '../core/navigation/navigator';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter } from '../core/report/report-filter';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { jsonText } from '../core/state/json-text';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { epinGate } from './epin-gate';
import { allOrders, type EpinOrderRequestRow, EpinOrderRequestStatus as Status, type OrderNarrowing } from './epin-records';
import { EpinService } from './epin-service';

/**
 * Names the record fields that can serve as the date of an order; which of them is shown depends
 * on the tab.
 */
type Day = 'PinRequestDateTime' | 'ComplitedDate' | 'RejectedDate';

const rowsWith = (day: Day): RecordRow<EpinOrderRequestRow>[] => [
  { label: 'admin.customer.fields.requestdetail.requestdatetime', text: day },
  { label: 'RequestedOn', text: 'RequestedOn' },
  { label: 'RequestedName', text: 'RequestedName' },
  { label: 'RequestedQuantity', text: 'RequestedQuantity' },
  { label: 'customers.Paymode', text: 'Paymode' },
];

/**
 * The same as having no filter: isFiltered looks for a value that is not empty and finds none
 * here.
 */
const noFilter: OrderNarrowing = { HFromDate: '', HToDate: '', RequestNo: '', TraderName: '', TraderId: '' };

/** The member's e-pin orders, a tab for each status. */
@Component({
  selector: 'app-epin-detail-report',
  imports: [
    AppHeaderComponent, AuthanticationForWalletComponent, IonIcon, IonSegment, IonSegmentButton, LabelNamePipe, RecordCardComponent, ReportComponent,
    ReportRow,
  ],
  template: `
    <app-app-header
      titleText="Admin.EpinOrderDetails"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="hasFilter()"
      [toShowBadge]="isFiltered()"
      (openFilter)="filter.open()"
    />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else {
      @if (gate.state() === 'open') {
        <nav>
          <ion-segment [scrollable]="true" [value]="tab().name" (ionChange)="show($event.detail.value)">
            @for (tab of tabs; track tab.name) {
              <ion-segment-button [value]="tab.name">{{ tab.label | labelname }}</ion-segment-button>
            }
          </ion-segment>
        </nav>
      }
      @for (tab of [tab()]; track tab.name) {
        <app-report (refreshed)="narrow(noFilter)">
          <app-record-card *reportRow="let order of tab.list" [record]="order" [rows]="tab.rows">
            <div head>#{{ order.RequestNo }}</div>
            <button type="button" class="link" (click)="epinDetails(order)">
              {{ 'order.shipments.viewdetails' | labelname }}<span class="heard"> #{{ order.RequestNo }}</span><ion-icon name="chevron-forward" aria-hidden="true" />
            </button>
          </app-record-card>
        </app-report>
      }
    }
  `,
})
export class IssueEpinPage {
  private readonly epin = inject(EpinService);
  private readonly navigator = inject(Navigator);
  private readonly pageLength = inject(Values).recordPerPageCount;

  /**
   * Built before the fields below, which works because the lists call load later, when they are
   * asked for rows. The first tab is the one that opens.
   */
  protected readonly tabs = [
    this.tabOf('pending', Status.Pending, 'Member.Epin.IssuEpunStatus.Pending', 'PinRequestDateTime'),
    this.tabOf('complete', Status.Complete, 'Member.Epin.IssuEpunStatus.Complite', 'ComplitedDate'),
    this.tabOf('rejected', Status.Rejected, 'Member.Epin.IssuEpunStatus.Rejected', 'RejectedDate'),
    this.tabOf('autoExpired', Status.AutoExpired, 'Member.Epin.IssuEpunStatus.AutoExpired', 'PinRequestDateTime'),
  ];
  /**
   * The template loops over this one tab, tracked by name, so a change of tab builds a new report
   * around the other list instead of reusing the old one.
   */
  protected readonly tab = signal(this.tabs[0]);
  /** Tabs whose orders fit the filter; any other one starts afresh when it is opened. */
  private readonly current = new Set(['pending']);

  protected readonly gate = epinGate(() => this.tab().list.restart());
  protected readonly entry = screenEntry([LabelGroup.EpinCommon, LabelGroup.EpinIssueReport], { load: () => this.tab().list.restart(), once: true });
  protected readonly filter = new ReportFilter({
    blank: allOrders,
    // Imported on demand, so the dialog's code is not fetched together with this page.
    dialog: () => import('./order-filter-page').then((file) => file.EpinDetailFilterPage),
    keepsChoices: true,
    changed: () => this.applyFilter(),
  });
  protected readonly noFilter = noFilter;
  /** What was applied, whatever the dialog keeps; nothing before the first filter. */
  private readonly wanted = signal<Partial<OrderNarrowing>>({});
  protected readonly isFiltered = computed(() => Object.values(this.wanted()).some((value) => value !== ''));
  /**
   * A filter that matches nothing leaves a count of 0, yet the button has to stay or the member
   * could not change that filter. An unfiltered empty list offers no button, nor does one that is
   * not loaded.
   */
  protected readonly hasFilter = computed(() => {
    const { list } = this.tab();
    return this.gate.state() === 'open' && list.state() === 'loaded' && (list.count() > 0 || this.isFiltered());
  });

  constructor() {
    addIcons({ chevronForward });
  }

  /**
   * The arrow function ties the list to its status; the place, with the page to fetch, comes from
   * the list at each load.
   */
  private tabOf(name: string, status: Status, label: string, day: Day) {
    return { name, label, rows: rowsWith(day), list: new PagedList<EpinOrderRequestRow>((place) => this.load(status, place)) };
  }

  protected show(name: unknown): void {
    // The name comes from an event and may be anything; one that fits no tab changes nothing.
    const tab = this.tabs.find((tab) => tab.name === name);
    if (!tab) return;
    this.tab.set(tab);
    // Must be worked out before the next line adds the name, or a tab would always pass as
    // current. On the first visit "complete" is not in the set and loads; on a return with 5
    // orders it stays as it is. A current tab with no orders that is not loading is asked for
    // again.
    const isShown = this.current.has(tab.name) && (tab.list.count() > 0 || tab.list.state() === 'loading');
    this.current.add(tab.name);
    if (!isShown) void tab.list.restart();
  }

  private applyFilter(): void {
    // The form spells its field HTodate, the request HToDate, so the two cannot simply be spread
    // into one another.
    const { HFromDate, HTodate, RequestNo, trader } = this.filter.model();
    // Has to come before the restart, since load reads the filter when it builds its request.
    this.narrow({ HFromDate, HToDate: HTodate, RequestNo, TraderName: trader.text, TraderId: trader.chosen?.Id ?? '' });
    void this.tab().list.restart();
  }

  /** From now on; the open tab is about to start afresh. */
  protected narrow(wanted: OrderNarrowing): void {
    this.wanted.set(wanted);
    // Forgets all tabs and then takes the open one back in, because its list is renewed right away
    // while the others still hold orders for the former filter.
    this.current.clear();
    this.current.add(this.tab().name);
  }

  private async load(RequestStatus: Status, { page }: Place) {
    // Reads the filter anew for each page. Before the first filter the spread adds no fields at
    // all; after a refresh it adds them empty.
    const request = { pageIndex: page, pageSize: this.pageLength, RequestStatus, WebApiFlag: true as const, ...this.wanted() };
    // The gate sees the reply first and may give back another outcome, so what follows works with
    // its answer and not with the raw reply.
    const outcome = this.gate.admit(await this.epin.IssueEpinRequestDetailsByPinStatus(request));
    return outcome.ok ? success({ rows: outcome.data.result.dataTable, total: outcome.data.result.rowTotal }) : outcome;
  }

  protected epinDetails(order: EpinOrderRequestRow): void {
    // The details page reads the row back under this same name, epinDetail, and returns to the
    // report if it is absent.
    void this.navigator.forward('/epin-details', { epinDetail: jsonText(order) });
  }
}
