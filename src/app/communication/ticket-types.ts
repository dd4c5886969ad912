import type { Choice } from '../core/server/records/address-records';

/** The list has only the first four fields. */
export interface TicketRecord {
  Id: number;
  TicketStatus: string;
  CreatedOn: string;
  Deparment: string;
  Subject: string;
  /** Formatted text. */
  Body: string;
  /** Names the document that came in last; empty when there is none. */
  DownloadGuid: string;
  TicketCustomerLines?: TicketCustomerLine[] | null;
}

export interface TicketCustomerLine {
  CreatedOn: string;
  /** Formatted text. */
  Body: string;
  User: string;
}

export interface NewTicketForm {
  AvailableDepartments: Choice[];
}

export interface NewTicketRequest {
  FullName: string;
  Subject: string;
  Enquiry: string;
  DepartmentId: number | string;
}

export interface TicketResponseRequest {
  Id: number;
  Body: string;
  AttachmentId?: string;
}
