import { Component, computed, inject, signal } from '@angular/core';
import { form, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { OneTimeCode } from '../core/dialogs/one-time-code';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { noPasswords, PasswordChangeFieldsComponent, passwordChangeRules } from '../core/gate/password-change-fields';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { success } from '../core/server/reply';
import { OtpPurpose } from '../core/state/enums';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { FormCardComponent } from '../core/widgets/form-card';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { EWalletService } from './e-wallet-service';
import { walletGate } from './wallet-gate';

/** Changes the wallet password; the server may want a one-time code for it. */
@Component({
  selector: 'app-wallet-change-password',
  imports: [
    AppHeaderComponent, AuthanticationForWalletComponent, ButtonSpinnerComponent, FormCardComponent, IonButton, IonContent, LabelNamePipe,
    PasswordChangeFieldsComponent, WaitingComponent,
  ],
  template: `
    <app-app-header titleText="Account.EwalletChangePassword" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else {
      <ion-content>
        @if (entry.ready()) {
          <form novalidate (submit)="$event.preventDefault(); changeEWalletPassword()">
            <app-form-card>
              <app-password-change-fields [fields]="fields" />
              <ion-button expand="block" type="submit" [disabled]="!isFilled() || fields().submitting()">
                <app-button-spinner [busy]="fields().submitting()">{{ 'account.changepassword.button' | labelname }}</app-button-spinner>
              </ion-button>
            </app-form-card>
          </form>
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

  protected readonly gate = walletGate({ load: () => this.entry.enter() });
  protected readonly entry = screenEntry([LabelGroup.EWalletCommon, LabelGroup.EWalletEPinChangePassword], { load: () => this.getChangePassword() });
  protected readonly fields = form(signal(noPasswords), passwordChangeRules);
  protected readonly isFilled = computed(() => Object.values(this.fields().value()).every((password) => password));

  ionViewWillEnter(): void {
    this.fields().reset(noPasswords);
    void this.entry.enter();
  }

  /** Without the record the password can be changed all the same; only the code's dialog cannot say where the code went. */
  private async getChangePassword() {
    const outcome = this.gate.admit(await this.wallet.getEWalletPassword());
    if (!outcome.ok) return outcome;
    if (!outcome.data.result) this.feedback.showErrorToast('Server is busy. Try again later.');
    return success(outcome.data.result);
  }

  protected changeEWalletPassword(): void {
    if (this.isFilled()) void submit(this.fields, { action: () => this.change() });
  }

  private async change(): Promise<void> {
    const { Phone, Email, OtpEmailEnabled = false, OtpPhoneEnabled = false } = this.entry.data() ?? {};
    const passwords = this.fields().value();
    const send = (EnteredOTP: string) =>
      this.wallet.eWalletChangePassword({ ...passwords, IsOtpVerify: !!EnteredOTP, OtpEmailEnabled, OtpPhoneEnabled, EnteredOTP });
    const question = { otpType: OtpPurpose.EWalletChangePassword, mobileNumber: Phone, emailAddress: Email } as const;
    if (!(await this.code.confirm(send, question))) return;
    this.fields().reset(noPasswords);
    this.feedback.showSuccessToast(this.text('Admin.Password.ChangeSuccessfully'));
  }
}
