import { inject, Service } from '@angular/core';
import { LocalStorageService } from '../core/device/local-storage-service';
import { Action, Controller } from '../core/server/app-constants';
import { content, firstText, readReply, success } from '../core/server/reply';
import { json, ServerCalls } from '../core/server/server-calls';
import { flagged, taken } from './communication-replies';
import type * as Ticket from './ticket-types';

/** What members ask the company for, and its answers. */
@Service()
export class TicketService extends ServerCalls {
  private readonly storage = inject(LocalStorageService);

  readonly getAddNewTicket = this.get(Controller.MyTicket, Action.GetAddNewTicket, content<Ticket.NewTicketForm>);
  /** Creates a ticket; there is none unless something comes back. */
  readonly getphotoListDataList = this.post(Controller.MyTicket, Action.AddNewTicket, taken,
    ({ FullName, Subject, Enquiry, DepartmentId }: Ticket.NewTicketRequest) => ({
      s: json({ FullName, Subject, Enquiry, DepartmentId, CanAddAttachment: false, CanSelectPriority: false, ...this.who() }),
      a: json(this.getCustomerId()),
    }));
  readonly getTicketsDataList = this.post(Controller.MyTicket, Action.GetTickets, content<{ Tickets?: Ticket.TicketRecord[] | null }>,
    () => ({ s: json(this.who()), a: json(this.getCustomerId()) }));
  readonly getTicketsDetails = this.post(Controller.MyTicket, Action.GetTicketCustomer, flagged<{ Ticket: Ticket.TicketRecord }>,
    (id: number) => ({ a: json(id) }));
  readonly createResponse = this.post(Controller.MyTicket, Action.TicketResponse, taken,
    (response: Ticket.TicketResponseRequest) => ({ a: json(response.Id), s: json(response) }));
  /** The address is complete. */
  readonly getAttachment = this.get(Controller.MyTicket, Action.GetAttachment, (answer) => readReply(answer, ({ r }) => success(firstText(r))),
    (downloadGuid: string) => ({ downloadGuid }));

  private who() {
    return { CustomerId: this.getCustomerId(), Email: this.storage.getCustomerEmail() };
  }
}
