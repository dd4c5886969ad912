/*
 * Takes a user name and asks the server to send recovery instructions for it. A loader stands in
 * for the form until the screen entry is ready; then a submit runs the form's checks, the request
 * and a popup with the outcome, in that order. After the popup the member goes to the sign-in
 * page, whether or not instructions were sent, while a failed call leaves the form in place for
 * another try.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, required, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { errorScroll } from '../core/forms/error-scroll';
import { TextFieldComponent } from '../core/forms/text-field';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { PopupKind } from '../core/state/enums';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { FormCardComponent } from '../core/widgets/form-card';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { PasswordService } from './password-service';

/** A member who cannot sign in has instructions sent, by the user name alone. */
@Component({
  selector: 'app-forgot-password',
  imports: [
    AppHeaderComponent, ButtonSpinnerComponent, CustomLoaderComponent, FormCardComponent, FormField, IonButton, IonContent, LabelNamePipe,
    TextFieldComponent,
  ],
  template: `
    <app-app-header titleText="Account.ForgotPassword" [toShowTitle]="entry.ready()" [backButton]="true" />
    @if (entry.ready()) {
      <ion-content>
        <form novalidate (submit)="$event.preventDefault(); recoverMyPassWord()">
          <app-form-card [heading]="'Account.ForgotPassword' | labelname" [text]="'Account.PasswordRecovery.Tooltip' | labelname">
            <app-text-field autocomplete="username" [formField]="fields.Username" [label]="'Account.PasswordRecovery.Username' | labelname" />
            <ion-button expand="block" type="submit" [disabled]="fields().submitting()">
              <app-button-spinner [busy]="fields().submitting()">{{ 'Account.PasswordRecovery.RecoverButton' | labelname }}</app-button-spinner>
            </ion-button>
          </app-form-card>
        </form>
      </ion-content>
    } @else {
      <app-custom-loader />
    }
  `,
})
export class ForgotPasswordPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly password = inject(PasswordService);
  private readonly popup = inject(ResultPopup);
  private readonly showFirstError = errorScroll();

  protected readonly entry = screenEntry([LabelGroup.ForgetPassword]);
  /**
   * The whole value of this form is passed on as the request, so the property name Username is
   * part of what the server receives.
   */
  protected readonly fields = form(signal({ Username: '' }), ({ Username }) => {
    required(Username, { message: 'Account.CheckUsernameAvailability.EnterUsername' });
  });

  protected recoverMyPassWord(): void {
    // The action runs only if the form is valid; otherwise onInvalid does. submitting() stays true
    // until the promise of send settles, which keeps the button disabled meanwhile.
    void submit(this.fields, { action: () => this.send(), onInvalid: this.showFirstError });
  }

  private async send(): Promise<void> {
    // A reply that is ok can still say that nothing was sent: only a Result of 1 is a success, and
    // Number() accepts it as text, too. The popup is not awaited, so the form stops submitting
    // once the reply is in.
    const reply = await this.password.forgotPass(this.fields().value());
    if (reply.ok) void this.showMessage(Number(reply.data.Result) === 1);
    else this.feedback.showFailure(reply);
  }

  /** Whoever went elsewhere before the answer came stays there. */
  private async showMessage(isSent: boolean): Promise<void> {
    const text = isSent ? 'Account.PasswordRecovery.EmailHasBeenSent' : 'Account.PasswordRecovery.informationfailure';
    await this.popup.show(isSent ? PopupKind.Success : PopupKind.Failure, this.labels.getLanguageResoureString(text));
    // The path is read after the await, as it may have changed while the popup was pending.
    if (this.navigator.path === '/forgot-password') await this.navigator.root('sign-in');
  }
}
