/*
 * Maps the paths of the prepaid screens to their pages. RechargeHomePage is imported outright,
 * while the other pages sit behind dynamic imports, which lets the bundler split them off and the
 * router fetch each one when its path is first opened. That holds only as long as no file of the
 * first load imports such a page directly. Paths are also written as plain text elsewhere, such as
 * '/recharge-home' on the result page, so a renamed path has to be changed there too.
 */
import type { Routes } from '@angular/router';
import { RechargeHomePage } from './recharge-home-page';

/** The hub belongs to the first load: it is what members see first. */
export const rechargeRoutes: Routes = [
  { path: 'recharge-home', component: RechargeHomePage },
  { path: 'recharge-mobile', loadComponent: () => import('./recharge-mobile-page').then((file) => file.RechargeMobilePage) },
  {
    path: 'recharge-mobile-select-plan',
    // The import yields the whole module, so the class is picked from it by name; the router would
    // accept a bare module only with a default export. A class renamed in its file has to be
    // renamed here as well.
    loadComponent: () => import('./recharge-mobile-select-plan-page').then((file) => file.RechargeMobileSelectPlanPage),
  },
  { path: 'recharge-electricity', loadComponent: () => import('./recharge-electricity-page').then((file) => file.RechargeElectricityPage) },
  { path: 'view-electricity-details', loadComponent: () => import('./view-electricity-details-page').then((file) => file.ViewElectricityDetailsPage) },
  { path: 'recharge-bill-payment', loadComponent: () => import('./recharge-bill-payment-page').then((file) => file.RechargeBillPaymentPage) },
  { path: 'bill-product-listing', loadComponent: () => import('./bill-product-listing-page').then((file) => file.BillProductListingPage) },
  { path: 'bill-information-page', loadComponent: () => import('./bill-information-page').then((file) => file.BillInformationPagePage) },
  { path: 'voucher-service-provider', loadComponent: () => import('./voucher-service-provider-page').then((file) => file.VoucherServiceProviderPage) },
  { path: 'voucher-product', loadComponent: () => import('./voucher-product-page').then((file) => file.VoucherProductPage) },
  { path: 'voucher-info', loadComponent: () => import('./voucher-info-page').then((file) => file.VoucherInfoPage) },
  { path: 'view-voucher', loadComponent: () => import('./view-voucher-page').then((file) => file.ViewVoucherPage) },
  { path: 'shop-rite-voucher', loadComponent: () => import('./shop-rite-voucher-page').then((file) => file.ShopRiteVoucherPage) },
  { path: 'recharge-make-payment', loadComponent: () => import('./recharge-make-payment-page').then((file) => file.RechargeMakePaymentPage) },
  { path: 'recharge-successful', loadComponent: () => import('./recharge-successful-page').then((file) => file.RechargeSuccessfulPage) },
  // Nothing in the app leads to these; a menu entry of the server may
  { path: 'buy-voucher', loadComponent: () => import('./buy-voucher-page').then((file) => file.BuyVoucherPage) },
  { path: 'voucher-products', redirectTo: 'recharge-home' },
  { path: 'voucher', loadComponent: () => import('./voucher-page').then((file) => file.VoucherPage) },
  { path: 'dashboard1', loadComponent: () => import('./dashboard1-page').then((file) => file.Dashboard1Page) },
];
