import type { Routes } from '@angular/router';

export const catalogueRoutes: Routes = [
  { path: 'home', loadComponent: () => import('./home-page').then((file) => file.HomePage) },
  { path: 'product-listing', loadComponent: () => import('./product-listing-page').then((file) => file.ProductListingPage) },
  { path: 'vendor-product-listing', loadComponent: () => import('./vendor-product-listing-page').then((file) => file.VendorProductListingPage) },
  { path: 'product-filter', loadComponent: () => import('./product-filter-page').then((file) => file.ProductFilterPage) },
  { path: 'product-details', loadComponent: () => import('./product-details-page').then((file) => file.ProductDetailsPage) },
  { path: 'remove-wishlist-modal', loadComponent: () => import('./remove-wishlist-modal-page').then((file) => file.RemoveWishlistModalPage) },
  { path: 'delivery-charges-popup', loadComponent: () => import('./delivery-charges-popup-page').then((file) => file.DeliveryChargesPopupPage) },
];
