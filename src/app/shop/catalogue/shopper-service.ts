import { inject, Service } from '@angular/core';
import { localstorageKeys as keys } from '../../core/server/app-constants';
import { latest } from '../../core/server/latest';
import type { Outcome } from '../../core/server/reply';
import { Channel } from '../../core/state/event-service';
import { StoredSession } from '../../core/state/stored-session';
import { Values, type ServerRecord } from '../../core/state/values';
import { OrderService, type AddedToCart, type Wish } from './order-service';
import type { AttributeSelectionModel } from './product-types';

/** Who shops here, what they wish for, and the numbers on the shop's badges. */
@Service()
export class ShopperService {
  private readonly orders = inject(OrderService);
  private readonly session = inject(StoredSession);
  private readonly values = inject(Values);
  private readonly newestCart = latest();
  private readonly newestWishes = latest();
  /** Products whose heart waits for the server. */
  private readonly changing = new Set<number>();
  /** Names the product that is no longer on the wishlist. */
  readonly wishRemoved = new Channel<number>();
  /** What a guest without an id has added. */
  private firstAdditions: Promise<unknown> = Promise.resolve();

  addToCart(productId: number): Promise<Outcome<unknown>> {
    return this.add(
      () => this.orders.addtocart(productId, '1'),
      ({ shoppingCart }) => shoppingCart?.[0]?.customerId,
    );
  }

  addToCartAsChosen(productId: number, selections: AttributeSelectionModel[]): Promise<Outcome<AddedToCart>> {
    return this.add(
      () => this.orders.addtocartWithAttribute(productId, selections),
      ({ result }) => result?.customerId,
    );
  }

  isProductInWishlist(productId: number): boolean {
    return this.values.usersWishList.some(isFor(productId));
  }

  /** Nothing comes back while an earlier change of the same product is on its way. */
  addToWishlist(productId: number): Promise<Outcome<Wish> | undefined> {
    return this.change(productId, async () => {
      const reply = await this.add(
        () => this.orders.addToWishlist(productId),
        (wish) => (wish.signInFirst || this.values.isLoggedIn ? undefined : wish.line.customerId),
      );
      if (reply.ok && !reply.data.signInFirst) this.noteWish(reply.data.line);
      return reply;
    });
  }

  removeFromWishlist(productId: number): Promise<Outcome<null> | undefined> {
    return this.change(productId, async () => {
      const reply = await this.orders.removeFromWishlist(productId);
      if (reply.ok) this.forgetWish(productId);
      return reply;
    });
  }

  /** The server has put the line on the wishlist. */
  noteWish(line: ServerRecord): void {
    this.keepWishes([...this.values.usersWishList, line]);
  }

  /** The server has taken the product off the wishlist. */
  forgetWish(productId: number): void {
    const isOther = (line: ServerRecord) => !isFor(productId)(line);
    this.keepWishes(this.values.usersWishList.filter(isOther));
    this.wishRemoved.publish(productId);
  }

  /** Answers false when the number did not come; the old one stays. */
  async getCartListCount(): Promise<boolean> {
    const reply = await this.newestCart(this.orders.getCartListCount());
    if (reply?.ok) this.values.count = reply.data;
    return reply?.ok !== false;
  }

  async getWishlistCount(): Promise<void> {
    const reply = await this.newestWishes(this.orders.getWishlistCount());
    if (reply?.ok) this.values.wishlistCount = reply.data;
  }

  /** A guest whose order is complete starts a new cart as somebody else. */
  forgetGuest(): void {
    this.values.customerId = 0;
    this.session.note(keys.customerId, 0);
  }

  /**
   * The server gives a guest an id with the first thing, and knows the cart and the wishlist by it from then on.
   * What is added until then waits for the id: the server would open another cart for it.
   */
  private add<T>(request: () => Promise<Outcome<T>>, customerIdIn: (added: T) => number | string | undefined): Promise<Outcome<T>> {
    const send = async () => {
      const asker = this.values.customerId;
      const reply = await request();
      // Whoever has signed in or out in the meantime is somebody else.
      if (reply.ok && this.values.customerId === asker) this.adopt(customerIdIn(reply.data));
      return reply;
    };
    if (this.values.customerId) return send();
    const addition = this.firstAdditions.then(send);
    this.firstAdditions = Promise.allSettled([addition]);
    return addition;
  }

  private adopt(customerId: number | string | undefined): void {
    const id = Number(customerId);
    if (!Number.isSafeInteger(id) || id <= 0) return;
    this.values.customerId = id;
    this.session.note(keys.customerId, id);
  }

  private keepWishes(wishes: ServerRecord[]): void {
    this.values.usersWishList = wishes;
    this.session.note(keys.usersWishList, JSON.stringify(wishes));
    void this.getWishlistCount();
  }

  private async change<T>(productId: number, request: () => Promise<T>): Promise<T | undefined> {
    if (this.changing.has(productId)) return undefined;
    this.changing.add(productId);
    return request().finally(() => this.changing.delete(productId));
  }
}

/** Lines name their product in one of two ways. */
const isFor = (productId: number) => (line: { ProductId?: unknown; productId?: unknown }) => [line.ProductId, line.productId].some((id) => Number(id) === productId);
