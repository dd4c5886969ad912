import type { Routes } from '@angular/router';

const dateFilter = () => import('./date-filter-page').then((file) => file.DateFilterPage);
const tree = () => import('./tree-view-page').then((file) => file.TreeViewPage);

export const networkRoutes: Routes = [
  { path: 'tree-view', loadComponent: tree, data: { tree: 'binary' } },
  { path: 'generation-tree', loadComponent: tree, data: { tree: 'generation' } },
  { path: 'generation-tree-view-adj', loadComponent: tree, data: { tree: 'placement' } },
  // Dialogs of the trees
  { path: 'tree-view-member-details', redirectTo: 'tree-view' },
  { path: 'generation-tree-filter', redirectTo: 'generation-tree' },
  { path: 'generation-tree-view-adj-filter', redirectTo: 'generation-tree-view-adj' },
  { path: 'generation-downline', loadComponent: () => import('./generation-downline-page').then((file) => file.GenerationDownlinePage) },
  { path: 'generation-downline-filter', loadComponent: dateFilter, data: { rules: 'generation' } },
  { path: 'my-direct', loadComponent: () => import('./my-direct-page').then((file) => file.MyDirectPage) },
  { path: 'my-direct-filter', loadComponent: () => import('./my-direct-filter-page').then((file) => file.MyDirectFilterPage) },
  { path: 'mydownline-report', loadComponent: () => import('./my-downline-page').then((file) => file.MydownlineReportPage) },
  { path: 'my-downline', loadComponent: dateFilter, data: { rules: 'downline' } },
  { path: 'idwise-downline-report', loadComponent: () => import('./idwise-downline-page').then((file) => file.IdwiseDownlineReportPage) },
  { path: 'idwise-filter', loadComponent: () => import('./idwise-filter-page').then((file) => file.IdwiseFilterPage) },
  { path: 'idwise-downline-detail', loadComponent: () => import('./idwise-detail-page').then((file) => file.IdwiseDownlineDetailPage) },
  { path: 'leg-details', loadChildren: () => import('./leg-details').then((file) => file.legDetails) },
];
