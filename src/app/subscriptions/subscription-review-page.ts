/*
 * Shows what a new or changed subscription comes to and takes the payment for it. The plan arrives
 * as navigation state and is read once; entering the screen then loads the server's charges and
 * methods, and the amounts, rows and preselected method are derived from both. Paying saves a
 * record of all this, and the reply decides whether the payment is over, goes on at a payment page
 * or has failed. The trail runs the payment, keeps a second one from starting meanwhile and brings
 * the news to the member.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { exactMoney } from '../core/forms/exact';
import { PasswordFieldComponent } from '../core/forms/password-field';
import { Navigator } from '../core/navigation/navigator';
import { onlinePayment } from '../core/payment/online-payment';
import { OpenPaymentComponent } from '../core/payment/open-payment';
import { type PaymentNews, paymentTrail } from '../core/payment/payment-trail';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { PaymentMethods } from '../core/server/app-constants';
import { type Outcome, success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { type RecordRow, RecordRowsComponent } from '../core/widgets/record-card';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { type TotalRow, TotalsComponent } from '../core/widgets/totals';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ownTexts } from '../labels/own-texts';
import { SubscribedProductComponent } from './subscribed-product';
import { dayText, startOf } from './subscription-days';
import { type Amounts, amountsOf, offeredMethods, presetMethod, subscriptionRecord, subTotalOf } from './subscription-review';
import { SubscriptionService } from './subscription-service';
import type { SubscriptionRecord, SubscriptionResultState, SubscriptionReviewInfo, SubscriptionReviewState } from './subscription-types';

/** From all of them the same subscription can be paid once more. */
const steps = ['/subscription-page', '/shipping-address', '/subscription-review-page'];

