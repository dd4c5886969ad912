/*
 * Shows one labelled fingerprint toggle below a header with a back button; title and list both
 * wait for the entry to be ready.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { screenEntry } from '../core/screen/screen-entry';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';

/** Will let members sign in with a fingerprint. The toggle changes nothing yet. */
@Component({
  selector: 'app-biometric-security-page',
  imports: [AppHeaderComponent, IonContent, IonItem, IonList, IonToggle, LabelNamePipe],
  template: `
    <app-app-header titleText="biometric.access.page" [toShowTitle]="entry.ready()" [backButton]="true" />
    <ion-content>
      @if (entry.ready()) {
        <ion-list>
          <ion-item><ion-toggle justify="space-between">{{ 'Enable.Fingerprint.Access' | labelname }}</ion-toggle></ion-item>
        </ion-list>
      }
    </ion-content>
  `,
})
export class BiometricSecurityPage {
  /**
   * Names the label group that the title and the toggle text are taken from. No load is passed, so
   * the screen has no data of its own to fetch.
   */
  protected readonly entry = screenEntry([LabelGroup.fingerprintaccesspage]);
}
