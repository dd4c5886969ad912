import { Component } from '@angular/core';
import { listingParts, ProductListingPage } from './product-listing-page';

/** The listings that a product leads to. On this path the phone's back key closes the screen at once. */
@Component({ selector: 'app-vendor-product-listing', imports: listingParts, templateUrl: './product-listing-page.html' })
export class VendorProductListingPage extends ProductListingPage {}
