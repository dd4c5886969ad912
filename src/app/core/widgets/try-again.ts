import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import refresh from 'ionicons/refresh.svg';
import { addIcons } from './icons';

/** Stands where a screen's data would be when it could not be had; a toast has said why. */
@Component({
  selector: 'app-try-again',
  imports: [IonButton, IonIcon],
  template: `<ion-button fill="outline" (click)="again.emit()"><ion-icon slot="start" name="refresh" aria-hidden="true" />Try again</ion-button>`,
  styles: `:host { display: block; padding: 64px var(--gutter); text-align: center; }`,
})
export class TryAgainComponent {
  readonly again = output();

  constructor() {
    addIcons({ refresh });
  }
}
