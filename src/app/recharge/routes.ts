import type { Routes } from '@angular/router';

export const rechargeRoutes: Routes = [
  { path: 'recharge-home', loadComponent: () => import('./recharge-home-page').then((file) => file.RechargeHomePage) },
];
