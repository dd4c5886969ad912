/*
 * Shows one e-pin order that reaches the page as JSON text in the navigation state. The row's
 * HRequestNo fetches the summary, and the summary in turn fetches the order lines, so the two
 * requests cannot run side by side. The screen entry runs this load and holds its result, which
 * the template draws as one card for the sums and one for each line. Until there is data, the
 * waiting component stands in their place. Opened without an order, the page leaves for the
 * report.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { InstalledApp } from '../core/device/installed-app';
import { money } from '../core/forms/money';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { success } from '../core/server/reply';
import { fromJsonText, type JsonText } from '../core/state/json-text';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { StatusChipComponent, type Tone } from '../core/widgets/status-chip';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { type EpinOrderLine, type EpinOrderRequestRow, EpinOrderRequestStatus as Status, type EpinOrderSummary } from './epin-records';
import { EpinService } from './epin-service';

/**
 * Partial, because a status without an entry here yields undefined: the template then leaves the
 * chip out instead of showing an empty one.
 */
const statuses: Partial<Record<Status, { label: string; tone: Tone }>> = {
  [Status.Pending]: { label: 'admin.customers.customers.fields.pending', tone: 'wait' },
  [Status.Complete]: { label: 'admin.customers.customers.fields.complete', tone: 'good' },
  [Status.Rejected]: { label: 'admin.customers.customers.fields.rejected', tone: 'bad' },
  [Status.AutoExpired]: { label: 'admin.customers.customers.fields.autoexpired', tone: 'off' },
};

/** One e-pin order: its sums, and what was ordered. */
@Component({
  selector: 'app-epin-details',
  imports: [AppHeaderComponent, IonContent, LabelNamePipe, RecordCardComponent, StatusChipComponent, WaitingComponent],
  template: `
    <app-app-header titleText="admin.traderepin.epindetails" [toShowTitle]="entry.labelled()" [backButton]="true" />
    <ion-content>
      @if (entry.data(); as order) {
        <app-record-card [record]="order.summary" [rows]="rows">
          <div head>#{{ order.summary.RequestNo }}</div>
          @if (statuses[order.summary.RequestStatus]; as status) {
            <app-status-chip end [tone]="status.tone">{{ status.label | labelname }}</app-status-chip>
          }
        </app-record-card>
        @for (line of order.lines; track $index) {
          <app-record-card [record]="line" [rows]="lineRows">
            <div head>{{ line.VoucherName }}</div>
            <span end class="money">{{ price(line.NetAmount) }}</span>
          </app-record-card>
        }
      } @else {
        <app-waiting [entry]="entry" />
      }
    </ion-content>
  `,
})
export class EpinDetailsPage {
  private readonly app = inject(InstalledApp);
  private readonly epin = inject(EpinService);
  private readonly navigator = inject(Navigator);
  private readonly values = inject(Values);

  /**
   * Undefined when the navigation state carries no order. The next field keeps that undefined
   * instead of parsing it, and both the load condition and the way back to the report depend on
   * it.
   */
  private readonly handed = this.navigator.state<{ epinDetail: JsonText<EpinOrderRequestRow> }>().epinDetail;
  private readonly order = this.handed && fromJsonText(this.handed);
  /**
   * The condition keeps the load from running without an order, which would ask the server for an
   * empty request number.
   */
  protected readonly entry = screenEntry([LabelGroup.EpinDetail], { when: () => this.order, once: true, load: () => this.load() });
  protected readonly statuses = statuses;

  /**
   * Reads the currency symbol at each call, not once at creation. Amounts that go straight to
   * money() are formatted without being given this symbol.
   */
  protected readonly price = (amount: number | string) => money(amount, this.values.selectedCurrency.Symbol);
  protected readonly rows: RecordRow<EpinOrderSummary>[] = [
    { label: 'account.fields.netamt', text: ({ NetAmount }) => this.price(NetAmount) },
    { label: 'admin.customer.fields.requestdetail.voucherwisetotaldiscount', text: ({ VoucherWiseTotalDiscount }) => money(VoucherWiseTotalDiscount) },
    { label: 'admin.customer.fields.requestdetail.ordertotaldiscount', text: ({ OrderTotalDiscount }) => money(OrderTotalDiscount) },
    { label: 'Payable amount', text: ({ PaybleAmount }) => this.price(PaybleAmount) },
    { label: 'admin.customers.customers.fields.paymode', text: 'Paymode' },
    { label: 'admin.customers.customers.fields.requestedname', text: () => this.order?.RequestedName || '-' },
    { label: 'admin.customers.customers.fields.etremark', text: ({ Remark }) => Remark ?? '-' },
    {
      label: 'Admin.Catalog.Products.Fields.PaymentProof',
      text: () => 'View',
      // An order without an image has no such row, so the fallbacks in the opener below merely
      // satisfy the type.
      when: ({ ImageUrl }) => !!ImageUrl,
      // Drops the first character of ImageUrl, whatever it is, before the rest goes to openPage:
      // "/a/b" becomes "a/b".
      open: ({ ImageUrl }) => void this.app.openPage(ImageUrl?.slice(1) ?? ''),
    },
  ];
  protected readonly lineRows: RecordRow<EpinOrderLine>[] = [
    { label: 'admin.customer.fields.epinrequest.epintype', text: 'EpinType' },
    { label: 'admin.promotions.discounts.fields.discountamount', text: ({ DiscountAmount }) => money(DiscountAmount) },
    { label: 'admin.customer.fields.epinrequest.totaldiscount', text: ({ TotalDiscount }) => this.price(TotalDiscount) },
    { label: 'admin.customer.fields.requestdetail.requestedquantity', text: 'RequestedQuantity' },
    {
      label: 'admin.customers.customers.fields.issued.quantity',
      text: 'IssuedQuantity',
      // Hides the row while nothing has been issued: null, 0 and "0" all become 0 here, whereas
      // "3" becomes 3 and shows it.
      when: ({ IssuedQuantity }) => !!Number(IssuedQuantity ?? 0),
    },
  ];

  /** Without an order there is nothing to show. */
  ionViewDidEnter(): void {
    // Runs on every entry into the view. The order is read once, at creation, so the answer stays
    // the same for the life of the page.
    if (!this.order) void this.navigator.root('/epin-detail-report');
  }

  /**
   * Gives the entry either both parts or the first failure as it came; a summary whose lines
   * failed to load is not shown by itself.
   */
  private async load() {
    const summary = await this.epin.EPinDetailSummeryList(this.order?.HRequestNo ?? '');
    if (!summary.ok) return summary;
    // Takes the whole summary record as its argument, not the request number, so it has to wait
    // for the first reply.
    const lines = await this.epin.EPinDetailList(summary.data);
    return lines.ok ? success({ summary: summary.data, lines: lines.data.dataTable }) : lines;
  }
}
