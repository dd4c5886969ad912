/*
 * Shows the stops of one parcel, for an order and a tracking number handed over in the navigation
 * state. Both come as JSON text and are read once, when the page is created. The screen entry
 * loads the tracking reply through `load()`, and the template draws the steps or the waiting view.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../../core/navigation/navigator';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import { type Outcome, success } from '../../core/server/reply';
import { fromJsonText } from '../../core/state/json-text';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { type Step, StepsComponent, stepsIn } from '../../core/widgets/steps';
import { OrderHistoryService } from './order-history-service';
import type { ShipmentTrackingState } from './order-history-types';

/** The way of a parcel, stop by stop. */
@Component({
  selector: 'app-shipment-order-tracking',
  imports: [AppHeaderComponent, IonContent, SectionTitleComponent, StepsComponent, WaitingComponent],
  template: `
    <app-app-header [titleText]="'Track order #' + orderId" [toShowTitle]="entry.labelled()" [backButton]="true" />
    <ion-content>
      @if (entry.data(); as steps) {
        <app-section-title>Summary</app-section-title>
        <app-steps class="band" [steps]="steps" />
      } @else {
        <app-waiting [entry]="entry" />
      }
    </ion-content>
  `,
})
export class ShipmentOrderTrackingPage {
  private readonly history = inject(OrderHistoryService);
  private readonly navigator = inject(Navigator);
  private readonly opened = this.navigator.state<ShipmentTrackingState>();

  /**
   * 0 stands for a page opened without an order. It is falsy, so it fails the `when` condition
   * below and sends the member away in `ionViewDidEnter()`.
   */
  protected readonly orderId = this.opened.orderId ? fromJsonText(this.opened.orderId) : 0;
  private readonly trackingNumber = this.opened.trackingId ? fromJsonText(this.opened.trackingId) : '';
  protected readonly entry = screenEntry([], { when: () => this.orderId, refusal: 'alert', load: () => this.load() });

  /**
   * The navigation state may be missing, and then there is no parcel to ask for.
   */
  ionViewDidEnter(): void {
    if (!this.orderId) void this.navigator.root('/order-list');
  }

  private async load(): Promise<Outcome<Step[]>> {
    const reply = await this.history.getShipmentTracking(this.orderId, this.trackingNumber);
    // `stepsIn` turns the lists of the reply into steps. A failure carries no steps and is
    // returned as it is.
    return reply.ok ? success(stepsIn(reply.data)) : reply;
  }
}
