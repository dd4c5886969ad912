import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../core/navigation/navigator';
import { AppDataService, type SchemeRecord } from '../core/sample-data/app-data-service';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { TitleLinkComponent } from '../core/widgets/title-link';

/** The schemes, as sample records. Each one's name leads to its offer. */
@Component({
  selector: 'app-dashboard-scheme-details',
  imports: [AppHeaderComponent, IonContent, RecordCardComponent, TitleLinkComponent],
  template: `
    <app-app-header [backButton]="true" [toShowTitle]="true" titleText="Scheme Details" />
    <ion-content>
      @for (scheme of schemeDetails; track scheme) {
        <app-record-card [record]="scheme" [rows]="rows">
          <button head appTitleLink type="button" (click)="offerDetails(scheme)">{{ scheme.name }}</button>
          <h2>Scheme Description</h2>
          <p>{{ scheme.schemeDescription }}</p>
        </app-record-card>
      }
    </ion-content>
  `,
  styles: `h2 { font: var(--t-small); color: var(--soft); }`,
})
export class SchemeDetailsPage {
  private readonly navigator = inject(Navigator);

  protected readonly schemeDetails = inject(AppDataService).getDashboardSchemeDetails();
  protected readonly rows: RecordRow<SchemeRecord>[] = [
    { label: 'Start Date', text: 'startDate' },
    { label: 'End Date', text: 'endDate' },
  ];

  protected offerDetails(scheme: SchemeRecord): void {
    void this.navigator.forward('offer-details', undefined, { offerDetails: JSON.stringify(scheme) });
  }
}
