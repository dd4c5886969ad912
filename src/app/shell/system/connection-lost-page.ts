import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { InstalledApp } from '../../core/device/installed-app';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import noConnection from './no-connection.svg';
import { SystemNotice } from './system-notice';

const checkConnection = 'Please check your Internet connection and try again.';

/** What to say when the app itself could not get ready, by the code that start-up gives. */
const failures: Record<string, { title: string; body: string } | undefined> = {
  initializeapp: { title: 'Poor Network', body: `App initialization failed. ${checkConnection}` },
  networksubscriber: { title: 'No Network Access', body: checkConnection },
};

@Component({
  selector: 'app-connection-lost',
  imports: [IonButton, SystemNotice],
  template: `
    <app-system-notice [picture]="picture" [heading]="text.title" [line]="text.body">
      <ion-button (click)="app.exitApp()">Close App</ion-button>
    </app-system-notice>
  `,
})
export class ConnectionLostPage {
  protected readonly picture = noConnection;
  protected readonly app = inject(InstalledApp);
  private readonly errorMessage = inject(Navigator).state<{ errorMsg: string }>().errorMsg ?? '';
  protected readonly text = failures[this.errorMessage] ?? { title: 'No Internet Access', body: checkConnection };

  constructor() {
    inject(CommonUtilityService).showErrorToast(this.errorMessage);
  }
}
