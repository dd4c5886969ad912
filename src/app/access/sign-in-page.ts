/*
 * Takes a username and password, checks that both are filled in and passes them to the sign-in
 * service. The state the page was opened with is read once: it can raise an alert that tells why
 * somebody was signed out, and it carries the shopping cart mark on to the service. Each entry
 * turns the menu off and fills in the known username again. A failed sign-in ends in a toast.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, required, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { MenuController } from '@ionic/angular/menu-controller';
import personOutline from 'ionicons/person-outline.svg';
import logo from '../../assets/logo.svg';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { errorScroll } from '../core/forms/error-scroll';
import { errorTexts } from '../core/forms/error-texts';
import { PasswordFieldComponent } from '../core/forms/password-field';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import type { SignInRedirectState } from '../core/server/base-api-provider';
import { failureText, firstText } from '../core/server/reply';
import { Values } from '../core/state/values';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { FieldComponent } from '../core/widgets/field';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelGroup } from '../labels/label-group';
import { LabelService } from '../labels/label-service';
import { ownTexts } from '../labels/own-texts';
import type { GuestCheckoutState } from '../shop/checkout/checkout-types';
import { SignInService } from './sign-in-service';

@Component({
  selector: 'app-sign-in',
  imports: [ButtonSpinnerComponent, CustomLoaderComponent, FieldComponent, FormField, IonButton, IonContent, IonIcon, IonInput, PasswordFieldComponent],
  templateUrl: './sign-in-page.html',
  styleUrl: './sign-in-page.scss',
})
export class SignInPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly menu = inject(MenuController);
  private readonly showFirstError = errorScroll();
  private readonly signIn = inject(SignInService);
  private readonly values = inject(Values);
  /**
   * Injected separately because `navigator` is declared below and is not yet set when this
   * initialiser runs.
   */
  private readonly opened = inject(Navigator).state<SignInRedirectState & GuestCheckoutState>();
  protected readonly navigator = inject(Navigator);
  /** Part of the page: a file of its own would come after the form. */
  protected readonly logo = logo;
  /** At the first start the server's may come late. */
  protected readonly text = ownTexts({
    'Account.Login.LoginButton': 'Sign in',
    'Account.Login.Fields.UserName': 'Username',
    'Account.Login.Fields.Password': 'Password',
    'Account.Login.ForgotPassword': 'Forgot password?',
    'dont.have.an.account': "Don't have an account",
    'account.register.button': 'Register',
  });

  /**
   * Both paths are lazy routes, unlike this page. The call is not awaited and yields no outcome,
   * so the page does not depend on how it ends.
   */
  protected readonly entry = screenEntry([LabelGroup.AppStartComman, LabelGroup.Login], {
    load: () => void this.navigator.loadAhead('/sign-up', '/forgot-password'),
  });
  /**
   * An empty string fails `required`, so both fields are invalid at first unless a known username
   * is filled in on entry.
   */
  protected readonly credentials = form(signal({ username: '', password: '' }), ({ username, password }) => {
    required(username, { message: 'app.login.username.required' });
    required(password, { message: 'app.login.password.required' });
  });
  /** The username has a bare input: `app-text-field` would add more to the first load. */
  protected readonly usernameError = errorTexts(this.credentials.username());

  constructor() {
    addIcons({ personOutline });
    // Done at construction, not on entry, so that coming back to the same page instance does not
    // repeat the alert.
    if (this.opened.isLogOutRequired) this.authAlert(this.opened.errorMessage);
  }

  ionViewWillEnter(): void {
    void this.menu.enable(false);
    // Replaces whatever was typed as the username before, on each entry. The password is not
    // touched.
    this.credentials.username().value.set(this.values.username);
  }

  /** A guest who goes on without signing in finds the menu as it was. For a member the next screen decides. */
  ionViewWillLeave(): void {
    if (!this.values.isLoggedIn) void this.menu.enable(true);
  }

  protected onLogin(): void {
    // `submit` marks the fields as touched, so errors show even for one never visited. It runs
    // `send` only if the form is valid; otherwise it scrolls to the first error.
    void submit(this.credentials, { action: () => this.send(), onInvalid: this.showFirstError });
  }

  private async send(): Promise<void> {
    const { username, password } = this.credentials().value();
    // The cart mark is undefined when the page was not opened from there. Only a failure is dealt
    // with here, and since `send` returns nothing, the form gets no errors from the server.
    const outcome = await this.signIn.loginObject(username, password, this.opened.fromShoppingCart);
    if (!outcome.ok) this.feedback.showErrorToast(outcome.text);
  }

  /** The server's words are put in as they are, whatever signs they hold. They stand alone where the device has no text to put them in. */
  private authAlert(errorMessage: unknown): void {
    // With a label "Note: {0}" and the words "Closed" the alert reads "Note: Closed"; with no
    // label the pattern is just "{0}" and it reads "Closed".
    const note = this.labels.getLanguageResoureString('Account.Deleted.Confirmation.Note') || '{0}';
    const message = note.replace('{0}', () => failureText(firstText(errorMessage)));
    // An empty message raises no alert at all.
    if (message) void this.feedback.populateAlert({ message, cssClass: 'warning-alert' });
  }
}
