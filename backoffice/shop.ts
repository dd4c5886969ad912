import { anything, envelope, json, open, Refusal, secret, text, type Visit } from './call.ts';
import { catalogue } from './catalogue.ts';
import { picture } from './pictures.ts';
import { bannerPictures } from './product-pictures.ts';
import { details, summary, tile } from './product-records.ts';
import { pieces, smallestOrder, totalOf, type Basket } from './world/carts.ts';
import { converted, written } from './world/company.ts';
import type { Member } from './world/members.ts';
import { categories, manufacturers, vendors, type Words } from './world/price-list.ts';
import { currencyOf, inUnits, isWithin, languageOf, priceFor, say, type Product } from './world/products.ts';
import { dateText } from './world/time.ts';
import type { World } from './world/world.ts';

const pageSize = 10;

const phrases = {
  added: { en: 'The product has been added to your cart', fr: 'Le produit a été ajouté à votre panier' },
  soldOut: { en: 'This product is sold out', fr: 'Ce produit est épuisé' },
  choose: { en: 'Please choose: ', fr: 'Veuillez choisir : ' },
  tooSmall: { en: 'The smallest order is ', fr: 'La commande minimale est de ' },
};

/** One page of a listing, its prices those of all its products. A range holds every price whose whole part lies in it. */
function listing(sold: Product[], below: { id: number; name: Words }[], page: number, range: string, reader: Member | undefined, world: World) {
  const prices = sold.map(({ price }) => inUnits(priceFor(price, reader), reader));
  const [from, to] = range.split('-').map(Number);
  const found = sold.filter((_, at) => Math.trunc(prices[at]) >= from && Math.trunc(prices[at]) <= to);
  return {
    MinimumProductPrice: Math.min(...prices),
    MaximumProductPrice: Math.max(...prices),
    SubCategories: below.map((category) => tile(category, world.products, reader)),
    Products: found.slice((page - 1) * pageSize, page * pageSize).map((product) => summary(product, reader)),
  };
}

const filter = json({ PriceRangeFilter: '' });
const soldBy = { s: filter, o: json(0), c: json(0), a: json(0), i: json(0) };

function sellerListing(key: 'vendor' | 'maker', id: number, page: number, range: string, reader: Member | undefined, world: World) {
  const sold = world.products.filter((product) => product[key]?.id === id);
  return listing(sold, [...new Set(sold.map(({ category }) => category))], page, range, reader, world);
}

/** The basket that a request names, if it is the caller's. */
export function ownBasket(customerId: unknown, member: Member | undefined, { carts }: World, { report }: Visit): Basket | undefined {
  const basket = carts.find(Number(customerId), member);
  if (!basket && Number(customerId) !== 0) report(`customer ${Number(customerId)} is not the one who asks`);
  return basket;
}

/** The basket of whoever adds something: with the first thing a guest becomes a customer. */
function openBasket(customerId: unknown, member: Member | undefined, { carts }: World, visit: Visit): Basket | undefined {
  const basket = carts.findOrOpen(Number(customerId), member);
  if (basket && !member) visit.guest = basket.customerId;
  return basket;
}

const productError = (words: Words, reader: Member | undefined) => new Refusal(400, { Product: [say(words, reader)] });

interface LineRequest {
  productId: number;
  /** 1 the cart, 2 the wishlist. */
  shoppingCartTypeId: 1 | 2;
  quantity: number | string;
  customerId: number;
  forceredirection: false;
  DeleteQuantityFlag?: boolean;
  shoppingCartItemId?: number;
}
const lineFields = 'productId,shoppingCartTypeId,quantity,customerId,forceredirection';
const changeFields = lineFields + ',DeleteQuantityFlag,shoppingCartItemId';

interface Selection {
  ProductAttributeMappingId: number;
  PriceAdjustmentValue: number;
  ProductAttributeSelectedValues: { ProductAttributeSelectedValueId: number }[];
}

/** The chosen values, in the order of the product's attributes. */
function chosenValues(product: Product, selections: Selection[], reader: Member | undefined, report: Visit['report']) {
  return product.attributes.map((attribute) => {
    const selection = selections.find(({ ProductAttributeMappingId }) => ProductAttributeMappingId === attribute.id);
    const ids = (selection?.ProductAttributeSelectedValues ?? []).map((value) => value.ProductAttributeSelectedValueId);
    const values = attribute.values.filter(({ id }) => ids.includes(id));
    const surcharge = values.reduce((sum, value) => sum + converted(value.surcharge, currencyOf(reader)), 0);
    if (selection && Math.round(selection.PriceAdjustmentValue * 100) !== surcharge) report(`the choice of ${attribute.name.en} has another price`);
    return { attribute, values };
  });
}

