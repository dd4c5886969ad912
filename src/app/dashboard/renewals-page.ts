import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { LabelGroup } from '../labels/label-group';
import { withDashboardSettings } from './dashboard-settings';
import { DashboardService, type Renewal } from './dashboard-service';

/** What each year of the membership cost and when it was paid. */
@Component({
  selector: 'app-dashboard-renew-details',
  imports: [AppHeaderComponent, IonContent, NoRecordFoundComponent, RecordCardComponent, WaitingComponent],
  template: `
    <app-app-header [backButton]="true" [toShowTitle]="entry.labelled()" titleText="Dashboard.MyDetails.RenewDetails" />
    <ion-content>
      @if (entry.data(); as data) {
        @for (renewal of data.renewDetails?.myRenewStatusList; track $index) {
          <app-record-card [record]="renewal" [rows]="rows" />
        } @empty {
          <no-record-found />
        }
      } @else {
        <app-waiting [entry]="entry" [rows]="3" />
      }
    </ion-content>
  `,
})
export class RenewalsPage {
  private readonly ask = withDashboardSettings();
  private readonly dashboard = inject(DashboardService);

  protected readonly rows: RecordRow<Renewal>[] = [
    { label: 'Renewal Amount', text: 'RenewalAmount' },
    { label: 'Renewal Date', text: 'RenewalDate' },
    { label: 'Actual Renewal Date', text: 'ActualRenewalDate' },
    { label: 'DOJ', text: 'JoiningDate' },
    { label: 'Remark', text: 'Remark' },
  ];
  protected readonly entry = screenEntry([LabelGroup.MoreInformation], { load: () => this.ask(this.dashboard.getRenewDetails), once: true });

  constructor() {
    inject(Values).isDataLoadedOnPage = true;
  }
}
