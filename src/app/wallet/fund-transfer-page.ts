/*
 * Sends wallet money to a person picked from the downline search. While the gate is shut the
 * template shows the authentication component in place of the form; otherwise `entry` supplies the
 * record whose balance caps the amount. Pressing the button validates the form, then `trail.pay`
 * runs `send`, which posts the loaded record with the typed values laid over it, and `tell`
 * reports the outcome. A success or a refusal enters the screen again, so the next transfer is
 * judged against a newly loaded balance.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, maxLength, required, submit, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { errorScroll } from '../core/forms/error-scroll';
import { requireSought, SearchFieldComponent, type Sought } from '../core/forms/search-field';
import { TextFieldComponent } from '../core/forms/text-field';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { paymentTrail } from '../core/payment/payment-trail';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { type Outcome, success, toNumber } from '../core/server/reply';
import { PopupKind } from '../core/state/enums';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { BalancePanelComponent } from '../core/widgets/balance-panel';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ownTexts } from '../labels/own-texts';
import { EWalletService } from './e-wallet-service';
import { walletGate } from './wallet-gate';
import type { DownlineMemberSuggestion, FundTransferRecord } from './wallet-records';

/**
 * Serves both as the form's first value and as the value each reset goes back to, so nothing may
 * change this object in place. `chosen` is absent until a suggestion has been picked; text alone
 * names no receiver.
 */
const blank = { member: { text: '' } as Sought<DownlineMemberSuggestion>, amount: '', remark: '' };

/** Sends money to somebody below the member. */
@Component({
  selector: 'app-fund-transfer',
  imports: [
    ActionsComponent, AppHeaderComponent, AuthanticationForWalletComponent, BalancePanelComponent, ButtonSpinnerComponent, FormField, IonButton,
    IonContent, LabelNamePipe, SearchFieldComponent, TextFieldComponent, WaitingComponent,
  ],
  template: `
    <app-app-header titleText="Account.FundTransfer" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else if (entry.data(); as record) {
      <ion-content>
        <app-balance-panel [label]="'Admin.TraderEwallet.Fields.AccountBalance' | labelname" [value]="record.lblbal ?? ''" />
        <section class="band form">
          <app-search-field
            [formField]="fields.member"
            [label]="'admin.customerreport.memid' | labelname"
            [search]="wallet.getAutoSearchDownlineMem"
            [nameOf]="nameOf"
          />
          <app-text-field type="tel" [formField]="fields.amount" [label]="'Account.Login.Fields.EnterAmount' | labelname" />
          <app-text-field [rows]="4" [countsDown]="true" [formField]="fields.remark" [label]="'Account.Login.Fields.EnterRemark' | labelname" />
        </section>
      </ion-content>
      <app-actions>
        <ion-button [disabled]="trail.isBusy()" (click)="fundTransfer()">
          <app-button-spinner [busy]="trail.isBusy()">{{ 'common.send' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    } @else {
      <ion-content><app-waiting [entry]="entry" /></ion-content>
    }
  `,
})
export class FundTransferPage {
  private readonly labels = inject(LabelService);
  private readonly popup = inject(ResultPopup);
  private readonly showFirstError = errorScroll();
  private readonly text = ownTexts({
    'Account.FundTransfer': 'Transfer money',
    'Admin.Ewallet.AmountTransfered': 'The money has been sent.',
    'ewallet.transfer.unknown': 'The money may have been sent. Look at your e-wallet statement before you send it again.',
  });
  /**
   * `isBusy()` of this trail disables the button and turns its spinner while a payment runs, so a
   * second tap does not start another transfer.
   */
  protected readonly trail = paymentTrail({ title: 'Account.FundTransfer', steps: ['/fund-transfer'], outcome: '/wallet-account-statement' });
  protected readonly wallet = inject(EWalletService);

