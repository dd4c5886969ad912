import type { Routes } from '@angular/router';
import { accessRoutes } from '../access/routes';
import { communicationRoutes } from '../communication/routes';
import { contentRoutes } from '../content/routes';
import { dialogRoutes } from '../core/dialogs/routes';
import { dashboardRoutes } from '../dashboard/routes';
import { epinRoutes } from '../epin/routes';
import { networkRoutes } from '../network/routes';
import { profileRoutes } from '../profile/routes';
import { rechargeRoutes } from '../recharge/routes';
import { payoutRoutes } from '../reports/payout/routes';
import { qualificationRoutes } from '../reports/qualification/routes';
import { catalogueRoutes } from '../shop/catalogue/routes';
import { checkoutRoutes } from '../shop/checkout/routes';
import { ordersRoutes } from '../shop/orders/routes';
import { subscriptionsRoutes } from '../subscriptions/routes';
import { walletRoutes } from '../wallet/routes';
import { systemRoutes } from './system/routes';

/**
 * Every screen by its path. No entry is guarded: the server's refusals are the access control. Some sixty screens are opened by the
 * server's menu alone, through `menu-screens.ts`, so a path that no link names is still in use.
 */
export const AppRoutes: Routes = [
  ...systemRoutes,
  ...dialogRoutes,
  ...accessRoutes,
  ...dashboardRoutes,
  ...networkRoutes,
  ...payoutRoutes,
  ...qualificationRoutes,
  ...rechargeRoutes,
  ...catalogueRoutes,
  ...checkoutRoutes,
  ...ordersRoutes,
  ...walletRoutes,
  ...epinRoutes,
  ...profileRoutes,
  ...subscriptionsRoutes,
  ...communicationRoutes,
  ...contentRoutes,
];
