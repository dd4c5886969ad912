import type { Routes } from '@angular/router';

const counts = () => import('./counts-page').then((file) => file.CountsPage);

export const dashboardRoutes: Routes = [
  { path: 'dashboard', loadComponent: () => import('./dashboard-page').then((file) => file.DashboardPage) },
  { path: 'dashboardtodaysdownline', loadComponent: counts, data: { counts: 'today' } },
  { path: 'dashboard-my-downline', loadComponent: counts, data: { counts: 'total' } },
  { path: 'dashboard-forth-coming-payouts-counts', loadComponent: counts, data: { counts: 'forthComing' } },
  { path: 'dashboard-recent-joining', loadComponent: () => import('./recent-joining-page').then((file) => file.RecentJoiningPage) },
  { path: 'dashboard-renew-details', loadComponent: () => import('./renewals-page').then((file) => file.RenewalsPage) },
  { path: 'dashboard-current-business', loadChildren: () => import('./sample-screens').then((file) => file.currentBusiness) },
  { path: 'dashboard-fast-track-scheme', loadChildren: () => import('./sample-screens').then((file) => file.fastTrackScheme) },
  { path: 'dashboard-repurchase-scheme', loadChildren: () => import('./sample-screens').then((file) => file.repurchaseScheme) },
  { path: 'dashboard-scheme-details', loadComponent: () => import('./scheme-details-page').then((file) => file.SchemeDetailsPage) },
];
