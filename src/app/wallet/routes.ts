/*
 * Maps the wallet's paths to pages that are imported when their route is first opened. Three
 * statement paths lead to the same component and differ only in `data.statement`, by which that
 * page looks up its settings. Paths are compared letter by letter, so links have to use the
 * spellings found here.
 */
import type { Routes } from '@angular/router';

/**
 * Shared by the three statement routes. They are separate route objects, so by the router's
 * default rule going from one to another builds a new page, which matters because the page reads
 * `data` once, while it is constructed.
 */
const statement = () => import('./statement-page').then((file) => file.WalletStatementPage);

/**
 * Each `data.statement` must be a key of `statements`: the page casts it without a check, and an
 * unknown key would make its construction throw.
 */
export const walletRoutes: Routes = [
  // Without a payment nobody asks for the password
  { path: 'verify-ewallet-password-page', redirectTo: 'recharge-home' },
  { path: 'add-money', loadComponent: () => import('./add-money-page').then((file) => file.AddMoneyPage) },
  { path: 'add-money-report', loadComponent: () => import('./add-money-report-page').then((file) => file.AddMoneyReportPage) },
  { path: 'add-meney-report-filter', loadComponent: () => import('./add-money-filter-page').then((file) => file.AddMeneyReportFilterPage) },
  { path: 'wallet-account-statement', loadComponent: statement, data: { statement: 'account' } },
  { path: 'wallet-account-statement-credit-note', loadComponent: statement, data: { statement: 'creditNote' } },
  { path: 'cashback-account-statement', loadComponent: statement, data: { statement: 'cashback' } },
  {
    path: 'wallet-account-statement-filter',
    // The statement page imports the same component for its filter dialog, so a change to it shows
    // in both places.
    loadComponent: () => import('./statement-filter-page').then((file) => file.WalletAccountStatementFilterPage),
  },
  { path: 'wallet-change-password', loadComponent: () => import('./change-password-page').then((file) => file.EwalletChangePasswordPage) },
  { path: 'fund-transfer', loadComponent: () => import('./fund-transfer-page').then((file) => file.FundTransferPage) },
  { path: 'encash-request', loadComponent: () => import('./encash-request-page').then((file) => file.EncashRequestPage) },
  { path: 'encash-report', loadComponent: () => import('./encash-report-page').then((file) => file.EncashReportPage) },
  { path: 'encash-filter-reports', loadComponent: () => import('./encash-filter-page').then((file) => file.EncashFilterReportsPage) },
  { path: 'my-transction-filter', loadComponent: () => import('./transaction-filter-page').then((file) => file.MyTransctionFilterPage) },
  { path: 'my-wallet', loadComponent: () => import('./my-wallet-page').then((file) => file.MyWalletPage) },
  { path: 'purchase-transaction', loadComponent: () => import('./purchase-transaction-page').then((file) => file.PurchaseTransactionPage) },
  { path: 'set-ewallet-password', loadComponent: () => import('./set-ewallet-password-page').then((file) => file.SetEwalletPasswordPage) },
];
