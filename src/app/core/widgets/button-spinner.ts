import { Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** Takes the place of a button's text, which it holds, while the request is under way. */
@Component({
  selector: 'app-button-spinner',
  imports: [IonSpinner],
  template: `
    @if (busy()) {
      <ion-spinner name="crescent" aria-label="Please wait" />
    } @else {
      <ng-content />
    }
  `,
  styles: `:host { display: contents; }`,
})
export class ButtonSpinnerComponent {
  readonly busy = input(true);
}
