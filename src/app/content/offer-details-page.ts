import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import chevronForward from 'ionicons/chevron-forward.svg';
import { Navigator } from '../core/navigation/navigator';
import type { SchemeRecord } from '../core/sample-data/app-data-service';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';

/** The offer of a scheme, which stands in the address; its values are empty where there is none to read. Its name leads to its legs. */
@Component({
  selector: 'app-offer-details',
  imports: [AppHeaderComponent, IonContent, IonIcon, RecordCardComponent],
  template: `
    <app-app-header titleText="Offer Details" [toShowTitle]="true" [backButton]="true" />
    <ion-content>
      <app-record-card [record]="offerDetail()" [rows]="rows">
        <button head type="button" [attr.aria-label]="offerDetail().name ? null : 'Leg Details'" aria-description="Leg Details" (click)="navigator.forward('leg-details')">
          {{ offerDetail().name }}<ion-icon name="chevron-forward" aria-hidden="true" />
        </button>
      </app-record-card>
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
    ion-icon { flex: none; margin-inline-start: auto; font-size: 20px; }
  `,
})
export class OfferDetailsPage {
  protected readonly navigator = inject(Navigator);
  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap);
  protected readonly offerDetail = computed(() => readOffer(this.query()?.get('offerDetails')));
  protected readonly rows: RecordRow<Partial<SchemeRecord>>[] = [
    { label: 'Offer Name', text: 'offerName' },
    { label: 'Group BV', text: 'groupBV' },
    { label: 'Pending Group BV', text: 'pendingGroupBV' },
    { label: 'No.of Leg', text: 'numberOfLeg' },
  ];

  constructor() {
    addIcons({ chevronForward });
  }
}

function readOffer(text?: string | null): Partial<SchemeRecord> {
  try {
    return (JSON.parse(text ?? '') as SchemeRecord | null) ?? {};
  } catch {
    return {};
  }
}
