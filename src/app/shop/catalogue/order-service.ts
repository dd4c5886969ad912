import { Service } from '@angular/core';
import { Action, Controller } from '../../core/server/app-constants';
import type { Answer } from '../../core/server/base-api-provider';
import {
  accepted,
  asToast,
  envelope,
  errorOrResult,
  errorOrText,
  failure,
  firstText,
  found,
  plain,
  plainNumber,
  plainText,
  refusal,
  resultFirst,
  resultUnlessError,
  serverError,
  success,
  type Outcome,
} from '../../core/server/reply';
import type { CustomerAddress } from '../../core/server/records/address-records';
import { json, ServerCalls, text } from '../../core/server/server-calls';
import type { ServerRecord } from '../../core/state/values';
import type * as Cart from './cart-types';
import type * as Product from './product-types';
import { plainList, recordWith, withReasons } from './shop-replies';

interface Refusal {
  errors?: { Product?: unknown } | null;
}

const closedToGuests = ['Shopping cart is disabled', 'Wishlist is disabled'];

/** What comes of adding to the wishlist: the new line, or that the shop wants a sign-in for it. */
export type Wish = { signInFirst: true } | { signInFirst?: never; line: Cart.AddedLine };

const wish = (answer: Answer): Outcome<Wish> => {
  if (answer.ok) return firstLine(answer);
  const product = (answer.body as Refusal | undefined)?.errors?.Product;
  return closedToGuests.includes(String(product)) ? success({ signInFirst: true }) : withReasons(firstLine)(answer);
};

/** The lines as they were added, of which there is one. */
interface Added {
  shoppingCart?: Cart.AddedLine[];
}

const firstLine = (answer: Answer): Outcome<{ line: Cart.AddedLine }> => {
  const outcome = plain<Added>(answer);
  if (!outcome.ok) return outcome;
  const line = outcome.data.shoppingCart?.[0];
  return found(line && { line });
};

/** What the shop says of a product that went into the cart with its attributes. */
export interface AddedToCart {
  message: string;
  result?: Cart.CartResult;
}

/** The result may be missing; the product is in the cart all the same. */
const addedToCart = (answer: Answer): Outcome<AddedToCart> => {
  const outcome = withReasons(plain<{ e: string; r: string; g: string }>)(answer);
  if (!outcome.ok) return failure(outcome.text.replaceAll('\n', '. '));
  const { e, r, g } = outcome.data;
  if (!r) return failure(e || serverError);
  const result = resultUnlessError<Cart.CartResult>({ ok: true, body: { r: g } });
  return success({ message: r, result: result.ok ? result.data : undefined });
};

/** An order, or what its online payment is opened with; a reply with neither has placed nothing that could be shown. */
const placedOrder = (answer: Answer): Outcome<Cart.PlaceOrderReply> => {
  const outcome = asToast(withReasons(plain<Cart.PlaceOrderReply>))(answer);
  if (!outcome.ok) return outcome;
  const { r, checkoutCompletedModels, e } = outcome.data;
  return r || checkoutCompletedModels?.[0]?.OrderId ? outcome : failure(firstText(e) || serverError);
};

/** The shop's own words on a message that has gone out. */
const mailed = (answer: Answer): Outcome<string> => {
  const outcome = resultFirst<{ SuccessfullySent: boolean; Result: string | null }>(answer);
  if (!outcome.ok) return outcome;
  const { SuccessfullySent, Result } = outcome.data;
  return SuccessfullySent ? success(Result ?? '') : refusal(Result ?? '');
};

/** The shop's calls: home, products, wishlist, cart and checkout. */
@Service()
export class OrderService extends ServerCalls {
  // Home
  readonly getHomePageBanner = this.get(Controller.home, Action.GetHomeBanner, plainList<Product.BannerRecord>);
  readonly getHomePageCategory = this.get(Controller.category, Action.getHomePageCategory, plainList<Product.CategoryRecord>);
  readonly getManufacturer = this.get(Controller.home, Action.get_manefacturer_list, plainList<Product.ManufacturerRecord>);
  readonly getFutureProductList = this.get(Controller.home, Action.get_futured_product_list, plainList<Product.ProductSummary>,
    (userCurrencyId: number) => ({ userCurrencyId }));
  readonly getBestsellerProducts = this.get(Controller.category, Action.getBestSellerProducts, plainList<Product.ProductSummary>,
    (userCurrencyId: number) => ({ userCurrencyId }));
  readonly getHomeNews = this.get(Controller.home, Action.get_news_list, plain<{ NewsItems?: ServerRecord[] }>);
  /** Path of the home video from "~/" on, if there is one. */
  readonly getVideoAdvertisement = this.get(Controller.home, Action.GetHomepageVideo, errorOrText);
  readonly getSearchResult = this.get(Controller.home, Action.MainSearch,
    errorOrResult<{ Categories: Product.NamedRecord[] | null; Products: Product.NamedRecord[] | null }>,
    (searchKeyword: string) => ({ searchKeyword }));

