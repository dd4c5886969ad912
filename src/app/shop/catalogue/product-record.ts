import type { ProductDetailsModel, ProductRecord } from './product-types';

/** Servers write an empty list as null, too. */
export const withLists = (model: ProductDetailsModel): ProductDetailsModel => ({
  ...model,
  PictureModels: model.PictureModels ?? [],
  ProductAttributes: (model.ProductAttributes ?? []).map((attribute) => ({ ...attribute, Values: attribute.Values ?? [] })),
});

export function productRecord(model: ProductDetailsModel, id: number, price: string): ProductRecord {
  const { Name, PictureModels, ProductPrice, Sku, MetaDescription, FullDescription, ProductSubTypeId, ProductAttributes } = model;
  return {
    id,
    name: Name,
    images: PictureModels,
    price,
    sale_price: ProductPrice.PriceValue,
    regular_price: ProductPrice.OldPrice,
    sku: Sku,
    short_description: MetaDescription,
    // The server's editor wraps the text in one paragraph too many.
    description: (FullDescription ?? '').replace('&lt;p&gt;', '').replace('&lt;/p&gt;', ''),
    ProductSubTypeId,
    attributes: ProductAttributes ?? [],
  };
}