  /**
   * The arrow puts off reading `entry`, which is initialised one line further down. Passing
   * `this.entry.enter` directly would fail while the page is being built.
   */
  protected readonly gate = walletGate(() => this.entry.enter());
  protected readonly entry = screenEntry([LabelGroup.EWalletCommon, LabelGroup.FundTransfer], { load: () => this.getFundTransfer() });
  protected readonly fields = form(signal(blank), (path) => {
    requireSought(path.member, 'chosen', 'Admin.Ewallet.EnterId');
    required(path.amount, { message: 'Admin.Ewallet.EnterAmountToTransfer' });
    // What is no number is for the server to judge.
    validate(path.amount, ({ value }) => {
      // An empty amount becomes NaN, and NaN <= 0 is false, so it gets the message of `required`
      // and not a second one from here. "0" and "-5" stop at this line, while "abc" is NaN in both
      // comparisons and goes through to the server.
      if (Number(value() || NaN) <= 0) return { kind: 'min', message: 'Admin.Ewallet.EnterAmountToTransfer' };
      // The balance is read inside the validator, so the check runs again once the record is
      // loaded or replaced. The whole balance may be sent: with 50 available, "50" passes and
      // "50.01" is too much.
      const isTooMuch = Number(value()) > toNumber(this.entry.data()?.lblBalanceAmount);
      return isTooMuch ? { kind: 'max', message: 'Admin.Ewallet.InsufficientBalanceToTransfer' } : undefined;
    });
    required(path.remark, { message: 'Admin.Ewallet.EnterRemark' });
    maxLength(path.remark, 100);
  });
  protected readonly nameOf = ({ Name }: DownlineMemberSuggestion) => Name;

  ionViewWillEnter(): void {
    // Ionic can keep a page alive after the member moves on, and this hook runs at each entry, so
    // a half-filled transfer does not wait there at the next visit.
    this.fields().reset(blank);
  }

  private async getFundTransfer() {
    // The gate sees the raw outcome first. A good one is then unwrapped to its `result`, which the
    // template and the amount check read through `entry.data()`; a failed one is passed on
    // unchanged.
    const outcome = this.gate.admit(await this.wallet.getEWalletFundTransfer());
    return outcome.ok ? success(outcome.data.result) : outcome;
  }

  protected fundTransfer(): void {
    // `submit` runs the action only if the form is valid; otherwise `onInvalid` gets its turn and
    // nothing is sent.
    void submit(this.fields, { action: () => this.trail.pay(() => this.send()), onInvalid: this.showFirstError });
  }

  private async send(): Promise<void> {
    // Taken out before the reset below, because the receiver's text is still needed as the header
    // of a failure message.
    const { member, amount: txtamt, remark: txtremark } = this.fields().value();
    const filled: FundTransferRecord = { txtremark, txtamt, txtMemberName: member.text, txtspon: member.chosen?.MJD_MemNo };
    // The order of the spreads matters: typed values replace fields of the same name in the loaded
    // record, and the record's other fields go back to the server as they came.
    const outcome = await this.wallet.eWalletTransferAmountRequest({ ...this.entry.data(), ...filled });
    // An unsure outcome clears the form too, since the money may already have moved and a filled
    // form would put a second transfer one tap away. After other failures the input stays for
    // another try.
    if (outcome.ok || outcome.refused || outcome.unsure) this.fields().reset(blank);
    await this.tell(outcome, member.text);
  }

  private async tell(outcome: Outcome<string>, header: string): Promise<void> {
    const sent = 'Admin.Ewallet.AmountTransfered';
    // `+` binds tighter than `||`, so the server's text is joined to the label first, and the
    // page's own text steps in only when the two together are empty.
    if (outcome.ok) await this.popup.show(PopupKind.Success, this.labels.getLanguageResoureString(sent) + outcome.data || this.text(sent), true);
    else await this.trail.fail(outcome, { header: `${this.text('Account.FundTransfer')} · ${header}`, message: this.text('ewallet.transfer.unknown') });
    // Comes after the awaited message, so the reload does not start before that has settled. An
    // unsure outcome does not reload here.
    if (outcome.ok || outcome.refused) void this.entry.enter();
  }
}
