import type { Routes } from '@angular/router';

const tree = () => import('./tree-view-page').then((file) => file.TreeViewPage);

export const networkRoutes: Routes = [
  { path: 'tree-view', loadComponent: tree, data: { tree: 'binary' } },
  { path: 'generation-tree', loadComponent: tree, data: { tree: 'generation' } },
  { path: 'generation-tree-view-adj', loadComponent: tree, data: { tree: 'placement' } },
  // Dialogs of the trees
  { path: 'tree-view-member-details', redirectTo: 'tree-view' },
  { path: 'generation-tree-filter', redirectTo: 'generation-tree' },
  { path: 'generation-tree-view-adj-filter', redirectTo: 'generation-tree-view-adj' },
];
