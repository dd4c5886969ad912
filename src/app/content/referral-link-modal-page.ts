import { Component, computed, inject, signal } from '@angular/core';
import { form, FormField, metadata, REQUIRED } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../core/dialogs/dialogs';
import { SearchFieldComponent, type Sought } from '../core/forms/search-field';
import { TextFieldComponent } from '../core/forms/text-field';
import { AppDataService } from '../core/sample-data/app-data-service';
import { success } from '../core/server/reply';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';

interface Person {
  id: string;
  name: string;
}

const among = (people: Person[]) => async (text: string) => success(people.filter(({ id }) => id.toLowerCase().includes(text.toLowerCase())));

/** Finds a sponsor and a referral among sample records. Generating a link merely closes it. */
@Component({
  selector: 'app-referral-link-modal',
  imports: [ActionsComponent, AppHeaderComponent, FormField, IonButton, IonContent, SearchFieldComponent, TextFieldComponent],
  template: `
    <app-app-header titleText="Generate Referral Link" [toShowTitle]="true" [toShowFilterCloseButton]="true" (closeFilter)="dialogs.close()" />
    <ion-content>
      <section class="band form">
        <app-search-field
          label="Sponsor ID" placeholder="Enter sponser ID" [formField]="fields.sponsor"
          [shortest]="0" [deletingSearches]="true" [search]="sponsors" [nameOf]="idOf" [rowOf]="rowOf"
        />
        <app-text-field label="Sponsor Name" placeholder="Enter sponsor name" [required]="true" [readonly]="true" [value]="sponsorName()" />
        <app-search-field
          label="Referral ID" placeholder="Enter Referral ID" [formField]="fields.referral"
          [shortest]="0" [deletingSearches]="true" [search]="referrals" [nameOf]="idOf" [rowOf]="rowOf"
        />
        <app-text-field label="Referral Name" placeholder="Enter referral name" [required]="true" [readonly]="true" [value]="referralName()" />
      </section>
    </ion-content>
    <app-actions><ion-button (click)="dialogs.close()">Generate Referral Link</ion-button></app-actions>
  `,
})
export class ReferralLinkModalPage {
  private readonly data = inject(AppDataService);
  protected readonly dialogs = inject(Dialogs);

  protected readonly fields = form(signal<Record<'sponsor' | 'referral', Sought<Person>>>({ sponsor: { text: '' }, referral: { text: '' } }), (path) => {
    // Stars that nothing enforces.
    for (const field of [path.sponsor, path.referral]) metadata(field, REQUIRED, () => true);
  });
  protected readonly sponsors = among(this.data.getSponsorList().map(({ sponsorId: id, sponsorName: name }) => ({ id, name })));
  protected readonly referrals = among(this.data.getRefferalList().map(({ referralId: id, referralName: name }) => ({ id, name })));
  protected readonly sponsorName = computed(() => this.fields.sponsor().value().chosen?.name ?? '');
  protected readonly referralName = computed(() => this.fields.referral().value().chosen?.name ?? '');
  protected readonly idOf = ({ id }: Person) => id;
  protected readonly rowOf = ({ id, name }: Person) => `${id} (${name})`;
}
