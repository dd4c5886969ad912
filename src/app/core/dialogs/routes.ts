import type { Routes } from '@angular/router';

/** Dialogs that have a path as well. */
export const dialogRoutes: Routes = [
  // Without an outcome it has nothing to tell
  { path: 'success-failure', redirectTo: 'recharge-home' },
  { path: 'select-location', loadComponent: () => import('./select-location-page').then((file) => file.SelectLocationPage) },
  { path: 'verify-otp', loadComponent: () => import('./verify-otp-page').then((file) => file.VerifyOtpPage) },
];
