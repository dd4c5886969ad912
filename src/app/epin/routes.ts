import type { Routes } from '@angular/router';

export const epinRoutes: Routes = [
  { path: 'epin-place-order', loadComponent: () => import('./place-order-page').then((file) => file.EpinPlaceOrderPage) },
  { path: 'epin-vouchers', loadComponent: () => import('./vouchers-page').then((file) => file.EpinVouchersPage) },
  { path: 'epin-voucher-filter', loadComponent: () => import('./voucher-filter-page').then((file) => file.EpinVoucherFilterPage) },
  { path: 'epin-detail-report', loadComponent: () => import('./order-requests-page').then((file) => file.IssueEpinPage) },
  { path: 'epin-detail-filter', loadComponent: () => import('./order-filter-page').then((file) => file.EpinDetailFilterPage) },
  { path: 'epin-details', loadComponent: () => import('./order-details-page').then((file) => file.EpinDetailsPage) },
  { path: 'epin-report', loadComponent: () => import('./report-page').then((file) => file.EpinreportPage) },
  { path: 'epin-report-filter', loadComponent: () => import('./report-filter-page').then((file) => file.EpinReportFilterPage) },
  { path: 'epin-transfer', loadComponent: () => import('./transfer-page').then((file) => file.EpinTransferPage) },
  { path: 'select-epins', loadComponent: () => import('./select-epins-page').then((file) => file.SelectEpinsPage) },
  { path: 'select-epin-filter', loadComponent: () => import('./transfer-filter-page').then((file) => file.SelectEpinFilterPage) },
  { path: 'epin-redeem', loadComponent: () => import('./redeem-page').then((file) => file.EpinRedeemPage) },
  { path: 'select-redeem-epin', loadComponent: () => import('./select-redeem-epin-page').then((file) => file.SelectRedeemEpinPage) },
  { path: 'select-redeem-filter', loadComponent: () => import('./redeem-filter-page').then((file) => file.SelectRedeemFilterPage) },
  { path: 'check-epin', loadComponent: () => import('./check-page').then((file) => file.CheckEpinPage) },
  { path: 'epin-change-password', loadComponent: () => import('./change-password-page').then((file) => file.EPinChangePasswordPage) },
];
