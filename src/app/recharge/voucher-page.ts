import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CodeLineComponent } from './code-line';

/** Two coupons that never change. */
@Component({
  selector: 'app-voucher',
  imports: [AppHeaderComponent, CodeLineComponent, IonContent],
  template: `
    <app-app-header titleText="Vouchers" [toShowTitle]="true" [menuButton]="true" />
    <ion-content>
      @for (each of coupons; track each.code) {
        <section class="band">
          <b>₹{{ each.amount }}</b>
          <app-code-line label="COUPON CODE" copied="Your coupon code copied." [code]="each.code" />
          <p>ACHIEVED ON</p>
          <time>{{ each.date }}</time>
        </section>
      }
    </ion-content>
  `,
  styles: `
    b { display: block; font: var(--t-title); }
    p { font: var(--t-small); color: var(--soft); }
  `,
})
export class VoucherPage {
  protected readonly coupons = [
    { amount: 3000, code: '480215739064', date: '16/10/2020' },
    { amount: 5000, code: '739506128457', date: '15/10/2020' },
  ];
}
