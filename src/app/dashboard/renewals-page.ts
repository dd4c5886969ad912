import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { screenEntry } from '../core/screen/screen-entry';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { LabelGroup } from '../labels/label-group';
import { withDashboardSettings } from './dashboard-settings';
import { DashboardService, type Renewal } from './dashboard-service';

/** What each year of the membership cost and when it was paid. */
@Component({
  selector: 'app-dashboard-renew-details',
  imports: [AppHeaderComponent, CustomLoaderComponent, IonContent, NoRecordFoundComponent, RecordCardComponent],
  template: `
    <app-app-header [backButton]="true" [toShowTitle]="entry.ready()" titleText="Dashboard.MyDetails.RenewDetails" />
    <ion-content>
      @if (!entry.ready()) {
        <app-custom-loader />
      } @else {
        @for (renewal of renewDetails(); track $index) {
          <app-record-card [record]="renewal" [rows]="rows" />
        } @empty {
          <no-record-found />
        }
      }
    </ion-content>
  `,
})
export class RenewalsPage {
  private readonly ask = withDashboardSettings();
  private readonly commonService = inject(CommonUtilityService);
  private readonly dashboard = inject(DashboardService);

  protected readonly rows: RecordRow<Renewal>[] = [
    { label: 'Renewal Amount', text: 'RenewalAmount' },
    { label: 'Renewal Date', text: 'RenewalDate' },
    { label: 'Actual Renewal Date', text: 'ActualRenewalDate' },
    { label: 'DOJ', text: 'JoiningDate' },
    { label: 'Remark', text: 'Remark' },
  ];
  protected readonly renewDetails = signal<Renewal[]>([]);
  protected readonly entry = screenEntry([LabelGroup.MoreInformation], { load: (run) => this.load(run), once: true });

  constructor() {
    inject(Values).isDataLoadedOnPage = true;
  }

  ionViewWillEnter(): void {
    void this.entry.enter();
  }

  private async load(run: AbortSignal): Promise<void> {
    const reply = await this.ask(this.dashboard.getRenewDetails);
    if (run.aborted) return;
    if (reply.ok) this.renewDetails.set(reply.data.renewDetails?.myRenewStatusList ?? []);
    else this.commonService.showErrorToast(reply.text);
  }
}
