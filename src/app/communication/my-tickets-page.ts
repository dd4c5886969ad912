/*
 * Lists the member's tickets as cards with their status and opens one on request. The screen entry
 * starts the load, getTicket turns the server's answer into a single page for the list, and the
 * template draws a card for each row. Opening a ticket passes on its Id and not the record.
 */
import { Component, inject } from '@angular/core';
import chevronForward from 'ionicons/chevron-forward.svg';
import { Navigator } from '../core/navigation/navigator';
import { PagedList, type Page } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success, type Outcome } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { StatusChipComponent, toneOf } from '../core/widgets/status-chip';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { TicketService } from './ticket-service';
import type { TicketRecord } from './ticket-types';

/** What the member has asked the company. */
@Component({
  selector: 'app-my-tickets',
  imports: [AppHeaderComponent, IonIcon, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent],
  template: `
    <app-app-header titleText="web.catalog.membermenu.mytickets" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report [counts]="false">
      <app-record-card *reportRow="let ticket of list" [record]="ticket" [rows]="rows">
        <div head>{{ 'Account.myticket.tickets' | labelname }} #{{ ticket.Id }}</div>
        <app-status-chip end [tone]="toneOf(ticket.TicketStatus)">{{ ticket.TicketStatus }}</app-status-chip>
        <button type="button" class="link" (click)="ViewTicket(ticket)">
          {{ 'order.shipments.viewdetails' | labelname }}<span class="heard"> #{{ ticket.Id }}</span><ion-icon name="chevron-forward" aria-hidden="true" />
        </button>
      </app-record-card>
    </app-report>
  `,
})
export class MyTicketsPage {
  private readonly navigator = inject(Navigator);
  private readonly tickets = inject(TicketService);

  /**
   * The loader is an arrow function, so getTicket runs on a renewal and can then read the list it
   * belongs to.
   */
  protected readonly list = new PagedList<TicketRecord>(() => this.getTicket());
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman, LabelGroup.Dashboard], { load: () => this.list.renew() });
  /**
   * A template reaches just the members of its class, so the imported function is made one.
   */
  protected readonly toneOf = toneOf;
  /**
   * Here label is a label key and text the name of a TicketRecord field, spelled exactly as the
   * record spells it. A card shows these two lines under its head.
   */
  protected readonly rows: RecordRow<TicketRecord>[] = [
    { label: 'Account.myticket.Created.Date', text: 'CreatedOn' },
    { label: 'Account.myticket.Department', text: 'Deparment' },
  ];

  constructor() {
    addIcons({ chevronForward });
  }

  /** An answer that holds nothing changes nothing. */
  private async getTicket(): Promise<Outcome<Page<TicketRecord>>> {
    const outcome = await this.tickets.getTicketsDataList();
    // A failure goes to the list as it is, without touching content.
    if (!outcome.ok) return outcome;
    const { content } = outcome.data;
    // Without content, the rows already held are handed back as the new page; on a first load that
    // is an empty list. An answer with content replaces the rows, even if its Tickets is empty.
    // There is one page, so more is false.
    return success({ rows: content ? content.Tickets : this.list.pages().flat(), more: false });
  }

  protected ViewTicket({ Id }: TicketRecord): void {
    // The Id is wrapped in an object and written as JSON text, so a numeric Id of 12 travels as
    // {"data":12}. The reading side has to parse value and take data from it.
    void this.navigator.forward('/view-ticket', {}, { value: JSON.stringify({ data: Id }) });
  }
}
