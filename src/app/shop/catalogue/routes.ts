import type { Routes } from '@angular/router';

export const catalogueRoutes: Routes = [
  { path: 'remove-wishlist-modal', loadComponent: () => import('./remove-wishlist-modal-page').then((file) => file.RemoveWishlistModalPage) },
  { path: 'delivery-charges-popup', loadComponent: () => import('./delivery-charges-popup-page').then((file) => file.DeliveryChargesPopupPage) },
];
