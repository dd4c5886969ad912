import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Navigator } from '../../core/navigation/navigator';
import { fromJsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { ResultComponent } from '../../core/widgets/result';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import type { OrderResultState } from './checkout-types';

/** What has become of an order. Nothing lies behind it. */
@Component({
  selector: 'app-order-success',
  imports: [IonButton, LabelNamePipe, ResultComponent],
  template: `
    <app-result [sign]="sign" [heading]="message()" [record]="opened" [rows]="rows">
      <ion-button (click)="navigator.root('/home')">{{ 'order.returntostore' | labelname }}</ion-button>
      @if (orderId && isMember) {
        <ion-button fill="outline" (click)="viewOrder(orderId)">{{ 'pagetitle.orderdetails' | labelname }}</ion-button>
      }
    </app-result>
  `,
})
export class OrderSuccessPage {
  private readonly text = ownTexts({ 'order.orderplacedSuccess': 'Thank you! Your order no. {0} has been placed.' });
  protected readonly navigator = inject(Navigator);
  protected readonly opened = this.navigator.state<OrderResultState>();
  protected readonly hasResult = this.opened.isOrderSuccess !== undefined;
  protected readonly sign = this.hasResult ? (this.opened.isOrderSuccess ? 'done' : 'failed') : undefined;
  protected readonly orderId = this.opened.isOrderSuccess && this.opened.OrderId ? fromJsonText(this.opened.OrderId) : 0;
  protected readonly isMember = inject(Values).isLoggedIn;
  /** A guest who orders joins the network: their new number and their sponsor's. */
  protected readonly rows = ([{ label: 'MemId', text: 'searchId' }, { label: 'SponsorID', text: 'MJD_Adjusted' }] as const)
    .filter(({ text }) => this.opened[text]);
  protected readonly message = computed(() => {
    const { isOrderSuccess, OrderFailureMessage } = this.opened;
    if (!isOrderSuccess) return OrderFailureMessage ? fromJsonText(OrderFailureMessage) : '';
    return this.text('order.orderplacedSuccess').replaceAll('{0}', String(this.orderId));
  });

  /** The browser's forward key comes here without a result. */
  ionViewDidEnter(): void {
    if (!this.hasResult) void this.navigator.root('/home');
  }

  protected viewOrder(id: number | string): void {
    void this.navigator.root('/order-details', { id, fromPage: 'order-success' });
  }
}
