/*
 * Lets the member change the wallet password behind the wallet gate. Entering the screen fetches a
 * record with the phone number, the email address and the two settings for codes. `change` passes
 * these to the one-time code dialog together with a function that sends the passwords, so that the
 * dialog decides when the server is asked. The fields are emptied on entry and after a successful
 * change.
 */
import { Component, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { OneTimeCode } from '../core/dialogs/one-time-code';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { noPasswords, PasswordChangeComponent, passwordChangeRules } from '../core/gate/password-change';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { success } from '../core/server/reply';
import { OtpPurpose } from '../core/state/enums';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { EWalletService } from './e-wallet-service';
import { walletGate } from './wallet-gate';

/** Changes the wallet password; the server may want a one-time code for it. */
@Component({
  selector: 'app-wallet-change-password',
  imports: [AppHeaderComponent, AuthanticationForWalletComponent, IonContent, LabelNamePipe, PasswordChangeComponent, WaitingComponent],
  template: `
    <app-app-header titleText="Account.EwalletChangePassword" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else {
      <ion-content>
        @if (entry.ready()) {
          <app-password-change [fields]="fields" [change]="change" [needsAll]="true">{{ 'account.changepassword.button' | labelname }}</app-password-change>
        } @else {
          <app-waiting [entry]="entry" />
        }
      </ion-content>
    }
  `,
})
export class EwalletChangePasswordPage {
  private readonly code = inject(OneTimeCode);
  private readonly feedback = inject(CommonUtilityService);
  private readonly wallet = inject(EWalletService);
  private readonly text = ownTexts({ 'Admin.Password.ChangeSuccessfully': 'Your password has been changed.' });

  /**
   * `entry` is initialised after this field, so the callback looks it up when it is called, not
   * now.
   */
  protected readonly gate = walletGate(() => this.entry.enter());
  protected readonly entry = screenEntry([LabelGroup.EWalletCommon, LabelGroup.EWalletEPinChangePassword], { load: () => this.getChangePassword() });
  protected readonly fields = form(signal(noPasswords), passwordChangeRules);

  /**
   * Ionic calls this each time the page is about to show, also when it returns to a page it has
   * kept. Without the reset, passwords typed earlier would still stand in the fields.
   */
  ionViewWillEnter(): void {
    this.fields().reset(noPasswords);
  }

  /** Without the record the password can be changed all the same; only the code's dialog cannot say where the code went. */
  private async getChangePassword() {
    const outcome = this.gate.admit(await this.wallet.getEWalletPassword());
    // A failure goes back to `entry` as it is, so the missing record below is considered for
    // answered calls alone.
    if (!outcome.ok) return outcome;
    // An answer without a record gives a toast but still counts as success, and the form can open.
    if (!outcome.data.result) this.feedback.showErrorToast('Server is busy. Try again later.');
    return success(outcome.data.result);
  }

  /**
   * An arrow function held in a field, because the template hands it to the child component. An
   * ordinary method would lose `this` there.
   */
  protected readonly change = async () => {
    // Without a record the phone and email stay undefined and both settings are sent as false.
    const { Phone, Email, OtpEmailEnabled = false, OtpPhoneEnabled = false } = this.entry.data() ?? {};
    // Taken before the dialog opens, so that each call of `send` carries the same passwords.
    const passwords = this.fields().value();
    // IsOtpVerify follows from the code itself: an empty one gives false, '1234' gives true.
    const send = (EnteredOTP: string) =>
      this.wallet.eWalletChangePassword({ ...passwords, IsOtpVerify: !!EnteredOTP, OtpEmailEnabled, OtpPhoneEnabled, EnteredOTP });
    const question = { otpType: OtpPurpose.EWalletChangePassword, mobileNumber: Phone, emailAddress: Email } as const;
    // If the change is not confirmed, the typed passwords stay and no success is announced.
    if (!(await this.code.confirm(send, question))) return;
    this.fields().reset(noPasswords);
    this.feedback.showSuccessToast(this.text('Admin.Password.ChangeSuccessfully'));
  };
}
