import { Component, inject, signal } from '@angular/core';
import { form, FormField, maxLength, metadata, REQUIRED, submit, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import checkmarkCircle from 'ionicons/checkmark-circle.svg';
import closeCircle from 'ionicons/close-circle.svg';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { type AmountRange, requireAmount, typedAmount } from '../core/forms/amount-rule';
import { errorScroll } from '../core/forms/error-scroll';
import { TextFieldComponent } from '../core/forms/text-field';
import { Navigator } from '../core/navigation/navigator';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { toNumber } from '../core/server/reply';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ProviderBannerComponent } from './provider-banner';
import { RechargeProviderService } from './recharge-provider-service';
import type { BillAccountState, BillEntry } from './recharge-types';

/** Bills, third step: which account or notice, and how much. */
@Component({
  selector: 'app-bill-information-page',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, CustomLoaderComponent, FormField, IonButton, IonContent, IonIcon, LabelNamePipe,
    ProviderBannerComponent, SectionTitleComponent, TextFieldComponent,
  ],
  template: `
    <app-app-header titleText="recharge.bill.payment" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (!entry.labelled()) {
      <app-custom-loader />
    } @else {
      <ion-content>
        <app-provider-banner productLabel="Recharge.BillPay.For" [provider]="provider?.Name" [product]="product?.name" />
        <app-section-title>{{ 'bill.information.page.enter.bill.information' | labelname }}</app-section-title>
        <section class="band form">
          <app-text-field
            [formField]="fields.number"
            [label]="(isFine ? 'bill.information.page.notice.number' : 'bill.information.page.account.number') | labelname"
            [placeholder]="(isFine ? 'enter.bill.information.page.notice.number' : 'recharge.bill.payment.accountnumber') | labelname"
          />
          <app-text-field
            type="number"
            [formField]="fields.amount"
            [hint]="range()?.text ?? ''"
            [label]="'bill.information.page.amount.to.pay' | labelname"
            [placeholder]="'rechargemodule.mobilerecharge.label.enteramount' | labelname"
          />
          <p [class.allowed]="product?.partialPaymentAllowed">
            <ion-icon [name]="product?.partialPaymentAllowed ? 'checkmark-circle' : 'close-circle'" aria-hidden="true" />
            {{ (product?.partialPaymentAllowed ? 'bill.product.listing.allows.partial.bill.payment' : 'bill.product.listing.does.allows.partial.bill.payment') | labelname }}
          </p>
        </section>
      </ion-content>
      <app-actions>
        <ion-button [disabled]="fields().submitting()" (click)="verify()">
          <app-button-spinner [busy]="fields().submitting()">{{ 'recharge.verify' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    }
  `,
  styles: `
    p { display: flex; gap: var(--s2); font: var(--t-small); }
    ion-icon { flex: none; color: var(--bad); font-size: 20px; }
    .allowed ion-icon { color: var(--good); }
  `,
})
export class BillInformationPagePage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);
  private readonly isOnTop = onTop();
  private readonly showFirstError = errorScroll();
  private readonly state = this.navigator.state<BillAccountState>();
  protected readonly provider = this.state.serviceProviderData;
  protected readonly product = this.state.serviceProviderObj;
  protected readonly isFine = !!this.provider?.AllowFinePayment;

  protected readonly entry = screenEntry([LabelGroup.billInformationPage, LabelGroup.billProductListingPage], { when: () => this.product, once: true });
  protected readonly fields = form(signal({ number: '', amount: '' }), (path) => {
    const missing = this.isFine ? 'bill.information.page.notice.number.required' : 'bill.information.page.account.number.required';
    metadata(path.number, REQUIRED, () => true);
    validate(path.number, ({ value }) => (value().trim() ? undefined : { kind: 'required', message: missing }));
    maxLength(path.number, 50);
    const messages = { missing: 'bill.information.page.amount.to.pay.required', zero: 'recharge.electricity.enteramountshouldbegreaterthanzero' };
    requireAmount(path.amount, { ...messages, range: () => this.range() });
  });

  constructor() {
    addIcons({ checkmarkCircle, closeCircle });
  }

  ionViewDidEnter(): void {
    if (!this.product) void this.navigator.leave();
  }

  /** The limits are told even where their label is missing. */
  protected range(): AmountRange | undefined {
    const [least, most] = [this.product?.minimumAmount, this.product?.maximumAmount].map((limit) => toNumber(limit) || 0);
    const { currency = '' } = this.state;
    const label = this.labels.getLanguageResoureString('recharge.mobile.select.plan.enter.your.amount');
    return most > 0 ? { least, most, text: `${label} ${currency}\u00a0${least}-${currency}\u00a0${most}`.trim() } : undefined;
  }

  protected verify(): void {
    void submit(this.fields, { action: () => this.review(), onInvalid: this.showFirstError });
  }

  /** What was verified is paid, whatever is typed meanwhile. Who has left hears no more of it. */
  private async review(): Promise<void> {
    const { serviceProviderObj, serviceProviderData, isTrafficFineId } = this.state;
    if (!serviceProviderObj || !serviceProviderData || !isTrafficFineId) return;
    const { number: accountNumber, amount } = this.fields().value();
    const { Code: VendorId, AllowFinePayment } = serviceProviderData;
    const outcome = await this.recharge.verifyAccount({ ReferenceAccountNumber: accountNumber, ProductId: serviceProviderObj.productId, VendorId, AllowFinePayment });
    if (!this.isOnTop()) return;
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    const state: BillEntry = {
      fromBillInformationPage: true,
      accountNumberSuccessResp: outcome.data,
      serviceProviderObj,
      serviceProviderData,
      amountToPay: typedAmount(amount),
      accountNumber,
      isTrafficFineId,
    };
    void this.navigator.forward('/recharge-make-payment', state);
  }
}
