import type { Routes } from '@angular/router';

const bonus = (path: string, bonus: string) => ({
  path,
  loadComponent: () => import('./bonus-report-page').then((file) => file.BonusReportPage),
  data: { bonus },
});
const filter = (path: string, hasPlans = false) => ({
  path,
  loadComponent: () => import('../../core/report/payout-filter-page').then((file) => file.ReportFilterPage),
  data: { hasPlans },
});

export const payoutRoutes: Routes = [
  { path: 'commission-ledger', loadComponent: () => import('./commission-ledger-page').then((file) => file.CommissionLedgerPage) },
  { path: 'commission-ledger-filter', loadComponent: () => import('./ledger-filter-page').then((file) => file.CommissionLedgerFilterPage) },
  { path: 'commission-voucher', loadComponent: () => import('./commission-voucher-page').then((file) => file.CommissionVoucherPage) },
  { path: 'tds-details', loadComponent: () => import('./tds-details-page').then((file) => file.TdsDetailsPage) },
  { path: 'tds-filter', loadComponent: () => import('./tds-filter-page').then((file) => file.TdsFilterPage) },
  { path: 'form16', loadComponent: () => import('./form16-page').then((file) => file.Form16Page) },
  { path: 'form16filter', loadComponent: () => import('./form16-filter-page').then((file) => file.Form16filterPage) },
  bonus('team-performance-bonus-report', 'team'),
  bonus('referral-bonus-report', 'referral'),
  bonus('rank-income-report', 'rank'),
  bonus('monetoring-bonus-report', 'mentoring'),
  bonus('group-development-bonus-report', 'group'),
  filter('team-performance-bonus-filter'),
  filter('referrel-bonus-filter'),
  filter('rank-income-report-filter'),
  filter('mentoring-bonus-report-filter', true),
  filter('group-development-report-filter', true),
];
