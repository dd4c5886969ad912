import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../core/navigation/navigator';
import type { SchemeRecord } from '../core/sample-data/app-data-service';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { TitleLinkComponent } from '../core/widgets/title-link';

/** The offer of a scheme, which stands in the address; its values are empty where there is none to read. Its name leads to its legs. */
@Component({
  selector: 'app-offer-details',
  imports: [AppHeaderComponent, IonContent, RecordCardComponent, TitleLinkComponent],
  template: `
    <app-app-header titleText="Offer Details" [toShowTitle]="true" [backButton]="true" />
    <ion-content>
      <app-record-card [record]="offerDetail()" [rows]="rows">
        <button head appTitleLink type="button" [attr.aria-label]="offerDetail().name ? null : 'Leg Details'" aria-description="Leg Details" (click)="navigator.forward('leg-details')">
          {{ offerDetail().name }}
        </button>
      </app-record-card>
    </ion-content>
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
}

function readOffer(text?: string | null): Partial<SchemeRecord> {
  try {
    return (JSON.parse(text ?? '') as SchemeRecord | null) ?? {};
  } catch {
    return {};
  }
}
