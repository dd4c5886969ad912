import type { Routes } from '@angular/router';
import { ConnectionLostPage } from './connection-lost-page';
import { ServiceDownPage } from './service-down-page';

/** Two of them are there from the start: without a connection nothing more can be loaded. */
export const systemRoutes: Routes = [
  { path: 'connection-lost', component: ConnectionLostPage },
  { path: 'service-down', component: ServiceDownPage },
  { path: 'page-not-found', loadComponent: () => import('./page-not-found-page').then((file) => file.PageNotFoundPage) },
  { path: 'update-app', loadComponent: () => import('./update-app-page').then((file) => file.UpdateAppPage) },
  { path: 'blank', loadComponent: () => import('./blank-page').then((file) => file.BlankPage) },
];
