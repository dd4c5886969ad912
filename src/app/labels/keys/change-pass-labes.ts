/**
 * Label keys for changing a password, from field names to the required, length and mismatch
 * messages. The 20-character sentence is itself a key, so rewording it asks for another label.
 */
export const changePassLabes = [
  'Admin.Configuration.EmailAccounts.Fields.Password.Change',
  'Account.ChangePassword.Fields.OldPassword',
  'Account.ChangePassword.Fields.NewPassword',
  'Account.ChangePassword.Fields.ConfirmNewPassword',
  'Account.ChangePassword.Fields.OldPassword.Required',
  'Account.ChangePassword.Minlength',
  'The password can have up to 20 characters.',
  'Account.ChangePassword.Fields.NewPassword.Required',
  'Account.ChangePassword.Fields.ConfirmPassword.Required',
  'Account.ChangePassword.Fields.NewPassword.EnteredPasswordsDoNotMatch',
  'Admin.Configuration.EmailAccounts.Fields.Password.PasswordChanged',
];
