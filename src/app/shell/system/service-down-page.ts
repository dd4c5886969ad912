import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { InstalledApp } from '../../core/device/installed-app';
import { Values } from '../../core/state/values';
import serviceDown from './service-down.svg';
import { SystemNotice } from './system-notice';

/** Opened when the service is down, with the server's texts, and when the server cannot be reached, with our own. */
@Component({
  selector: 'app-service-down',
  imports: [IonButton, SystemNotice],
  template: `
    <app-system-notice
      [picture]="picture"
      [heading]="values.serviceDownMsg1 || 'The service cannot be reached'"
      [line]="values.serviceDownMsg2 || 'Please try again later.'"
    >
      <ion-button (click)="app.exitApp()">Close App</ion-button>
    </app-system-notice>
  `,
})
export class ServiceDownPage {
  protected readonly picture = serviceDown;
  protected readonly app = inject(InstalledApp);
  protected readonly values = inject(Values);
}
