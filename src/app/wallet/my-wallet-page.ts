/*
 * Draws a wallet screen from constants: the class injects no service, the total stands in the
 * template, and the button has no handler. The rows come from a single array, whose entries give
 * `app-amount` its direction and its text.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { AmountComponent } from '../core/widgets/amount';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { BalancePanelComponent } from '../core/widgets/balance-panel';

/** A fixed layout: shows the same figures to everybody. */
@Component({
  selector: 'app-my-wallet',
  imports: [AmountComponent, AppHeaderComponent, BalancePanelComponent, IonButton, IonContent, IonItem, IonList],
  template: `
    <app-app-header titleText="My Wallet" [toShowTitle]="true" [backButton]="true" />
    <ion-content>
      <app-balance-panel label="Total Balance" value="$3,480" />
      <p class="band"><ion-button expand="block">Add Money</ion-button></p>
      <ion-list>
        @for (payment of payments; track payment.shop) {
          <ion-item>
            {{ payment.shop }}
            <app-amount slot="end" [flow]="payment.flow" [value]="payment.amount" />
          </ion-item>
        }
      </ion-list>
    </ion-content>
  `,
})
export class MyWalletPage {
  protected readonly payments = [
    { shop: 'Refund from Corner Grocer', flow: 'in', amount: '$45' },
    { shop: 'Payment to Bright Books', flow: 'out', amount: '$18' },
    { shop: 'Refund from Harbour Shoes', flow: 'in', amount: '$60' },
    { shop: 'Payment to Daily Bakery', flow: 'out', amount: '$7' },
    { shop: 'Payment to Green Garden', flow: 'out', amount: '$32' },
    { shop: 'Refund from Lamp & Light', flow: 'in', amount: '$25' },
  ] as const;
}
