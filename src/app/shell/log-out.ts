import { inject, Service } from '@angular/core';
import { LocalStorageService } from '../core/device/local-storage-service';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { AppApiService } from '../core/server/app-api-service';
import { localstorageKeys } from '../core/server/app-constants';
import { serverError } from '../core/server/reply';
import { StoredSession } from '../core/state/stored-session';
import { Values } from '../core/state/values';

@Service()
export class LogOut {
  private readonly api = inject(AppApiService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly session = inject(StoredSession);
  private readonly storage = inject(LocalStorageService);
  private readonly values = inject(Values);

  /** The server is told first, while the login still holds; its answer changes nothing here. */
  async logOutUser(): Promise<void> {
    this.session.startAnew();
    void this.logOutFromApi();
    this.session.removeAtLogOut();
    this.storage.setLocalstorage(localstorageKeys.BiometricEnrolled, false);
    await this.navigator.root('/sign-in');
  }

  private async logOutFromApi(): Promise<void> {
    const { Memno, customerId, pushPlayerId } = this.values;
    const answer = await this.api.logOutuser({ username: Memno, id: customerId, playerId: pushPlayerId });
    // Here the member is logged out all the same: only what the server has to say is of use.
    if (!answer.ok && answer.text !== serverError) this.feedback.showErrorToast(answer.text);
  }
}
