/*
 * Shows the wishlist and lets its products be removed or put into the cart. Rows disappear by way
 * of the shopper service: a removal that the server confirms is published there, and this page
 * listens, so removals started elsewhere count as well. Adding to the cart does not take a row
 * away; it remembers the product and loads the list again, and a product missing from the new list
 * is then forgotten as a wish. A counter of removals keeps a slow answer from bringing removed
 * rows back.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import cartOutline from 'ionicons/cart-outline.svg';
import trashOutline from 'ionicons/trash-outline.svg';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { NextPagesComponent } from '../../core/report/next-pages';
import { PagedList } from '../../core/report/paged-list';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import type { Outcome } from '../../core/server/reply';
import { EventService } from '../../core/state/event-service';
import { jsonText } from '../../core/state/json-text';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { NoRecordFoundComponent } from '../../core/widgets/no-record-found';
import { PictureDirective } from '../../core/widgets/picture';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import type { WishlistEntry, WishlistReply } from './cart-types';
import { OrderService } from './order-service';
import type { ProductDetailsState } from './product-types';
import { ShopperService } from './shopper-service';

/** What a member or a guest wishes for, on its way into the cart or off the list. */
@Component({
  selector: 'app-wishlist',
  imports: [
    AppHeaderComponent, ButtonSpinnerComponent, IonContent, IonIcon, IonRefresher, IonRefresherContent, LabelNamePipe, NextPagesComponent, NoRecordFoundComponent,
    PictureDirective, WaitingComponent,
  ],
  templateUrl: './wishlist-page.html',
  styleUrl: './wishlist-page.scss',
})
export class WishlistPage {
  private readonly commonService = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  private readonly shopper = inject(ShopperService);
  private readonly text = ownTexts({
    'common.warning': 'Warning',
    'admin.common.deleteconfirmation': 'Do you want to remove this product from your wishlist?',
    'admin.common.cancel': 'Cancel',
    'common.ok': 'OK',
    'app.wishlist.removeitem': 'The product was removed from your wishlist.',
    'app.ecomerce.addtocart': 'The product was added to your cart.',
  });
  private readonly opened = this.navigator.state<{ showBack: boolean }>();
  /**
   * An explicit showBack decides. Without one the button appears only if the page was opened with
   * no state at all: {} gives true, while a state with other members gives false.
   */
  protected readonly backButton = this.opened.showBack ?? !Object.keys(this.opened).length;

  protected readonly entry = screenEntry([LabelGroup.Ecommerce], { load: (run) => this.getWishListItem(run) });
  /** Nothing while the list is on its way. */
  protected readonly items = signal<WishlistEntry[] | undefined>(undefined);
  protected readonly wishes = PagedList.of(this.items);
  /** Products on their way into the cart. */
  protected readonly adding = signal<readonly number[]>([]);
  /** Products that went there: the server decides whether they stay on the list. */
  private readonly moved = new Set<number>();
  /**
   * Raised with each published removal, so that a load can notice that the list changed while it
   * was waiting.
   */
  private removals = 0;

  constructor() {
    addIcons({ cartOutline, trashOutline });
    inject(EventService).deleteFromWishlist.listen(({ productId, isDelete }) => isDelete && void this.removeFromWishlist(productId));
    // Also runs for removals made on other screens. While the list is still loading there are no
    // rows to filter, but the count goes up all the same.
    this.shopper.wishRemoved.listen((productId) => {
      this.removals++;
      this.items.update((items) => items?.filter(({ ProductId }) => ProductId !== productId));
    });
  }

  protected doRefresh(refresher: HTMLIonRefresherElement): void {
    this.items.set(undefined);
    void this.entry.enter();
    // The refresher is released at once and does not wait for the load; the emptied list shows
    // that the page is busy.
    void refresher.complete();
  }

  /** `fromPage` asks for the attributes: once the product is in the cart, its details have it taken off the list. */
  protected productDetails(item: WishlistEntry, fromPage = false): void {
    // The product travels as JSON text, so the details page receives a copy and not the row
    // itself.
    const state: ProductDetailsState = { productId: jsonText(item.ProductId), fromPage, product: jsonText(item) };
    void this.navigator.forward('/product-details', state);
  }

  protected delete({ ProductId }: WishlistEntry): void {
    void this.commonService.populateAlert({
      header: `${this.text('common.warning')} !`,
      message: this.text('admin.common.deleteconfirmation'),
      okText: this.text('common.ok'),
      cancelText: this.text('admin.common.cancel'),
      cancel: true,
      onOk: () => void this.removeFromWishlist(ProductId, this.text('app.wishlist.removeitem')),
    });
  }

  protected async addtocart(item: WishlistEntry): Promise<void> {
    const { ProductId, AttributeInfo } = item;
    // A second tap is ignored while the product is on its way. One with attributes leaves for its
    // details on the next line, before it is marked, so it cannot get stuck in this list.
    if (this.adding().includes(ProductId)) return;
    if (AttributeInfo) return this.productDetails(item, true);
    // The signal compares by identity, so a new array is needed for the template to notice.
    this.adding.update((ids) => [...ids, ProductId]);
    const reply = await this.orderService.addToCart(ProductId, 1);
    this.adding.update((ids) => ids.filter((id) => id !== ProductId));
    if (reply.ok) this.commonService.showSuccessToast(this.text('app.ecomerce.addtocart'));
    else void this.commonService.showErrorToasts(reply.text);
    // Only a clear refusal ends here. After an unsure failure the product may be in the cart
    // nevertheless, so the list and the cart count are fetched as after a success.
    if (!reply.ok && !reply.unsure) return;
    // Has to come before the reload, which reads this set to find out which products have left the
    // list.
    this.moved.add(ProductId);
    void this.entry.enter();
    void this.shopper.getCartListCount();
  }

  private async removeFromWishlist(productId: number, message = ''): Promise<void> {
    // The reply is undefined while another change of the same product is under way; that attempt
    // then ends without a message.
    const reply = await this.shopper.removeFromWishlist(productId);
    if (reply?.ok) this.commonService.showSuccessToast(message);
    else if (reply) void this.commonService.showErrorToasts(reply.text);
  }

  private async getWishListItem(run: AbortSignal): Promise<Outcome<WishlistReply>> {
    // Remembers the count before asking. If it is 0 here and 1 when the answer arrives, the answer
    // may predate the removal and the list is requested again.
    const { removals } = this;
    const reply = await this.orderService.getWishlist();
    // An aborted or failed load leaves both the rows and the moved products alone, so a later load
    // can still settle them.
    if (run.aborted || !reply.ok) return reply;
    // It may still hold what has been removed since.
    if (removals !== this.removals) return this.getWishListItem(run);
    // A reply without a model or without items becomes an empty list, which differs from
    // undefined, the sign that loading goes on.
    const items = reply.data.wishlistModel?.[0]?.Items ?? [];
    this.items.set(items);
    const gone = [...this.moved].filter((id) => !items.some(({ ProductId }) => ProductId === id));
    // Products still on the list are dropped from the set as well: the server has kept them, and
    // their absence from a later answer must not be put down to this move.
    this.moved.clear();
    gone.forEach((id) => this.shopper.forgetWish(id));
    // Forgetting a wish already fetches the count, so it is asked for here only if nothing was
    // forgotten.
    if (!gone.length) void this.shopper.getWishlistCount();
    return reply;
  }
}
