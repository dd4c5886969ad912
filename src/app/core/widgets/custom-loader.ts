import { Component } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** Takes the place of a screen's content while its first data is on the way. */
@Component({
  selector: 'app-custom-loader',
  imports: [IonSpinner],
  host: { role: 'status' },
  template: `<ion-spinner name="crescent" color="primary" aria-label="Loading" />`,
  styles: `
    :host { display: block; flex: 1; padding-top: 40%; background: var(--bg); text-align: center; }
    ion-spinner { width: 40px; height: 40px; }
  `,
})
export class CustomLoaderComponent {}
