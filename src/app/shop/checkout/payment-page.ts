import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import type { ChosenFile } from '../../core/device/chosen-file';
import { busy } from '../../core/feedback/busy';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { DateFieldComponent } from '../../core/forms/date-field';
import { loadChequeDatePickerOptions } from '../../core/forms/date-picker-options';
import { errorScroll } from '../../core/forms/error-scroll';
import { PasswordFieldComponent } from '../../core/forms/password-field';
import { Navigator } from '../../core/navigation/navigator';
import { PaymentProofComponent } from '../../core/payment/payment-proof';
import { onTop } from '../../core/screen/on-top';
import { serverError } from '../../core/server/reply';
import { fromJsonText, jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { CustomLoaderComponent } from '../../core/widgets/custom-loader';
import { FieldComponent } from '../../core/widgets/field';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import type { CheckoutRecord } from '../catalogue/cart-types';
import { OrderService } from '../catalogue/order-service';
import { missingAddress } from './address-choice';
import type { OrderReviewEntryState, PaymentEntryState } from './checkout-types';
import { OrderButtonComponent } from './order-button';
import { detailsOf, missingDetails } from './payment-details';
import { PaymentCodeComponent } from './payment-code';
import { PaymentProofService } from './payment-proof-service';

/** How the order is paid. What was entered for one method stays when another is chosen, and goes along. */
@Component({
  selector: 'app-payment',
  imports: [
    AppHeaderComponent,
    CustomLoaderComponent,
    DateFieldComponent,
    FieldComponent,
    IonContent,
    IonInput,
    IonItem,
    IonRadio,
    IonRadioGroup,
    LabelNamePipe,
    OrderButtonComponent,
    PasswordFieldComponent,
    PaymentCodeComponent,
    PaymentProofComponent,
    SectionTitleComponent,
  ],
  templateUrl: './payment-page.html',
})
export class PaymentPage {
  private readonly commonService = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  protected readonly proofs = inject(PaymentProofService);
  private readonly isOnTop = onTop();
  private readonly showFirstError = errorScroll();
  private readonly text = ownTexts({ 'Checkout.SelectPaymentMethod': 'Select a payment method' });
  private readonly values = inject(Values);

  protected readonly record = signal<CheckoutRecord | undefined>(undefined);
  protected readonly total = signal<string | undefined>(undefined);
  protected readonly details = computed(() => detailsOf(this.record()?.PaymentMethodSystemName));
  /** Fields that were empty when the member last tried. */
  protected readonly missing = signal<readonly string[]>([]);
  protected readonly fileUploadRequired = signal(false);
  /** The payment proof that the server has. */
  protected readonly proof = signal<ChosenFile | null>(null);
  protected readonly buttonSubmit = busy();
  protected readonly chequeDate = loadChequeDatePickerOptions();

  constructor() {
    const { checkoutRawData } = this.navigator.state<PaymentEntryState>();
    if (!checkoutRawData) return;
    this.record.set({ ...fromJsonText(checkoutRawData), txtAccHolder: '', customerId: this.orderService.getCustomerId() });
    void this.getMemberNo();
  }

  /** Without a cart there is nothing to pay. */
  ionViewDidEnter(): void {
    if (!this.record()) void this.navigator.root('/shopping-cart');
  }

  /** Who comes back from the last look may have heard there that the cart has changed. */
  ionViewWillEnter(): void {
    if (this.total()) void this.renewTotal();
    else this.total.set(this.record()?.OrderTotals?.OrderTotal);
  }

  protected enter(name: keyof CheckoutRecord, value: unknown): void {
    this.record.update((record) => record && { ...record, [name]: value });
  }

  protected async checkoutOrder(record: CheckoutRecord): Promise<void> {
    const refusal = record.PaymentMethodSystemName ? missingAddress(record) : this.text('Checkout.SelectPaymentMethod');
    if (refusal) return this.commonService.showErrorToast(refusal);
    await this.buttonSubmit.during(async () => {
      if (missingDetails(record).includes('txtAccHolder')) this.commonService.showErrorToast(await this.getMemberNo());
      const entered = this.record() ?? record;
      if (this.hasDetails(entered) && this.isOnTop()) await this.confirm(entered);
    });
  }

  private async confirm(record: CheckoutRecord): Promise<void> {
    const reply = await this.orderService.chekoutOrderSummery(record);
    if (reply.ok && reply.data.checkoutConfirmModel?.length) {
      const { selectedShippingAddressId } = record;
      const state: OrderReviewEntryState = { rawData: jsonText(reply.data), selectedShippingAddressId };
      if (this.isOnTop()) await this.navigator.forward('/payment-information', state);
    } else {
      void this.commonService.showErrorToasts((!reply.ok && reply.text) || serverError);
    }
  }

  /** Without an answer the old one stays: the order itself names its own. */
  private async renewTotal(): Promise<void> {
    const reply = await this.orderService.getCheckoutData(this.orderService.getCustomerId(), this.record()?.selectedShippingAddressId ?? 0);
    if (reply.ok) this.total.update((total) => reply.data.shoppingCartModel?.[0]?.OrderTotals?.OrderTotal ?? total);
  }

  private hasDetails(record: CheckoutRecord): boolean {
    const missing = missingDetails(record);
    const needsProof = this.details()?.needsProof && !record.BypassPaymentMethodSelectionIfOnlyOne;
    this.missing.set(missing);
    this.fileUploadRequired.set(!!needsProof && !this.proof());
    const isComplete = !missing.length && !this.fileUploadRequired();
    if (!isComplete) this.showFirstError();
    return isComplete;
  }

  /** The e-wallet goes by it. Answers why it did not come. */
  private async getMemberNo(): Promise<string> {
    if (!this.values.isLoggedIn) return '';
    const reply = await this.orderService.getMemNo();
    if (!reply.ok) return reply.text;
    this.enter('txtAccHolder', reply.data);
    return '';
  }
}
