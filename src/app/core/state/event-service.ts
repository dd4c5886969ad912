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

/** Notices between screens that do not know each other. */
@Service()
export class EventService {
  // Shell
  /** Somebody else may take over: nothing that was under way for the member goes on. */
  readonly memberLeft = new Channel<true>();
  readonly memberMenuFetchedSubject = new Channel<true>();
  readonly refreshMemberMenu = new ReplayingChannel(false);
  readonly selectLanguageChangeSubject = new Channel<true>();
  readonly isGoBack = new Channel<true>();
  // Network
  readonly getTreeOfMember = new Channel<ServerRecord>();
  readonly getBinaryTreeOfMember = new Channel<ServerRecord>();
  readonly getGenrAdjTreeOfMember = new Channel<ServerRecord>();
  // E-wallet and e-pins
  readonly enCashRequestSubject = new Channel<{ status: number; errorMessage: string }>();
  readonly addMoneyRequestSubject = new Channel<true>();
  readonly epinVoucherFetchedSubject = new Channel<true>();
  readonly ePinTransferSubject = new Channel<{ transferEPinModel: object }>();
  readonly eRedeemTransferSubject = new Channel<{ transferEPinModel: object }>();
  // Messages
  readonly downlineSubject = new Channel<{ downline: readonly ServerRecord[] }>();
  readonly fooSubject = new Channel<{ dataOption: { isDeleteMove: boolean; isMove: boolean; isDelete: boolean } }>();
  // Shop
  readonly refereshReview = new ReplayingChannel(false);
  readonly deleteFromWishlist = new Channel<{ productId: number; product: ServerRecord; isDelete: true }>();
  readonly checkoutAsGuest = new Channel<boolean>();
}
