import { Component, inject, signal } from '@angular/core';
import { form, FormField, metadata, REQUIRED, submit, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { type AmountRange, amountFault, typedAmount } from '../core/forms/amount-rule';
import { errorScroll } from '../core/forms/error-scroll';
import { sum } from '../core/forms/money';
import { TextFieldComponent } from '../core/forms/text-field';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { toNumber } from '../core/server/reply';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ownTexts } from '../labels/own-texts';
import { priced } from './lines';
import { ProviderBannerComponent } from './provider-banner';
import type { VoucherEntry, VoucherInfoState } from './recharge-types';

const mostVouchers = 100;

/** Vouchers, third step: how many, or for how much where the buyer says that. */
@Component({
  selector: 'app-voucher-info',
  imports: [
    ActionsComponent, AppHeaderComponent, CustomLoaderComponent, FormField, IonButton, IonContent, LabelNamePipe, ProviderBannerComponent,
    SectionTitleComponent, TextFieldComponent,
  ],
  template: `
    <app-app-header titleText="recharge.home.voucher" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (!entry.labelled()) {
      <app-custom-loader />
    } @else {
      <ion-content>
        <app-provider-banner [provider]="state.voucherOperator?.Name" [product]="product?.name" />
        <app-section-title>{{ 'recharge.voucher.info' | labelname }}</app-section-title>
        <section class="band form">
          @if (product?.ownamount) {
            <p>{{ 'quantity' | labelname }} <b>1</b></p>
            <app-text-field type="number" [formField]="fields.typed" [hint]="range()?.text ?? ''" [label]="'recharge.plan.amount' | labelname" [placeholder]="text('own.amount.required')" />
          } @else {
            <p>{{ 'recharge.voucher.amount' | labelname }} <b>{{ price }}</b></p>
            <app-text-field type="number" [formField]="fields.typed" [hint]="quantities()" [label]="text('recharge.voucher.enter.quantity')" />
          }
        </section>
      </ion-content>
      <app-actions>
        <ion-button [disabled]="fields().submitting()" (click)="review()">{{ 'review.and.pay' | labelname }}</ion-button>
      </app-actions>
    }
  `,
  styles: `
    p { display: flex; justify-content: space-between; gap: var(--s4); }
    b { font: var(--t-strong); }
  `,
})
export class VoucherInfoPage {
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly showFirstError = errorScroll();
  protected readonly text = ownTexts({ 'own.amount.required': 'Enter an amount', 'recharge.voucher.enter.quantity': 'Enter the quantity' });
  protected readonly state = this.navigator.state<VoucherInfoState>();
  protected readonly product = this.state.voucherProduct;
  protected readonly price = priced(`${this.state.currency ?? ''} `, this.product?.amount);

  protected readonly entry = screenEntry([LabelGroup.voucherInfoPage], { when: () => this.product, once: true });
  protected readonly fields = form(signal({ typed: '' }), (path) => {
    metadata(path.typed, REQUIRED, () => true);
    validate(path.typed, ({ value }) => {
      const message = this.product?.ownamount ? this.amountFault(value()) : this.quantityFault(value());
      return message === undefined ? undefined : { kind: 'voucher', message };
    });
  });

  ionViewDidEnter(): void {
    if (!this.product) void this.navigator.leave();
  }

  /** The limits are told even where their label is missing. */
  protected range(): AmountRange | undefined {
    const [least, most] = [this.product?.minimumamount, this.product?.maximumamount].map((limit) => toNumber(limit) || 0);
    const { currency = '' } = this.state;
    const label = this.labels.getLanguageResoureString('recharge.mobile.enter.own.amount.between');
    return most > 0 ? { least, most, text: `${label} ${currency}${least}-${currency}${most}`.trim() } : undefined;
  }

  protected quantities(): string {
    return `${this.labels.getLanguageResoureString('recharge.voucher.enter.quantity.between')} 1 - ${mostVouchers}`.trim();
  }

  private amountFault(typed: string): string | undefined {
    const missing = this.text('own.amount.required');
    return amountFault(typed, { missing, zero: this.range()?.text ?? missing, range: () => this.range() });
  }

  private quantityFault(typed: string): string | undefined {
    if (!typed.trim()) return this.text('recharge.voucher.enter.quantity');
    const quantity = Number(typed);
    return Number.isInteger(quantity) && quantity >= 1 && quantity <= mostVouchers ? undefined : this.quantities();
  }

  protected review(): void {
    void submit(this.fields, {
      action: async () => {
        const { voucherOperator, voucherProduct, currency = '' } = this.state;
        if (!voucherOperator || !voucherProduct) return;
        const typed = this.fields.typed().value();
        const quntity = voucherProduct.ownamount ? 1 : Number(typed);
        const totalAmount = voucherProduct.ownamount ? typedAmount(typed) : sum(quntity * (toNumber(voucherProduct.amount) || 0));
        const state: VoucherEntry = { frombuyVoucher: true, amount: totalAmount, totalAmount, quntity, voucherOperator, voucherProduct, currency };
        await this.navigator.forward('/recharge-make-payment', state);
      },
      onInvalid: this.showFirstError,
    });
  }
}
