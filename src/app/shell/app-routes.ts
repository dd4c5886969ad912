import type { Routes } from '@angular/router';
import { accessRoutes } from '../access/routes';
import { dialogRoutes } from '../core/dialogs/routes';
import { dashboardRoutes } from '../dashboard/routes';
import { rechargeRoutes } from '../recharge/routes';
import { catalogueRoutes } from '../shop/catalogue/routes';
import { checkoutRoutes } from '../shop/checkout/routes';
import { walletRoutes } from '../wallet/routes';
import { systemRoutes } from './system/routes';

/** Every screen by its path. No entry is guarded: the server's refusals are the access control. */
export const AppRoutes: Routes = [
  ...systemRoutes,
  ...dialogRoutes,
  ...accessRoutes,
  ...dashboardRoutes,
  ...rechargeRoutes,
  ...catalogueRoutes,
  ...checkoutRoutes,
  ...walletRoutes,
];
