import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ownTexts } from '../../labels/own-texts';
import { ActionsComponent } from '../widgets/actions';
import { Payments } from './payments';

/** Around the button that pays: while another payment is open in a window of its own, the member goes to that one or gives it up. */
@Component({
  selector: 'app-open-payment',
  imports: [ActionsComponent, IonButton],
  template: `
    @if (payments.ownPage(); as page) {
      <app-actions>
        <p>{{ text('recharge.payment.open') }}</p>
        <ion-button (click)="page.show()">{{ text('recharge.payment.open.show') }}</ion-button>
        <ion-button fill="outline" (click)="page.close()">{{ text('recharge.payment.open.close') }}</ion-button>
      </app-actions>
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host { display: block; }
    p { grid-area: 1 / 1 / 2 / 3; }
    ion-button { grid-row: 2; }
  `,
})
export class OpenPaymentComponent {
  protected readonly payments = inject(Payments);
  protected readonly text = ownTexts({
    'recharge.payment.open': 'A payment is open in another window.',
    'recharge.payment.open.show': 'Go to it',
    'recharge.payment.open.close': 'Give it up',
  });
}
