import type { Routes } from '@angular/router';

export const dashboardRoutes: Routes = [
  { path: 'dashboard', loadComponent: () => import('./dashboard-page').then((file) => file.DashboardPage) },
];
