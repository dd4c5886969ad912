/*
 * Shows the cart, lets the shopper change the quantity of a line, remove it or move it to the
 * wishlist, and leads on to the order. getMyCartList fills reply and cartItems, and cart is
 * computed from both. Each edit runs through change, which holds the line's id in changing until
 * the request has settled, and a successful edit loads the cart again through entry. Checkout goes
 * on to the shipping address for a signed-in member and to the sign-in page for others.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { MenuController } from '@ionic/angular/menu-controller';
import add from 'ionicons/add.svg';
import remove from 'ionicons/remove.svg';
import trashOutline from 'ionicons/trash-outline.svg';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { intoView } from '../../core/screen/into-view';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import { localstorageKeys } from '../../core/server/app-constants';
import { serverError, type Outcome } from '../../core/server/reply';
import { EventService } from '../../core/state/event-service';
import { jsonText } from '../../core/state/json-text';
import { StoredSession } from '../../core/state/stored-session';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { TitleCasePipe } from '../../core/widgets/title-case-pipe';
import { TotalsComponent } from '../../core/widgets/totals';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import { CartItemSheetService } from '../catalogue/cart-item-sheet-service';
import type { CartLine, CartReply } from '../catalogue/cart-types';
import { OrderService } from '../catalogue/order-service';
import type { ProductDetailsState } from '../catalogue/product-types';
import { ShopperService } from '../catalogue/shopper-service';
import { CartLineComponent } from './cart-line';
import type { GuestCheckoutState } from './checkout-types';
import { EmptyStateComponent } from './empty-state';
import { OrderButtonComponent } from './order-button';
import { cartTotals, linePoints } from './total-rows';

/** The cart of a member or a guest, and the way to its order. It loads anew each time it is entered. */
@Component({
  selector: 'app-shopping-cart',
  imports: [
    AppHeaderComponent,
    ButtonSpinnerComponent,
    CartLineComponent,
    EmptyStateComponent,
    IonButton,
    IonCheckbox,
    IonContent,
    IonIcon,
    IonItem,
    IonList,
    LabelNamePipe,
    OrderButtonComponent,
    TitleCasePipe,
    TotalsComponent,
    WaitingComponent,
  ],
  templateUrl: './shopping-cart-page.html',
  styleUrl: './shopping-cart-page.scss',
})
export class ShoppingCartPage {
  private readonly bringIntoView = intoView();
  private readonly commonService = inject(CommonUtilityService);
  private readonly events = inject(EventService);
  private readonly menu = inject(MenuController);
  private readonly orderService = inject(OrderService);
  private readonly session = inject(StoredSession);
  private readonly sheet = inject(CartItemSheetService);
  private readonly shopper = inject(ShopperService);
  private readonly text = ownTexts({
    'Checkout.TermsOfServiceAccept': 'Please accept the privacy policy to continue.',
    'order.errormsg': 'Your cart is below the minimum order value.',
    'app.ecommerce.removeitemfromcart': 'The product was removed from your cart.',
  });
  protected readonly navigator = inject(Navigator);
  protected readonly values = inject(Values);

  /**
   * Besides the load on entering, the methods below call enter on it to fetch the cart anew after
   * a change.
   */
  protected readonly entry = screenEntry([LabelGroup.Ecommerce], { load: (run) => this.getMyCartList(run) });
  /** The last one that came. */
  protected readonly reply = signal<CartReply | undefined>(undefined);
  protected readonly cartItems = signal<CartLine[]>([]);
  /**
   * Undefined once there are no lines, even if the last reply holds a record. After a change of
   * quantity the lines are ahead of this record until the reload has come.
   */
  protected readonly cart = computed(() => (this.cartItems().length ? this.reply()?.shoppingCartModel?.[0] : undefined));
  protected readonly cartTotals = cartTotals;
  protected readonly linePoints = linePoints;
  protected readonly acceptPrivacy = signal(false);
  /** Lines that are being changed, from the question to the answer of the server. */
  protected readonly changing = signal<readonly number[]>([]);
  /** The one that is to go. */
  protected readonly removing = signal(0);

  constructor() {
    addIcons({ add, remove, trashOutline });
  }

  /** Sign-in, which may lie behind the shopper, has switched the side menu off. */
  ionViewWillEnter(): void {
    void this.menu.enable(true);
  }

  protected openProduct({ ProductId }: CartLine): void {
    const state: ProductDetailsState = { productId: jsonText(ProductId) };
    void this.navigator.forward('product-details', state);
  }

