import type { Routes } from '@angular/router';

const statement = () => import('./statement-page').then((file) => file.WalletStatementPage);

export const walletRoutes: Routes = [
  { path: 'wallet-account-statement', loadComponent: statement, data: { statement: 'account' } },
  { path: 'wallet-account-statement-credit-note', loadComponent: statement, data: { statement: 'creditNote' } },
  { path: 'cashback-account-statement', loadComponent: statement, data: { statement: 'cashback' } },
  {
    path: 'wallet-account-statement-filter',
    loadComponent: () => import('./statement-filter-page').then((file) => file.WalletAccountStatementFilterPage),
  },
];
