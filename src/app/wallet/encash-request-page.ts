/*
 * Takes an amount and a remark and sends them as a request for withdrawal. The terms fetched on
 * entry give the balance and the smallest amount, and the form appears once they are there. A tap
 * runs through `submit`, then the payment trail, then `send`, which ends in `finish` or in the
 * trail's `fail`. The report page and this one share an event: it is published after the way back
 * to the list, and its return value decides who tells the member.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, maxLength, metadata, REQUIRED, submit, validate } from '@angular/forms/signals';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { errorScroll } from '../core/forms/error-scroll';
import { TextFieldComponent } from '../core/forms/text-field';
import { isNumeric } from '../core/forms/value-tests';
import { Navigator } from '../core/navigation/navigator';
import { paymentTrail } from '../core/payment/payment-trail';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { toNumber } from '../core/server/reply';
import { EventService } from '../core/state/event-service';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { BalancePanelComponent } from '../core/widgets/balance-panel';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { NoteComponent } from '../core/widgets/note';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { EWalletService } from './e-wallet-service';

/**
 * Both the starting value and what the form returns to after sending.
 */
const blank = { txtha: '', txtuname: '' };

/** Asks the company to pay out money of the e-wallet. */
@Component({
  selector: 'app-encash-request',
  imports: [
    ActionsComponent, AppHeaderComponent, BalancePanelComponent, ButtonSpinnerComponent, FormField, IonButton, IonContent, LabelNamePipe,
    NoteComponent, TextFieldComponent, WaitingComponent,
  ],
  template: `
    <app-app-header titleText="Account.EwalletAmountRequestTransaction" [toShowTitle]="entry.labelled()" [backButton]="showBack" [menuButton]="!showBack" />
    @if (entry.data(); as terms) {
      <ion-content>
        <app-balance-panel [label]="'Admin.TraderEwallet.Fields.AccountBalance' | labelname" [value]="terms.lblactbal ?? ''" />
        <section class="band form">
          <app-text-field type="tel" [formField]="fields.txtuname" [label]="'Account.Login.Fields.EnterAmount' | labelname" />
          <app-text-field [rows]="4" [countsDown]="true" [formField]="fields.txtha" [label]="'Account.Login.Fields.EnterRemark' | labelname" />
          <app-note>{{ 'Ewallet.EncashAmount.MEA' | labelname }} <span class="money">{{ terms.MiniEncashAmtWithCurrencySymbol }}</span></app-note>
        </section>
      </ion-content>
      <app-actions>
        <ion-button [disabled]="trail.isBusy()" (click)="encashAmountRequest()">
          <app-button-spinner [busy]="trail.isBusy()">{{ 'Account.SendRequest.Button' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    } @else {
      <ion-content><app-waiting [entry]="entry" /></ion-content>
    }
  `,
})
export class EncashRequestPage {
  private readonly events = inject(EventService);
  private readonly feedback = inject(CommonUtilityService);
  /**
   * A function and not a value, because `finish` must ask again after the server has answered.
   */
  private readonly isOnTop = onTop();
  private readonly navigator = inject(Navigator);
  private readonly showFirstError = errorScroll();
  private readonly text = ownTexts({
    'Admin.Ewallet.RequestSentSuccessfully': 'Your request has been sent.',
    'ewallet.withdrawal.unknown': 'Your request may have been received. Look at your withdrawals before you send it again.',
  });
  protected readonly trail = paymentTrail({ title: 'Account.EwalletAmountRequestTransaction', steps: ['/encash-request'], outcome: '/encash-report' });
  private readonly wallet = inject(EWalletService);

  /**
   * Any text that is not empty counts, even 'false'. The report page passes 'true', which puts a
   * back button in the header instead of the menu button.
   */
  protected readonly showBack = !!inject(ActivatedRoute).snapshot.queryParamMap.get('showBack');
  protected readonly entry = screenEntry([LabelGroup.EWalletCommon, LabelGroup.EncashTransaction], { load: () => this.wallet.getEWalletEncashTransaction() });
  /** As the server wants them: the remark, then the amount. */
  protected readonly fields = form(signal(blank), (path) => {
    // Marks both fields as required by hand, since the custom rules below do not set this mark as
    // the built-in `required` would.
    for (const field of [path.txtha, path.txtuname]) metadata(field, REQUIRED, () => true);
    validate(path.txtuname, ({ value }) => {
      // `isNumeric` is needed beside the comparison: Number('abc') is NaN, for which `<= 0` is
      // false, so such text would get past both limits.
      if (!isNumeric(value()) || Number(value()) <= 0) return { kind: 'required', message: 'Admin.Ewallet.EnterAmount' };
      // Looks up the smallest amount at each check, because the terms load after the form is
      // built. With a minimum of 5, '3' is too little and '5' is enough.
      const isTooLittle = Number(value()) < toNumber(this.entry.data()?.MinimumEncashAmt);
      return isTooLittle ? { kind: 'min', message: 'Admin.Ewallet.EnterAmountGreaterThanEncashAmount' } : undefined;
    });
    // Trimmed for the check alone: a remark of nothing but spaces is refused, while a valid one is
    // sent as typed.
    validate(path.txtha, ({ value }) => (value().trim() ? undefined : { kind: 'required', message: 'Admin.Ewallet.EnterRemark' }));
    maxLength(path.txtha, 100);
  });

  /**
   * The trail's `pay` is reached with valid fields only; otherwise the first error is brought into
   * view.
   */
  protected encashAmountRequest(): void {
    void submit(this.fields, { action: () => this.trail.pay(() => this.send()), onInvalid: this.showFirstError });
  }

  /**
   * Runs inside the trail's `pay`, so its promise stays pending until the member has been told or
   * taken to the list.
   */
  private async send(): Promise<void> {
    const outcome = await this.wallet.eWalletEncashAmountRequest(this.fields().value());
    // The next tap comes before the list does.
    if (outcome.ok || outcome.unsure) this.fields().reset(blank);
    // Comes after the reset, since opening the list may take a while and a second tap must find
    // empty fields. After a plain failure the fields keep their text, so that the member can
    // correct it.
    if (outcome.ok) await this.finish();
    else await this.trail.fail(outcome, { message: this.text('ewallet.withdrawal.unknown') });
  }

  /** The list of withdrawals announces the new one; where there is none, as after the member has gone elsewhere, this does. */
  private async finish(): Promise<void> {
    // Navigates only if this screen is still on top, so a member who has moved on is not pulled
    // back. The wait matters, because the report page starts listening in its constructor and must
    // exist before the event is published.
    if (this.isOnTop()) await this.navigator.backTo('/encash-report');
    // Status 1 is what the report page's listener needs, as it ignores 0 and below.
    const isHeard = this.events.enCashRequestSubject.publish({ status: 1, errorMessage: '' });
    // The toast steps in when nobody listened; otherwise the member would get the news twice.
    if (!isHeard) this.feedback.showSuccessToast(this.text('Admin.Ewallet.RequestSentSuccessfully'));
  }
}
