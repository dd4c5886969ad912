/*
 * Shows one of two forms, picked by the gate's state: `known` to enter a password, `fresh` to set
 * a new one. A submit checks the form's rules first and then hands the value to the gate, which
 * makes the request and tells of its failure. A forgotten password goes straight to the call in
 * `password.forgot`, so its outcome is told here. Nothing in the card closes it; it only passes
 * values on, and the gate's state decides what is shown.
 */
import { Component, inject, input, signal } from '@angular/core';
import { form, FormField, minLength, required, schema, submit, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { busy } from '../feedback/busy';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { errorScroll } from '../forms/error-scroll';
import { PasswordFieldComponent } from '../forms/password-field';
import type { Outcome, Verdict } from '../server/reply';
import { PopupKind } from '../state/enums';
import { ButtonSpinnerComponent } from '../widgets/button-spinner';
import { FormCardComponent } from '../widgets/form-card';
import { ResultPopup } from '../widgets/result-popup';
import type { NewPassword, PasswordGate } from './password-gate';

/**
 * An empty field gets only the message that it is required: the length rule passes over empty
 * text. "123" twice breaks the length rule alone, since the two are equal.
 */
export const newPasswordRules = schema<NewPassword>((password) => {
  required(password.NewPassword, { message: 'Admin.Validation.NewPasswordRequired' });
  minLength(password.NewPassword, 4, { message: 'Admin.Password.MustBeFourCharacter' });
  required(password.ConfirmPassword, { message: 'Admin.Validation.ConfirmPasswordRequired' });
  // An empty confirmation is left to the rule above, so that it does not get two messages.
  // `valueOf` ties this rule to the other field: it is judged again when the new password changes,
  // too. "1234" with "1243" gives `match`.
  validate(password.ConfirmPassword, ({ value, valueOf }) =>
    value() && value() !== valueOf(password.NewPassword) ? { kind: 'match', message: 'Admin.Password.NewAndConfirmPasswordMatch' } : undefined,
  );
});

/** Asks for a second password, or for a new one. */
@Component({
  selector: 'app-password-card',
  imports: [ButtonSpinnerComponent, FormCardComponent, FormField, IonButton, IonContent, LabelNamePipe, PasswordFieldComponent],
  template: `
    <ion-content>
      <form novalidate (submit)="$event.preventDefault(); gate().state() === 'enter' ? enter() : set()">
        <app-form-card
          [heading]="(gate().state() === 'enter' ? gate().password.title : 'app.common.setpassword') | labelname"
          [text]="gate().state() === 'enter' ? '' : (gate().password.title | labelname)"
        >
          @if (gate().state() === 'enter') {
            <app-password-field [formField]="known.Password" [placeholder]="'Admin.Customers.Customers.List.EnterPassword' | labelname" />
          } @else {
            <app-password-field
              autocomplete="new-password"
              [formField]="fresh.NewPassword"
              [label]="'Admin.Customers.Customers.List.NewPassword' | labelname"
            />
            <app-password-field
              autocomplete="new-password"
              [formField]="fresh.ConfirmPassword"
              [label]="'Admin.Customers.Customers.List.ConfirmPassword' | labelname"
            />
          }
          <ion-button expand="block" type="submit" [disabled]="gate().isBusy()">
            <app-button-spinner [busy]="gate().isBusy()">{{ (gate().state() === 'enter' ? 'Account.Login.Button' : 'Admin.Customers.Customers.Button.Set') | labelname }}</app-button-spinner>
          </ion-button>
          @if (gate().state() === 'enter') {
            @if (isForgotSent()) {
              <app-button-spinner />
            } @else {
              <button type="button" class="link" (click)="forgot()">{{ 'Account.Login.ForgotPassword' | labelname }}</button>
            }
          }
        </app-form-card>
      </form>
    </ion-content>
  `,
  styles: `
    :host { display: contents; }
    .link, app-button-spinner { align-self: center; }
  `,
})
export class PasswordCardComponent {
  private readonly feedback = inject(CommonUtilityService);
  private readonly popup = inject(ResultPopup);
  private readonly showFirstError = errorScroll();
  /**
   * Asks only that something was typed. Whether it is the right password is for the server to say.
   */
  protected readonly known = form(signal({ Password: '' }), ({ Password }) =>
    required(Password, { message: 'Admin.Ewallet.EnterValidPassword' }),
  );
  protected readonly fresh = form(signal<NewPassword>({ NewPassword: '', ConfirmPassword: '' }), newPasswordRules);
  /**
   * Kept apart from the gate's `isBusy`: while this request runs, a spinner replaces the link, but
   * the submit button stays usable.
   */
  protected readonly isForgotSent = busy();

  readonly gate = input.required<PasswordGate>();

  protected enter(): void {
    // The action gives back the gate's promise, so the submit lasts as long as the request. It
    // resolves to nothing, so a wrong password leaves no error at the field; the gate shows a
    // toast for it.
    void submit(this.known, { action: async () => this.gate().enter(this.known.Password().value()), onInvalid: this.showFirstError });
  }

  protected set(): void {
    // Sends both texts as one value, and only once they are long enough and equal.
    void submit(this.fresh, { action: async () => this.gate().set(this.fresh().value()), onInvalid: this.showFirstError });
  }

  /** Each request makes a new password: a double tap sends one. */
  protected async forgot(): Promise<void> {
    // The verdict is told inside `during`, so the link stays away until the popups are done with,
    // not merely until the server has answered.
    await this.isForgotSent.during(async () => this.tellForgotten(await this.gate().password.forgot()));
  }

  private async tellForgotten(outcome: Outcome<Verdict>): Promise<void> {
    // This is a request that failed. One that went through can still carry a refusal, which `done`
    // tells below.
    if (!outcome.ok) return this.feedback.showFailure(outcome);
    const { done, message, error } = outcome.data;
    // The popups come one after the other, the second only when the first is done with. A verdict
    // can bring both: `done` with an `error` shows a success and then a failure.
    await this.popup.show(done ? PopupKind.Success : PopupKind.Failure, message);
    if (error) await this.popup.show(PopupKind.Failure, error);
  }
}
