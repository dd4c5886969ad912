import type { Routes } from '@angular/router';

export const epinRoutes: Routes = [
  { path: 'epin-place-order', loadComponent: () => import('./place-order-page').then((file) => file.EpinPlaceOrderPage) },
  { path: 'epin-vouchers', loadComponent: () => import('./vouchers-page').then((file) => file.EpinVouchersPage) },
  { path: 'epin-voucher-filter', loadComponent: () => import('./voucher-filter-page').then((file) => file.EpinVoucherFilterPage) },
  { path: 'epin-detail-report', loadComponent: () => import('./order-requests-page').then((file) => file.IssueEpinPage) },
  { path: 'epin-detail-filter', loadComponent: () => import('./order-filter-page').then((file) => file.EpinDetailFilterPage) },
  { path: 'epin-details', loadComponent: () => import('./order-details-page').then((file) => file.EpinDetailsPage) },
];
