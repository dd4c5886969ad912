/*
 * Shows an entry for a one-time code and closes its dialog with what was typed, or with `verified`
 * false. On start the page shows the entry at once if a code was received or there is no purpose;
 * otherwise it requests a code through `getOtp` and shows a loader meanwhile. Submitting goes
 * through `verifyOTP`, which hands the code back without asking the server. `isOtpReceived`
 * decides whether the entry shows and `isCodeSent` what it says, so the two can differ after a
 * failed request.
 */
import { Component, DestroyRef, effect, inject, input, numberAttribute, type OnInit, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { busy } from '../feedback/busy';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { errorScroll } from '../forms/error-scroll';
import { AppApiService } from '../server/app-api-service';
import { OtpPurpose } from '../state/enums';
import { AppHeaderComponent } from '../widgets/app-header';
import { CustomLoaderComponent } from '../widgets/custom-loader';
import { FieldComponent } from '../widgets/field';
import { Dialogs } from './dialogs';
import type { OtpQuestion, OtpAnswer } from './one-time-code';

/** Takes the code that the member has received. Open it with `OneTimeCode`; opened by its path it serves no purpose. */
@Component({
  selector: 'app-verify-otp',
  imports: [
    AppHeaderComponent, CustomLoaderComponent, FieldComponent, IonButton, IonContent, IonInput, IonSpinner, LabelNamePipe,
  ],
  template: `
    <app-app-header titleText="Verify OTP" [toShowTitle]="true" [toShowFilterCloseButton]="true" (closeFilter)="dismiss()" />
    @if (isOtpReceived()) {
      <ion-content>
        <form class="band form" novalidate (submit)="$event.preventDefault(); verifyOTP()">
          <div>
            @if (isCodeSent()) {
              <p>Please enter the verification code sent on,</p>
              @if (mobileNumber() > 0) {
                <p class="to">Mobile No.: +91 {{ mobileNumber() }}</p>
              }
              @if (emailAddress()) {
                <p class="to">Email: {{ emailAddress() }}</p>
              }
            } @else {
              <p>No code has been sent yet.</p>
            }
          </div>
          <app-field [error]="otpRequired() ? 'Enter the received OTP' : ''">
            <ion-input
              fill="outline"
              [class.typed]="enteredOTP()"
              inputmode="numeric"
              autocomplete="one-time-code"
              placeholder="Enter OTP"
              aria-label="Enter OTP"
              [maxlength]="maxLength"
              [value]="enteredOTP()"
              (ionInput)="enteredOTP.set($event.detail.value ?? '')"
              (paste)="paste($event)"
            />
          </app-field>
          <ion-button expand="block" type="submit" [disabled]="resendOTP()">Verify OTP</ion-button>
          @if (otpType()) {
            <div class="again">
              @if (resendOTP()) {
                <ion-spinner name="crescent" color="primary" [attr.aria-label]="'Please wait' | labelname" />
              } @else {
                <button type="button" class="link" (click)="getOtp()">Resend</button>
              }
            </div>
          }
        </form>
      </ion-content>
    } @else {
      <app-custom-loader />
    }
  `,
  styles: `
    .to { font: var(--t-strong); overflow-wrap: anywhere; }
    ion-input { text-align: center; }
    .typed { font: var(--t-title); letter-spacing: 0.3em; }
    .again { display: grid; place-items: center; min-height: var(--touch); margin-top: var(--s2); }
  `,
})
export class VerifyOtpPage implements OnInit {
  private readonly api = inject(AppApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(Dialogs);
  private readonly feedback = inject(CommonUtilityService);
  /**
   * Undefined while the loader shows, since the field is rendered together with the entry.
   */
  private readonly field = viewChild(IonInput);
  private readonly opened = signal(false);
  private readonly showError = errorScroll();

  readonly otpType = input<OtpQuestion['otpType']>();
  /**
   * Text that is no number becomes `NaN`; like the default 0 it fails the template's test for more
   * than 0 and hides the line.
   */
  readonly mobileNumber = input(0, { transform: numberAttribute });
  readonly emailAddress = input('');
  readonly receivedOtp = input(false);

  protected readonly maxLength = 6;
  protected readonly enteredOTP = signal('');
  /** The entry shows: a code is on its way, or could not be sent. */
  protected readonly isOtpReceived = signal(false);
  protected readonly isCodeSent = signal(false);
  protected readonly resendOTP = busy();
  protected readonly otpRequired = signal(false);

  constructor() {
    // The field may appear before or after the view has entered. The effect follows both signals
    // and focuses once both are there, whichever comes last.
    effect(() => void (this.opened() && this.field()?.getInputElement().then((native) => native.focus())));
  }

  ionViewDidEnter(): void {
    this.opened.set(true);
  }

  ngOnInit(): void {
    this.isCodeSent.set(this.receivedOtp());
    // Without a purpose there is no request to wait for, so the entry shows instead of a loader
    // that would never end.
    this.isOtpReceived.set(this.receivedOtp() || !this.otpType());
    if (!this.isOtpReceived()) void this.getOtp();
  }

  protected async getOtp(): Promise<void> {
    const purpose = this.otpType();
    if (!purpose) return;
    await this.resendOTP.during(async () => {
      const outcome = await this.send(purpose);
      // The member may have closed the page meanwhile; a toast would then appear over another
      // screen.
      if (this.destroyRef.destroyed) return;
      // Set on failure too: the entry holds the Resend button, and the loader offers no way to try
      // again.
      this.isOtpReceived.set(true);
      // A failed resend leaves this true when an earlier code was sent, so the page goes on naming
      // where that one went.
      if (outcome.ok) this.isCodeSent.set(true);
      else this.feedback.showErrorToast(outcome.text);
    });
  }

  protected verifyOTP(): void {
    // Judged on submitting, not on typing: the error stays until the next submit. Any text counts,
    // even '0', and its length is not checked.
    this.otpRequired.set(!this.enteredOTP());
    if (this.enteredOTP()) void this.dialogs.close({ verified: true, newOtp: this.enteredOTP() } satisfies OtpAnswer);
    else this.showError();
  }

  protected dismiss(): void {
    void this.dialogs.close({ verified: false } satisfies OtpAnswer);
  }

  /** Codes are often copied with a blank around or between the digits: the field would cut them short. */
  protected paste(event: ClipboardEvent): void {
    // The browser's own paste would insert the text with its blanks as well.
    event.preventDefault();
    // Blanks go before the cut: ' 123 456 ' becomes '123456', whereas cutting to 6 characters
    // first would leave '1234'. The result replaces the whole field; without clipboard data it is
    // emptied.
    this.enteredOTP.set((event.clipboardData?.getData('text') ?? '').replace(/\s/g, '').slice(0, this.maxLength));
  }

  private send(purpose: OtpQuestion['otpType']) {
    switch (purpose) {
      case OtpPurpose.ChangePasword:
        return this.api.ReSendChangePasswordOTP();
      case OtpPurpose.EWalletChangePassword:
        return this.api.ReSendEwalletChangePasswordOTP();
      case OtpPurpose.UpdateProfile:
        return this.api.ReSendUpdateProfileOTP();
    }
  }
}
