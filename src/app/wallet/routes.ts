import type { Routes } from '@angular/router';

const statement = () => import('./statement-page').then((file) => file.WalletStatementPage);

export const walletRoutes: Routes = [
  {
    path: 'verify-ewallet-password-page',
    loadComponent: () => import('./verify-ewallet-password-page').then((file) => file.VerifyEwalletPasswordPage),
  },
  { path: 'add-money', loadComponent: () => import('./add-money-page').then((file) => file.AddMoneyPage) },
  { path: 'add-money-report', loadComponent: () => import('./add-money-report-page').then((file) => file.AddMoneyReportPage) },
  { path: 'add-meney-report-filter', loadComponent: () => import('./add-money-filter-page').then((file) => file.AddMeneyReportFilterPage) },
  { path: 'wallet-account-statement', loadComponent: statement, data: { statement: 'account' } },
  { path: 'wallet-account-statement-credit-note', loadComponent: statement, data: { statement: 'creditNote' } },
  { path: 'cashback-account-statement', loadComponent: statement, data: { statement: 'cashback' } },
  {
    path: 'wallet-account-statement-filter',
    loadComponent: () => import('./statement-filter-page').then((file) => file.WalletAccountStatementFilterPage),
  },
];
