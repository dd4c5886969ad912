/*
 * Runs the form for a new or a stored subscription: quantity, delivery days, number of deliveries
 * and start date. The navigation state is read once into `opened`, the starting values go into
 * signals, and the computed values follow from these. A new subscription goes on to the choice of
 * an address, a changed one to the review; both take their data from `plan()`. Cancelling is a way
 * of its own that ignores the signals and sends the stored row.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import add from 'ionicons/add.svg';
import remove from 'ionicons/remove.svg';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { DateFieldComponent } from '../core/forms/date-field';
import type { DatePickerOptions } from '../core/forms/date-picker-options';
import { type Day, latest, readDay, today } from '../core/forms/dates';
import { Navigator } from '../core/navigation/navigator';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { OrderState } from '../core/state/enums';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import type { SubscriptionCheckoutState } from '../shop/checkout/checkout-types';
import { SubscribedProductComponent } from './subscribed-product';
import { dayText, noonOf, shifted, startDays } from './subscription-days';
import { cancelRecord, openedForm } from './subscription-form';
import { SubscriptionService } from './subscription-service';
import type { SubscriptionEditState, SubscriptionFormState, SubscriptionPageData, SubscriptionReviewState } from './subscription-types';
import { checkType, type WeekDayEntry } from './week-days';

/** How often a product is delivered, and when. A subscription that is there can be changed and cancelled. */
@Component({
  selector: 'app-subscription-page',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, ChoiceFieldComponent, DateFieldComponent, IonButton, IonCheckbox,
    IonContent, IonIcon, LabelNamePipe, SectionTitleComponent, SubscribedProductComponent, WaitingComponent,
  ],
  templateUrl: './subscription-page.html',
  styleUrl: './subscription-page.scss',
})
export class SubscriptionPagePage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly navigator = inject(Navigator);
  private readonly service = inject(SubscriptionService);
  private readonly text = ownTexts({
    'common.confirm.title': 'Confirm',
    'subscription.cancel.message': 'Do you want to cancel this subscription?',
    'subscription.cancelled.successfull': 'Your subscription has been cancelled.',
    'subscription.days.missing': 'Choose at least one delivery day.',
  });
  /**
   * Undefined when the page was opened without a product. The fields below read it, so it has to
   * be set before them.
   */
  private readonly opened = openedForm(this.navigator.state<SubscriptionFormState>(), inject(Values).selectedCurrency.Symbol);

  /**
   * What is loaded here is the member's vacation. The form itself is filled from the navigation
   * state.
   */
  protected readonly entry = screenEntry([LabelGroup.subscriptionLabel], { when: () => this.opened, once: true, load: () => this.service.getVacation() });
  /**
   * Undefined until the reply is there, and also when the vacation is not active.
   */
  protected readonly vacation = computed(() => {
    const { Active, StartDate, EndDate } = this.entry.data() ?? {};
    return Active ? { from: dayText(StartDate, 'MMM D, YYYY'), to: dayText(EndDate, 'MMM D, YYYY') } : undefined;
  });

  protected readonly edited = this.opened?.edited;
  protected readonly productDetails = this.opened?.product;
  /**
   * Stored numbers may come as text, and `Number` makes them fit for counting and comparing. A new
   * subscription starts with one piece.
   */
  protected readonly productItem = signal(Number(this.edited?.subscriptionData.Quantity ?? 1));
  protected readonly totalNoOfDeliveries = signal(Number(this.edited?.subscriptionData.NoOfDeliveries ?? 2));
  /**
   * `opened.week` stays as it was, because changes replace the entries here. `ifTotalDeliveries`
   * needs it for the comparison.
   */
  protected readonly weekDaysList = signal(this.opened?.week ?? []);
  protected readonly type = computed(() => checkType(this.weekDaysList()));
  /**
   * Undefined as long as the member has not picked a date, which is different from picking the
   * stored one again.
   */
  private readonly chosenStart = signal<Day | undefined>(undefined);
  /** As it is sent. */
  private readonly StartDate = computed(() => {
    const [stored, chosen] = [this.edited?.subscriptionData.StartDate, this.chosenStart()];
    // An untouched stored date goes back exactly as it came, even if it has passed. Otherwise the
    // day is at least tomorrow: with nothing chosen on 2026-03-15 the result is
    // '2026-03-16T12:00:00.000Z'.
    return stored && !chosen ? stored : noonOf(latest(startDays().min, chosen ?? ''));
  });
  protected readonly startText = computed(() => dayText(this.StartDate(), 'DD/MMM/YYYY'));
  /**
   * The limits are functions, so a picker that is opened after midnight can ask for the new ones.
   */
  protected readonly startDays: DatePickerOptions = { min: () => startDays().min, max: () => startDays().max, form: 'DD/MMM/YYYY' };
  /**
   * Counts from 2: 29 entries, '2' to '30', with the same text for display and value.
   */
  protected readonly deliveries = Array.from({ length: 29 }, (_, at) => String(at + 2)).map((Text) => ({ Text, Value: Text }));
  /** Everything is still as it is stored: there is nothing to review. */
  protected readonly ifTotalDeliveries = computed(() => {
    // For a new subscription both numbers are undefined and become NaN, which equals nothing. The
    // result is then false.
    const { Quantity, NoOfDeliveries, StartDate } = this.edited?.subscriptionData ?? {};
    const isAsMuch = this.productItem() === Number(Quantity) && this.totalNoOfDeliveries() === Number(NoOfDeliveries);
    // Dates are compared as the days shown, so picking the stored day again is no change, though
    // the moment sent may differ. Weekdays are compared by position, which holds because updates
    // keep their order.
    return isAsMuch && this.startText() === dayText(StartDate, 'DD/MMM/YYYY') && this.weekDaysList().every(({ isChecked }, at) => isChecked === this.opened?.week[at].isChecked);
  });
  protected readonly isCancelReqSent = busy();

  protected readonly points = [
    ["You don't need to track prices", 'We auto adjust to latest market prices ensuring you to never pay more.'],
    ['Cancel anytime.', 'Cancel anytime and get your money back.'],
    ['Set vacation days easily', 'Going on vacation? Set flexible vacation days'],
  ];

  constructor() {
    addIcons({ add, remove });
  }

  /** A browser's forward key comes here without a product. */
  ionViewDidEnter(): void {
    if (!this.opened) void this.navigator.root('/home');
  }

  protected selectDaysForSubscription(day: WeekDayEntry, isChecked: boolean): void {
    // Makes a new array and a new entry, since a signal reports a change only when it gets another
    // value. It also leaves the entries of `opened.week` as they were.
    this.weekDaysList.update((week) => week.map((each) => (each.id === day.id ? { ...each, isChecked } : each)));
  }

  protected changeQuantity(by: 1 | -1): void {
    this.productItem.update((quantity) => quantity + by);
  }

  protected changeNoOfDeliveries(deliveries: number | string): void {
    // The choice field may give text. Without `Number`, '5' would never equal the stored 5 in
    // `ifTotalDeliveries`.
    this.totalNoOfDeliveries.set(Number(deliveries));
  }

  protected startDateChange(text: string): void {
    // Text that cannot be read in the picker's form keeps the day chosen before.
    this.chosenStart.update((day) => readDay(text, this.startDays.form) ?? day);
  }

  /**
   * The way on for a new subscription. The address comes next, and the plan travels along in the
   * navigation state.
   */
  protected selectAddress(): void {
    const { productDetails } = this;
    // `lacksDays()` also shows a message, so it is asked last, when a product is there.
    if (!productDetails || this.lacksDays()) return;
    const state: SubscriptionCheckoutState & { showBack: true } = {
      fromSubscribePage: true,
      productDetails,
      subscriptionData: this.plan(productDetails.Guid),
      totalNoOfDeliveries: this.totalNoOfDeliveries(),
      showBack: true,
    };
    void this.navigator.forward('/shipping-address', state);
  }

  /**
   * The way on for a stored subscription, which already has an address and a payment method. If
   * the address itself is missing, its id from the stored row takes its place. The amount paid
   * also comes from that row, not from what is on the form.
   */
  protected reviewAndPay({ ShippingAddress, subscriptionData, subDataForCancel }: SubscriptionEditState): void {
    const { productDetails } = this;
    if (!productDetails || this.lacksDays()) return;
    const state: SubscriptionReviewState = {
      isEdite: true,
      showBack: true,
      subscriptionPageData: { ...this.plan(productDetails.Guid), TotalPaidAmount: subDataForCancel.Total },
      productDetails,
      totalNoOfDeliveries: this.totalNoOfDeliveries(),
      selectedShippingAddressModal: ShippingAddress ?? { Id: subDataForCancel.ShippingAddressId },
      PaymentMethodSystemName: subscriptionData.PaymentMethodSystemName,
    };
    void this.navigator.forward('/subscription-review-page', state);
  }

  /**
   * Nothing is sent before the member confirms.
   */
  protected cancelSubscription({ subDataForCancel }: SubscriptionEditState): void {
    void this.feedback.populateAlert({
      header: this.text('common.confirm.title'),
      message: this.text('subscription.cancel.message'),
      yesOrNo: true,
      onOk: () => void this.confirmCancelSubscription(subDataForCancel),
    });
  }

  /**
   * Tells the member about the missing days as well as returning the answer, so callers only have
   * to stop.
   */
  private lacksDays(): boolean {
    const lacksDays = !this.weekDaysList().some(({ isChecked }) => isChecked);
    if (lacksDays) this.feedback.showErrorToast(this.text('subscription.days.missing'));
    return lacksDays;
  }

  private plan(Guid: string): SubscriptionPageData {
    const [selectedDays, quantity, StartDate] = [this.weekDaysList(), this.productItem(), this.StartDate()];
    // A stored subscription keeps its end. A new one gets noon of world time seven days from
    // today: on 2026-03-15 that is '2026-03-22T12:00:00.000Z'.
    const EndDate = this.edited?.subscriptionData.EndDate ?? noonOf(shifted(today(), 7));
    // `isNewSubscription` matters later: `startOf` moves a start that has passed only for new
    // subscriptions.
    return { selectedDays, quantity, StartDate, EndDate, isNewSubscription: !this.edited, Guid };
  }

  /** What is on the form does not matter: the subscription ends as it is stored. */
  private async confirmCancelSubscription(row: SubscriptionEditState['subDataForCancel']): Promise<void> {
    // `cancelRecord` leaves out exactly these two fields, and here they turn the stored row into a
    // cancellation.
    const record = { ...cancelRecord(row), StatusId: OrderState.Cancelled, IsUpdate: false };
    const reply = await this.isCancelReqSent.during(() => this.service.cancelSubscription(record));
    // Without a reply there is nothing to report, so neither a message nor a change of page
    // follows.
    if (!reply) return;
    // The list of subscriptions may be open by now. Without an answer it knows best.
    if (reply.ok || reply.unsure) this.service.cancelled.publish(true);
    if (reply.ok) this.feedback.showSuccessToast(this.text('subscription.cancelled.successfull'));
    else void this.feedback.showErrorToasts(reply.text);
    // The member may have left during the request. The messages above still appear, but changing
    // the root now would pull them off another page.
    if (!this.isOnTop()) return;
    // Success leads home, and an unsure outcome to the list, where the real state can be seen. A
    // clear refusal stays on the form.
    if (reply.ok) await this.navigator.root('/home');
    else if (reply.unsure) await this.navigator.root('/subscription-history');
  }
}