  // Products
  readonly getProductbyId = this.post(Controller.Products, Action.GetProductById,
    plain<{ productDetailsModel?: Product.ProductDetailsModel[] }>,
    (productId: number) => ({ a: productId, s: this.values.customerId }));
  readonly getAlsoBoughtProducts = this.get(Controller.Products, Action.GetAlsoBoughtProducts, resultUnlessError<Product.ProductSummary[]>,
    (productId: number) => ({ productId }));
  /** The product stands in the place of the action. */
  readonly getReviewbyId = (productId: number) =>
    this.get(Controller.GetProductsReviews, String(productId), plain<{ Items?: Product.ProductReview[] }>)();
  /** Answers with thanks. */
  readonly postAddReview = this.post(Controller.Products, Action.AddReview, withReasons(plainText),
    (review: Product.ReviewRequest) => review);
  readonly getProductByIdForEmail = this.get(Controller.Products, Action.GetEmailAFriend, plain<{ YourEmailAddress: string | null }>,
    (productId: number) => ({ productId, customerId: this.values.customerId }));
  readonly sendProductDetailByEmail = this.post(Controller.Products, Action.ProductEmailAFriendSend, mailed,
    (message: Product.EmailToFriend) => ({ s: json(message), a: this.values.customerId }));

  // Wishlist and cart
  readonly getWishlist = this.get(Controller.ShoppingCartItems, Action.Wishlist, withReasons(plain<Cart.WishlistReply>),
    () => ({ customerId: this.getCustomerId() }));
  readonly getWishlistCount = this.get(Controller.ShoppingCartItems, Action.wishlistCount, plainNumber,
    () => ({ customerId: this.getCustomerId() }));
  readonly getCartListCount = this.get(Controller.ShoppingCartItems, Action.shoppingCartlistCount, plainNumber,
    () => ({ customerId: this.getCustomerId() }));
  readonly removeFromWishlist = this.get(Controller.ShoppingCartItems, Action.UpdateWishlist, withReasons(accepted),
    (productId: number) => ({ productId, customerId: this.getCustomerId() }));
  /** A product of the wishlist; the server decides whether it stays there too. */
  readonly addToCart = this.getOnce(Controller.ShoppingCartItems, Action.AddItemsToCartFromWishlist, withReasons(accepted),
    (productId: number, quantity: number) => ({ productId, quantity, customerId: this.getCustomerId() }));
  readonly addToWishlist = this.post(Controller.ShoppingCartItems, Action.AddProductToCart_Catalog, wish,
    (productId: number) => this.cartLine(productId, 2, 1));
  readonly addtocart = this.once(Controller.ShoppingCartItems, Action.AddProductToCart_Catalog, withReasons(plain<Added>),
    (productId: number, quantity: number | string = 1) => this.cartLine(productId, 1, quantity));
  readonly addtocartWithAttribute = this.once(Controller.ShoppingCartItems, Action.AddProductToCartDetails, addedToCart,
    (productId: number, selections: Product.AttributeSelectionModel[], quantity: number | string = 1) => ({
      c: text(quantity),
      cid: this.getCustomerId(),
      r: text(productId),
      s: json(selections),
    }));
  readonly getCartlist = this.get(Controller.ShoppingCartItems, Action.cart, withReasons(recordWith<Cart.CartReply>('shoppingCartModel')),
    () => ({ customerId: this.getCustomerId() }));
  readonly removeItemFromCart = this.get(Controller.ShoppingCartItems, Action.updateCart, withReasons(accepted),
    (shoppingCartItemModelId: number) => ({ shoppingCartItemModelId, customerId: this.getCustomerId() }));
  readonly updateCartItem = this.post(Controller.ShoppingCartItems, Action.AddProductToCart_Catalog, withReasons(accepted),
    (shoppingCart: Cart.QuantityChange) => ({ shoppingCart }));
  /** "MoveToWishlist" when the line has moved. */
  readonly moveToWishlist = this.get(Controller.ShoppingCartItems, Action.MoveToWishList, withReasons(plainText),
    (shoppingCartItemId: number) => ({ shoppingCartItemId }));

  // Checkout
  readonly getMemNo = this.get(Controller.customers, Action.getMemberNo, plainText);
  readonly getCheckoutData = this.get(Controller.checkout, Action.checkout, withReasons(plain<Cart.CheckoutReply>),
    (customerId: number, shippingAddressId: number) => ({ customerId, shippingAddressId }));
  readonly addNewBillingAddress = this.post(Controller.checkout, Action.newBillingAddress, withReasons(plain<Cart.CheckoutReply>),
    (block: Cart.AddressChoice, NewAddress: CustomerAddress) => ({
      checkoutBillingAddressModel: { ...block, NewAddress, CustomerId: this.getCustomerId() },
    }));
  readonly chekoutOrderSummery = this.post(Controller.checkout, Action.confirm, withReasons(plain<Cart.ConfirmReply>),
    (shoppingCartModel: Cart.CheckoutRecord) => ({ shoppingCartModel }));
  readonly chekoutMyOrder = this.pay(Controller.checkout, Action.checkout, placedOrder,
    (checkoutConfirmModel: Cart.ConfirmRecord) => ({ checkoutConfirmModel }));
  readonly getSponserId = this.get(Controller.checkout, Action.SearchTermAutoCompleteGuest, envelope<Cart.SponsorMatch[]>,
    (term: string) => ({ term }));
  readonly checkOutAsGuestOrderCompleted = this.get(Controller.checkout, Action.CheckOutAsGuestOrderCompleted,
    envelope<{ MJD_Adjusted: string; searchId: string }>,
    (orderId: number) => ({ orderId }));

  private cartLine(productId: number, shoppingCartTypeId: 1 | 2, quantity: number | string) {
    return { shoppingCart: { productId, shoppingCartTypeId, quantity, customerId: this.getCustomerId(), forceredirection: false } };
  }
}
