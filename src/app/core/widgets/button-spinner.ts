import { Component } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** Takes the place of a button's text while its request is under way. */
@Component({
  selector: 'app-button-spinner',
  imports: [IonSpinner],
  template: `<ion-spinner name="crescent" aria-label="Please wait" />`,
  styles: `:host { display: inline-flex; }`,
})
export class ButtonSpinnerComponent {}
