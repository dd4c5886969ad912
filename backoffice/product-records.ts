/*
 * Turns products into the records that the shop shows: a short one for a product, a tile for a
 * category and a long one with all details. Texts and amounts are put into the reader's language
 * and currency on the way, and the reader may be undefined. The short and the long record share
 * the same mark and picture addresses, so a change to those helpers shows in both.
 */
import { productPicture } from './product-pictures.ts';
import { money } from './world/company.ts';
import type { Member } from './world/members.ts';
import { plan } from './world/payouts.ts';
import type { Seller, Words } from './world/price-list.ts';
import { currencyOf, inUnits, isWithin, priceFor, say, type Attribute, type Product } from './world/products.ts';

/**
 * Each product is rounded by itself: a price of 30,000 gives 2.4 and so 2 `PVPoint`, and one below
 * 6,250 gives 0. Two products at 6,250 make 1 + 1 points, though 12,500 at once makes only 1.
 */
export const points = (price: number) => ({ PVPoint: Math.round(price / 12_500), BVPoint: Math.round((price * plan.volume) / 10_000) });
/**
 * `animal` wins over `keeps`: a product with both gets 2.
 */
const markOf = ({ keeps, animal }: Product) => (animal ? 2 : keeps ? 1 : 0);

/**
 * `MemberPriceString` shows the plain price, while `PriceString` shows what `priceFor` gives
 * without a reader, though still in the reader's currency. The old price is worked out for the
 * actual reader and is an empty text if there is none, where `details` gives null.
 */
export const summary = (product: Product, reader: Member | undefined) => ({
  Id: product.id,
  Name: say(product.name, reader),
  ProductImageUrl: productPicture(product.id),
  Cashbackpercentage: product.cashback ?? 0,
  DisableWishListButton: false,
  ProductSubTypeId: markOf(product),
  MemberPriceString: money(product.price, currencyOf(reader)),
  PriceString: money(priceFor(product.price, undefined), currencyOf(reader)),
  OldPriceString: product.was ? money(priceFor(product.was, reader), currencyOf(reader)) : '',
  ShowPV: 1,
  ShowBV: 1,
  ...points(product.price),
  IsOutOfStock: !!product.soldOut,
});

/** A category wears the picture of its first product. */
export const tile = ({ id, name }: { id: number; name: Words }, products: Product[], reader: Member | undefined) => {
  // The order of `products` decides which picture is taken. The category needs at least one
  // product within it, or reading `id` throws.
  const ImageUrl = productPicture(products.find(({ category }) => isWithin(category, id))!.id);
  return { Id: id, Name: say(name, reader), ImageUrl, PictureModel: { ImageUrl } };
};

/**
 * The receiver gets these numbers instead of the names. The `Record` type makes the compiler ask
 * for a number when a kind is added.
 */
const kinds: Record<Attribute['kind'], number> = { list: 1, radio: 2, boxes: 3, text: 4, colours: 40, pictures: 45 };

/**
 * A value's `colour` has two uses: for `colours` it is sent as it is, for `pictures` it picks the
 * product's picture in that colour. A surcharge of 0 has no text, but its number is still sent.
 * Only a positive one gets a sign here.
 */
const attributeModel = (attribute: Attribute, product: Product, reader: Member | undefined) => ({
  Id: attribute.id,
  ProductId: product.id,
  Name: say(attribute.name, reader),
  IsRequired: attribute.required,
  AttributeControlType: kinds[attribute.kind],
  Values: attribute.values.map(({ id, name, surcharge, colour, chosen }) => ({
    Id: id,
    Name: say(name, reader),
    IsPreSelected: chosen,
    PriceAdjustment: surcharge ? (surcharge > 0 ? '+' : '') + money(surcharge, currencyOf(reader)) : null,
    PriceAdjustmentValue: inUnits(surcharge, reader),
    ColorSquaresRgb: attribute.kind === 'colours' ? colour : null,
    ImageSquaresPictureModel: { ImageUrl: attribute.kind === 'pictures' ? productPicture(product.id, colour as '#') : null },
  })),
});

const phrases = {
  overview: { en: 'Chosen and tested by our own members.', fr: 'Choisi et testé par nos propres membres.' },
  first: {
    en: 'Made in small batches, without anything that does not belong in it.',
    fr: 'Fabriqué en petites séries, sans rien de superflu.',
  },
  second: { en: 'Packed without plastic wherever we can.', fr: 'Emballé sans plastique dès que possible.' },
  delivery: { en: '2 to 4 days', fr: '2 à 4 jours' },
};

/**
 * Without a seller there is still an object, with id 0 and no name, so `VendorModel` is never
 * null. A missing maker gives an empty list instead.
 */
const seller = (one: Seller | undefined) => (one ? { Id: one.id, Name: one.name } : { Id: 0, Name: null });

export function details(product: Product, reader: Member | undefined) {
  const pictures = [productPicture(product.id), productPicture(product.id, 'close')].map((ImageUrl) => ({ ImageUrl }));
  // The English name is used for every reader, so the permalink does not change with the language.
  // Each run of other characters becomes one hyphen, also at the end: `Face cream (day)` gives
  // `face-cream-day-`.
  const SeName = product.name.en.toLowerCase().replaceAll(/\W+/g, '-');
  const { overview, first, second, delivery } = phrases;
  // Free shipping goes by the plain price, not the reader's, and starts above 100,000, not at it.
  // Reviews are sent as sum and count, so ratings of 5 and 4 give 9 and 2, and the average is left
  // to the receiver.
  return {
    Id: product.id,
    Name: say(product.name, reader),
    PictureModels: pictures,
    DefaultPictureModel: pictures[0],
    ProductSubTypeId: markOf(product),
    IsOutOfStock: !!product.soldOut,
    ProductPrice: {
      PriceValue: inUnits(priceFor(product.price, reader), reader),
      Price: money(priceFor(product.price, reader), currencyOf(reader)),
      OldPrice: product.was ? money(priceFor(product.was, reader), currencyOf(reader)) : null,
    },
    VendorModel: seller(product.vendor),
    ProductManufacturers: product.maker ? [seller(product.maker)] : [],
    Cashbackpercentage: product.cashback ?? 0,
    MetaDescription: `<p>${say(overview, reader)}</p>`,
    FullDescription: `&lt;p&gt;${say(first, reader)}&lt;/p&gt;<ul><li>${say(second, reader)}</li></ul>`,
    Shelflife: product.keeps,
    DeliveryDate: product.soldOut ? null : say(delivery, reader),
    IsFreeShipping: product.price > 100_000,
    Sku: `VM-${product.id}`,
    AddToCart: { DisableWishlistButton: false, DisableBuyButton: false },
    ProductAttributes: product.attributes.map((attribute) => attributeModel(attribute, product, reader)),
    ProductReviewOverview: {
      AllowCustomerReviews: true,
      RatingSum: product.reviews.reduce((sum, { rating }) => sum + rating, 0),
      TotalReviews: product.reviews.length,
    },
    isSubscription: !!product.subscription,
    SeName,
    permalink: `https://velmora.example/${SeName}`,
  };
}
