import { Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LabelNamePipe } from '../../labels/label-name-pipe';

/** Takes the place of a button's text, which it holds, while the request is under way. */
@Component({
  selector: 'app-button-spinner',
  imports: [IonSpinner, LabelNamePipe],
  template: `
    @if (busy()) {
      <ion-spinner name="crescent" [attr.aria-label]="'Please wait' | labelname" />
    } @else {
      <ng-content />
    }
  `,
  styles: `:host { display: contents; }`,
})
export class ButtonSpinnerComponent {
  readonly busy = input(true);
}
