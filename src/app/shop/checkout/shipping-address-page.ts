/*
 * Lets a member choose the billing and shipping address, or a guest type one, before the payment
 * or the review of a subscription. The record signal holds the checkout record that the steps work
 * on: load fills it, choose and shipTo replace it, and proceed hands it on to the next page. Where
 * a helper of address-choice answers with an outcome, take stores its record or shows its refusal.
 * The sameAsDelivertyAddress flag goes along to the helpers that settle where the parcel goes.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import homeOutline from 'ionicons/home-outline.svg';
import personOutline from 'ionicons/person-outline.svg';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { AddressEntryForm } from '../../core/forms/address-entry-form';
import { Navigator } from '../../core/navigation/navigator';
import { intoView } from '../../core/screen/into-view';
import { onTop } from '../../core/screen/on-top';
import { screenEntry } from '../../core/screen/screen-entry';
import type { CustomerAddress } from '../../core/server/records/address-records';
import type { Outcome } from '../../core/server/reply';
import { jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { CustomLoaderComponent } from '../../core/widgets/custom-loader';
import { addIcons } from '../../core/widgets/icons';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { TitleCasePipe } from '../../core/widgets/title-case-pipe';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import type { CheckoutRecord, CheckoutReply } from '../catalogue/cart-types';
import { OrderService } from '../catalogue/order-service';
import {
  addressesOf,
  chooseAddress,
  chosenAddress,
  notServiceable,
  shipTo,
  withDefaultAddresses,
  withDestination,
  withTypedAddress,
  type AddressKind,
} from './address-choice';
import { AddressListComponent } from './address-list';
import type {
  OrderAddressEntryState,
  PaymentEntryState,
  SavedAddress,
  SubscriptionCheckoutState,
  SubscriptionReviewState,
} from './checkout-types';
import { withDefaultMethods } from './default-methods';
import { EmptyStateComponent } from './empty-state';
import { OrderButtonComponent } from './order-button';
import { recordLoader } from './record-loader';

/** A guest starts with an empty form, whatever the server remembers. */
const nothing = {
  ...{ FirstName: '', LastName: '', Email: '', City: null, cityName: '' },
  ...{ Address1: '', Address2: '', ZipPostalCode: '', PhoneNumber: '', FaxNumber: '' },
};

/** Where the bill and the parcel go, for an order or a subscription. */
@Component({
  selector: 'app-shipping-address',
  imports: [
    AddressEntryForm,
    AddressListComponent,
    AppHeaderComponent,
    CustomLoaderComponent,
    EmptyStateComponent,
    IonButton,
    IonCheckbox,
    IonContent,
    IonItem,
    IonList,
    LabelNamePipe,
    OrderButtonComponent,
    SectionTitleComponent,
    TitleCasePipe,
  ],
  templateUrl: './shipping-address-page.html',
})
export class ShippingAddressPage {
  private readonly bringIntoView = intoView();
  private readonly commonService = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly loadRecord = recordLoader();
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  private readonly text = ownTexts({
    Note: 'No saved address',
    addaddress: 'Add a billing address to continue with your order.',
    [notServiceable]: 'We do not deliver to this address.',
  });
  /**
   * The state that the page before has handed over. It decides whether an empty cart may load and
   * which page goOn opens.
   */
  private readonly subscription = this.navigator.state<SubscriptionCheckoutState>();

  protected readonly record = signal<CheckoutRecord | undefined>(undefined);
  protected readonly sameAsDelivertyAddress = signal(false);
  /**
   * Read once while the page is built, so a later sign-in does not turn this instance into a
   * member's page.
   */
  private readonly isGuest = !inject(Values).isLoggedIn;
  /** A guest types the one address that bill and parcel go to. */
  protected readonly guestAddress = computed(() => {
    const template = this.record()?.checkoutBillingAddressModel?.NewAddress;
    // The order of the spreads matters: the template brings all its fields, then nothing
    // overwrites the personal ones. A City of 7 in the template comes out as null, while a field
    // that nothing does not list keeps its value.
    return this.isGuest && template ? { ...template, ...nothing } : undefined;
  });
  protected readonly form = viewChild<AddressEntryForm>('form');
  protected readonly isSubscription = !!this.subscription.fromSubscribePage;
  protected readonly addressesOf = addressesOf;

  constructor() {
    addIcons({ homeOutline, personOutline });
    screenEntry([LabelGroup.OrderAndAddress], { load: (run) => this.load(run) });
  }

  /**
   * A refused choice leaves the record as it was, because take stores only an outcome that is ok.
   */
  protected choose(record: CheckoutRecord, kind: AddressKind, address: SavedAddress): void {
    this.take(chooseAddress(record, kind, address, this.sameAsDelivertyAddress()));
  }

