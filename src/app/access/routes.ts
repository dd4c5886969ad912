import type { Routes } from '@angular/router';

export const accessRoutes: Routes = [
  { path: 'sign-in', loadComponent: () => import('./sign-in-page').then((file) => file.SignInPage) },
];
