import type { ProductDetailsModel, ProductRecord } from './product-types';

/** A product as its screens need it, whatever the server has left empty. */
export const wholeProduct = (model: ProductDetailsModel): ProductDetailsModel => ({
  ...model,
  ProductPrice: model.ProductPrice ?? {},
  AddToCart: model.AddToCart ?? {},
  ProductReviewOverview: model.ProductReviewOverview ?? {},
  PictureModels: model.PictureModels ?? [],
  ProductAttributes: (model.ProductAttributes ?? []).map((attribute) => ({
    ...attribute,
    AttributeControlType: Number(attribute.AttributeControlType),
    Values: (attribute.Values ?? []).map((value) => ({ ...value, PriceAdjustment: value.PriceAdjustment ?? null })),
  })),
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
