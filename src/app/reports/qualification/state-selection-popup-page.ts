/*
 * Shows a list of states in a dialog and closes it with the one tapped. StatewiseBusinessPage
 * waits for that result, while the header's close button passes no state. An empty list shows the
 * no-record notice instead.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { Dialogs } from '../../core/dialogs/dialogs';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { NoRecordFoundComponent } from '../../core/widgets/no-record-found';

export interface State {
  name: string;
}

/** Chooses one of a zone's states. */
@Component({
  selector: 'app-state-selection-popup',
  imports: [AppHeaderComponent, IonContent, IonItem, IonList, NoRecordFoundComponent],
  template: `
    <app-app-header titleText="Change State" [toShowTitle]="true" [toShowFilterCloseButton]="true" (closeFilter)="dialogs.close()" />
    <ion-content>
      @if (stateList().length) {
        <ion-list>
          @for (state of stateList(); track state) {
            <ion-item button [detail]="false" (click)="dialogs.close(state)">{{ state.name }}</ion-item>
          }
        </ion-list>
      } @else {
        <no-record-found />
      }
    </ion-content>
  `,
})
export class StateSelectionPopupPage {
  /**
   * Protected, not private, because the template calls close on it.
   */
  protected readonly dialogs = inject(Dialogs);
  /**
   * The opener fills this by name, so the key stateList there must match.
   */
  readonly stateList = input<State[]>([]);
}
