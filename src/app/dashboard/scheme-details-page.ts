import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import chevronForward from 'ionicons/chevron-forward.svg';
import { Navigator } from '../core/navigation/navigator';
import { AppDataService, type SchemeRecord } from '../core/sample-data/app-data-service';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';

/** The schemes, as sample records. Each one's name leads to its offer. */
@Component({
  selector: 'app-dashboard-scheme-details',
  imports: [AppHeaderComponent, IonContent, IonIcon, RecordCardComponent],
  template: `
    <app-app-header [backButton]="true" [toShowTitle]="true" titleText="Scheme Details" />
    <ion-content>
      @for (scheme of schemeDetails; track scheme) {
        <app-record-card [record]="scheme" [rows]="rows">
          <button head type="button" (click)="offerDetails(scheme)">
            {{ scheme.name }}<ion-icon name="chevron-forward" aria-hidden="true" />
          </button>
          <h2>Scheme Description</h2>
          <p>{{ scheme.schemeDescription }}</p>
        </app-record-card>
      }
    </ion-content>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--s3);
      width: 100%;
      min-height: var(--touch);
      margin-block: calc(-1 * var(--s3)) calc(-1 * var(--s2));
      padding: 0;
      border: 0;
      background: none;
      color: var(--action);
      font: var(--t-strong);
      text-align: start;
    }
    ion-icon { flex: none; font-size: 20px; }
    h2 { font: var(--t-small); color: var(--soft); }
  `,
})
export class SchemeDetailsPage {
  private readonly navigator = inject(Navigator);

  protected readonly schemeDetails = inject(AppDataService).getDashboardSchemeDetails();
  protected readonly rows: RecordRow<SchemeRecord>[] = [
    { label: 'Start Date', text: 'startDate' },
    { label: 'End Date', text: 'endDate' },
  ];

  constructor() {
    addIcons({ chevronForward });
  }

  protected offerDetails(scheme: SchemeRecord): void {
    void this.navigator.forward('offer-details', undefined, { offerDetails: JSON.stringify(scheme) });
  }
}
