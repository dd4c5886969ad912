/*
 * Maps the paths of the content screens to page components that are loaded on demand. Each entry
 * gives the router a function, and the page's module is fetched when its path is visited. Events,
 * photos and videos share two pages, one for folders and one for items, and the `gallery` value in
 * the route data tells the page which of them to show.
 */
import type { Routes } from '@angular/router';

const folders = (path: string, gallery: string) => ({
  path,
  // The arrow function has to stay around `import()`: a bare call would fetch the page as soon as
  // the route table is built.
  loadComponent: () => import('./gallery-folders-page').then((file) => file.GalleryFoldersPage),
  data: { gallery },
});
const items = (path: string, gallery: string) => ({
  path,
  loadComponent: () => import('./gallery-items-page').then((file) => file.GalleryItemsPage),
  data: { gallery },
});

/**
 * The paths are distinct single segments without parameters or wildcards, so their order does not
 * decide which one matches.
 */
export const contentRoutes: Routes = [
  { path: 'news-list', loadComponent: () => import('./news-list-page').then((file) => file.NewsListPage) },
  { path: 'news-details', loadComponent: () => import('./news-details-page').then((file) => file.NewsDetailsPage) },
  { path: 'add-comment', loadComponent: () => import('./add-comment-page').then((file) => file.AddCommentPage) },
  folders('event-categories', 'events'),
  items('event-list', 'events'),
  { path: 'event-details', loadComponent: () => import('./event-details-page').then((file) => file.EventDetailsPage) },
  folders('photo-gallery-categories', 'photos'),
  items('photo-gallery-list', 'photos'),
  folders('video-gallery-categories', 'videos'),
  items('video-gallery-list', 'videos'),
  { path: 'training-module-page', loadComponent: () => import('./training-page').then((file) => file.TrainingModulePage) },
  { path: 'training-details', loadComponent: () => import('./training-details-page').then((file) => file.TrainingDetailsPage) },
  { path: 'download-document', loadComponent: () => import('./download-document-page').then((file) => file.DownloadDocumentPage) },
  { path: 'pop-up-modal', loadComponent: () => import('./pop-up-modal-page').then((file) => file.PopUpModalPage) },
  { path: 'referral-link', loadComponent: () => import('./referral-link-page').then((file) => file.ReferralLinkPage) },
  { path: 'referral-link-modal', loadComponent: () => import('./referral-link-modal-page').then((file) => file.ReferralLinkModalPage) },
  { path: 'faq', loadComponent: () => import('./faq-page').then((file) => file.FaqPage) },
  { path: 'offer-details', loadComponent: () => import('./offer-details-page').then((file) => file.OfferDetailsPage) },
];