export const shop = [
  ...catalogue(ownBasket),

  // Home
  open.get('/home/GetHomeBanner', {}, () => bannerPictures.map((PictureUrl) => ({ PictureUrl }))),
  open.get('/Category/GetHomePageCategory', {}, (_, reader, { products }) =>
    categories.filter(({ parent }) => !parent?.parent).map((category) => tile(category, products, reader)),
  ),
  open.get('/home/ManufacturerList', {}, () => manufacturers.map(({ id, name }) => ({ Id: id, Name: name, PictureUrl: picture(name) }))),
  open.get('/home/GetFutureProduct', { userCurrencyId: '' }, (_, reader, { products }) =>
    products.filter(({ featured }) => featured).map((product) => summary(product, reader)),
  ),
  open.get('/Category/GetBestSellerProducts', { userCurrencyId: '' }, (_, reader, { orders, products }) => {
    const sold = new Map(products.map((product) => [product, 0]));
    for (const { lines } of orders) for (const { product, quantity } of lines) sold.set(product, sold.get(product)! + quantity);
    const best = products.toSorted((one, other) => sold.get(other)! - sold.get(one)!);
    return best.slice(0, 6).map((product) => summary(product, reader));
  }),
  open.get('/home/NewsList', {}, () => ({ NewsItems: [] })),
  open.get('/home/GetHomepageVideo', {}, () => ({ r: '' })),

  // Products
  open.post('/Products/GetProductById', { a: 0, s: 0 }, ({ a }, reader, { products }) => ({
    productDetailsModel: products.filter(({ id }) => id === a).map((product) => details(product, reader)),
  })),
  open.get('/Products/GetAlsoBoughtProducts', { productId: '' }, ({ productId }, reader, { orders }) => {
    const together = orders.map(({ lines }) => lines.map(({ product }) => product)).filter((bought) => bought.some(({ id }) => id === Number(productId)));
    const others = new Set(together.flat().filter(({ id }) => id !== Number(productId)));
    return envelope([...others].slice(0, 6).map((product) => summary(product, reader)));
  }),
  open.get('/GetProductsReviews/:id', { id: '' }, ({ id }, _, { products }) => ({
    Items: products
      .filter((product) => product.id === Number(id))
      .flatMap(({ reviews }) => reviews)
      .map(({ by, at, rating, text }) => ({ Rating: rating, CustomerName: by.name, WrittenOnStr: dateText(at), ReviewText: text })),
  })),
  open.post(
    '/Products/GetProductsByCategories',
    { s: filter, a: 0, c: 0, r: text },
    ({ s, a, c }, reader, world) => {
      const sold = world.products.filter(({ category }) => isWithin(category, a));
      return listing(sold, categories.filter(({ parent }) => parent?.id === a), c, s.PriceRangeFilter, reader, world);
    },
  ),
  open.post('/Home/GetProductByManufacturer', soldBy, ({ s, o, a }, reader, world) =>
    sellerListing('maker', a, o, s.PriceRangeFilter, reader, world),
  ),
  open.post('/home/GetProductsByVendor', soldBy, ({ s, o, a }, reader, world) => ({
    ...sellerListing('vendor', a, o, s.PriceRangeFilter, reader, world),
    AddtionalInfo: vendors.find(({ id }) => id === a)?.about?.[languageOf(reader)] ?? null,
  })),

  // Wishlist and cart
  open.get('/ShoppingCartItems/WishlistCount', { customerId: '' }, ({ customerId }, member, world, visit) =>
    pieces(ownBasket(customerId, member, world, visit)?.wishlist ?? []),
  ),
  open.get('/ShoppingCartItems/ShoppingCartlistCount', { customerId: '' }, ({ customerId }, member, world, visit) =>
    pieces(ownBasket(customerId, member, world, visit)?.cart ?? []),
  ),
  open.get('/ShoppingCartItems/UpdateWishlist', { productId: '', customerId: '' }, ({ productId, customerId }, member, world, visit) => {
    const basket = ownBasket(customerId, member, world, visit);
    if (basket) basket.wishlist = basket.wishlist.filter(({ product }) => product.id !== Number(productId));
    return true;
  }),
  open.post('/ShoppingCartItems/AddProductToCartCatalog', { shoppingCart: anything<LineRequest>() }, ({ shoppingCart }, member, world, visit) => {
    const { productId, shoppingCartTypeId, quantity, customerId, shoppingCartItemId } = shoppingCart;
    const names = Object.keys(shoppingCart).join();
    if (names !== lineFields && names !== changeFields) visit.report(`a cart line should not hold [${names}]`);
    const product = world.products.find(({ id }) => id === productId);
    const basket = openBasket(customerId, member, world, visit);
    if (!product || !basket) return new Refusal(400, { Error: ['There is no such product or customer.'] });
    const changed = basket.cart.find(({ id }) => id === shoppingCartItemId);
    if (changed) changed.quantity = Math.max(1, changed.quantity + Number(quantity));
    else if (shoppingCartTypeId === 1 && product.soldOut) return productError(phrases.soldOut, member);
    const line = changed ?? world.carts.add(shoppingCartTypeId === 1 ? basket.cart : basket.wishlist, product, Number(quantity));
    return { shoppingCart: [{ ...shoppingCart, id: line.id, quantity: line.quantity, customerId: basket.customerId }] };
  }),
  open.post(
    '/ShoppingCartItems/AddProductToCartDetails',
    { c: text, cid: 0, r: text, s: json(anything<Selection[]>()) },
    ({ c, cid, r, s }, member, world, visit) => {
      const product = world.products.find(({ id }) => id === Number(r));
      const basket = openBasket(cid, member, world, visit);
      if (!product || !basket) return new Refusal(400, { Error: ['There is no such product or customer.'] });
      const chosen = chosenValues(product, s, member, visit.report);
      const missing = chosen.filter(({ attribute, values }) => attribute.required && !values.length);
      if (missing.length) return new Refusal(400, { Error: missing.map(({ attribute }) => say(phrases.choose, member) + say(attribute.name, member)) });
      world.carts.add(basket.cart, product, Number(c), chosen.flatMap(({ values }) => values));
      const smallest = converted(smallestOrder, currencyOf(member));
      const result = {
        customerId: basket.customerId,
        ShowMinimumOrderNotAcceptMessage: totalOf(basket) < smallest,
        MinimumOrderNotAcceptMessage: say(phrases.tooSmall, member) + written(smallest, currencyOf(member)),
      };
      return { e: '', r: say(phrases.added, member), g: secret(result) };
    },
  ),
];
