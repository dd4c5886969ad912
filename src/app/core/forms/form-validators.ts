import { maxLength, metadata, pattern, REQUIRED, required, type SchemaPath, type SchemaPathTree, validate } from '@angular/forms/signals';

/** An e-mail address that the company accepts: no "+" and no "-" before the "@". */
export const emailForm = /^[A-Za-z0-9._%±]+@([A-Za-z0-9-]+\.)+[A-Za-z]{2,4}$/;

/**
 * The rules of one field, for `apply(path.FirstName, ComposeValidator(30, '[a-zA-Z ]*', true))`. "Null" stands for no such rule.
 * Unused so far: forms name their rules one by one.
 */
export const ComposeValidator = (longest: number | 'Null', form: string, isRequired: boolean | number) => (field: SchemaPath<string>): void => {
  if (Number(isRequired) === 1) required(field);
  if (longest !== 'Null') maxLength(field, longest);
  if (form !== 'Null') pattern(field, new RegExp(`^(?:${form})$`));
};

/**
 * The confirmation repeats the new password. One left empty differs from it too; only beside an empty password it is merely missing.
 * The messages are label keys.
 */
export function MatchPassword(form: SchemaPathTree<{ NewPassword: string; ConfirmPass: string }>, different: string, missing: string): void {
  metadata(form.ConfirmPass, REQUIRED, () => true);
  validate(form.ConfirmPass, ({ value, valueOf }) => {
    if (value() !== valueOf(form.NewPassword)) return { kind: 'MatchPassword', message: different };
    return value() ? undefined : { kind: 'required', message: missing };
  });
}
