/*
 * Maps the paths of the subscription, vacation and upgrade screens to pages that are imported when
 * first opened. Other pages navigate by the same texts, such as '/subscription-review-page' from
 * the form, so both sides must change together. The name after `file.` has to match the export
 * exactly, doubled "Page" included.
 */
import type { Routes } from '@angular/router';

export const subscriptionsRoutes: Routes = [
  { path: 'subscription-page', loadComponent: () => import('./subscription-page').then((file) => file.SubscriptionPagePage) },
  { path: 'subscription-review-page', loadComponent: () => import('./subscription-review-page').then((file) => file.SubscriptionReviewPagePage) },
  { path: 'subscription-success-page', loadComponent: () => import('./subscription-success-page').then((file) => file.SubscriptionSuccessPagePage) },
  { path: 'subscription-history', loadComponent: () => import('./subscription-history-page').then((file) => file.SubscriptionHistoryPage) },
  { path: 'vacation-page', loadComponent: () => import('./vacation-page').then((file) => file.VacationPagePage) },
  { path: 'upgrade-transaction', loadComponent: () => import('./upgrade-transaction-page').then((file) => file.UpgradeTransactionPage) },
  { path: 'upgrade-detail', loadComponent: () => import('./upgrade-detail-page').then((file) => file.UpgradeDetailPage) },
];
