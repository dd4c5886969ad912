import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import checkmark from 'ionicons/checkmark.svg';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { RechargeStatus } from '../core/state/enums';
import { ActionsComponent } from '../core/widgets/actions';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { addIcons } from '../core/widgets/icons';
import { RecordCardComponent } from '../core/widgets/record-card';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { RechargeResultState } from './recharge-types';
import { resultRows } from './result-rows';

/** A purchase with another status has no picture. */
const pictures: Partial<Record<RechargeStatus, string>> = {
  [RechargeStatus.Success]: 'assets/success.svg',
  [RechargeStatus.Pending]: 'assets/pending.svg',
  [RechargeStatus.Cancelled]: 'assets/error-icn.svg',
  [RechargeStatus.ApiReject]: 'assets/error-icn.svg',
};

/** What has become of a prepaid purchase. The only way on is to the hub. */
@Component({
  selector: 'app-recharge-successful',
  imports: [ActionsComponent, CustomLoaderComponent, IonButton, IonContent, IonIcon, LabelNamePipe, RecordCardComponent],
  template: `
    <div class="bar"></div>
    @if (entry.ready()) {
      <ion-content>
        @if (order) {
          <section role="status">
            @if (picture) {
              <img [src]="picture" width="72" height="72" alt="" />
            }
            <h1>{{ order.SuccessMessage }}</h1>
          </section>
          @if (rows.length) {
            <app-record-card [record]="order" [rows]="rows" />
          }
        }
      </ion-content>
      <app-actions>
        <ion-button (click)="navigator.root('/recharge-home')">
          <ion-icon slot="start" name="checkmark" aria-hidden="true" />
          {{ 'recharge.successful.ok' | labelname }}
        </ion-button>
      </app-actions>
    } @else {
      <app-custom-loader />
    }
  `,
  styles: `
    .bar { flex: none; height: var(--ion-safe-area-top, 0px); background: var(--brand); }
    section { display: grid; justify-items: center; gap: var(--s6); padding: 12vh var(--s6) var(--s8); text-align: center; }
    h1 { font: var(--t-title); text-wrap: balance; overflow-wrap: anywhere; }
  `,
})
export class RechargeSuccessfulPage {
  protected readonly navigator = inject(Navigator);
  private readonly opened = this.navigator.state<RechargeResultState>();
  protected readonly entry = screenEntry([LabelGroup.rechargeSuccessfulPage], { once: true });
  protected readonly order = this.opened.successResponceData;
  protected readonly picture = pictures[this.order?.OrderStatusId as RechargeStatus];
  protected readonly rows = this.order ? resultRows({ ...this.opened, successResponceData: this.order }) : [];

  constructor() {
    addIcons({ checkmark });
  }

  ionViewWillEnter(): void {
    void this.entry.enter();
  }

  /** A browser's forward key brings the screen back without its purchase. */
  ionViewDidEnter(): void {
    if (!this.order) void this.navigator.leave();
  }
}
