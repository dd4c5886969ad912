/*
 * Shows how a prepaid purchase ended, using the state that the navigator carried over from the
 * screen before. Order, sign and rows are worked out once, while the page is created, and each
 * builds on the fields above it, so their order has to stay. Without an order the page is drawn
 * empty and leaves as soon as it has been entered.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import checkmark from 'ionicons/checkmark.svg';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { RechargeStatus } from '../core/state/enums';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { ResultComponent, type ResultSign } from '../core/widgets/result';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { RechargeResultState } from './recharge-types';
import { resultRows } from './result-rows';

/** A purchase with another status has no picture. */
const signs: Partial<Record<RechargeStatus, ResultSign>> = {
  [RechargeStatus.Success]: 'done',
  [RechargeStatus.Pending]: 'pending',
  [RechargeStatus.Cancelled]: 'failed',
  [RechargeStatus.ApiReject]: 'failed',
};

/** What has become of a prepaid purchase. The only way on is to the hub. */
@Component({
  selector: 'app-recharge-successful',
  imports: [IonButton, IonIcon, LabelNamePipe, ResultComponent],
  template: `
    <app-result [ready]="entry.ready()" [sign]="sign" [heading]="order?.SuccessMessage || order?.ErrorMessage || ''" [record]="order" [rows]="rows">
      <ion-button (click)="navigator.root('/recharge-home')">
        <ion-icon slot="start" name="checkmark" aria-hidden="true" />
        {{ 'recharge.successful.ok' | labelname }}
      </ion-button>
    </app-result>
  `,
})
export class RechargeSuccessfulPage {
  protected readonly navigator = inject(Navigator);
  private readonly opened = this.navigator.state<RechargeResultState>();
  protected readonly entry = screenEntry([LabelGroup.rechargeSuccessfulPage], { once: true });
  protected readonly order = this.opened.successResponceData;
  /**
   * Without an order the key is undefined, and so is the sign.
   */
  protected readonly sign = signs[this.order?.OrderStatusId as RechargeStatus];
  /**
   * resultRows reads fields of the order without a check and would throw if there were none; the
   * test also justifies the cast.
   */
  protected readonly rows = this.order ? resultRows(this.opened as RechargeResultState) : [];

  constructor() {
    addIcons({ checkmark });
  }

  /** A browser's forward key brings the screen back without its purchase. */
  ionViewDidEnter(): void {
    // Ionic calls this once the page has fully entered, so leaving does not cut into the running
    // transition.
    if (!this.order) void this.navigator.leave();
  }
}
