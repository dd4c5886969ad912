/*
 * Maps the paths of the qualification reports to their screens. Every screen is imported on
 * demand, so its code loads when its path is first visited. Small helpers build the entries that
 * differ only in path and key, and route data tells a shared page which report or list to show.
 * The router compares whole path segments, so a report's path does not catch that of its filter.
 */
import type { Routes } from '@angular/router';

const levelFilter = () => import('./level-reconciliation-filter-page').then((file) => file.LevelReconciliationReportFilterPage);
/**
 * Two paths share this page and differ in data.report, 'matching' or 'lapse'.
 */
const planPayout = () => import('./plan-payout-report-page').then((file) => file.PlanPayoutReportPage);
const planPayoutFilter = () => import('./plan-payout-filter-page').then((file) => file.PlanPayoutFilterPage);
/**
 * The list name must be a key of rankLists in rank-page.ts. It is a plain string here, so the
 * compiler does not catch a misspelt one.
 */
const ranks = (path: string, list: string) => ({ path, loadComponent: () => import('./rank-page').then((file) => file.RankPage), data: { ranks: list } });

/**
 * A type-only import: it gives the names of the exports without loading the module.
 */
type Samples = typeof import('./sample-screens');
/**
 * Uses loadChildren, so the chosen export has to be a set of child routes, not a component. A name
 * that sample-screens.ts does not export fails to compile.
 */
const samples = (path: string, screen: keyof Samples) => ({ path, loadChildren: () => import('./sample-screens').then((file) => file[screen]) });

/**
 * Taken from the object itself, so a filter added there is accepted here at once.
 */
type Filters = typeof import('./fixed-filter-page')['fixedFilters'];
const fixedFilter = (path: string, filter: keyof Filters) => ({
  path,
  // The filter's data lives in the same lazy file as its page, so it cannot be written into the
  // outer route without loading that file early. Hence a single child with an empty path, made
  // after the import, which keeps the outer path unchanged.
  loadChildren: () => import('./fixed-filter-page').then((file) => [{ path: '', component: file.FixedFilterPage, data: file.fixedFilters[filter] }]),
});

/**
 * Paths are spelled as they are navigated to, for example 'matching-reconcilation-filter', so
 * correcting one here alone breaks the links to it.
 */
export const qualificationRoutes: Routes = [
  { path: 'level-reconciliation-report', loadComponent: () => import('./level-reconciliation-page').then((file) => file.LevelReconciliationReportPage) },
  { path: 'level-reconciliation-report-filter', loadComponent: levelFilter },
  { path: 'matching-reconcilation-report', loadComponent: planPayout, data: { report: 'matching' } },
  { path: 'matching-reconcilation-filter', loadComponent: planPayoutFilter },
  { path: 'lapse-pair-report', loadComponent: planPayout, data: { report: 'lapse' } },
  { path: 'lapse-pair-report-filter', loadComponent: planPayoutFilter },
  { path: 'award-details', loadComponent: () => import('./award-details-page').then((file) => file.AwardDetailsPage) },
  { path: 'schemes-and-offers', loadComponent: () => import('./schemes-and-offers-page').then((file) => file.SchemesAndOffersPage) },
  { path: 'schemes-offers-filter', loadComponent: () => import('./schemes-offers-filter-page').then((file) => file.SchemesOffersFilterPage) },
  ranks('rank-qualification-report', 'qualification'),
  ranks('rank-bonus-qualification-report', 'bonus'),
  ranks('rank-details-page', 'details'),
  samples('fasttrack-scheme-qualifiers', 'fasttrackSchemeQualifiers'),
  samples('fasttrack-scheme-details', 'fasttrackSchemeDetails'),
  samples('monthly-scheme-details', 'monthlySchemeDetails'),
  samples('monthly-scheme-qualifiers', 'monthlySchemeQualifiers'),
  samples('repurchase-scheme-qualifiers', 'repurchaseSchemeQualifiers'),
  samples('direct-business-report', 'directBusinessReport'),
  samples('fresh-business-qualification', 'freshBusinessQualification'),
  samples('point-details', 'pointDetails'),
  samples('referrrel-business-report', 'referrrelBusinessReport'),
  samples('download-tds', 'downloadTds'),
  fixedFilter('my-direct-business-filter', 'directBusiness'),
  fixedFilter('fresh-business-filter', 'freshBusiness'),
  fixedFilter('point-details-filter', 'points'),
  fixedFilter('fund-qualification-report-filter', 'fund'),
  fixedFilter('new-fund-qualification-filter', 'newFund'),
  { path: 'statewise-business', loadComponent: () => import('./statewise-business-page').then((file) => file.StatewiseBusinessPage) },
  { path: 'state-selection-popup', loadComponent: () => import('./state-selection-popup-page').then((file) => file.StateSelectionPopupPage) },
];
