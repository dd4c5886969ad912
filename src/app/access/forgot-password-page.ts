import { Component, inject, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { PopupKind } from '../core/state/enums';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { FieldComponent } from '../core/widgets/field';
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
    AppHeaderComponent,
    ButtonSpinnerComponent,
    CustomLoaderComponent,
    FieldComponent,
    FormCardComponent,
    FormField,
    IonButton,
    IonContent,
    IonInput,
    LabelNamePipe,
  ],
  template: `
    <app-app-header titleText="Account.ForgotPassword" [toShowTitle]="entry.ready()" [backButton]="true" />
    @if (entry.ready()) {
      <ion-content>
        <form novalidate (submit)="$event.preventDefault(); recoverMyPassWord()">
          <app-form-card [heading]="'Account.ForgotPassword' | labelname" [text]="'Account.PasswordRecovery.Tooltip' | labelname">
            <app-field
              [label]="'Account.PasswordRecovery.Username' | labelname"
              [error]="isFormSubmit() && !model().Username ? ('Account.CheckUsernameAvailability.EnterUsername' | labelname) : ''"
            >
              <ion-input
                fill="outline"
                autocomplete="username"
                autocapitalize="off"
                [formField]="forgetPasswordForm.Username"
                [placeholder]="'Account.PasswordRecovery.Username' | labelname"
              />
            </app-field>
            <ion-button expand="block" type="submit" [disabled]="isApiCallInProgress()">
              <app-button-spinner [busy]="isApiCallInProgress()">{{ 'Account.PasswordRecovery.RecoverButton' | labelname }}</app-button-spinner>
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

  protected readonly entry = screenEntry([LabelGroup.ForgetPassword]);
  protected readonly model = signal({ Username: '' });
  protected readonly forgetPasswordForm = form(this.model);
  /** The member has tried without a user name. */
  protected readonly isFormSubmit = signal(false);
  protected readonly isApiCallInProgress = signal(false);

  ionViewWillEnter(): void {
    void this.entry.enter();
  }

  protected async recoverMyPassWord(): Promise<void> {
    if (this.isApiCallInProgress()) return;
    this.isFormSubmit.set(!this.model().Username);
    if (this.isFormSubmit()) return;
    this.isApiCallInProgress.set(true);
    const reply = await this.password.forgotPass(this.model());
    this.isApiCallInProgress.set(false);
    if (reply.ok) return this.showMessage(reply.data.Result === 1);
    this.feedback.showFailure(reply);
  }

  /** Whoever went elsewhere before the answer came stays there. */
  private async showMessage(isSent: boolean): Promise<void> {
    const text = isSent ? 'Account.PasswordRecovery.EmailHasBeenSent' : 'Account.PasswordRecovery.informationfailure';
    await this.popup.show(isSent ? PopupKind.Success : PopupKind.Failure, this.labels.getLanguageResoureString(text));
    if (this.navigator.path === '/forgot-password') await this.navigator.root('sign-in');
  }
}
