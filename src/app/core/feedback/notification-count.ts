import { inject, Service } from '@angular/core';
import { AppApiService } from '../server/app-api-service';
import { Values } from '../state/values';
import { CommonUtilityService } from './common-utility-service';

/** The news that the member has not read, for the badge of the bell. */
@Service()
export class NotificationCount {
  private readonly api = inject(AppApiService);
  private readonly commonService = inject(CommonUtilityService);
  private readonly values = inject(Values);

  /** An answer without a count changes nothing. */
  async renew(): Promise<void> {
    if (!this.values.isLoggedIn) return;
    const reply = await this.api.getNotificationCount();
    if (reply.ok) this.values.notifyCount = Number(reply.data?.notificationCount ?? this.values.notifyCount);
    else this.commonService.showFailure(reply);
  }
}
