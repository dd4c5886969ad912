/*
 * Declares the server calls around the sign-in password: sending recovery instructions, fetching
 * the one-time-code settings and changing the password. Each pairs an endpoint with a reader for
 * the reply and a function that builds the parameters.
 */
import { Service } from '@angular/core';
import type { ChangePasswordOtpSettings } from '../core/dialogs/one-time-code';
import { Action, Controller } from '../core/server/app-constants';
import { envelope, errorOrClear, passwordChange } from '../core/server/reply';
import { json, ServerCalls, text } from '../core/server/server-calls';
import type { ChangePasswordRequest, PasswordRecoveryRequest } from './access-records';

/** The password that members sign in with: forgotten, or to be changed. */
@Service()
export class PasswordService extends ServerCalls {
  /**
   * No customer id goes along; the form, as one JSON text, is all that identifies the member.
   */
  readonly forgotPass = this.post(Controller.customers, Action.PasswordRecoverySend, errorOrClear<{ Result: number }>,
    (form: PasswordRecoveryRequest) => ({ s: json(form) }));
  readonly getChangePassword = this.get(Controller.login, Action.GetChangePasswordOtp, envelope<ChangePasswordOtpSettings>,
    () => ({ customerId: this.getCustomerId() }));
  readonly changePassword = this.post(Controller.login, Action.ChangePassword, passwordChange,
    (form: ChangePasswordRequest) => ({ s: json(form), c: text(this.values.customerId) }));
}
