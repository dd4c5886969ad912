/*
 * Tells the member that the app has no connection and offers the way on. A code from the
 * navigation state picks title and body, and the same code goes to an error toast while the page
 * is being built.
 */
import { Component, inject } from '@angular/core';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import noConnection from './no-connection.svg';
import { SystemNotice } from './system-notice';
import { WayOn } from './way-on';

const checkConnection = 'Please check your Internet connection and try again.';

/** What to say when the app itself could not get ready, by the code that start-up gives. */
const failures: Record<string, { title: string; body: string } | undefined> = {
  initializeapp: { title: 'Poor Network', body: `App initialization failed. ${checkConnection}` },
  networksubscriber: { title: 'No Network Access', body: checkConnection },
};

@Component({
  selector: 'app-connection-lost',
  imports: [SystemNotice, WayOn],
  template: `
    <app-system-notice [picture]="picture" [heading]="text.title" [line]="text.body">
      <app-way-on />
    </app-system-notice>
  `,
})
export class ConnectionLostPage {
  protected readonly picture = noConnection;
  private readonly errorMessage = inject(Navigator).state<{ errorMsg: string }>().errorMsg ?? '';
  /**
   * A code without an entry, or no code at all, gives the general title: 'networksubscriber' shows
   * 'No Network Access', anything unknown shows 'No Internet Access'.
   */
  protected readonly text = failures[this.errorMessage] ?? { title: 'No Internet Access', body: checkConnection };

  constructor() {
    inject(CommonUtilityService).showErrorToast(this.errorMessage);
  }
}
