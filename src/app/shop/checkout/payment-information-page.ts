import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import chevronDown from 'ionicons/chevron-down.svg';
import chevronUp from 'ionicons/chevron-up.svg';
import { LocalStorageService } from '../../core/device/local-storage-service';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { errorScroll } from '../../core/forms/error-scroll';
import { Navigator } from '../../core/navigation/navigator';
import { onlinePayment, type PaymentRules } from '../../core/payment/online-payment';
import { OpenPaymentComponent } from '../../core/payment/open-payment';
import { notSent, type PaymentNews, paymentTrail } from '../../core/payment/payment-trail';
import { onTop } from '../../core/screen/on-top';
import { screenEntry } from '../../core/screen/screen-entry';
import { localstorageKeys } from '../../core/server/app-constants';
import type { CustomerAddress } from '../../core/server/records/address-records';
import { failure, type Outcome, serverError } from '../../core/server/reply';
import { fromJsonText, jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { CustomLoaderComponent } from '../../core/widgets/custom-loader';
import { ExpandableComponent } from '../../core/widgets/expandable';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { TotalsComponent } from '../../core/widgets/totals';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import type { CheckoutRecord, ConfirmRecord } from '../catalogue/cart-types';
import { OrderService } from '../catalogue/order-service';
import { ShopperService } from '../catalogue/shopper-service';
import { written } from './address-choice';
import { CartLineComponent } from './cart-line';
import type { GuestOrder, OrderResultState, OrderReviewEntryState } from './checkout-types';
import { isPaidOnline, readyToPlace, withDelivery } from './confirm-record';
import { OrderButtonComponent } from './order-button';
import { OrderMomentComponent } from './order-moment';
import { PostalAddressComponent } from '../../core/widgets/postal-address';
import { recordLoader } from './record-loader';
import { SponsorSearchComponent } from './sponsor-search';
import { orderTotals } from './total-rows';

const texts = {
  ...notSent,
  'order.changed': 'Your order has changed and has not been placed yet. Please look at it again.',
  'order.gone': 'Your cart is empty now. Your order may have been placed already.',
  'order.outcome.unknown': 'Your order may have been placed. If your cart is empty now, it was. If its payment page is still open, close it.',
  'order.placed': 'Your order has been placed.',
};

/** From all of them the same cart can be ordered once more. */
const steps = ['/shopping-cart', '/shipping-address', '/payment', '/payment-information'];

const paymentRules: PaymentRules = {
  goodWords: ['Success', 'Pending'],
  period: 10_000,
  laterPeriod: 6000,
  alwaysClears: true,
  notesStatus: true,
};

const notPlaced = 'Order could not be placed at this time. please try again later';

/** The last look at an order before it is placed. */
@Component({
  selector: 'app-payment-information',
  imports: [
    AppHeaderComponent,
    CartLineComponent,
    CustomLoaderComponent,
    ExpandableComponent,
    IonContent,
    IonIcon,
    IonItem,
    IonList,
    LabelNamePipe,
    OpenPaymentComponent,
    OrderButtonComponent,
    OrderMomentComponent,
    PostalAddressComponent,
    SectionTitleComponent,
    SponsorSearchComponent,
    TotalsComponent,
  ],
  templateUrl: './payment-information-page.html',
  styles: `.gap { margin-top: var(--s6); }`,
})
export class PaymentInformationPage {
  private readonly commonService = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly loadRecord = recordLoader();
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  private readonly pay = onlinePayment(paymentRules);
  private readonly shopper = inject(ShopperService);
  private readonly showFirstError = errorScroll();
  private readonly storage = inject(LocalStorageService);
  private readonly text = ownTexts(texts);
  protected readonly trail = paymentTrail({
    title: 'Checkout.ConfirmOrder',
    steps,
    outcome: '/shopping-cart',
    record: '/order-list',
    result: '/order-success',
    once: true,
    isOneCart: true,
  });
  private readonly values = inject(Values);
  private readonly opened = this.navigator.state<OrderReviewEntryState>();

  protected readonly order = signal<ConfirmRecord | undefined>(this.opened.rawData && fromJsonText(this.opened.rawData).checkoutConfirmModel?.[0]);
  protected readonly record = signal<CheckoutRecord | undefined>(undefined);
  /** A guest names the member who sent them. */
  protected readonly isGuest = signal(false);
  protected readonly sponsorRequired = signal(false);
  protected readonly productItemExpanded = signal(false);
  protected readonly orderTotals = orderTotals;
  private endLook = (): void => undefined;

  constructor() {
    addIcons({ chevronDown, chevronUp });
    screenEntry([LabelGroup.OrderAndAddress], { once: true, load: (run) => this.load(run) });
  }

  ionViewWillEnter(): void {
    this.isGuest.set(this.storage.getStoredJson(localstorageKeys.checkoutAsGuest) === true);
  }

  /** Without an order there is nothing to place. */
  ionViewDidEnter(): void {
    if (!this.order()) void this.navigator.root('/shopping-cart');
  }

  ionViewWillLeave(): void {
    this.endLook();
  }

  protected chooseSponsor(searchId: number | string): void {
    this.order.update((order) => order && { ...order, searchId });
    if (searchId) this.sponsorRequired.set(false);
  }

  protected async confirmMyOrder(order: ConfirmRecord, record: CheckoutRecord): Promise<void> {
    if (this.trail.isBusy()) return;
    this.sponsorRequired.set(this.isGuest() && !order.searchId);
    if (this.sponsorRequired()) return this.showFirstError();
    await this.trail.pay(() => this.place(order, record), record.OrderTotals?.OrderTotal);
  }

  /** No answer is no refusal: the order may exist. Then it has emptied the cart. */
  private async place(order: ConfirmRecord, record: CheckoutRecord): Promise<void> {
    if (!(await this.isAsShown(record))) return;
    const reply = await this.orderService.chekoutMyOrder(readyToPlace(order, record, this.orderService.getCustomerId()));
    if (!reply.ok) return this.trail.fail(reply, this.unknown(record));
    if (reply.data.r && isPaidOnline(order) && !this.isGuest()) return this.payOnline(reply.data.r, record);
    const placed = reply.data.checkoutCompletedModels?.[0];
    if (!placed) return this.trail.tell(this.unknown(record));
    const guestOrder = this.isGuest() ? await this.completeGuestOrder(placed.OrderId) : undefined;
    await this.showResult(record, { OrderId: jsonText(placed.OrderId), ...guestOrder });
  }

  /**
   * The cart may have changed since, as on another device. Who leaves before the answer places nothing, and hears so at once: later it
   * would seem to be about their next order.
   */
  private async isAsShown(shown: CheckoutRecord): Promise<boolean> {
    const left = new Promise<Outcome<never>>((end) => (this.endLook = () => end(failure(serverError))));
    const look = this.orderService.getCheckoutData(this.orderService.getCustomerId(), this.opened.selectedShippingAddressId ?? 0);
    const reply = await Promise.race([look, left]);
    const record = reply.ok ? reply.data.shoppingCartModel?.[0] : undefined;
    if (!record || !this.isOnTop()) {
      const text = reply.ok || reply.text === serverError ? this.text('payment.not.sent') : reply.text;
      await this.trail.fail({ ok: false, text }, newsOf(shown, ''));
      return false;
    }
    const isAsChosen = choiceOf(record) === choiceOf(shown);
    if (isAsChosen && contentOf(record) === contentOf(shown)) return true;
    const isGone = !record.Items?.length;
    if (isAsChosen && !isGone) this.show(record);
    await this.trail.alert(isGone ? newsOf(shown, this.text('order.gone')) : newsOf(record, this.text('order.changed')));
    if (isGone && this.isOnTop()) await this.navigator.root(this.isGuest() ? '/shopping-cart' : '/order-list');
    // What else the order holds, such as its delivery charges, belongs to the old choice: that is made once more.
    else if (!isAsChosen && this.isOnTop()) await this.navigator.backTo('/shipping-address');
    return false;
  }

  private async load(run: AbortSignal): Promise<void> {
    const record = await this.loadRecord(run, this.opened.selectedShippingAddressId ?? 0);
    if (record) this.show(record);
  }

  private show(record: CheckoutRecord): void {
    this.order.update((order) => order && withDelivery(order, record));
    this.record.set(record);
  }

  /** The cart becomes an order once it is paid. Who has not gone past the first page of the payment can place it again. */
  private async payOnline(confirmation: string, record: CheckoutRecord): Promise<void> {
    const status = await this.pay(confirmation);
    if (!status) return;
    if (!status.word) return this.trail.tell(this.unknown(record));
    if (status.isGood) return this.showResult(record, { OrderId: jsonText(status.detail) });
    const reason = (status.word === 'Failed' && status.detail) || notPlaced;
    await this.end(record, reason, { isOrderSuccess: false, OrderFailureMessage: jsonText(reason) });
  }

  private async showResult(record: CheckoutRecord, result: Partial<OrderResultState>): Promise<void> {
    // The server is not asked: where the login has ended meanwhile, the sign-in would take the place of the result.
    this.values.count = 0;
    await this.end(record, this.text('order.placed'), { isOrderSuccess: true, ...result });
  }

  private async end(record: CheckoutRecord, message: string, result: Partial<OrderResultState>): Promise<void> {
    await this.trail.end(newsOf(record, message), result);
  }

  /** The order is placed whatever becomes of this, so a failure is not the member's to mend: it is asked for once more. */
  private async completeGuestOrder(OrderId: number): Promise<GuestOrder | undefined> {
    const complete = () => this.orderService.checkOutAsGuestOrderCompleted(OrderId);
    const first = await complete();
    const reply = first.ok ? first : await complete();
    if (!reply.ok) this.commonService.showErrorToast(reply.text);
    else if (!this.values.isLoggedIn) this.shopper.forgetGuest();
    return reply.ok ? reply.data : undefined;
  }

  private unknown(record: CheckoutRecord): PaymentNews {
    return newsOf(record, this.text('order.outcome.unknown'));
  }
}

/** What the member goes by. Other parts of the record may differ each time. */
const contentOf = (record: CheckoutRecord): string =>
  JSON.stringify([orderTotals(record), record.Items?.map(({ ProductId, AttributeInfo, Quantity }) => [ProductId, AttributeInfo, Quantity])]);

/**
 * The server keeps it with the cart: what was confirmed last holds, in whatever tab or on whatever device. An address may have been
 * edited since.
 */
const choiceOf = ({ OrderReviewData: review }: CheckoutRecord): string =>
  JSON.stringify([readable(review?.BillingAddress), readable(review?.ShippingAddress), review?.PaymentMethod]);

const readable = (address: CustomerAddress | null | undefined) => address && [written(address), address.Company, address.Email];

/** Members who are at something else by now know the order by its total. */
const newsOf = ({ OrderTotals }: CheckoutRecord, message: string): PaymentNews => ({ header: OrderTotals?.OrderTotal, message });
