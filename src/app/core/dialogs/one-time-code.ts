import { inject, Service } from '@angular/core';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { Navigator } from '../navigation/navigator';
import { type Outcome, type PasswordChange } from '../server/reply';
import type { OtpPurpose } from '../state/enums';
import { Dialogs } from './dialogs';

/** What a one-time code is for, and where it goes. */
export interface OtpQuestion {
  otpType: OtpPurpose.ChangePasword | OtpPurpose.EWalletChangePassword | OtpPurpose.UpdateProfile;
  mobileNumber?: string | number;
  emailAddress?: string;
  /** The server has sent one already; else the dialog asks for it. */
  receivedOtp?: boolean;
}

/** Whether a new password needs a code, and where that would go. */
export interface ChangePasswordOtpSettings {
  OtpEmailEnabled: boolean;
  OtpPhoneEnabled: boolean;
  Phone: string;
  Email: string;
}

/** How the dialog closes. */
export interface OtpAnswer {
  verified: boolean;
  newOtp?: string;
}

/** Asks the member for a one-time code. Whether it is right, the server says to the request that it goes with. */
@Service()
export class OneTimeCode {
  private readonly dialogs = inject(Dialogs);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);

  /** The code as typed; undefined when the member closed the dialog. */
  async enter(question: OtpQuestion): Promise<string | undefined> {
    const dialog = import('./verify-otp-page').then((file) => file.VerifyOtpPage);
    // Its backdrop cannot be seen; without one, screen readers would read on beneath.
    const look = { cssClass: 'verify-otp-model', backdropDismiss: false };
    return (await this.dialogs.open<OtpAnswer>(dialog, question, look))?.newOtp;
  }

  /**
   * Sends a change and, when it waits for a code, sends it again with that. What is refused then may be the change as well as
   * the code, so the member is back at the form; the next try brings a new code.
   * Undefined when nothing came of it: the member knows why, or has gone on before the code was asked for.
   */
  async confirm(send: (code: string) => Promise<Outcome<PasswordChange>>, question: OtpQuestion): Promise<PasswordChange | undefined> {
    const isHere = this.navigator.here();
    let reply = await send('');
    while (reply.ok && reply.data.waitsForCode) {
      if (!isHere()) return undefined;
      const code = await this.enter({ ...question, receivedOtp: true });
      if (!code) return undefined;
      reply = await send(code);
    }
    if (reply.ok) return reply.data;
    this.feedback.showErrorToast(reply.text);
    return undefined;
  }
}
