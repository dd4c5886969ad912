/*
 * Offers an update of the app, with texts from the shared values. A mandatory update hides both
 * the checkbox and Dismiss, which leaves Update as the only button. Both buttons end in the same
 * redirect to the initial screen, Dismiss at once and Update after three seconds.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { InstalledApp } from '../../core/device/installed-app';
import { LocalStorageService } from '../../core/device/local-storage-service';
import { localstorageKeys } from '../../core/server/app-constants';
import { Values } from '../../core/state/values';
import { Landing } from '../landing';
import { SystemNotice } from './system-notice';

@Component({
  selector: 'app-update-app',
  imports: [IonButton, IonCheckbox, SystemNotice],
  template: `
    <app-system-notice
      picture="assets/upgrade-version.svg"
      [heading]="values.updateMsg1 || 'A new version is available'"
      [line]="values.updateMsg2"
    >
      @if (!values.isMandatoryUpdate) {
        <ion-checkbox labelPlacement="end" (ionChange)="doNotShowAgainDismiss.set($event.detail.checked)">Do not show again</ion-checkbox>
      }
      <ion-button (click)="updateApp()">Update</ion-button>
      @if (!values.isMandatoryUpdate) {
        <ion-button fill="outline" (click)="cancleUpdate()">Dismiss</ion-button>
      }
    </app-system-notice>
  `,
})
export class UpdateAppPage {
  private readonly app = inject(InstalledApp);
  private readonly landing = inject(Landing);
  private readonly storage = inject(LocalStorageService);
  protected readonly values = inject(Values);
  /**
   * Follows the checkbox but takes effect only with Dismiss; Update does not read it.
   */
  protected readonly doNotShowAgainDismiss = signal(false);

  /** The app moves on by itself, whatever comes of the store. */
  protected updateApp(): void {
    void this.app.openStore();
    // The store call is not awaited, so the three seconds count from the press, not from the
    // moment the store is open.
    setTimeout(() => void this.landing.redirectToInitialScreen(), 3000);
  }

  protected cancleUpdate(): void {
    if (this.doNotShowAgainDismiss()) {
      // Set before the redirect starts, so that whatever runs there can already see the choice.
      this.values.doNotShowUpdateAgain = true;
      this.storage.setLocalstorage(localstorageKeys.doNotShowAgainUpdate, true);
    }
    void this.landing.redirectToInitialScreen();
  }
}
