/*
 * Shows the chosen state of a zone and lets the user change it through a popup. Entering the page
 * selects the zone's first state, and changeState replaces it with the popup's result. Both write
 * currentStateDetails, which the template reads.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import pencil from 'ionicons/pencil.svg';
import { Dialogs } from '../../core/dialogs/dialogs';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import type { State } from './state-selection-popup-page';

/** The business of one state of a zone. Nothing supplies a zone yet. */
@Component({
  selector: 'app-statewise-business',
  imports: [AppHeaderComponent, IonButton, IonContent, IonIcon, SectionTitleComponent],
  template: `
    <app-app-header titleText="All India Business" [toShowTitle]="true" [backButton]="true" />
    <ion-content>
      <div class="state">
        {{ currentStateDetails().name }}
        <ion-button fill="clear" (click)="changeState()">Change<ion-icon slot="end" name="pencil" aria-hidden="true" /></ion-button>
      </div>
      <app-section-title>Division</app-section-title>
    </ion-content>
  `,
  styles: `
    .state { display: flex; align-items: center; padding: var(--s4) var(--gutter) 0; font: var(--t-head); }
    ion-button { margin-inline-start: auto; }
  `,
})
export class StatewiseBusinessPage {
  private readonly dialogs = inject(Dialogs);
  /**
   * Holds no states, so the popup opens with an empty list and the name stays blank.
   */
  protected readonly zoneDetails: { states?: State[] } = {};
  /**
   * Partial, since no state is selected at first and the name is then undefined.
   */
  protected readonly currentStateDetails = signal<Partial<State>>({});

  constructor() {
    // The key is the name by which the template's icon asks for it.
    addIcons({ pencil });
  }

  /**
   * Ionic calls this before each entry, also on return to a page it has kept, so the first state
   * is then selected again.
   */
  ionViewWillEnter(): void {
    // Without states the pattern yields undefined, and the selection stays as it is.
    const [first] = this.zoneDetails.states ?? [];
    if (first) this.currentStateDetails.set(first);
  }

  protected async changeState(): Promise<void> {
    // Not awaited here: the promise goes to the dialog service, which waits for the component.
    const popup = import('./state-selection-popup-page').then((file) => file.StateSelectionPopupPage);
    const state = await this.dialogs.open<State>(popup, { stateList: this.zoneDetails.states ?? [] }, { cssClass: 'state-selection-modal-popup' });
    // Closing without a choice gives no state, and the current one stays.
    if (state) this.currentStateDetails.set(state);
  }
}
