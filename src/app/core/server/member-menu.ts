import { inject, Service } from '@angular/core';
import { EventService } from '../state/event-service';
import { Values } from '../state/values';
import { AppApiService } from './app-api-service';

/** The server's part of the side menu. The screens that members land on bring it up to date. */
@Service()
export class MemberMenu {
  private readonly api = inject(AppApiService);
  private readonly events = inject(EventService);
  private readonly values = inject(Values);

  /** Answers whether the menu came; a failure leaves the old one. */
  async renew(): Promise<boolean> {
    const menu = await this.api.getMemberMenu();
    if (!menu.ok) return false;
    this.values.memberMenu = menu.data;
    this.events.memberMenuFetchedSubject.publish(true);
    return true;
  }
}
