/*
 * Draws the three password fields of a change and holds the rules for them, while the form itself
 * belongs to the parent. The parent builds it from `noPasswords` and `passwordChangeRules` and
 * passes it in as `fields`; the rows then pick their fields from it by name. Submitting is left to
 * the parent.
 */
import { Component, input } from '@angular/core';
import { type FieldTree, FormField, metadata, REQUIRED, required, schema, validate } from '@angular/forms/signals';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { PasswordFieldComponent } from '../forms/password-field';

/**
 * Gives the form its start value and its type. The keys must match the names in `rows`.
 */
export const noPasswords = { txtOldPassword: '', txtNewPassword: '', txtConfirmPassword: '' };

/** The new password that opens e-wallet or e-pins has one message at a time: what weighs most. */
export const passwordChangeRules = schema<typeof noPasswords>((path) => {
  required(path.txtOldPassword, { message: 'Admin.Validation.OldPasswordRequired' });
  // Marks the field as required without adding an error of its own; `required` would put a second
  // message beside the one below.
  metadata(path.txtNewPassword, REQUIRED, () => true);
  validate(path.txtNewPassword, ({ value, valueOf }) => {
    // Empty text has length 0 and ends here as well, so the old password is compared only from six
    // signs on.
    if (value().length < 6) return { kind: 'minLength', message: 'Admin.Password.MaximumSixCharacter' };
    return value() === valueOf(path.txtOldPassword) ? { kind: 'same', message: 'Admin.Password.NewAndOLdPasswordDifferent' } : undefined;
  });
  metadata(path.txtConfirmPassword, REQUIRED, () => true);
  validate(path.txtConfirmPassword, ({ value, valueOf }) => {
    // With "abcdef" above and nothing here, this is the message. The one below is reached only
    // when both fields are empty.
    if (value() !== valueOf(path.txtNewPassword)) return { kind: 'match', message: 'Admin.Password.NewAndConfirmPasswordMatch' };
    return value() ? undefined : { kind: 'required', message: 'Admin.Ewallet.ReEnterPassword' };
  });
});

/** Where a second password is changed: `fields = form(signal(noPasswords), passwordChangeRules)`. */
@Component({
  selector: 'app-password-change-fields',
  imports: [FormField, LabelNamePipe, PasswordFieldComponent],
  template: `
    @for (row of rows; track row.name) {
      <app-password-field
        [autocomplete]="row.autocomplete"
        [formField]="fields()[row.name]"
        [label]="row.label | labelname"
        [placeholder]="row.label | labelname"
      />
    }
  `,
  styles: `:host { display: contents; }`,
})
export class PasswordChangeFieldsComponent {
  readonly fields = input.required<FieldTree<typeof noPasswords>>();
  protected readonly rows = [
    { name: 'txtOldPassword', label: 'Admin.Customers.Customers.List.OldPassword', autocomplete: 'current-password' },
    { name: 'txtNewPassword', label: 'Admin.Customers.Customers.List.NewPassword', autocomplete: 'new-password' },
    { name: 'txtConfirmPassword', label: 'Admin.Customers.Customers.List.ConfirmPassword', autocomplete: 'new-password' },
  ] as const;
}
