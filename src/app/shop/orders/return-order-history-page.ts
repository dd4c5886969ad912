/*
 * Shows the member's return requests as cards, each with the product name on top and the state as
 * a coloured chip. Entering the screen restarts the paged list, which gets its rows from `load()`.
 * That method asks the order history service and reshapes the reply into what the list takes.
 */
import { Component, inject } from '@angular/core';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { screenEntry } from '../../core/screen/screen-entry';
import { success } from '../../core/server/reply';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../../core/widgets/record-card';
import { StatusChipComponent, toneOf } from '../../core/widgets/status-chip';
import { LabelGroup } from '../../labels/label-group';
import { OrderHistoryService } from './order-history-service';
import type { CustomerReturnRequestRow } from './order-history-types';

/** What a member has asked to send back. */
@Component({
  selector: 'app-return-order-history',
  imports: [AppHeaderComponent, RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent],
  template: `
    <app-app-header titleText="account.customerreturnrequests" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report [counts]="false">
      <app-record-card *reportRow="let request of requests" [record]="request" [rows]="rows">
        <span head>{{ request.ProductName }}</span>
        <app-status-chip end [tone]="toneOf(request.ReturnRequestStatus)">{{ request.ReturnRequestStatus }}</app-status-chip>
      </app-record-card>
    </app-report>
  `,
})
export class ReturnOrderHistoryPage {
  private readonly history = inject(OrderHistoryService);

  /**
   * A template reaches only members of its class, so the imported function is put on it.
   */
  protected readonly toneOf = toneOf;
  protected readonly requests = new PagedList<CustomerReturnRequestRow>(() => this.load());
  protected readonly entry = screenEntry([LabelGroup.returnorder, LabelGroup.OrderAndAddress], { load: () => this.requests.restart() });
  /**
   * `text` names the field of the request that fills the row. A request without an action has no
   * action row, because of `when`.
   */
  protected readonly rows: RecordRow<CustomerReturnRequestRow>[] = [
    { label: 'admin.orders.fields.id', text: 'Id' },
    { label: 'orderreturn.label.reason', text: 'ReturnReason' },
    { label: 'orderreturn.label.action', text: 'ReturnAction', when: ({ ReturnAction }) => !!ReturnAction },
    { label: 'account.customerreturnrequests.comments', text: 'Comments' },
    { label: 'account.customerreturnrequests.date', text: 'CreatedUTCOn' },
  ];

  private async load() {
    const reply = await this.history.getReturnReqHistory();
    // The service is asked without a page number, so `more: false` marks this one reply as the
    // whole list. A failed reply goes on unchanged, with its own error.
    return reply.ok ? success({ rows: reply.data.Items, more: false }) : reply;
  }
}
