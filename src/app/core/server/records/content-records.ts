export interface PagedListModel {
  FirstItem?: number;
  HasNextPage: boolean;
  HasPreviousPage: boolean;
  LastItem: number;
  PageIndex?: number;
  PageNumber: number;
  PageSize: number;
  TotalItems: number;
  TotalPages: number;
}

export interface NotificationRow {
  Subject: string;
  CreatedDate: string;
  /** Formatted text. */
  Body: string;
}
