import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import downloadOutline from 'ionicons/download-outline.svg';
import { DownloadToDevice } from '../../core/device/download-to-device';
import { webAddress } from '../../core/device/web-address';
import { success } from '../../core/server/reply';
import { Values } from '../../core/state/values';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { LabelNamePipe } from '../../labels/label-name-pipe';

/** Where a bank transfer goes, as a QR code. */
@Component({
  selector: 'app-payment-code',
  imports: [IonButton, IonIcon, LabelNamePipe],
  template: `
    @if (address(); as address) {
      <p>
        QR code
        <ion-button fill="clear" [attr.aria-label]="'Download the QR code' | labelname" (click)="download(address)">
          <ion-icon slot="icon-only" name="download-outline" aria-hidden="true" />
        </ion-button>
      </p>
      <img [src]="address" alt="QR code" width="180" height="180" />
    }
  `,
  styles: `
    :host { display: block; }
    p { display: flex; align-items: center; justify-content: space-between; margin-top: var(--s4); }
    img { display: block; margin: 0 auto; background: var(--picture); }
  `,
})
export class PaymentCodeComponent {
  private readonly downloads = inject(DownloadToDevice);
  private readonly site = inject(Values).getBaseUrl();

  /** Complete, or as it goes on from the site base. */
  readonly path = input<string | null>();
  protected readonly address = computed(() => webAddress(this.path(), this.site));

  constructor() {
    addIcons({ downloadOutline });
  }

  protected download(address: string): void {
    void this.downloads.downloadDocument(async () => success(address));
  }
}
