import { inject, Service } from '@angular/core';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { Action, Controller, localstorageKeys } from '../core/server/app-constants';
import { accepted, serverError } from '../core/server/reply';
import { json, ServerCalls } from '../core/server/server-calls';
import { StoredSession } from '../core/state/stored-session';

interface LogoutRequest {
  username: string;
  id: number;
  playerId: string;
}

@Service()
export class LogOut extends ServerCalls {
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly session = inject(StoredSession);
  private readonly logOutuser = this.post(Controller.login, Action.LogOut, accepted, (request: LogoutRequest) => ({ s: json(request) }));

  /** The server is told first, while the login still holds; its answer changes nothing here. */
  async logOutUser(): Promise<void> {
    this.session.startAnew();
    void this.logOutFromApi();
    this.session.removeAtLogOut();
    this.session.note(localstorageKeys.BiometricEnrolled, false);
    await this.navigator.root('/sign-in');
  }

  private async logOutFromApi(): Promise<void> {
    const { Memno, customerId, pushPlayerId } = this.values;
    const answer = await this.logOutuser({ username: Memno, id: customerId, playerId: pushPlayerId });
    // Here the member is logged out all the same: only what the server has to say is of use.
    if (!answer.ok && answer.text !== serverError) this.feedback.showErrorToast(answer.text);
  }
}
