import type { Routes } from '@angular/router';

export const epinRoutes: Routes = [
  { path: 'epin-place-order', loadComponent: () => import('./place-order-page').then((file) => file.EpinPlaceOrderPage) },
  { path: 'epin-detail-report', loadComponent: () => import('./order-requests-page').then((file) => file.IssueEpinPage) },
  { path: 'epin-detail-filter', loadComponent: () => import('./order-filter-page').then((file) => file.EpinDetailFilterPage) },
  { path: 'epin-details', loadComponent: () => import('./order-details-page').then((file) => file.EpinDetailsPage) },
];
