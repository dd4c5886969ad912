import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { screenEntry } from '../../core/screen/screen-entry';
import { fromJsonText } from '../../core/state/json-text';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { CustomLoaderComponent } from '../../core/widgets/custom-loader';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { type Step, StepsComponent, stepsIn } from '../../core/widgets/steps';
import { TryAgainComponent } from '../../core/widgets/try-again';
import { OrderHistoryService } from './order-history-service';
import type { ShipmentTrackingState } from './order-history-types';

/** The way of a parcel, stop by stop. */
@Component({
  selector: 'app-shipment-order-tracking',
  imports: [AppHeaderComponent, CustomLoaderComponent, IonContent, SectionTitleComponent, StepsComponent, TryAgainComponent],
  template: `
    <app-app-header [titleText]="'Track order #' + orderId" [toShowTitle]="entry.ready()" [backButton]="true" />
    @if (steps(); as steps) {
      <ion-content>
        <app-section-title>Summary</app-section-title>
        <app-steps class="band" [steps]="steps" />
      </ion-content>
    } @else if (entry.ready()) {
      <ion-content><app-try-again (again)="entry.enter()" /></ion-content>
    } @else {
      <app-custom-loader />
    }
  `,
})
export class ShipmentOrderTrackingPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly history = inject(OrderHistoryService);
  private readonly navigator = inject(Navigator);
  private readonly opened = this.navigator.state<ShipmentTrackingState>();

  protected readonly orderId = this.opened.orderId ? fromJsonText(this.opened.orderId) : 0;
  protected readonly entry = screenEntry([], { load: (run) => this.shipmentOrderTrackingDetails(run) });
  protected readonly steps = signal<Step[] | undefined>(undefined);

  ionViewWillEnter(): void {
    if (this.orderId) void this.entry.enter();
  }

  ionViewDidEnter(): void {
    if (!this.orderId) void this.navigator.root('/order-list');
  }

  private async shipmentOrderTrackingDetails(run: AbortSignal): Promise<void> {
    if (!this.opened.trackingId) return;
    const reply = await this.history.getShipmentTracking(this.orderId, fromJsonText(this.opened.trackingId));
    if (run.aborted) return;
    if (reply.ok) this.steps.set(stepsIn(reply.data));
    else this.feedback.showFailure(reply);
  }
}
