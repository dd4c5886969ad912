/*
 * Lists a member's orders page by page and opens one on request. The entry renews the paged list,
 * which calls back for each page it wants; the reply brings the rows, the total and two flags that
 * decide whether the cards show BV and PV. The status text of an order picks its chip from a
 * table.
 */
import { Component, computed, inject, signal } from '@angular/core';
import checkmarkCircle from 'ionicons/checkmark-circle.svg';
import chevronForward from 'ionicons/chevron-forward.svg';
import closeCircle from 'ionicons/close-circle.svg';
import stopwatchOutline from 'ionicons/stopwatch-outline.svg';
import timeOutline from 'ionicons/time-outline.svg';
import { Navigator } from '../../core/navigation/navigator';
import { PagedList, type Place } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { screenEntry } from '../../core/screen/screen-entry';
import { success } from '../../core/server/reply';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../../core/widgets/record-card';
import { StatusChipComponent } from '../../core/widgets/status-chip';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { OrderHistoryService } from './order-history-service';
import type { OrderDetailsState, OrderListRow } from './order-history-types';
import { listStatuses } from './order-status';

/** What a member has ordered, the newest first. */
@Component({
  selector: 'app-order-list',
  imports: [AppHeaderComponent, IonIcon, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent],
  template: `
    <app-app-header titleText="app.order.title" [toShowTitle]="entry.labelled()" [backButton]="showBack" [menuButton]="!showBack" />
    <app-report>
      <app-record-card *reportRow="let order of orders" [record]="order" [rows]="rows()">
        <div head>
          <p class="money">{{ order.OrderTotal }}</p>
          <p class="date">{{ order.CreatedDate }}</p>
        </div>
        @if (statuses[order.OrderStatus]; as status) {
          <app-status-chip end [tone]="status.tone">
            <ion-icon [name]="status.icon" aria-hidden="true" />{{ status.label | labelname }}
          </app-status-chip>
        }
        <button type="button" class="link" (click)="getOrderDetails(order)">
          {{ 'order.shipments.viewdetails' | labelname }}<span class="heard"> #{{ order.Id }}</span><ion-icon name="chevron-forward" aria-hidden="true" />
        </button>
      </app-record-card>
    </app-report>
  `,
  styles: `
    .date { font: var(--t-small); color: var(--soft); }
    app-status-chip ion-icon { margin-inline-end: var(--s1); font-size: 14px; vertical-align: -2px; }
    button { margin: -6px 0 calc(-1 * var(--s3)); padding: 0; border: 0; background: none; }
  `,
})
export class OrderListPage {
  private readonly history = inject(OrderHistoryService);
  private readonly navigator = inject(Navigator);
  /**
   * Taken once while the page is built, so every page of the list is asked for with the same
   * length.
   */
  private readonly pageLength = inject(Values).recordPerPageCount;

  /**
   * A missing flag counts as false. The header then shows the menu button in place of the back
   * button, never both.
   */
  protected readonly showBack = !!this.navigator.state<{ showBack: boolean }>().showBack;
  /**
   * The list hands over the place it wants, and the page turns that into a request.
   */
  protected readonly orders = new PagedList<OrderListRow>((place) => this.load(place));
  protected readonly entry = screenEntry([LabelGroup.OrderAndAddress], { load: () => this.orders.renew() });
  /**
   * Both start as hidden, so neither line shows before a reply has allowed it.
   */
  private readonly points = signal({ showBv: false, showPv: false });
  /**
   * The array itself reads no signal while it is built; the functions under when read the flags at
   * the moment they are called. A change of the flags therefore shows without new row definitions.
   */
  protected readonly rows = computed<RecordRow<OrderListRow>[]>(() => [
    { label: 'admin.affiliates.orders.customordernumber', text: 'Id' },
    { label: 'Account.Fields.TotalBV', text: 'BV', when: () => this.points().showBv },
    { label: 'Account.Fields.TotalPV', text: 'PV', when: () => this.points().showPv },
  ]);
  protected readonly statuses = listStatuses;

  constructor() {
    addIcons({ checkmarkCircle, chevronForward, closeCircle, stopwatchOutline, timeOutline });
  }

  protected getOrderDetails({ Id }: OrderListRow): void {
    // The origin goes along with the id, as the state type asks for both.
    const state: OrderDetailsState = { id: Id, fromPage: 'order-list' };
    void this.navigator.forward('/order-details', state);
  }

  /** The server counts pages. */
  private async load({ page }: Place) {
    // The page number goes out as startRowIndex in spite of that name: with a page length of 10,
    // page 2 sends 2 and 10, not 20 and 10.
    const reply = await this.history.getOrderlist(page, this.pageLength);
    if (!reply.ok) return reply;
    // The rows, the total and the flags share the first entry of the reply. If there is none, the
    // empty object leaves all four undefined instead of throwing.
    const { Orders: rows, OrderTotals: total, IsBvEnabled, IsPvEnabled } = reply.data.customerOrderList?.[0] ?? {};
    // The flags are not set here but handed over as a callback, which leaves it to the list when
    // they take effect. The double negation turns a missing flag into false.
    return success({ rows, total, keep: () => this.points.set({ showBv: !!IsBvEnabled, showPv: !!IsPvEnabled }) });
  }
}
