/*
 * Shows a country choice with its flag and dialling code beside a field for the mobile number, and
 * moves on to verify-otp when the form is submitted. The chosen id lives in one signal: the choice
 * field writes it, and flag and code are computed from it. The submit handler first prevents the
 * browser's own submission, which would otherwise load the page anew.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { Navigator } from '../core/navigation/navigator';
import { AppHeaderComponent } from '../core/widgets/app-header';

/**
 * The ids are strings because they are compared with ===; a numeric 2 would match no entry. Each
 * `flagname` must be a file in assets/flag/.
 */
const country = [
  { id: '1', name: 'India', flagname: 'in.svg', countryCode: '+91' },
  { id: '2', name: 'Nepal', flagname: 'np.svg', countryCode: '+977' },
];

/** Leads on to the one-time code. Nothing that is entered here is read yet. */
@Component({
  selector: 'app-verify-mobile',
  imports: [AppHeaderComponent, ChoiceFieldComponent, IonButton, IonCheckbox, IonContent, IonInput],
  template: `
    <app-app-header titleText="Verify Mobile" [toShowTitle]="true" [backButton]="true" />
    <ion-content>
      <form class="band form" novalidate (submit)="$event.preventDefault(); verifyOTP()">
        <p class="soft">We will send you a one-time SMS to verify your mobile number. Carrier charges may apply.</p>
        <p>Select your Country and enter your mobile no</p>
        <div>
          <img [src]="'assets/flag/' + selectedCountry().flagname" alt="" width="30" height="20" />
          <app-choice-field placeholder="Country" [options]="options" [(value)]="selectedCountryId" />
        </div>
        <ion-input fill="outline" type="tel" autocomplete="tel-national" placeholder="Enter Mobile Number" aria-label="Enter Mobile Number">
          <span slot="start">{{ selectedCountry().countryCode }}</span>
        </ion-input>
        <ion-checkbox labelPlacement="end" justify="start">I have read and understand Terms of use and Privacy Policy</ion-checkbox>
        <ion-button expand="block" type="submit">Accept and continue</ion-button>
      </form>
    </ion-content>
  `,
  styles: `
    div { display: flex; align-items: center; gap: var(--s3); }
    img { border: 1px solid var(--line); border-radius: 3px; }
    app-choice-field { flex: 1; }
    span { margin-inline-end: var(--s3); }
  `,
})
export class VerifyMobilePage {
  private readonly navigator = inject(Navigator);
  /**
   * The id becomes the Value, so whatever the choice field writes back can be looked up in
   * `country` again.
   */
  protected readonly options = country.map(({ id, name }) => ({ Value: id, Text: name }));
  protected readonly selectedCountryId = signal<string | number>('1');
  /**
   * Follows the chosen id: '2' gives Nepal with np.svg and +977. An id that is not in the list
   * falls back to the first entry, so the template can read the flag and the code without a check
   * for undefined.
   */
  protected readonly selectedCountry = computed(() => country.find(({ id }) => id === this.selectedCountryId()) ?? country[0]);

  protected verifyOTP(): void {
    void this.navigator.forward('verify-otp', { showBack: true });
  }
}
