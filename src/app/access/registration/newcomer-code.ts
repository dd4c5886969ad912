/*
 * Draws the one-time-code controls for one channel of the registration form and keeps no state of
 * its own. What it shows follows the RegistrationForm passed in, and clicks and keystrokes go
 * straight back to that form. The controls are there only while the form says that the channel
 * lacks its code, and the entry field only once isOTPReceived is set.
 */
import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import send from 'ionicons/send.svg';
import { errorScroll } from '../../core/forms/error-scroll';
import { firstText } from '../../core/server/reply';
import type { OtpChannel } from '../../core/state/enums';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { FieldComponent } from '../../core/widgets/field';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { codes, type RegistrationForm } from './registration-form';

/** Sends a one-time code to the newcomer's address or phone, and takes it. It goes once a code is entered. */
@Component({
  selector: 'app-newcomer-code',
  imports: [ButtonSpinnerComponent, FieldComponent, IonButton, IonIcon, IonInput, LabelNamePipe],
  template: `
    @if (form().lacksCode(channel())) {
      <ion-button fill="outline" [disabled]="state().isOTPReceivedInProgress" (click)="form().getOtp(channel())">
        @if (state().isOTPReceivedInProgress) {
          <app-button-spinner />
        } @else {
          <ion-icon slot="start" name="send" aria-hidden="true" />{{ 'account.register.sendotpbutton' | labelname }}
        }
      </ion-button>
      @if (state().isOTPReceived) {
        <app-field
          [required]="true"
          [label]="'Account.Fields.Enterotp' | labelname"
          [error]="state().otpRequired && !code() ? ('admin.customers.customers.enter.otp' | labelname) : ''"
        >
          <div>
            <ion-input
              fill="outline"
              inputmode="tel"
              autocomplete="one-time-code"
              [attr.aria-label]="'Account.Fields.Enterotp' | labelname"
              [placeholder]="'Account.Fields.Enterotp' | labelname"
              [value]="code()"
              (ionInput)="form().enter(field(), $event.detail.value ?? '')"
              (keydown.enter)="verify()"
            />
            <ion-button fill="outline" (click)="verify()">
              <ion-icon slot="start" name="send" aria-hidden="true" />{{ 'account.register.verifyotpbutton' | labelname }}
            </ion-button>
          </div>
        </app-field>
      }
    }
  `,
  styles: `
    :host { display: block; }
    app-field { margin-top: var(--s4); }
    div { display: flex; align-items: center; gap: var(--s2); }
    ion-input { flex: 1; }
    div ion-button { min-height: var(--field); }
    ion-icon { font-size: 18px; }
  `,
})
export class NewcomerCodeComponent {
  readonly form = input.required<RegistrationForm>();
  readonly channel = input.required<OtpChannel>();

  /**
   * The model entry that holds this channel's code. Reading and writing both go through this name,
   * so they cannot drift apart.
   */
  protected readonly field = computed(() => codes[this.channel()].field);
  protected readonly state = computed(() => this.form().codeState(this.channel()));
  /**
   * Read from the form's model and not kept here, so a change made elsewhere shows in the input,
   * too.
   */
  protected readonly code = computed(() => firstText(this.form().model()[this.field()]));
  private readonly showError = errorScroll();

  constructor() {
    // The icon must be registered before the template can find it by the name "send".
    addIcons({ send });
  }

  protected verify(): void {
    // The button and the Enter key both lead here. The form judges first, because the message to
    // scroll to depends on its otpRequired. That message shows only while the entry is empty, so
    // typing takes it away without another check.
    this.form().verifyOTP(this.channel());
    this.showError();
  }
}
