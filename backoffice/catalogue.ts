/*
 * Answers the requests that lead a visitor to a product: listing categories, searching names,
 * showing a wishlist, putting a wish into the cart, adding a review and mailing a friend. Handlers
 * read and change the shared world they are given, so a review or cart line made here is there for
 * later requests. Baskets come from the finder passed to catalogue, and say picks the wording for
 * whoever asks.
 */
import { envelope, json, open, optional, post, Refusal, secret, type Visit } from './call.ts';
import { productPicture } from './product-pictures.ts';
import { tile } from './product-records.ts';
import { unitPrice, type Basket } from './world/carts.ts';
import { written } from './world/company.ts';
import type { Member } from './world/members.ts';
import { categories, type Words } from './world/price-list.ts';
import { currencyOf, say } from './world/products.ts';
import { clock } from './world/time.ts';
import type { World } from './world/world.ts';

const phrases = {
  soldOut: { en: 'This product is sold out', fr: 'Ce produit est épuisé' },
  thanks: { en: 'Thank you. Your review has been published.', fr: 'Merci. Votre avis est publié.' },
  mailed: { en: 'Your message is on its way.', fr: 'Votre message est en route.' },
};

/**
 * GetAllCategory reads just PageNumber and PageSize. Pages count from 0: PageNumber 1 with
 * PageSize 10 gives slice(10, 20), and a page past the end gives an empty list.
 */
const paging = {
  PageIndex: 0, PageNumber: 0, PageSize: 0,
  FirstItem: optional(0), HasNextPage: optional(false), HasPreviousPage: optional(false), TotalItems: optional(0), TotalPages: optional(0),
};
const review = { Title: '', ReviewText: '', Rating: 0, productId: 0, CustomProperties: {} };
const message = { FriendEmail: '', PersonalMessage: '' as string | null, ProductId: 0, ProductName: '', YourEmailAddress: '' };

/** What a product needs to have chosen is named, though not yet chosen. */
const wishlistItems = (basket: Basket, member: Member | undefined) =>
  basket.wishlist.map((line) => ({
    Id: line.id,
    ProductId: line.product.id,
    ProductName: say(line.product.name, member),
    UnitPrice: written(unitPrice(line, basket), currencyOf(member)),
    Picture: { ImageUrl: productPicture(line.product.id) },
    Quantity: line.quantity,
    AttributeInfo: line.product.attributes.map(({ name }) => say(name, member)).join('<br />'),
  }));

/**
 * The result may be undefined, so each handler that looks up a basket needs an answer for that
 * case.
 */
type FindBasket = (customerId: unknown, member: Member | undefined, world: World, visit: Visit) => Basket | undefined;

/** Ways to a product, and what people say about it. */
export const catalogue = (ownBasket: FindBasket) => [
  open.post('/Category/GetAllCategory', { s: json(paging) }, ({ s }, reader, { products }) =>
    categories.slice(s.PageNumber * s.PageSize, (s.PageNumber + 1) * s.PageSize).map((category) => tile(category, products, reader)),
  ),
  open.get('/home/MainSearch', { searchKeyword: '' }, ({ searchKeyword }, reader, { products }) => {
    // Compares the name as say gives it for this reader, without regard to case or outer spaces. A
    // blank keyword is contained in every name and so finds everything.
    const isMeant = ({ name }: { name: Words }) => say(name, reader).toLowerCase().includes(searchKeyword.trim().toLowerCase());
    return envelope({
      Categories: categories.filter(isMeant).map((category) => tile(category, products, reader)),
      Products: products.filter(isMeant).map(({ id, name }) => ({ Id: id, Name: say(name, reader) })),
    });
  }),

  open.get('/ShoppingCartItems/Wishlist', { customerId: '' }, ({ customerId }, member, world, visit) => {
    const basket = ownBasket(customerId, member, world, visit);
    // Without a basket the list is empty, while an empty wishlist still gives one model with no
    // Items.
    return { wishlistModel: basket ? [{ Items: wishlistItems(basket, member) }] : [] };
  }),
  open.get(
    '/ShoppingCartItems/AddItemsToCartFromWishlist',
    { productId: '', quantity: '', customerId: '' },
    ({ productId, quantity, customerId }, member, world, visit) => {
      const basket = ownBasket(customerId, member, world, visit);
      // The query brings the id as text, hence String(). If a product has several wishes, the
      // first one is taken.
      const wish = basket?.wishlist.find(({ product }) => String(product.id) === productId);
      if (!basket || !wish) return new Refusal(400, { Error: ['This product is not on your wishlist.'] });
      if (wish.product.soldOut) return new Refusal(400, { Error: [say(phrases.soldOut, member)] });
      if (wish.product.attributes.length) visit.report('a product went into the cart without its attributes');
      world.carts.add(basket.cart, wish.product, Number(quantity));
      // Removes this one line by identity, and only after both refusals, so a refused wish stays
      // on the list.
      basket.wishlist = basket.wishlist.filter((line) => line !== wish);
      return true;
    },
  ),

  post('/Products/AddReview', review, ({ ReviewText, Rating, productId }, member, { products }, { report }) => {
    const product = products.find(({ id }) => id === productId);
    // Written as a negated range so that NaN is caught as well: 1 and 5 pass, 0 and 6 are
    // reported.
    if (!product || !(Rating >= 1 && Rating <= 5)) report(`a review gives product ${productId} ${Rating} stars`);
    // unshift puts the new review first. Should report return for an unknown product, the ?. makes
    // this line do nothing.
    product?.reviews.unshift({ by: member, at: clock(), rating: Rating, text: ReviewText });
    return say(phrases.thanks, member);
  }),
  open.get('/Products/GetEmailAFriend', { productId: '', customerId: '' }, ({ productId }, member) => ({
    ProductId: Number(productId),
    YourEmailAddress: member?.email ?? null,
  })),
  open.post('/Products/ProductEmailAFriendSend', { s: json(message), a: 0 }, (_, member) => ({
    e: '',
    r: secret({ SuccessfullySent: true, Result: say(phrases.mailed, member) }),
  })),
];
