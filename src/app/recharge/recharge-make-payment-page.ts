import { Component, inject, signal } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import cardOutline from 'ionicons/card-outline.svg';
import checkmark from 'ionicons/checkmark.svg';
import checkmarkCircle from 'ionicons/checkmark-circle.svg';
import walletOutline from 'ionicons/wallet-outline.svg';
import { busy } from '../core/feedback/busy';
import { Navigator } from '../core/navigation/navigator';
import { onlinePayment } from '../core/payment/online-payment';
import { OpenPaymentComponent } from '../core/payment/open-payment';
import { type PaymentNews, paymentTrail } from '../core/payment/payment-trail';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { PaymentMethods } from '../core/server/app-constants';
import { failure, type Outcome, serverError } from '../core/server/reply';
import { RechargeStatus } from '../core/state/enums';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { PictureDirective } from '../core/widgets/picture';
import { RecordCardComponent } from '../core/widgets/record-card';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { TitleCasePipe } from '../core/widgets/title-case-pipe';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ownTexts } from '../labels/own-texts';
import { WalletPasswordService } from '../wallet/wallet-password-service';
import { purchaseOf, resultFromNetCash, resultFromWallet, type Purchase } from './purchase';
import { RechargeProviderService } from './recharge-provider-service';
import type { PaymentEntryState, PaymentMethodList, RechargeResultState } from './recharge-types';

const icons: Record<string, string> = {
  [PaymentMethods.EWallet]: 'wallet-outline',
  [PaymentMethods.NetCash]: 'card-outline',
  [PaymentMethods.PayGate]: 'card-outline',
};

/** The last three are for payments of which the app knows too little. */
const own = {
  'recharge.payment.password.given': 'Password entered.',
  'recharge.payment.received': 'Your payment has been received. You will find the purchase in your history; do not pay again.',
  'recharge.payment.outcome.unknown': 'Your purchase may have gone through. Look into your history before you buy again.',
  'recharge.payment.closed': 'If you have paid, you will find the purchase in your history. Look there before you pay again. If its payment page is still open, close it.',
};

const rejected: (RechargeStatus | undefined)[] = [RechargeStatus.PaymentReject, RechargeStatus.ApiReject];

