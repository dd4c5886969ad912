import { Component, inject, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { AddressEntryForm } from '../../core/forms/address-entry-form';
import { Navigator } from '../../core/navigation/navigator';
import { onTop } from '../../core/screen/on-top';
import { fromJsonText } from '../../core/state/json-text';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { AddressChoice } from '../catalogue/cart-types';
import { OrderService } from '../catalogue/order-service';
import type { OrderAddressEntryState } from './checkout-types';

/** A member's first address, on the way to an order or a subscription. The address choice that asked for it then has it. */
@Component({
  selector: 'app-order-address',
  imports: [ActionsComponent, AddressEntryForm, AppHeaderComponent, ButtonSpinnerComponent, IonButton, IonContent, LabelNamePipe],
  template: `
    <app-app-header titleText="Account.CustomerAddresses.AddNew" [toShowTitle]="true" [backButton]="true" />
    @if (addresses; as addresses) {
      <ion-content><app-address-entry-form purpose="order" [address]="addresses.NewAddress" /></ion-content>
      <app-actions>
        <ion-button [disabled]="form()?.submitting()" (click)="save(addresses)">
          <app-button-spinner [busy]="!!form()?.submitting()">{{ 'Common.Save' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    }
  `,
})
export class OrderAddressPage {
  private readonly isOnTop = onTop();
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  private readonly opened = this.navigator.state<OrderAddressEntryState>();

  protected readonly addresses = this.opened.shoppingCartModel && fromJsonText(this.opened.shoppingCartModel).checkoutBillingAddressModel;
  protected readonly form = viewChild(AddressEntryForm);

  /** The address choice knows what the address is for. */
  ionViewDidEnter(): void {
    if (!this.addresses) void this.navigator.root('/shipping-address');
  }

  protected save(addresses: AddressChoice): void {
    this.form()?.submit(
      (address) => this.orderService.addNewBillingAddress(addresses, address),
      () => void (this.isOnTop() && this.navigator.leave()),
    );
  }
}
