/*
 * Changes the login password with a form that is checked as the member types and a one-time-code
 * step around the request. Entering the screen empties the form and fetches the code settings.
 * Submitting runs change, which hands send to OneTimeCode and gets the result back. On success a
 * new token, if there is one, goes into the stored session, the form is emptied, and a menu that
 * is still shut is opened.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, maxLength, minLength, required, schema, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { MenuController } from '@ionic/angular/menu-controller';
import { type ChangePasswordOtpSettings, OneTimeCode } from '../core/dialogs/one-time-code';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { MatchPassword } from '../core/forms/form-validators';
import { PasswordFieldComponent } from '../core/forms/password-field';
import { LostPayment } from '../core/payment/lost-payment';
import { screenEntry } from '../core/screen/screen-entry';
import { MemberMenu } from '../core/server/member-menu';
import { OtpPurpose } from '../core/state/enums';
import { StoredSession } from '../core/state/stored-session';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { FormCardComponent } from '../core/widgets/form-card';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { PasswordService } from './password-service';

/**
 * The form's first value and the value it is reset to. Its keys have to match the names in fields,
 * and they go into the request under the same names.
 */
const empty = { OldPassword: '', NewPassword: '', ConfirmPass: '' };
const label = 'Account.ChangePassword.Fields.';

/**
 * The new password may have 6 to 20 characters: 5 or 21 are refused, 6 and 20 pass. Messages are
 * label keys except for the upper limit, which is plain text. MatchPassword gets the whole group
 * because it has to compare two fields.
 */
const rules = schema<typeof empty>((password) => {
  required(password.OldPassword, { message: label + 'OldPassword.Required' });
  required(password.NewPassword, { message: label + 'NewPassword.Required' });
  minLength(password.NewPassword, 6, { message: 'Account.ChangePassword.Minlength' });
  maxLength(password.NewPassword, 20, { message: 'The password can have up to 20 characters.' });
  MatchPassword(password, label + 'NewPassword.EnteredPasswordsDoNotMatch', 'Account.ChangePassword.Fields.ConfirmPassword.Required');
});

/** The login password. Members are also sent here at sign-in when the company wants them to choose a new one. */
@Component({
  selector: 'app-change-password',
  imports: [
    AppHeaderComponent,
    ButtonSpinnerComponent,
    CustomLoaderComponent,
    FormCardComponent,
    FormField,
    IonButton,
    IonContent,
    LabelNamePipe,
    PasswordFieldComponent,
  ],
  template: `
    <app-app-header titleText="Admin.Configuration.EmailAccounts.Fields.Password.Change" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    @if (entry.labelled()) {
      <ion-content>
        <form novalidate (submit)="$event.preventDefault(); changePassword()">
          <app-form-card>
            @for (field of fields; track field.name) {
              <app-password-field
                [autocomplete]="field.autocomplete"
                [formField]="changePasswordForm[field.name]"
                [label]="field.label | labelname"
                [placeholder]="field.label | labelname"
                (input)="comeTo($index)"
                (focusout)="comeTo($index)"
              />
            }
            <ion-button expand="block" type="submit" [disabled]="changePasswordForm().submitting() || changePasswordForm().invalid()">
              <app-button-spinner [busy]="changePasswordForm().submitting()">{{ 'Admin.Configuration.EmailAccounts.Fields.Password.Change' | labelname }}</app-button-spinner>
            </ion-button>
          </app-form-card>
        </form>
      </ion-content>
    } @else {
      <app-custom-loader />
    }
  `,
})
export class ChangePasswordPage {
  private readonly code = inject(OneTimeCode);
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly lostPayment = inject(LostPayment);
  private readonly memberMenu = inject(MemberMenu);
  private readonly menu = inject(MenuController);
  private readonly password = inject(PasswordService);
  private readonly session = inject(StoredSession);
  /**
   * Empty until the settings have arrived, and still empty when fetching them fails. Whoever reads
   * it has to cope with missing values.
   */
  private settings: Partial<ChangePasswordOtpSettings> = {};

  protected readonly entry = screenEntry([LabelGroup.ChangePassword], { load: () => this.getChangePassword() });
  protected readonly changePasswordForm = form(signal(empty), rules);
  /**
   * The order is that of the screen, and comeTo relies on it. 'as const' keeps the names literal,
   * so that they can index the form with their types intact.
   */
  protected readonly fields = [
    { name: 'OldPassword', label: label + 'OldPassword', autocomplete: 'current-password' },
    { name: 'NewPassword', label: label + 'NewPassword', autocomplete: 'new-password' },
    { name: 'ConfirmPass', label: label + 'ConfirmNewPassword', autocomplete: 'new-password' },
  ] as const;

  /**
   * Ionic may keep a page alive after it is left, so passwords typed earlier could still be there
   * on return. The reset also clears the touched marks and with them the old messages.
   */
  ionViewWillEnter(): void {
    this.changePasswordForm().reset(empty);
  }

  /** The button waits until all is right, so messages come while the member types. A field that was passed over counts, a later one does not. */
  protected comeTo(at: number): void {
    // In the second field, at is 1 and slice(0, 2) marks the old and the new password; the
    // confirmation stays untouched and shows no message yet.
    for (const { name } of this.fields.slice(0, at + 1)) this.changePasswordForm[name]().markAsTouched();
  }

  protected changePassword(): void {
    // submit runs the action only when the form is valid and keeps submitting() true until it has
    // finished. The template disables the button by that, which prevents a second request.
    void submit(this.changePasswordForm, { action: () => this.change() });
  }

  private async change(): Promise<void> {
    const { Phone, Email } = this.settings;
    const question = { otpType: OtpPurpose.ChangePasword, mobileNumber: Phone, emailAddress: Email } as const;
    // The sending is passed as a function because the code is not known here; it is called with
    // the code once there is one.
    const change = await this.code.confirm((EnteredOTP) => this.send(EnteredOTP), question);
    // Without a result nothing was changed. The form keeps what was typed, and the menu stays as
    // it is.
    if (!change) return;
    // The session gets the new token before openWay asks for the member menu.
    if (change.token) this.session.renewToken(change.token);
    this.feedback.showSuccessToast(this.labels.getLanguageResoureString('Admin.Configuration.EmailAccounts.Fields.Password.PasswordChanged'));
    this.changePasswordForm().reset(empty);
    await this.openWay();
  }

  private send(EnteredOTP: string) {
    // When no settings came, both ways of receiving a code count as switched off, so the request
    // still has its two flags.
    const { OtpEmailEnabled = false, OtpPhoneEnabled = false } = this.settings;
    return this.password.changePassword({ ...this.changePasswordForm().value(), OtpEmailEnabled, OtpPhoneEnabled, EnteredOTP });
  }

  private async getChangePassword(): Promise<void> {
    const reply = await this.password.getChangePassword();
    // The server's refusal is shown in its own words. On other failures this method leaves
    // settings empty and shows nothing itself.
    if (reply.ok) this.settings = reply.data;
    else if (reply.refused) this.feedback.showErrorToast(reply.text);
  }

  /** Sign-in has shut the menu. Who was sent here from there goes on through it. */
  private async openWay(): Promise<void> {
    // An enabled menu means an ordinary visit, and the member simply stays here. Otherwise the
    // menu is opened and renewed; telling of a lost payment is not awaited, so it does not hold up
    // the menu.
    if (await this.menu.isEnabled()) return;
    await this.menu.enable(true);
    void this.lostPayment.tell();
    await this.memberMenu.renew();
  }
}
