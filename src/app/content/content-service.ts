import { Service } from '@angular/core';
import { Action, Controller } from '../core/server/app-constants';
import type { PagedListModel } from '../core/server/records/content-records';
import { content, envelope, errorOrResult, textFirst } from '../core/server/reply';
import { json, ServerCalls, text } from '../core/server/server-calls';
import type * as Content from './content-records';
import { commentedNews, news } from './news-replies';

type Id = number | string;

/** What the company publishes for its members. */
@Service()
export class ContentService extends ServerCalls {
  readonly getNewsList = this.post(Controller.NewsApi, Action.GetNewsList, news<Content.NewsRow[]>,
    (model: PagedListModel) => ({ a: json(model), c: this.languageId }));
  readonly getNewsDetail = this.post(Controller.NewsApi, Action.GetNewsDetail, news<Content.NewsDetail>,
    (newsId: number) => ({ a: json(newsId) }));
  readonly addNewsComment = this.post(Controller.NewsApi, Action.AddComment, commentedNews<Content.NewsDetail>,
    (comment: Content.NewsCommentRequest, newsId: number) => ({
      a: json(comment),
      c: text(newsId),
      i: this.languageId,
      o: this.getCustomerId(),
    }));
  readonly getFolderDataList = this.get(Controller.ImageVideoGallery, Action.FolderList, content<Content.PhotoFolder[]>);
  readonly getphotoListDataList = this.post(Controller.ImageVideoGallery, Action.PhotoList,
    content<{ PhotoAlbumList: { ImageUrl: string }[] }>,
    (folderId: Id) => ({ a: text(folderId) }));
  readonly getVideoGalleryFolderList = this.get(Controller.VideoGallery, Action.FolderList, content<Content.VideoFolder[]>);
  readonly getVideosListData = this.post(Controller.VideoGallery, Action.VideoList, content<{ PhotoAlbumList: Content.VideoRecord[] }>,
    (folderId: Id) => ({ a: text(folderId) }));
  readonly getEventCategories = this.get(Controller.Event, Action.EventFolderList, content<Content.EventCategory[]>);
  readonly getEventList = this.post(Controller.Event, Action.EventPhotoList,
    content<{ FolderName: string; PhotoAlbumList: Content.EventRecord[] }>,
    (folderId: Id) => ({ a: text(folderId) }));
  readonly training = this.get(Controller.commonUtility, Action.TrainingModule, errorOrResult<Content.TrainingLink[]>);
  readonly downloadDocumentRepot = this.get(Controller.MyDetails, Action.ActiveDocmentList, envelope<Content.DocumentRow[]>);
  /** The path may begin with "~". */
  readonly downloadAtiveDocument = this.get(Controller.MyDetails, Action.ActiveDocmentDownload, textFirst, (id: Id) => ({ id }));
}
