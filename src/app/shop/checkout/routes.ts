/*
 * Maps the paths of the checkout, from the cart to the success page, to pages that are each loaded
 * by their own dynamic import. Pages navigate by the same paths as plain text, such as '/payment',
 * so a renamed path must change there too.
 */
import type { Routes } from '@angular/router';

export const checkoutRoutes: Routes = [
  { path: 'shopping-cart', loadComponent: () => import('./shopping-cart-page').then((file) => file.ShoppingCartPage) },
  { path: 'shipping-address', loadComponent: () => import('./shipping-address-page').then((file) => file.ShippingAddressPage) },
  { path: 'order-address', loadComponent: () => import('./order-address-page').then((file) => file.OrderAddressPage) },
  { path: 'delivery-address', loadComponent: () => import('./delivery-address-page').then((file) => file.DeliveryAddressPage) },
  { path: 'payment', loadComponent: () => import('./payment-page').then((file) => file.PaymentPage) },
  { path: 'payment-information', loadComponent: () => import('./payment-information-page').then((file) => file.PaymentInformationPage) },
  { path: 'order-success', loadComponent: () => import('./order-success-page').then((file) => file.OrderSuccessPage) },
];