/** The last look at a subscription, or at its change, before it is paid. */
@Component({
  selector: 'app-subscription-review-page',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, IonButton, IonContent, IonItem, IonRadio, IonRadioGroup, LabelNamePipe,
    OpenPaymentComponent, PasswordFieldComponent, RecordRowsComponent, SectionTitleComponent, SubscribedProductComponent, TotalsComponent, WaitingComponent,
  ],
  templateUrl: './subscription-review-page.html',
  styles: `
    .repeat { display: flex; align-items: center; justify-content: space-between; padding: 5px 0; font: var(--t-small); color: var(--soft); }
    .repeat span { display: flex; gap: 2px; }
    .repeat i { width: 26px; border-radius: 50%; font: var(--t-tag); line-height: 26px; text-align: center; }
    .repeat .on { background: var(--action-bg); color: var(--action); }
    .link { padding: 0; border: 0; background: none; }
  `,
})
export class SubscriptionReviewPagePage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  /**
   * A pending payment counts as good too, so payOnline ends it the same way as a successful one.
   */
  private readonly pay = onlinePayment({ goodWords: ['Success', 'Pending'], period: 10_000, keepsTimer: true });
  private readonly service = inject(SubscriptionService);
  private readonly symbol = inject(Values).selectedCurrency.Symbol;
  private readonly text = ownTexts({
    'subscription.outcome.unknown': 'Your subscription may have been paid. Your subscriptions show whether it was. If its payment page is still open, close it.',
  });
  protected readonly trail = paymentTrail({
    title: 'subscription.review',
    steps,
    outcome: '/subscription-history',
    result: '/subscription-success-page',
    once: true,
  });

  /**
   * Has to stand below navigator, which it reads, and above ticked, which reads the plan while the
   * object is still being built.
   */
  protected readonly plan = openedPlan(this.navigator.state<SubscriptionReviewState>());
  protected readonly entry = screenEntry([LabelGroup.subscriptionReviewLabel], { when: () => this.plan, once: true, load: (run) => this.load(run) });
  /** Without the server's amounts nothing can be paid. */
  protected readonly review = computed(() => {
    // Stays undefined until both plan and reply are there, and also when amountsOf finds no valid
    // total, so a missing price blocks the payment just as a missing reply does.
    const [plan, info] = [this.plan, this.entry.data()];
    const amounts = plan && info && amountsOf(plan, info);
    return amounts && { info, amounts, methods: offeredMethods(plan, info) };
  });
  protected readonly totals = computed(() => this.rowsOf(this.review()?.amounts));
  /**
   * Empty parts are dropped before joining, so an address with only a street and a city reads
   * "street, city" without stray commas.
   */
  protected readonly address = computed(() => {
    const { Address1, Address2, cityName, StateProvince, ZipPostalCode } = this.entry.data()?.AddressModel ?? {};
    return [Address1, Address2, cityName, StateProvince?.Name, ZipPostalCode].filter(Boolean).join(', ');
  });
  /**
   * The member can overwrite the preset, and that choice holds until the review changes, which
   * sets the preset anew. Before the reply a change shows the e-wallet, since no amount to pay is
   * known yet; nothing can be paid at that point.
   */
  protected readonly method = linkedSignal(() => (this.plan ? presetMethod(this.plan, this.review()) : ''));
  protected readonly password = signal('');
  /**
   * Templates cannot reach imported constants, so the name is handed on as a field.
   */
  protected readonly eWallet: string = PaymentMethods.EWallet;
  /**
   * The start date has to be worked out and formatted, so its row takes a function; the other row
   * just names a field of the plan.
   */
  protected readonly planRows: RecordRow<SubscriptionReviewState>[] = [
    { label: 'subscription.date.starts.from', text: ({ subscriptionPageData }) => dayText(startOf(subscriptionPageData), 'DD/MM/YYYY') },
    { label: 'subscription.no.deliveries', text: 'totalNoOfDeliveries' },
  ];
  protected readonly ticked = this.plan?.subscriptionPageData.selectedDays.filter(({ isChecked }) => isChecked).map(({ dayName }) => dayName).join(', ');

  /** A browser's forward key comes here without a plan. */
  ionViewDidEnter(): void {
    if (!this.plan) void this.navigator.root('/subscription-history');
  }

  /** The address choice lies beneath, and still has the plan. */
  protected changeAddress(): void {
    void this.navigator.backTo('/shipping-address');
  }

  /**
   * Does not navigate itself: it checks that a payment can start and leaves the rest to save,
   * which the trail runs.
   */
  protected async goTosuccessPage(plan: SubscriptionReviewState): Promise<void> {
    const review = this.review();
    // A second tap during a payment ends here without a message. It must come before the trail is
    // asked to pay again.
    if (!review || this.trail.isBusy()) return;
    if (!this.method()) return this.feedback.showErrorToast(this.label('admin.purchaseorder.selectpaymentmethod'));
    // The record is built inside the callback, so method and password are read when the trail runs
    // it.
    await this.trail.pay(() => this.save(subscriptionRecord(plan, review, this.method(), this.password())), plan.productDetails.name);
  }

  /** What the server objects to leads back; without its amounts the rest still shows. */
  private async load(run: AbortSignal): Promise<Outcome<SubscriptionReviewInfo | undefined>> {
    if (!this.plan) return success(undefined);
    const { selectedShippingAddressModal, totalNoOfDeliveries } = this.plan;
    // A plan without a price has NaN as its subtotal. The server is then asked with 0, so the
    // address and charges can still be shown, while the review stays undefined.
    const reply = await this.service.getReviewSubscriptionInfo(selectedShippingAddressModal.Id, totalNoOfDeliveries, subTotalOf(this.plan) || 0);
    // An outdated run ends here without an alert. So do a reply with data and a failure that is no
    // refusal, which are passed on as they are. What remains is a refusal or a reply without
    // amounts.
    if (run.aborted || (reply.ok ? reply.data : !reply.refused)) return reply;
    void this.feedback.populateAlert({ header: 'ERROR', message: reply.ok ? 'Invalid Request.' : reply.text, mustAnswer: true });
    // The member may have moved on while the request ran; leaving then would close a different
    // screen.
    if (!reply.ok && this.isOnTop()) void this.navigator.leave();
    // The alert has already told the member, so the entry gets a success without data rather than
    // a second failure to deal with.
    return success(undefined);
  }

  private async save(record: SubscriptionRecord): Promise<void> {
    const reply = await this.service.saveSubscriptionInfo(record);
    // The second argument is the news for a reply that leaves open whether the subscription was
    // saved.
    if (!reply.ok) return this.trail.fail(reply, this.unknown());
    // The server decides about the payment page, not the chosen method: whatever confirmation it
    // sends is paid online, and without one the subscription is complete.
    if (reply.data) return this.payOnline(reply.data);
    await this.end(true, this.plan?.isEdite ? 'subscription.is.edite.successfull' : 'subscription.successfull');
  }

  /** Who has not gone past the first page of the payment can try again. */
  private async payOnline(confirmation: string): Promise<void> {
    const status = await this.pay(confirmation);
    if (!status) return;
    if (status.isGood) return this.end(true, 'PaymentGateway.CustomerSubscriptionAdded');
    // Only the word "Failed" proves that nothing was paid. Any other word that is not good leaves
    // it open, and offering another try then could charge the member twice.
    if (status.word !== 'Failed') return this.trail.tell(this.unknown());
    await this.end(false, 'PaymentGateway.CustomerSubscriptionNotDone');
  }

  /** A failed payment can be tried again: the review stays beneath. */
  private async end(PayTmPaymentSuccess: boolean, message: string): Promise<void> {
    const successMsg = this.label(message);
    const state: SubscriptionResultState = { isEdite: !!this.plan?.isEdite, isCancelled: false, PayTmPaymentSuccess, successMsg };
    // Success goes through the trail, which replaces the steps, so that going back cannot lead to
    // paying again.
    if (PayTmPaymentSuccess) return this.trail.end(this.news(successMsg), state);
    // The result page opens only over this screen. If the member is elsewhere, or the navigation
    // does not go through, an alert brings the news instead.
    if (!this.isOnTop() || !(await this.navigator.forward('/subscription-success-page', state))) await this.trail.alert(this.news(successMsg));
  }

  private unknown(): PaymentNews {
    return this.news(this.text('subscription.outcome.unknown'));
  }

  /** Members who are at something else by now know the subscription by its product. */
  private news(message: string): PaymentNews {
    return { header: this.plan?.productDetails.name, message };
  }

  private label(key: string): string {
    return this.labels.getLanguageResoureString(key);
  }

  /**
   * A change that totals 1070 after 900 was paid gets an extra row of 170 to pay. For a new
   * subscription that row is left out, as it would repeat the total. A delivery of 0 reads as
   * free, and a service of 0 has no row.
   */
  private rowsOf(amounts?: Amounts): TotalRow[] {
    if (!amounts) return [];
    const { subTotal, delivery, service, total, toPay, toRefund } = amounts;
    const row = (label: string, amount: number, tone?: TotalRow['tone']) => ({ label, value: exactMoney(amount, this.symbol), tone });
    return [
      row('subscription.sub.total', subTotal),
      delivery ? row('subscription.delivery.charges', delivery) : { label: 'subscription.delivery.charges', value: 'Free Delivery' },
      ...(service ? [row('subscription.service.charges', service)] : []),
      row('admin.customers.customers.fields.totalamt', total),
      ...(this.plan?.isEdite && toPay ? [row('subscription.amount.to.pay', toPay, 'bad')] : []),
      ...(toRefund ? [row('admin.orders.fields.partialrefund.amounttorefund', toRefund, 'good')] : []),
    ];
  }
}

/**
 * Only subscriptionPageData is looked at, and the cast takes the rest for granted, so whoever
 * opens this screen must hand over a whole plan.
 */
const openedPlan = (state: Partial<SubscriptionReviewState>) => (state.subscriptionPageData ? (state as SubscriptionReviewState) : undefined);
