/*
 * Draws a whole form for changing a password, button included, around a form that the parent owns.
 * A submit goes through `send`, which lets the rules judge the fields and then calls the parent's
 * `change`. The submitting state of the parent's form drives both the spinner and the lock on the
 * button. With `needsAll`, the button is held until every field has some text.
 */
import { Component, computed, input } from '@angular/core';
import { type FieldTree, FormField, metadata, REQUIRED, required, schema, submit, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { errorScroll } from '../forms/error-scroll';
import { PasswordFieldComponent } from '../forms/password-field';
import { ButtonSpinnerComponent } from '../widgets/button-spinner';
import { FormCardComponent } from '../widgets/form-card';

/**
 * The empty start value, whose type also shapes the rules and the `fields` input.
 */
export const noPasswords = { txtOldPassword: '', txtNewPassword: '', txtConfirmPassword: '' };

/** The new password that opens e-wallet or e-pins has one message at a time: what weighs most. */
export const passwordChangeRules = schema<typeof noPasswords>((path) => {
  required(path.txtOldPassword, { message: 'Admin.Validation.OldPasswordRequired' });
  // Sets the required mark only. The error for an empty field comes from the length check, so
  // there is one message and not two.
  metadata(path.txtNewPassword, REQUIRED, () => true);
  validate(path.txtNewPassword, ({ value, valueOf }) => {
    if (value().length < 6) return { kind: 'minLength', message: 'Admin.Password.MaximumSixCharacter' };
    // Reached from six signs on: "abcdef" as both old and new password gives `same`, while "abc"
    // as both has already been stopped by its length.
    return value() === valueOf(path.txtOldPassword) ? { kind: 'same', message: 'Admin.Password.NewAndOLdPasswordDifferent' } : undefined;
  });
  metadata(path.txtConfirmPassword, REQUIRED, () => true);
  validate(path.txtConfirmPassword, ({ value, valueOf }) => {
    // Comes before the check for empty text, so a confirmation left out counts as a mismatch once
    // a new password is typed.
    if (value() !== valueOf(path.txtNewPassword)) return { kind: 'match', message: 'Admin.Password.NewAndConfirmPasswordMatch' };
    return value() ? undefined : { kind: 'required', message: 'Admin.Ewallet.ReEnterPassword' };
  });
});

/** Where a second password is changed: `fields = form(signal(noPasswords), passwordChangeRules)`. The button's text stands inside the tag. */
@Component({
  selector: 'app-password-change',
  imports: [ButtonSpinnerComponent, FormCardComponent, FormField, IonButton, LabelNamePipe, PasswordFieldComponent],
  template: `
    <form novalidate (submit)="$event.preventDefault(); send()">
      <app-form-card>
        @for (row of rows; track row.name) {
          <app-password-field
            [autocomplete]="row.autocomplete"
            [formField]="fields()[row.name]"
            [label]="row.label | labelname"
            [placeholder]="row.label | labelname"
          />
        }
        <ion-button expand="block" type="submit" [disabled]="isHeld() || fields()().submitting()">
          <app-button-spinner [busy]="fields()().submitting()"><ng-content /></app-button-spinner>
        </ion-button>
      </app-form-card>
    </form>
  `,
  styles: `:host { display: contents; }`,
})
export class PasswordChangeComponent {
  private readonly showFirstError = errorScroll();

  /**
   * The first call, `fields()`, reads the input and gives the tree; the second, `fields()()`,
   * gives the state of the whole form.
   */
  readonly fields = input.required<FieldTree<typeof noPasswords>>();
  /** Sends the passwords, once they fit the rules. */
  readonly change = input.required<() => Promise<void>>();
  /** Holds the button until all fields are filled in; else it tells what is missing. */
  readonly needsAll = input(false);

  /**
   * Looks only for text, not at the rules: three filled fields that break a rule free the button,
   * and the submit then shows the errors. A blank counts as text.
   */
  protected readonly isHeld = computed(() => this.needsAll() && !Object.values(this.fields()().value()).every((password) => password));
  /**
   * `as const` keeps the names as literal keys, which lets the template index the form's tree with
   * them.
   */
  protected readonly rows = [
    { name: 'txtOldPassword', label: 'Admin.Customers.Customers.List.OldPassword', autocomplete: 'current-password' },
    { name: 'txtNewPassword', label: 'Admin.Customers.Customers.List.NewPassword', autocomplete: 'new-password' },
    { name: 'txtConfirmPassword', label: 'Admin.Customers.Customers.List.ConfirmPassword', autocomplete: 'new-password' },
  ] as const;

  protected send(): void {
    // Checks the hold again, so a submit that did not come from the button is dropped too, without
    // showing errors. `change()()` reads the input and then calls it; its promise keeps
    // `submitting` true until the parent's request has ended.
    if (!this.isHeld()) void submit(this.fields(), { action: () => this.change()(), onInvalid: this.showFirstError });
  }
}
