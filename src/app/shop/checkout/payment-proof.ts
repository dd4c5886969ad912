/*
 * Shows a receipt field for the proof of a payment and, where a QR code is given, that code with a
 * button to download it. A picked picture goes to the server at once: the proof model holds it
 * during the upload, a success sends its id out through uploaded, and a refusal sets the model
 * back to null and shows an error. The parent thus learns from proof whether there is a picture,
 * and from uploaded its id.
 */
import { Component, computed, inject, input, model, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import downloadOutline from 'ionicons/download-outline.svg';
import type { ChosenFile } from '../../core/device/chosen-file';
import { DownloadToDevice } from '../../core/device/download-to-device';
import { webAddress } from '../../core/device/web-address';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { ReceiptFieldComponent } from '../../core/forms/receipt-field';
import { serverError } from '../../core/server/reply';
import { Values } from '../../core/state/values';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { NoteComponent } from '../../core/widgets/note';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { LabelService } from '../../labels/label-service';
import { PaymentProofService } from './payment-proof-service';

const question = { header: 'Select File' };
/**
 * The list stays the same throughout. What the parent switches is touched, which is bound to
 * missing.
 */
const errors = [{ kind: 'required', message: 'account.checkout.Paymentproofrequired' }];

/** Where a bank transfer goes, and the picture that proves it, which the server gets at once. */
@Component({
  selector: 'app-payment-proof',
  imports: [IonButton, IonIcon, LabelNamePipe, NoteComponent, ReceiptFieldComponent],
  template: `
    <p class="label">{{ 'Payment Proof' | labelname }}</p>
    <app-receipt-field
      [text]="'Upload Receipt' | labelname"
      [question]="question"
      [errors]="errors"
      [touched]="missing()"
      [value]="proof()"
      (valueChange)="take($event)"
    />
    <app-note>{{ 'member.addmoney.fileuploadnote' | labelname }}</app-note>
    @if (qrAddress(); as address) {
      <p class="qr">
        QR code
        <ion-button fill="clear" aria-label="Download the QR code" (click)="downloadQRCode(address)">
          <ion-icon slot="icon-only" name="download-outline" aria-hidden="true" />
        </ion-button>
      </p>
      <img [src]="address" alt="QR code" width="180" height="180" />
    }
  `,
  styles: `
    :host { display: block; }
    .label { margin-bottom: 6px; font: var(--t-small); font-weight: 600; }
    app-note { margin-top: var(--s3); }
    .qr { display: flex; align-items: center; justify-content: space-between; margin-top: var(--s4); }
    img { display: block; margin: 0 auto; background: var(--picture); }
  `,
})
export class PaymentProofComponent {
  private readonly commonService = inject(CommonUtilityService);
  private readonly downloads = inject(DownloadToDevice);
  private readonly labels = inject(LabelService);
  private readonly proofs = inject(PaymentProofService);
  private readonly values = inject(Values);
  protected readonly question = question;
  protected readonly errors = errors;

  /** Complete, or as it goes on from the site base. */
  readonly qrCode = input<string | null>();
  /**
   * While this is empty, the template leaves out the picture and its download button.
   */
  protected readonly qrAddress = computed(() => webAddress(this.qrCode(), this.values.getBaseUrl()));
  readonly missing = input(false);
  /** The picture that the server has taken; none when the last one did not get there. */
  readonly proof = model<ChosenFile | null>(null);
  /** The id of the picture. An earlier one stays with the order when a new one is refused. */
  readonly uploaded = output<number | string>();

  constructor() {
    addIcons({ downloadOutline });
  }

  protected async take(picture: ChosenFile | null): Promise<void> {
    // Until the overlay stands, the order can be confirmed: only with a proof that the server has.
    if (picture) await this.commonService.showLoading('Uploading document. Please wait!!!');
    // Set before the upload, so that the field has the picture while it is under way. When the
    // picture is taken away, null is set and the method ends: the server is not called, and
    // uploaded tells the parent nothing.
    this.proof.set(picture);
    if (!picture) return;
    const reply = await this.proofs.uploadTicketFile(picture);
    // Hidden before the outcome is looked at, so that it is gone for the success and the refusal
    // alike.
    await this.commonService.hideLoading();
    // Two things must hold: the call went through, and the server's own ResponseStatus is truthy.
    // A reply that is ok with a ResponseStatus of false counts as a refusal.
    if (reply.ok && reply.data.ResponseStatus) {
      this.commonService.showSuccessToast(reply.data.SuccessMessage);
      return this.uploaded.emit(reply.data.c);
    }
    this.proof.set(null);
    // SuccessMessage carries the server's words for a refusal too. A call that failed has its
    // reason in text, and serverError steps in when either is empty.
    this.commonService.showErrorToast((reply.ok ? reply.data.SuccessMessage : reply.text) || serverError);
  }

  protected async downloadQRCode(address: string): Promise<void> {
    await this.commonService.showLoading(this.labels.getLanguageResoureString('app.download.document.downloading.message'));
    await this.downloads.download(address);
  }
}
