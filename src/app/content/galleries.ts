import type { Content, Outcome } from '../core/server/reply';
import { LabelGroup } from '../labels/label-group';
import type { EventRecord, VideoRecord } from './content-records';
import type { ContentService } from './content-service';

/** What lies in a folder: an event, a photo or a video. */
export type GalleryItem = Partial<EventRecord & VideoRecord>;

export interface GalleryFolder {
  Id: number;
  Name: string;
  ImageUrl?: string;
  ImageCount?: number;
}

/** What makes one of the galleries different from the others: events, photos and videos all lie in folders. */
export interface Gallery {
  labels: LabelGroup;
  title: string;
  /** What the screen of a folder is called; without it, like the folder. */
  itemsTitle?: string;
  path: string;
  /** By this name the folder is handed over. */
  folder: 'eventData' | 'photolistData' | 'videoAlbumTitle';
  folders: (service: ContentService) => Promise<Outcome<Content<GalleryFolder[]>>>;
  items: (service: ContentService, id: number) => Promise<Outcome<Content<{ PhotoAlbumList: GalleryItem[] }>>>;
  /** Whose messages beside an empty answer are told. */
  tells: 'both' | 'items' | 'none';
  kind: 'events' | 'photos' | 'videos';
}

export const galleries = {
  events: {
    labels: LabelGroup.Event,
    title: 'eventcategory.title',
    itemsTitle: 'eventlist.page.title',
    path: '/event-list',
    folder: 'eventData',
    folders: (service) => service.getEventCategories(),
    items: (service, id) => service.getEventList(id),
    tells: 'both',
    kind: 'events',
  },
  photos: {
    labels: LabelGroup.VideoGallery,
    title: 'imageGallery.title',
    path: '/photo-gallery-list',
    folder: 'photolistData',
    folders: (service) => service.getFolderDataList(),
    items: (service, id) => service.getphotoListDataList(id),
    tells: 'none',
    kind: 'photos',
  },
  videos: {
    labels: LabelGroup.VideoGallery,
    title: 'videogallery.title',
    itemsTitle: 'videoAlbum.title',
    path: '/video-gallery-list',
    folder: 'videoAlbumTitle',
    folders: (service) => service.getVideoGalleryFolderList(),
    items: (service, id) => service.getVideosListData(id),
    tells: 'items',
    kind: 'videos',
  },
} satisfies Record<string, Gallery>;
