/**
 * Label keys for the sign-in, imported directly by LabelService so that they wait for no other key
 * list.
 */
export const loginLabels = [
  'Account.Login.LoginButton',
  'Account.Login.Fields.UserName',
  'app.login.username.required',
  'Account.Login.Fields.Password',
  'app.login.password.required',
  'Account.Login.ForgotPassword',
  'dont.have.an.account',
  'account.register.button',
  'Account.Deleted.Confirmation.Note',
  'Common.OK',
];
