import type { Routes } from '@angular/router';

/** Dialogs that have a path as well. */
export const dialogRoutes: Routes = [
  { path: 'success-failure', loadComponent: () => import('../widgets/success-failure-page').then((file) => file.SuccessFailurePage) },
  { path: 'select-location', loadComponent: () => import('./select-location-page').then((file) => file.SelectLocationPage) },
  { path: 'verify-otp', loadComponent: () => import('./verify-otp-page').then((file) => file.VerifyOtpPage) },
];
