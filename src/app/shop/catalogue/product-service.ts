import { Service } from '@angular/core';
import { Action, Controller } from '../../core/server/app-constants';
import type { PagedListModel } from '../../core/server/records/content-records';
import { json, ServerCalls, text } from '../../core/server/server-calls';
import type { CategoryRecord, ProductListingFilter, ProductListingReply } from './product-types';
import { plainList, recordWith } from './shop-replies';

const listing = recordWith<ProductListingReply>('Products', 'MinimumProductPrice');

/** Lists of categories, and of the products of a category, a manufacturer or a vendor. */
@Service()
export class ProductService extends ServerCalls {
  readonly getAllProductCategories = this.post(Controller.category, Action.getAllCategory, plainList<CategoryRecord>,
    (model: Partial<PagedListModel>) => ({ s: json(model) }));
  readonly getProductByCategories = this.post(Controller.Products, Action.GetProductsByCategories, listing,
    (categoryId: number, page: number, filter: ProductListingFilter) => ({
      s: json(filter),
      a: categoryId,
      c: page,
      r: text(this.values.customerId),
    }));
  readonly GetProductByManufacturer = this.post(Controller.HomePage, Action.GetProductByManufacturer, listing,
    (...whose: Parameters<ProductService['sold']>) => this.sold(...whose));
  readonly getProductByVendorId = this.post(Controller.home, Action.GetProductsByVendor, listing,
    (...whose: Parameters<ProductService['sold']>) => this.sold(...whose));

  private sold(filter: ProductListingFilter, sellerId: number, page: number, currencyId: number) {
    return { s: json(filter), o: json(page), c: json(this.values.customerId), a: json(sellerId), i: json(currencyId) };
  }
}