  /**
   * The flag and the record change together, from the same value, so that a later choose or
   * proceed works with the flag that the record was built for.
   */
  protected shipTo(record: CheckoutRecord, same: boolean): void {
    this.sameAsDelivertyAddress.set(same);
    this.record.set(shipTo(record, same));
    if (!same) this.bringIntoView('app-section-title:last-of-type');
  }

  /** A member without an address has to add one first. */
  protected proceed(record: CheckoutRecord): void {
    // The form may not be there yet, and then nothing happens. Otherwise the server has to take
    // the typed address before goOnAsGuest runs with its reply.
    if (this.isGuest) {
      return this.form()?.submit(
        (address) => this.orderService.addNewBillingAddress(record.checkoutBillingAddressModel, address),
        (reply, address) => this.goOnAsGuest(record, address, reply),
      );
    }
    if (!addressesOf(record, 'billing').length) return void this.askForAddress(record);
    // The destination is settled from the flag once more at this point, and its outcome may still
    // be a refusal that keeps the member here.
    this.goOn(withDestination(record, this.sameAsDelivertyAddress()));
  }

  protected addAddress(record: CheckoutRecord): void {
    const state: OrderAddressEntryState = { shoppingCartModel: jsonText(record) };
    void this.navigator.forward('order-address', state);
  }

  private goOnAsGuest(record: CheckoutRecord, typed: CustomerAddress, { shoppingCartModel }: CheckoutReply): void {
    // The reply lists the addresses that the server now has, and withTypedAddress gets them beside
    // the typed one. A reply without a cart or a billing model gives an empty list.
    const saved = shoppingCartModel?.[0]?.checkoutBillingAddressModel?.ExistingAddresses ?? [];
    // The guest may have left the page while the address was being saved, and must not be pulled
    // on to the payment then.
    if (this.isOnTop()) this.goOn(withTypedAddress(record, typed, saved));
  }

  /**
   * The outcome is stored before the page is left, so the record here matches the one that is sent
   * on. A refusal has already been told by take and ends the way here.
   */
  private goOn(outcome: Outcome<CheckoutRecord>): void {
    this.take(outcome);
    if (!outcome.ok) return;
    if (this.isSubscription) return this.goToSubscription(outcome.data);
    const state: PaymentEntryState = { checkoutRawData: jsonText(outcome.data) };
    void this.navigator.forward('/payment', state);
  }

  private async load(run: AbortSignal): Promise<void> {
    // Compared by identity after the wait: if choose or shipTo has put another record in place,
    // the loaded one is dropped. It also gives withDefaultAddresses the state from before this
    // load.
    const before = this.record();
    const loaded = await this.loadRecord(run, 0, this.isSubscription);
    // What the member has chosen meanwhile holds.
    if (!loaded || this.record() !== before) return;
    // A guest has no saved addresses to choose from here, so only the default methods are filled
    // in and the alert for a missing address is passed over.
    if (this.isGuest) return this.record.set(withDefaultMethods(loaded));
    const { record, refusal } = withDefaultAddresses(withDefaultMethods(loaded), this.sameAsDelivertyAddress(), before);
    this.record.set(record);
    this.tell(refusal);
    // The box for one common address is ticked when a billing address is there for the first time:
    // on the first load, or after a record that had none. If the earlier record had one already,
    // the tick stays as the member left it.
    if (!addressesOf(record, 'billing').length) void this.askForAddress(record);
    else if (!before || !addressesOf(before, 'billing').length) this.sameAsDelivertyAddress.set(true);
  }

  private take(outcome: Outcome<CheckoutRecord>): void {
    if (outcome.ok) this.record.set(outcome.data);
    else this.tell(outcome.text);
  }

  /**
   * The notServiceable marker doubles as a key of the page's own texts, so it is turned into its
   * sentence. Other refusals are shown as they came.
   */
  private tell(refusal: string): void {
    this.commonService.showErrorToast(refusal === notServiceable ? this.text(refusal) : refusal);
  }

  private goToSubscription(record: CheckoutRecord): void {
    // The defaults keep the review state complete when the page before has left one of these out.
    const { subscriptionData = {}, productDetails = {}, totalNoOfDeliveries = 0 } = this.subscription;
    const state: SubscriptionReviewState = {
      subscriptionPageData: subscriptionData,
      productDetails,
      totalNoOfDeliveries,
      paymentMethods: record.checkoutPaymentMethodModel?.PaymentMethods,
      selectedBillingAddressModal: chosenAddress(record, 'billing'),
      selectedShippingAddressModal: chosenAddress(record, 'shipping'),
    };
    void this.navigator.forward('/subscription-review-page', state);
  }

  /**
   * Both callers drop the promise, so neither load nor proceed waits for the member's answer. The
   * way to the address form starts from the OK button alone.
   */
  private askForAddress(record: CheckoutRecord): Promise<void> {
    return this.commonService.populateAlert({
      header: this.text('Note'),
      message: this.text('addaddress'),
      cancel: true,
      onOk: () => this.addAddress(record),
    });
  }
}
