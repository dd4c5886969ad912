/*
 * Shows how a subscription ended, from the state that was handed over with the navigation. A paid
 * one offers the history and the home screen, a failed one the way back. The state is read once,
 * while the page is built, and ionViewDidEnter moves on to the history when no message came with
 * it.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { ResultComponent } from '../core/widgets/result';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { SubscriptionResultState } from './subscription-types';

/** What has become of a subscription. Beneath a failed payment the review waits for another try. */
@Component({
  selector: 'app-subscription-success-page',
  imports: [IonButton, LabelNamePipe, ResultComponent],
  template: `
    <app-result [sign]="opened.PayTmPaymentSuccess ? 'done' : 'failed'" [heading]="opened.successMsg ?? ''" [ready]="entry.labelled()">
      @if (opened.PayTmPaymentSuccess) {
        <ng-container ngProjectAs="ion-button">
          <ion-button (click)="navigator.root('/subscription-history')">{{ 'order.shipments.viewdetails' | labelname }}</ion-button>
          <ion-button fill="outline" (click)="navigator.root('/home')">{{ 'subsctiption.is.redirect.home.page' | labelname }}</ion-button>
        </ng-container>
      } @else {
        <ion-button (click)="navigator.back()">{{ 'subsctiption.is.redirect.subsctiption.review.page' | labelname }}</ion-button>
      }
    </app-result>
  `,
})
export class SubscriptionSuccessPagePage {
  protected readonly navigator = inject(Navigator);
  /**
   * May lack its fields in spite of the type, hence the fallback to an empty heading in the
   * template and the check in ionViewDidEnter.
   */
  protected readonly opened = this.navigator.state<SubscriptionResultState>();
  protected readonly entry = screenEntry([LabelGroup.subscriptionsuccessfull]);

  /** The browser's forward key comes here without a result. */
  ionViewDidEnter(): void {
    // Compared with undefined on purpose: an empty message is still a result and keeps the page
    // open.
    if (this.opened.successMsg === undefined) void this.navigator.root('/subscription-history');
  }
}
