import type { Routes } from '@angular/router';

export const rechargeRoutes: Routes = [
  { path: 'recharge-home', loadComponent: () => import('./recharge-home-page').then((file) => file.RechargeHomePage) },
  { path: 'recharge-mobile', loadComponent: () => import('./recharge-mobile-page').then((file) => file.RechargeMobilePage) },
  {
    path: 'recharge-mobile-select-plan',
    loadComponent: () => import('./recharge-mobile-select-plan-page').then((file) => file.RechargeMobileSelectPlanPage),
  },
  { path: 'recharge-make-payment', loadComponent: () => import('./recharge-make-payment-page').then((file) => file.RechargeMakePaymentPage) },
  { path: 'recharge-successful', loadComponent: () => import('./recharge-successful-page').then((file) => file.RechargeSuccessfulPage) },
];
