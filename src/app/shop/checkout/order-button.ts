import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import chevronForward from 'ionicons/chevron-forward.svg';
import { ActionsComponent } from '../../core/widgets/actions';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../../core/widgets/icons';

/** Finishes a step of the order, and says what it will cost. */
@Component({
  selector: 'app-order-button',
  imports: [ActionsComponent, ButtonSpinnerComponent, IonButton, IonIcon],
  template: `
    <app-actions>
      <ion-button [disabled]="disabled() || busy()" (click)="press.emit()">
        <span class="priced">
          <span [class.alone]="!total()"><ng-content /></span>
          @if (busy()) {
            <app-button-spinner />
          } @else if (total()) {
            <b class="money">{{ total() }}</b>
          }
        </span>
        @if (total() && !busy()) {
          <ion-icon name="chevron-forward" aria-hidden="true" />
        }
      </ion-button>
    </app-actions>
  `,
  styles: `
    .alone { text-align: center; }
    ion-icon { margin-inline-start: var(--s1); }
  `,
})
export class OrderButtonComponent {
  readonly total = input<string | null>();
  readonly busy = input(false);
  readonly disabled = input(false);
  readonly press = output();

  constructor() {
    addIcons({ chevronForward });
  }
}
