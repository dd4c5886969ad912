import { inject, Service } from '@angular/core';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { Payments } from '../core/payment/payments';
import { Action, Controller, localstorageKeys } from '../core/server/app-constants';
import { accepted, serverError } from '../core/server/reply';
import { json, ServerCalls } from '../core/server/server-calls';
import { StoredSession } from '../core/state/stored-session';
import { ownTexts } from '../labels/own-texts';

interface LogoutRequest {
  username: string;
  id: number;
  playerId: string;
}

@Service()
export class LogOut extends ServerCalls {
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly payments = inject(Payments);
  private readonly session = inject(StoredSession);
  private readonly text = ownTexts({
    'app.menu.signout': 'Sign out',
    'payment.signout': 'A payment is still on its way. If you sign out now, you will not hear how it ends.',
  });
  private readonly logOutuser = this.post(Controller.login, Action.LogOut, accepted, (request: LogoutRequest) => ({ s: json(request) }));

  /**
   * Answers whether the member has gone: they may rather wait for a payment. The server is told first, while the login still holds; its
   * answer changes nothing here.
   */
  async logOutUser(): Promise<boolean> {
    if (this.payments.untold() && !(await this.isSure())) return false;
    this.session.startAnew();
    void this.logOutFromApi();
    this.session.removeAtLogOut();
    this.session.note(localstorageKeys.BiometricEnrolled, false);
    await this.navigator.root('/sign-in');
    return true;
  }

  private async isSure(): Promise<boolean> {
    let isSure = false;
    const question = { message: this.text('payment.signout'), okText: this.text('app.menu.signout'), cancel: true, onOk: () => (isSure = true) } as const;
    await new Promise<void>((onClose, fail) => void this.feedback.populateAlert({ ...question, onClose }).catch(fail));
    return isSure;
  }

  private async logOutFromApi(): Promise<void> {
    const { Memno, customerId, pushPlayerId } = this.values;
    const answer = await this.logOutuser({ username: Memno, id: customerId, playerId: pushPlayerId });
    // Here the member is logged out all the same: only what the server has to say is of use.
    if (!answer.ok && answer.text !== serverError) this.feedback.showErrorToast(answer.text);
  }
}
