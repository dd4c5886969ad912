/*
 * Shows a purchase in two steps held by one page: a scanner picture, then a payment form with set
 * figures. A signal picks the step, and a click on the picture moves on to the form. The scanner
 * is a component of its own that knows nothing of the second step; its parent listens for the
 * click.
 */
import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import scanOutline from 'ionicons/scan-outline.svg';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { FieldComponent } from '../core/widgets/field';
import { addIcons, IonIcon } from '../core/widgets/icons';

/** The first step: looks like a scanner. */
@Component({
  selector: 'app-qrscanner',
  imports: [AppHeaderComponent, IonButton, IonIcon],
  template: `
    <app-app-header titleText="Scan QR Code" [toShowTitle]="true" [backButton]="true" />
    <section class="band">
      <h2>Scan Partner QR Code to complete a purchase</h2>
      <ion-icon name="scan-outline" aria-hidden="true" />
      <ion-button expand="block">Scan QR Code</ion-button>
    </section>
  `,
  styles: `
    section { display: grid; justify-items: center; gap: var(--s6); text-align: center; }
    h2 { font: var(--t-title); text-wrap: balance; }
    ion-icon { font-size: 96px; color: var(--soft); }
    ion-button { width: 100%; }
  `,
})
export class QrscannerComponent {
  constructor() {
    // Registers the imported drawing, which the template then asks for by the name `scan-outline`.
    addIcons({ scanOutline });
  }
}

/** A fixed layout: nothing is scanned, and nothing paid. */
@Component({
  selector: 'app-purchase-transaction',
  imports: [ActionsComponent, AppHeaderComponent, FieldComponent, IonButton, IonContent, IonTextarea, QrscannerComponent],
  template: `
    <app-app-header [titleText]="isQRScanner() ? '' : 'Purchase Transaction'" [toShowTitle]="true" [backButton]="true" />
    @if (isQRScanner()) {
      <ion-content><app-qrscanner (click)="isQRScanner.set(false)" /></ion-content>
    } @else {
      <ion-content>
        <section class="band form">
          <app-field label="Remark" [count]="count()">
            <ion-textarea
              fill="outline"
              aria-label="Remark"
              placeholder="Enter Remark"
              value="remark on purchase detail transaction report"
              [rows]="4"
              (ionInput)="count.set(($event.detail.value ?? '').length + '/200')"
            />
          </app-field>
          @for (amount of amounts; track amount[0]) {
            <app-field [label]="amount[0]"><p>{{ amount[1] }}</p></app-field>
          }
        </section>
      </ion-content>
      <app-actions><ion-button>Make Payment</ion-button></app-actions>
    }
  `,
})
export class PurchaseTransactionPage {
  /**
   * Clicks bubble, so one anywhere inside the scanner component reaches its host element and sets
   * this to false. Nothing in the class sets it back, so the first step returns only with a new
   * instance of the page.
   */
  protected readonly isQRScanner = signal(true);
  /**
   * Empty until the first `ionInput`. After that it holds length and limit as text: a remark of
   * three characters gives "3/200", and a null value counts as "0/200".
   */
  protected readonly count = signal('');
  protected readonly amounts = [['Amount', '$120'], ['E-wallet balance', '$3480'], ['E-wallet Password text field', '$3480']] as const;
}
