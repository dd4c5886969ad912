/*
 * Maps the paths of the catalogue to their page components. Each page is brought in by a dynamic
 * import when its path is first visited, so its code stays out of the bundle that holds this
 * table. The paths are distinct literals without parameters, so their order does not decide which
 * page matches.
 */
import type { Routes } from '@angular/router';

/**
 * Code elsewhere navigates by these strings, as the wishlist page does with "/product-details", so
 * renaming a path means changing its callers too. The name picked in each "then" must be an export
 * of the imported module.
 */
export const catalogueRoutes: Routes = [
  { path: 'home', loadComponent: () => import('./home-page').then((file) => file.HomePage) },
  { path: 'main-search-page', loadComponent: () => import('./main-search-page').then((file) => file.MainSearchPage) },
  { path: 'manufactures', loadComponent: () => import('./manufactures-page').then((file) => file.ManufacturesPage) },
  { path: 'category-list', loadComponent: () => import('./category-list-page').then((file) => file.CategoryListPage) },
  { path: 'wishlist', loadComponent: () => import('./wishlist-page').then((file) => file.WishlistPage) },
  { path: 'add-rating-review', loadComponent: () => import('./add-rating-review-page').then((file) => file.AddRatingReviewPage) },
  { path: 'email-to-friend', loadComponent: () => import('./email-to-friend-page').then((file) => file.EmailToFriendPage) },
  { path: 'product-listing', loadComponent: () => import('./product-listing-page').then((file) => file.ProductListingPage) },
  { path: 'vendor-product-listing', loadComponent: () => import('./vendor-product-listing-page').then((file) => file.VendorProductListingPage) },
  { path: 'product-filter', loadComponent: () => import('./product-filter-page').then((file) => file.ProductFilterPage) },
  { path: 'product-details', loadComponent: () => import('./product-details-page').then((file) => file.ProductDetailsPage) },
  { path: 'remove-wishlist-modal', loadComponent: () => import('./remove-wishlist-modal-page').then((file) => file.RemoveWishlistModalPage) },
  { path: 'delivery-charges-popup', loadComponent: () => import('./delivery-charges-popup-page').then((file) => file.DeliveryChargesPopupPage) },
];
