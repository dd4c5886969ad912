/*
 * Draws a single centred close button, which ends the popup through the dialogs service and hands
 * no answer to whoever opened it.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Dialogs } from '../../core/dialogs/dialogs';

@Component({
  selector: 'app-delivery-charges-popup',
  imports: [IonButton],
  template: `<ion-button fill="clear" (click)="dialogs.close()">close</ion-button>`,
  styles: `:host { display: grid; place-content: center; padding: var(--s4) var(--gutter); }`,
})
export class DeliveryChargesPopupPage {
  protected readonly dialogs = inject(Dialogs);
}
