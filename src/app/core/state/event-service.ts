import { DestroyRef, inject, Service } from '@angular/core';
import type { ServerRecord } from './values';

type Handler<T> = (payload: T) => void;

/** Delivers each value at once to the handlers present, in the order in which they came. */
export class Channel<T> {
  private handlers: Handler<T>[] = [];

  /** Answers whether anybody has heard it. */
  publish(payload: T): boolean {
    const handlers = [...this.handlers];
    for (const handler of handlers) handler(payload);
    return handlers.length > 0;
  }

  /** Answers how to cancel. */
  subscribe(handler: Handler<T>): () => void {
    const own: Handler<T> = (payload) => handler(payload);
    this.handlers.push(own);
    return () => {
      this.handlers = this.handlers.filter((other) => other !== own);
    };
  }

  /** For screens and widgets, while they are built: listens until they are gone. */
  listen(handler: Handler<T>): void {
    inject(DestroyRef).onDestroy(this.subscribe(handler));
  }
}

/** Keeps the latest value and hands it to each newcomer first. */
export class ReplayingChannel<T> extends Channel<T> {
  constructor(private latest: T) {
    super();
  }

  override publish(payload: T): boolean {
    this.latest = payload;
    return super.publish(payload);
  }

  override subscribe(handler: Handler<T>): () => void {
    handler(this.latest);
    return super.subscribe(handler);
  }
}

/** Notices between screens that do not know each other. Each says who sends it, and to whom. */
@Service()
export class EventService {
  // Shell
  /** The session, to all that wait for something: somebody else may take over, and nothing that was under way for the member goes on. */
  readonly memberLeft = new Channel<true>();
  /** Whoever has fetched the member's menu, to the side menu. */
  readonly memberMenuFetchedSubject = new Channel<true>();
  /** To the hub and the shop's home: fetch the menu again. Nobody sends it yet. */
  readonly refreshMemberMenu = new ReplayingChannel(false);
  /** The choice of a language, to the screens that keep texts of the server. */
  readonly selectLanguageChangeSubject = new Channel<true>();
  /** The phone's back key, to the header of the open screen. */
  readonly isGoBack = new Channel<true>();
  // Network: a member's picture, to the tree that it stands in
  readonly getTreeOfMember = new Channel<ServerRecord>();
  readonly getBinaryTreeOfMember = new Channel<ServerRecord>();
  /** Unused so far: the generation tree by places listens to `getTreeOfMember` too. */
  readonly getGenrAdjTreeOfMember = new Channel<ServerRecord>();
  // E-wallet and e-pins: a screen that has sent or chosen something, to the one that shows it
  readonly enCashRequestSubject = new Channel<{ status: number; errorMessage: string }>();
  readonly addMoneyRequestSubject = new Channel<true>();
  readonly epinVoucherFetchedSubject = new Channel<true>();
  readonly ePinTransferSubject = new Channel<{ transferEPinModel: object }>();
  readonly eRedeemTransferSubject = new Channel<{ transferEPinModel: object }>();
  // Messages
  /** The choice of recipients, to the new message. */
  readonly downlineSubject = new Channel<{ downline: readonly ServerRecord[] }>();
  /** The inbox's menu, to the inbox: messages are ticked, to be moved or deleted. */
  readonly fooSubject = new Channel<{ dataOption: { isDeleteMove: boolean; isMove: boolean; isDelete: boolean } }>();
  // Shop
  /** A new review, to its product. */
  readonly refereshReview = new ReplayingChannel(false);
  /** A product that has left the wishlist, to the wishlist. */
  readonly deleteFromWishlist = new Channel<{ productId: number; product: ServerRecord; isDelete: true }>();
  /** The cart: a guest goes on to order. Nobody listens yet. */
  readonly checkoutAsGuest = new Channel<boolean>();
}
