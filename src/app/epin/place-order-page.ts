/*
 * Takes the member from a cart of e-pins to a placed order. On entry it empties the server's cart
 * once, fetches the settings and the daily limit, and opens the form. The entries are filled from
 * the cart's first model and then outlive its reloads; what of them counts is decided in asked,
 * which the rules, the receipt and the record sent all follow. send checks the form, place posts
 * the order, and end clears, keeps or reopens the screen according to the answer.
 */
import { Component, computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { form, FormField, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { ChosenFile } from '../core/device/chosen-file';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { loadChequeDatePickerOptions } from '../core/forms/date-picker-options';
import { errorScroll } from '../core/forms/error-scroll';
import { exactMoney } from '../core/forms/exact';
import { ReceiptFieldComponent } from '../core/forms/receipt-field';
import { SearchFieldComponent } from '../core/forms/search-field';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { Navigator } from '../core/navigation/navigator';
import { PaymentChoiceComponent } from '../core/payment/payment-choice';
import { paymentTrail } from '../core/payment/payment-trail';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { PaymentMethods } from '../core/server/app-constants';
import { type Outcome, success } from '../core/server/reply';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { FieldComponent } from '../core/widgets/field';
import { NoteComponent } from '../core/widgets/note';
import { PreviewDirective } from '../core/widgets/preview-directive';
import { type RecordRow, RecordRowsComponent } from '../core/widgets/record-card';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { epinGate } from './epin-gate';
import type { EpinRequestModel, TraderMatch } from './epin-records';
import type { Placement } from './epin-replies';
import { EpinService } from './epin-service';
import { OrderCart } from './order-cart';
import { company, filledForm, type OrderForm, orderRules, shownMethods, takesReceipt } from './order-form';
import { OrderLinesComponent } from './order-lines';
import { OrderOutcome } from './order-outcome';
import type { OrderTotals } from './order-totals';

/** Orders e-pins from the company or from a trader. */
@Component({
  selector: 'app-epin-place-order',
  imports: [
    ActionsComponent, AppHeaderComponent, AuthanticationForWalletComponent, ButtonSpinnerComponent, ChoiceFieldComponent, FieldComponent,
    FormField, IonButton, IonContent, LabelNamePipe, NoteComponent, OrderLinesComponent, PaymentChoiceComponent, PreviewDirective,
    ReceiptFieldComponent, RecordRowsComponent, SearchFieldComponent, SectionTitleComponent, WaitingComponent,
  ],
  templateUrl: './place-order-page.html',
  styles: `
    .below { padding: 0 var(--gutter); }
    .seller { margin-top: var(--s2); }
    .terms { font: var(--t-small); color: var(--soft); }
    img { margin-top: var(--s2); border-radius: var(--r-tag); object-fit: cover; }
  `,
})
export class EpinPlaceOrderPage {
  protected readonly epin = inject(EpinService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly outcome = inject(OrderOutcome);
  /**
   * Tells end whether the member has left the screen while it was waiting.
   */
  private readonly screen = inject(DestroyRef);
  private readonly showFirstError = errorScroll();
  private readonly text = ownTexts({
    'epin.order.outcome.unknown': 'Your order may have been placed. Look at your e-pin orders before you order again.',
    'Epinsetting.Validation.MaxRequestAllowed': "You have reached today's limit for e-pin orders.",
  });
  protected readonly trail = paymentTrail({ title: 'web.catalog.membermenu.epinplaceorder', steps: ['/epin-place-order'], outcome: '/epin-detail-report' });
  private readonly values = inject(Values);
  protected readonly navigator = inject(Navigator);

  /**
   * entry is declared below, which is fine because the callback reads it only when it runs.
   */
  protected readonly gate = epinGate(() => this.entry.enter());
  /**
   * Entering loads only while the form is not open, so coming back to an open form leaves the cart
   * and the entries alone.
   */
  protected readonly entry = screenEntry([LabelGroup.EpinCommon, LabelGroup.RequestEpin], { when: () => !this.isOpen(), load: (run) => this.load(run) });
  /** What an order needs is there. After each order it comes anew. */
  protected readonly isOpen = signal(false);
  protected readonly cart = new OrderCart();
  /** What an earlier visit had left in the cart is gone, so that nobody orders it. */
  private isEmptied = false;
  /** The member has placed all the orders that the company allows for a day. */
  protected readonly isLimitReached = signal(false);

  /**
   * A method that the server offers but this form has no fields for is left out. Before the first
   * model the list is empty.
   */
  protected readonly methods = computed(() => (this.cart.model()?.PaymodeList ?? []).filter(({ Value }) => shownMethods.includes(Value)));
  /**
   * before.source is undefined until the first model arrives, so that one fills the form and later
   * ones keep the value. For the same reason a new model does not clear the form after an order,
   * and end has to do it.
   */
  private readonly filled = linkedSignal<EpinRequestModel | undefined, OrderForm>({
    source: this.cart.model,
    // The order comes anew with each change of its vouchers, while the member may be typing.
    computation: (model, before) => (before?.source ? before.value : filledForm(model, this.values.username)),
  });
  private readonly hasTraders = signal(false);
  /**
   * What the order asks for at this moment, as opposed to what is left in the form. A trader
   * counts only if the settings allow traders and the company is not chosen; a method counts only
   * if there is something to pay and the method is offered. A cheque chosen for an order that has
   * become free gives an empty method.
   */
  protected readonly asked = computed(() => {
    const { method, requestTo } = this.filled();
    const isOffered = !this.cart.isFree() && this.methods().some(({ Value }) => Value === method);
    return { trader: this.hasTraders() && requestTo !== company, method: isOffered ? method : '' };
  });
  protected readonly cash: string = PaymentMethods.CashDeposit;
  protected readonly chequeDays = loadChequeDatePickerOptions();
  /**
   * Goes by asked and not by the entries, so a receipt taken for one method is not sent after a
   * change to a method without one.
   */
  protected readonly takesReceipt = computed(() => takesReceipt(this.asked().method));
  /**
   * The rules get asked too, so that details which are no longer wanted cannot hold the order
   * back.
   */
  protected readonly fields = form(this.filled, orderRules(this.asked));
  private readonly isTried = signal(false);
  /**
   * Says nothing before the first attempt to send. After it, a cart that has lines but a total
   * quantity of 0 counts as lacking.
   */
  protected readonly lacksQuantity = computed(() => this.isTried() && this.cart.lines().length > 0 && !(this.cart.sums().totals.HTotalQuantity > 0));
  /**
   * A free order needs no method; one with a price cannot go out until an offered method is
   * chosen.
   */
  protected readonly canSend = computed(() => this.cart.lines().length > 0 && (this.cart.isFree() || !!this.asked().method));

  private readonly price = (amount: number) => exactMoney(amount, this.values.selectedCurrency.Symbol);
  protected readonly summary: RecordRow<OrderTotals>[] = [
    { label: 'dashboard.mynetwork.epinrequest.totalquantity', text: 'HTotalQuantity' },
    { label: 'account.fields.netamt', text: ({ HNetAmount }) => this.price(HNetAmount) },
    { label: 'voucherwisetotaldiscount', text: ({ HVoucherwiseTotalDiscount }) => exactMoney(HVoucherwiseTotalDiscount) },
    {
      label: 'ordertotaldiscount',
      // The sign depends on the limit: 10% of 900 with a limit of 50 is shown as the amount 50,
      // while without a limit it reads 10%.
      text: ({ HOrderTotalDiscount }) => (this.cart.sums().inPercent ? `${HOrderTotalDiscount}%` : exactMoney(HOrderTotalDiscount)),
    },
    { label: 'admin.customer.fields.epinrequest.payableamount', text: ({ HPaybleAmount }) => this.price(HPaybleAmount) },
  ];
  protected readonly nameOf = ({ label }: TraderMatch) => label;

  constructor() {
    // Vouchers are changed outside this class, and the event is how the page learns that its cart
    // is out of date.
    inject(EventService).epinVoucherFetchedSubject.listen(() => this.cart.reload());
  }

  /**
   * The three requests run side by side, but the form opens only when all have succeeded. The
   * first failure is returned, the gate's before the others.
   */
  private async load(run: AbortSignal): Promise<Outcome<unknown>> {
    // Once the cart has been emptied, a ready success takes the place of the request, so that
    // vouchers chosen during this visit are not deleted by a later load.
    const emptying = this.isEmptied ? success(null) : this.epin.DeleteAllPinVoucherInPlaceOrder();
    const [answer, limit, emptied] = await Promise.all([this.epin.getERequest(), this.epin.CheckNumberRequestOnSingleDay(), emptying]);
    // A run that was called off changes nothing here. It does not note the emptying either, so the
    // next run asks for it again.
    if (run.aborted) return answer;
    // Noted before the gate can end the run: the load that follows the password need not empty the
    // cart again, while a failed emptying is repeated.
    this.isEmptied = emptied.ok;
    const settings = this.gate.admit(answer);
    if (!settings.ok) return settings;
    if (!limit.ok) return limit;
    if (!emptied.ok) return emptied;
    this.isOpen.set(true);
    this.isTried.set(false);
    // A reached limit does not stop the load; the form opens and the member is told by a toast.
    this.isLimitReached.set(!!limit.data);
    this.hasTraders.set(!!settings.data.result.TraderEPinSetting);
    this.cart.open(settings.data.result);
    if (limit.data) this.feedback.showErrorToast(this.text('Epinsetting.Validation.MaxRequestAllowed'));
    return settings;
  }

  /** What was typed last may still change the price: the member sees that first. */
  protected send(): void {
    if (!this.cart.settle()) return;
    // Has to come before lacksQuantity is read, which stays false until a first attempt.
    this.isTried.set(true);
    // The payment starts only if the fields are valid; otherwise the first error is scrolled into
    // view.
    if (!this.lacksQuantity()) void submit(this.fields, { action: () => this.trail.pay(() => this.place()), onInvalid: this.showFirstError });
  }

  private async place(): Promise<void> {
    // The record and the receipt are both taken before the request, because end clears the form
    // before it passes them on.
    const order = this.order();
    const receipt = this.takesReceipt() ? this.filled().receipt : null;
    const answer = await this.epin.EpinRequestPlaceOrder(order);
    await this.end(answer, order, receipt);
  }

  /** What was ordered, or may have been, goes at once: nobody orders it twice. */
  private async end(answer: Outcome<Placement>, order: EpinRequestModel, receipt: ChosenFile | null): Promise<void> {
    // A changed discount is known only by this exact text, so the comparison must match it letter
    // for letter.
    const isRepriced = !answer.ok && answer.text === 'Discount updated from administrator';
    // unsure marks a request whose answer never came. It is cleared like a success, since the
    // order may exist.
    if (answer.ok || answer.unsure) {
      this.cart.empty();
      // Runs after the cart is emptied and sets the form directly, because the linked signal would
      // keep the old entries.
      this.filled.set(filledForm(this.cart.model(), this.values.username));
    }
    // The server still has the vouchers of the old price.
    if (isRepriced) this.isEmptied = false;
    // Gets the order and the receipt as arguments, as cart and form are blank by now.
    if (answer.ok) await this.outcome.tell(answer.data, order, receipt);
    else await this.trail.fail(answer, { message: this.text('epin.order.outcome.unknown') });
    // The member may have left during the waiting above. A plain refusal stops here with the form
    // as it was, and so does an unsure answer, with its form already cleared.
    if (this.screen.destroyed || !(isRepriced || answer.ok)) return;
    // Must be false before entering, or the entry would take the form as open and skip the load.
    // After a new price that load also empties the server's cart, as isEmptied was taken back.
    this.isOpen.set(false);
    void this.entry.enter();
  }

  /** The record as the server sent it, with the member's choices; what is hidden stays as it came. */
  private order(): EpinRequestModel {
    const { requestTo, trader, bank, branch, chequeNo, chequeDate, password } = this.filled();
    // Decides which entries go along: cheque details typed before a change to the e-wallet stay in
    // the form but are not sent.
    const { trader: isForTrader, method } = this.asked();
    // Later lines win over earlier ones, so the totals shown to the member replace those in the
    // server's record. For a trader with id 9, TraderId and RequestTo are both 9; for the company,
    // RequestTo is the value chosen in the form and the trader fields are not touched.
    return {
      ...this.cart.model(),
      ...(isForTrader && { TraderId: trader.chosen?.Id, TraderName: trader.text }),
      ...(method === PaymentMethods.ChequeOrder && { ChequeBank: bank, ChequeBranch: branch, ChequeNo: chequeNo, ChequeDate: chequeDate }),
      ...(method === PaymentMethods.EWallet && { txtPassword: password }),
      ...this.cart.sums().totals,
      RequestByCustomerId: this.epin.getCustomerId(),
      txtAccHolder: this.values.username,
      RequestBy: 'Member',
      WebApiFlag: true,
      RequestTo: isForTrader ? trader.chosen?.Id : requestTo,
      Paymode: method,
    };
  }
}