/** The last look at any prepaid purchase, and its payment. */
@Component({
  selector: 'app-recharge-make-payment',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, IonBadge, IonButton, IonContent, IonIcon, IonItem, IonRadio, IonRadioGroup,
    LabelNamePipe, OpenPaymentComponent, PictureDirective, RecordCardComponent, SectionTitleComponent, TitleCasePipe, WaitingComponent,
  ],
  templateUrl: './recharge-make-payment-page.html',
  styles: `
    img { border-radius: var(--r-tag); background: var(--picture); object-fit: contain; }
    ion-radio { width: 100%; }
    ion-badge { --background: var(--sunk); --color: var(--text); margin-inline-start: var(--s2); padding: 4px 8px; vertical-align: middle; }
    .given { display: flex; align-items: center; gap: var(--s3); font: var(--t-small); color: var(--good); }
    .given ion-icon { width: 24px; margin: 0; color: inherit; font-size: 18px; }
    ion-radio ion-icon { margin-inline-end: var(--s3); color: var(--soft); font-size: 24px; vertical-align: middle; }
  `,
})
export class RechargeMakePaymentPage {
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);
  private readonly walletPassword = inject(WalletPasswordService);
  protected readonly text = ownTexts(own);
  private readonly payOnline = onlinePayment({ goodWords: ['success'], period: 6000 });

  private readonly opened = this.navigator.state<PaymentEntryState>();
  protected readonly purchase = Object.keys(this.opened).length ? purchaseOf(this.opened as PaymentEntryState) : undefined;
  protected readonly trail = paymentTrail({
    title: 'recharge.make.payment.page.confirm.details',
    steps: ['/recharge-make-payment'],
    outcome: this.purchase?.history ?? '',
    state: { showsHistory: true },
    result: '/recharge-successful',
    once: true,
  });
  protected readonly entry = screenEntry([LabelGroup.rechargeMakePaymentPage], { when: () => this.purchase, once: true, load: () => this.getPaymentMethods() });
  protected readonly method = signal('');
  protected readonly icons = icons;
  protected readonly eWallet = PaymentMethods.EWallet;
  protected readonly ewalletPassword = signal<string | undefined>(undefined);
  private readonly asking = busy();

  constructor() {
    addIcons({ cardOutline, checkmark, checkmarkCircle, walletOutline });
  }

  /** Without a purchase there is nothing to pay. */
  ionViewDidEnter(): void {
    if (!this.purchase) void this.navigator.leave();
  }

  /** The first one is chosen; without any there is no way to pay. */
  private async getPaymentMethods(): Promise<Outcome<PaymentMethodList>> {
    const outcome = await this.recharge.getPaymentMethod();
    if (!outcome.ok) return outcome;
    const first = outcome.data.PaymentMode?.[0];
    if (!first) return failure(serverError);
    this.method.set(first.SystemName);
    return outcome;
  }

  /** A tap on the e-wallet asks for its password each time. */
  protected async openEwalletModal(): Promise<void> {
    const answer = await this.asking.during(() => this.walletPassword.ask(this.entry.data()?.EwalletBalance));
    if (answer !== undefined) this.ewalletPassword.set(answer ? answer.password : undefined);
  }

  protected async pay(purchase: Purchase): Promise<void> {
    if (this.trail.isBusy()) return;
    if (this.method() === this.eWallet && !this.ewalletPassword()) return this.openEwalletModal();
    await this.trail.pay(() => this.confirm(purchase), this.news(purchase, '').header);
  }

  private async confirm(purchase: Purchase): Promise<void> {
    const isByWallet = this.method() === this.eWallet;
    const payer = { CustomerId: this.recharge.getCustomerId(), PaymentMethodSystemName: this.method(), EwalletPassword: this.ewalletPassword() };
    const outcome = await this.recharge[purchase.call](purchase.model(payer));
    if (outcome.ok) {
      const { data } = outcome;
      return 'order' in data ? this.showResult(purchase, resultFromWallet(purchase, data.order)) : this.payOnPage(purchase, data.pageText);
    }
    // Online nothing is paid before the payment page opens.
    if (isByWallet && outcome.unsure) return this.trail.fail(outcome, this.news(purchase, this.text('recharge.payment.outcome.unknown')));
    if (isByWallet) this.ewalletPassword.set(undefined);
    return this.tellRefusal(purchase, outcome.unsure ? `${outcome.text} ${this.busy()}` : outcome.text);
  }

  private async payOnPage(purchase: Purchase, pageText: string): Promise<void> {
    const status = await this.payOnline(pageText);
    if (!status) return;
    if (!status.word) return this.tellClosed(purchase);
    if (!status.isGood) return this.tellRefusal(purchase, status.detail);
    const first = await this.recharge.GetRechargeOrderDetail(status.detail);
    const outcome = first.ok || first.refused ? first : await this.recharge.GetRechargeOrderDetail(status.detail);
    if (!outcome.ok) return this.tell(purchase, outcome.refused ? outcome.text : this.text('recharge.payment.received'));
    const order = outcome.data;
    if (rejected.includes(order.OrderStatusId)) return this.tellRefusal(purchase, order.ErrorMessage);
    return this.showResult(purchase, resultFromNetCash(purchase, order));
  }

  /** Payment pages that lead on by themselves look as if the member had gone on, so only the member knows. */
  private async tellClosed(purchase: Purchase): Promise<void> {
    await this.trail.alert(this.news(purchase, this.text('recharge.payment.closed')));
  }

  private async tell(purchase: Purchase, message: string): Promise<void> {
    await this.trail.tell(this.news(purchase, message));
  }

  private async tellRefusal(purchase: Purchase, fault: string | undefined): Promise<void> {
    await this.trail.fail({ ok: false, text: fault || this.busy() }, this.news(purchase, ''));
  }

  private busy(): string {
    return this.labels.getLanguageResoureString('server.busy.error') || serverError;
  }

  /** Nothing lies behind the result, so that nobody comes back here and pays again. */
  private async showResult(purchase: Purchase, result: RechargeResultState): Promise<void> {
    const { SuccessMessage, ErrorMessage } = result.successResponceData;
    const message = SuccessMessage || ErrorMessage || this.text('recharge.payment.outcome.unknown');
    await this.trail.end(this.news(purchase, message), result);
  }

  private news(purchase: Purchase, message: string): PaymentNews {
    return { header: purchase.brief(this.entry.data()?.CurrencyCode ?? '').filter(Boolean).join(', '), message };
  }
}
