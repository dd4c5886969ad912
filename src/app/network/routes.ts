import type { Routes } from '@angular/router';

const tree = () => import('./tree-view-page').then((file) => file.TreeViewPage);
const search = () => import('./generation-tree-filter-page').then((file) => file.GenerationTreeFilterPage);

export const networkRoutes: Routes = [
  { path: 'tree-view', loadComponent: tree, data: { tree: 'binary' } },
  { path: 'generation-tree', loadComponent: tree, data: { tree: 'generation' } },
  { path: 'generation-tree-view-adj', loadComponent: tree, data: { tree: 'placement' } },
  { path: 'generation-tree-filter', loadComponent: search },
  { path: 'generation-tree-view-adj-filter', loadComponent: search },
  {
    path: 'tree-view-member-details',
    loadComponent: () => import('./tree-view-member-details-page').then((file) => file.TreeViewMemberDetailsPage),
  },
];
