import type { Routes } from '@angular/router';
import { RechargeHomePage } from './recharge-home-page';

/** The hub belongs to the first load: it is what members see first. */
export const rechargeRoutes: Routes = [
  { path: 'recharge-home', component: RechargeHomePage },
  { path: 'recharge-mobile', loadComponent: () => import('./recharge-mobile-page').then((file) => file.RechargeMobilePage) },
  {
    path: 'recharge-mobile-select-plan',
    loadComponent: () => import('./recharge-mobile-select-plan-page').then((file) => file.RechargeMobileSelectPlanPage),
  },
  { path: 'recharge-make-payment', loadComponent: () => import('./recharge-make-payment-page').then((file) => file.RechargeMakePaymentPage) },
  { path: 'recharge-successful', loadComponent: () => import('./recharge-successful-page').then((file) => file.RechargeSuccessfulPage) },
];
