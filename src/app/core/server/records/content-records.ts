/**
 * Places one page within a longer list, with the list's totals.
 */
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
