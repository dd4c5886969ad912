/** As the server sends them; they go back unchanged. */
export type Id = number | string;

export interface MessageRow {
  Id: Id;
  From: string;
  /** Formatted text. */
  To: string;
  Subject: string;
  Date: string;
  Message: string;
  IsRead: boolean;
}

export interface FolderRow {
  Id: Id;
  FolderName: string;
  NewCount: number | string;
  Value: number | string;
}

/** Where messages can be moved. */
export interface FolderOption {
  Value: number | string;
  Text: string;
}

export interface InboxReply {
  inboxHeaderDataTable?: MessageRow[] | null;
  FoldersList?: FolderOption[] | null;
}

/** What is sent. The server may have begun it; whatever else it put in goes back too. */
export interface ComposeMessageModel {
  ComposeMsgSubject: string;
  Body: string;
  MessageTo: number;
  SelectedIds?: Id | null;
}

export interface DownlineRow {
  Id: Id;
  Name: string;
  DOJ: string;
  SponsorId: Id;
  SponsorName: string;
  isChecked?: boolean;
}

/** Lists of folders begin with one that is none. */
export const isFolder = ({ Value }: { Value: number | string }) => String(Value) !== '0';

/** Each id is followed by a comma, the last one too. */
export const idList = (rows: readonly { Id: Id }[]) => rows.map(({ Id }) => `${Id},`).join('');

export interface NotificationRow {
  Subject: string;
  CreatedDate: string;
  /** Formatted text. */
  Body: string;
}
