/*
 * Maps the paths of the address, order, shipment and return screens to their pages. Each page is
 * imported when its path is first opened, which keeps it out of the starting bundle. The tracking
 * and shipment pages navigate to '/order-list' by its text, so a renamed path has to change there
 * too.
 */
import type { Routes } from '@angular/router';

export const ordersRoutes: Routes = [
  { path: 'my-address', loadComponent: () => import('./my-address-page').then((file) => file.MyAddressPage) },
  { path: 'add-address', loadComponent: () => import('./add-address-page').then((file) => file.AddAddressPage) },
  { path: 'order-list', loadComponent: () => import('./order-list-page').then((file) => file.OrderListPage) },
  { path: 'order-details', loadComponent: () => import('./order-details-page').then((file) => file.OrderDetailsPage) },
  { path: 'shipments', loadComponent: () => import('./shipments-page').then((file) => file.ShipmentsPage) },
  { path: 'shipment-order-tracking', loadComponent: () => import('./shipment-order-tracking-page').then((file) => file.ShipmentOrderTrackingPage) },
  { path: 'order-return', loadComponent: () => import('./order-return-page').then((file) => file.OrderReturnPage) },
  { path: 'return-order-history', loadComponent: () => import('./return-order-history-page').then((file) => file.ReturnOrderHistoryPage) },
];