  protected async changeQuantity(line: CartLine, quantity: 1 | -1): Promise<void> {
    // Number guards against a quantity that comes as text: '2' + 1 would be '21', while this gives
    // 3. A step of -1 from 1 gives 0 and is turned away, so the last piece leaves the cart only by
    // way of the sheet.
    const Quantity = Number(line.Quantity) + quantity;
    if (Quantity < 1) return;
    await this.change(line, async () => {
      // The server gets the step and not the new amount. For a line of 3, a minus sends a quantity
      // of -1 with DeleteQuantityFlag true, while Quantity, here 2, is for the page alone.
      const reply = await this.orderService.updateCartItem({
        productId: line.ProductId,
        shoppingCartTypeId: 1,
        quantity,
        customerId: this.orderService.getCustomerId(),
        forceredirection: false,
        DeleteQuantityFlag: quantity < 0,
        shoppingCartItemId: line.Id,
      });
      if (!reply.ok) return this.tellFailure(reply.text);
      // The line shows its new amount without waiting for the reload. It is replaced by a copy in
      // a new array, because the signal would not notice a change made inside the old one.
      this.cartItems.update((lines) => lines.map((each) => (each.Id === line.Id ? { ...each, Quantity } : each)));
      // The shared count moves by the same step and stops at 0, so a count that was already 0 does
      // not become -1.
      this.values.count = Math.max(0, this.values.count + quantity);
      // Not awaited, so the line can be changed again before the reload has ended.
      void this.entry.enter();
    });
  }

  protected async openRemoveAddWishlistModal(line: CartLine): Promise<void> {
    await this.change(line, async () => {
      // The line stays locked while the sheet is open. Closing it without an answer changes
      // nothing, and change then frees the line.
      const answer = await this.sheet.ask(line);
      if (!answer) return;
      this.removing.set(line.Id);
      // Whether the request succeeds or fails, removing goes back to 0, which stands for no line.
      await (answer.remove ? this.deleteItem(line) : this.moveToWishlist(line)).finally(() => this.removing.set(0));
    });
  }

  /**
   * The checks run in a fixed order, and the first that applies ends the attempt: the privacy
   * policy, then the minimum order value, which the last reply reports with a Result of 1, then
   * the sign-in. With both of the first two open, the shopper hears of the policy only.
   */
  protected ProceedToCheckout(): void {
    const { customerSettings, Result } = this.reply() ?? {};
    if (customerSettings?.AcceptPrivacyPolicyEnabled && !this.acceptPrivacy()) {
      this.commonService.showErrorToast(this.text('Checkout.TermsOfServiceAccept'));
      this.bringIntoView('ion-checkbox', 'center');
    } else if (Result === 1) this.commonService.showErrorToast(this.text('order.errormsg'));
    else if (this.values.isLoggedIn) void this.navigator.forward('/shipping-address');
    else this.signInFirst();
  }

  private async deleteItem({ Id }: CartLine): Promise<void> {
    const reply = await this.orderService.removeItemFromCart(Id);
    // The general serverError text gives way to a sentence about the removal, while a reason of
    // its own is shown as it came.
    if (!reply.ok) return this.tellFailure(reply.text === serverError ? 'Not able to remove this product from cart...Please try after sometime.' : reply.text);
    this.commonService.showInformativeToast(this.text('app.ecommerce.removeitemfromcart'));
    await this.renew();
  }

  private async moveToWishlist(line: CartLine): Promise<void> {
    const reply = await this.orderService.moveToWishlist(line.Id);
    // A call that went through is not enough: the data must be exactly 'MoveToWishlist'. Any other
    // answer passes an empty text on, which tellFailure turns into serverError.
    if (!reply.ok || reply.data !== 'MoveToWishlist') return this.tellFailure(reply.ok ? '' : reply.text);
    this.shopper.noteWish(line);
    this.commonService.showSuccessToast('Product successfully added to wishlist');
    await this.renew();
  }

  /**
   * The cart and its count are fetched side by side. Both callers wait for this inside change, so
   * the line stays locked until the two have settled.
   */
  private async renew(): Promise<void> {
    await Promise.all([this.entry.enter(), this.shopper.getCartListCount()]);
  }

  /**
   * The wish to check out as a guest is passed on in three ways: as a note in the stored session,
   * as state for the sign-in page and as an event. The note is made before the navigation starts.
   */
  private signInFirst(): void {
    this.session.note(localstorageKeys.checkoutAsGuest, true);
    const state: GuestCheckoutState = { fromShoppingCart: true };
    void this.navigator.forward('/sign-in', state);
    this.events.checkoutAsGuest.publish(true);
  }

  /**
   * An aborted run or a failed reply leaves both signals alone, so the lines shown before stay.
   * The outcome goes back to the entry in each case.
   */
  private async getMyCartList(run: AbortSignal): Promise<Outcome<CartReply>> {
    const reply = await this.orderService.getCartlist();
    if (run.aborted || !reply.ok) return reply;
    this.reply.set(reply.data);
    this.cartItems.set(reply.data.shoppingCartModel?.[0]?.Items ?? []);
    return reply;
  }

  /** A line takes one change at a time. */
  private async change({ Id }: CartLine, request: () => Promise<void>): Promise<void> {
    // Nothing is awaited between this check and the update below, so a second tap on the same line
    // is dropped for certain. Other lines are not held up.
    if (this.changing().includes(Id)) return;
    this.changing.update((lines) => [...lines, Id]);
    try {
      await request();
    } finally {
      // In a finally block, because a request that throws would otherwise leave the line locked
      // for as long as the page lives.
      this.changing.update((lines) => lines.filter((line) => line !== Id));
    }
  }

  private tellFailure(text: string): void {
    void this.commonService.showErrorToasts(text || serverError);
  }
}
