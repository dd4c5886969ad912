export interface NewsRow {
  Id: number;
  Title: string;
  CreatedOn: string;
  Short: string;
}

export interface NewsComment {
  CommentTitle: string;
  CustomerName: string;
  CreatedOn: string;
  CommentText?: string | null;
}

export interface NewsDetail {
  Id: number;
  Title: string;
  CreatedOn: string;
  /** Formatted text. */
  Full: string;
  Comments?: NewsComment[] | null;
}

export interface NewsCommentRequest {
  CommentTitle: string;
  CommentText: string;
  DisplayCaptcha: false;
}

export interface PhotoFolder {
  Id: number;
  Name: string;
  ImageUrl: string;
  ImageCount: number;
}

export interface VideoFolder {
  Id: number;
  Name: string;
  ImageUrl: string;
}

export interface VideoRecord {
  Name: string;
  /** The picture of the tile. */
  imageUrl: string;
  /** The video itself. */
  ImageUrl: string;
}

export interface EventCategory {
  Id: number;
  Name: string;
}

export interface EventRecord {
  Name: string;
  orgniser: string;
  venu: string;
  date: string;
  ImageUrl: string;
  ShortDesc: string;
  LongDesc: string;
}

export interface TrainingLink {
  Name: string;
  Link: string;
}

export interface DocumentRow {
  Id: number | string;
  DocumentName: string;
  FileName: string;
}

/** How moments are written here: Jun 15, 2025, 9:03:01 AM. */
export const mediumMoment = 'MMM D, YYYY, h:mm:ss A';
