/**
 * Label keys for recovering a password by email or username, with the sent and failure messages,
 * OK and Cancel.
 */
export const forgotPassLabels = [
  'Account.PasswordRecovery',
  'Account.PasswordRecovery.Email',
  'Account.ForgotPassword',
  'Account.PasswordRecovery.Tooltip',
  'Account.PasswordRecovery.Username',
  'Account.CheckUsernameAvailability.EnterUsername',
  'Account.PasswordRecovery.RecoverButton',
  'Account.PasswordRecovery.EmailHasBeenSent',
  'Account.PasswordRecovery.informationfailure',
  'Common.OK',
  'Common.Cancel',
];
