import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AppHeaderComponent } from '../core/widgets/app-header';

/** A title, and nothing beneath it. */
@Component({
  selector: 'app-voucher-products',
  imports: [AppHeaderComponent, IonContent],
  template: `
    <app-app-header titleText="voucher-products" [toShowTitle]="true" />
    <ion-content />
  `,
})
export class VoucherProductsPage {}
