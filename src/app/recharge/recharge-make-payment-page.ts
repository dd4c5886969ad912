import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import cardOutline from 'ionicons/card-outline.svg';
import checkmark from 'ionicons/checkmark.svg';
import walletOutline from 'ionicons/wallet-outline.svg';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { onlinePayment, OpenPayment } from '../core/payment/online-payment';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { PaymentMethods } from '../core/server/app-constants';
import { failure, type Outcome, serverError } from '../core/server/reply';
import { RechargeStatus } from '../core/state/enums';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { PictureDirective } from '../core/widgets/picture';
import { RecordCardComponent } from '../core/widgets/record-card';
import { SectionTitleComponent } from '../core/widgets/section-title';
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

/** For payments of which the app knows too little. */
const unclear = {
  'recharge.payment.received': 'Your payment has been received. You will find the purchase in your history; do not pay again.',
  'recharge.payment.outcome.unknown': 'No answer came back, so your purchase may have gone through. Look into your history before you buy again.',
  'recharge.payment.closed': 'If you have paid, you will find the purchase in your history. Look there before you pay again.',
  'recharge.payment.open': 'A payment is open in another window.',
  'recharge.payment.open.show': 'Go to it',
  'recharge.payment.open.close': 'Give it up',
};

const rejected: (RechargeStatus | undefined)[] = [RechargeStatus.PaymentReject, RechargeStatus.ApiReject];

/** The last look at any prepaid purchase, and its payment. */
@Component({
  selector: 'app-recharge-make-payment',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, IonBadge, IonButton, IonContent, IonIcon, IonItem, IonRadio, IonRadioGroup,
    LabelNamePipe, PictureDirective, RecordCardComponent, SectionTitleComponent, TitleCasePipe, WaitingComponent,
  ],
  templateUrl: './recharge-make-payment-page.html',
  styles: `
    img { border-radius: var(--r-tag); background: var(--picture); object-fit: contain; }
    ion-radio { width: 100%; }
    ion-badge { --background: var(--sunk); --color: var(--text); margin-inline-start: var(--s2); padding: 4px 8px; vertical-align: middle; }
    ion-radio ion-icon { margin-inline-end: var(--s3); color: var(--soft); font-size: 24px; vertical-align: middle; }
    .open p { grid-area: 1 / 1 / 2 / 3; }
    .open ion-button { grid-row: 2; }
  `,
})
export class RechargeMakePaymentPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);
  private readonly values = inject(Values);
  private readonly walletPassword = inject(WalletPasswordService);
  protected readonly text = ownTexts(unclear);
  protected readonly openPayment = inject(OpenPayment).page;
  private readonly payOnline = onlinePayment({ goodWords: ['success'], period: 6000 });

  private readonly opened = this.navigator.state<PaymentEntryState>();
  protected readonly purchase = Object.keys(this.opened).length ? purchaseOf(this.opened as PaymentEntryState) : undefined;
  protected readonly entry = screenEntry([LabelGroup.rechargeMakePaymentPage], { once: true, load: () => this.getPaymentMethods() });
  protected readonly method = signal('');
  /** From the press of the button until the member may press it again. */
  private readonly isPressed = signal(false);
  protected readonly isBusy = computed(() => this.isPressed() || this.values.isPaying);
  protected readonly icons = icons;
  protected readonly eWallet = PaymentMethods.EWallet;
  private ewalletPassword: string | undefined;
  private isAsking = false;

  constructor() {
    addIcons({ cardOutline, checkmark, walletOutline });
  }

  ionViewWillEnter(): void {
    if (this.purchase) void this.entry.enter();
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
    if (this.isAsking) return;
    this.isAsking = true;
    try {
      const answer = await this.walletPassword.ask(this.entry.data()?.EwalletBalance);
      if (answer !== undefined) this.ewalletPassword = answer ? answer.password : undefined;
    } finally {
      this.isAsking = false;
    }
  }

  protected async pay(purchase: Purchase): Promise<void> {
    if (this.isBusy()) return;
    if (this.method() === this.eWallet && !this.ewalletPassword) return this.openEwalletModal();
    this.isPressed.set(true);
    this.values.isPaying = true;
    try {
      if (await this.confirm(purchase)) this.isPressed.set(false);
    } finally {
      this.values.isPaying = false;
    }
  }

  /** Answers whether the member may pay again: never while the money may be gone. */
  private async confirm(purchase: Purchase): Promise<boolean> {
    const isByWallet = this.method() === this.eWallet;
    const payer = { CustomerId: this.recharge.getCustomerId(), PaymentMethodSystemName: this.method(), EwalletPassword: this.ewalletPassword };
    const outcome = await this.recharge[purchase.call](purchase.model(payer));
    if (outcome.ok) {
      const { data } = outcome;
      return 'order' in data ? this.showResult(purchase, resultFromWallet(purchase, data.order)) : this.payOnPage(purchase, data.pageText);
    }
    // Without a refusal the money may be gone, and to ask again would be to pay again.
    if (isByWallet && !outcome.refused) return this.tellOutcome(purchase, this.text('recharge.payment.outcome.unknown'));
    if (isByWallet) this.ewalletPassword = undefined;
    return this.tell(outcome.text);
  }

  private async payOnPage(purchase: Purchase, pageText: string): Promise<boolean> {
    const status = await this.payOnline(pageText);
    if (!status) return true;
    if (!status.word) return this.tellClosed();
    if (!status.isGood) return this.tell(status.detail);
    const first = await this.recharge.GetRechargeOrderDetail(status.detail);
    const outcome = first.ok || first.refused ? first : await this.recharge.GetRechargeOrderDetail(status.detail);
    if (!outcome.ok) return this.tellOutcome(purchase, outcome.refused ? outcome.text : this.text('recharge.payment.received'));
    const order = outcome.data;
    return rejected.includes(order.OrderStatusId) ? this.tell(order.ErrorMessage) : this.showResult(purchase, resultFromNetCash(purchase, order));
  }

  /** Payment pages that lead on by themselves look as if the member had gone on, so only the member knows. */
  private async tellClosed(): Promise<true> {
    await this.feedback.populateAlert({ message: this.text('recharge.payment.closed'), mustAnswer: true });
    return true;
  }

  /** An alert stays until it is read, wherever the member is by now. Who is still here sees the history next. */
  private async tellOutcome({ history }: Purchase, message: string): Promise<false> {
    const leave = async () => this.isOpen() && ((await this.navigator.root(history, { showsHistory: true })) || this.navigator.root('/recharge-home'));
    await this.feedback.populateAlert({ message, mustAnswer: true, onClose: () => void leave() });
    return false;
  }

  /** Back and a lost connection take the screen away while the payment goes on. */
  private isOpen(): boolean {
    return this.navigator.path === '/recharge-make-payment';
  }

  private tell(fault: string | undefined): true {
    this.feedback.showErrorToast(fault || this.labels.getLanguageResoureString('server.busy.error') || serverError);
    return true;
  }

  /** Nothing lies behind the result, so that nobody comes back here and pays again. */
  private async showResult(purchase: Purchase, result: RechargeResultState): Promise<false> {
    if (this.isOpen() && (await this.navigator.root('/recharge-successful', result))) return false;
    const { SuccessMessage, ErrorMessage } = result.successResponceData;
    return this.tellOutcome(purchase, SuccessMessage || ErrorMessage || this.text('recharge.payment.outcome.unknown'));
  }
}
