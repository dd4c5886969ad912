/*
 * Uploads a receipt as soon as it is chosen and records the outcome in the shared
 * RegistrationForm. The page state there holds the picture and whether it was accepted; the model
 * holds the address the server gave it. The field shows the picture from the page state, so
 * clearing proof there empties it.
 */
import { Component, inject, input, signal } from '@angular/core';
import type { ChosenFile } from '../../core/device/chosen-file';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { ReceiptFieldComponent } from '../../core/forms/receipt-field';
import { firstText, serverError } from '../../core/server/reply';
import { NoteComponent } from '../../core/widgets/note';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { RegistrationForm } from './registration-form';
import { RegistrationService } from './registration-service';

/** The picture that proves a bank transfer. It is sent at once; the registration only names it. */
@Component({
  selector: 'app-payment-proof',
  imports: [LabelNamePipe, NoteComponent, ReceiptFieldComponent],
  template: `
    <app-receipt-field
      [label]="label()"
      [required]="true"
      [error]="error()"
      [text]="'addnewticket.Fields.UploadDoc' | labelname"
      [question]="{ header: 'Select File' }"
      [isSending]="isSending()"
      [value]="form().page().proof"
      (valueChange)="uploadTicketFile($event)"
    />
    <app-note>{{ 'member.addmoney.fileuploadnote' | labelname }}</app-note>
  `,
  styles: `
    :host { display: block; }
    app-note { margin-top: var(--s3); }
  `,
})
export class PaymentProofComponent {
  private readonly feedback = inject(CommonUtilityService);
  private readonly service = inject(RegistrationService);
  protected readonly isSending = signal(false);

  readonly form = input.required<RegistrationForm>();
  readonly label = input('');
  readonly error = input('');

  /** A picture that is refused, or does not arrive, leaves the newcomer without a proof; the address of one before stays. */
  protected async uploadTicketFile(proof: ChosenFile | null): Promise<void> {
    const form = this.form();
    // Acceptance is withdrawn before anything is sent: until isfileUploaded is true again,
    // checkFirstStep reports fileUploadRequired for a bank transfer. Removing the picture ends
    // here as well.
    form.note({ proof, isfileUploaded: false });
    if (!proof) return;
    this.isSending.set(true);
    await this.feedback.showLoading('Uploading document. Please wait!!!');
    const reply = await this.service.uploadPaymentProof(proof);
    this.isSending.set(false);
    void this.feedback.hideLoading();
    // The demand for a file goes in either case; after a refusal the toast says what is wrong, and
    // the next check finds the fault anew.
    form.find({ fileUploadRequired: false });
    // A reply can be ok and still carry a refusal, so ResponseStatus is asked as well.
    if (reply.ok && reply.data.ResponseStatus === true) {
      form.change({ ImageURLPayment: reply.data.r });
      form.note({ isfileUploaded: true });
      this.feedback.showSuccessToast(reply.data.SuccessMessage);
    } else {
      form.note({ proof: null });
      // An empty text from either source falls back to the general one.
      this.feedback.showErrorToast((reply.ok ? firstText(reply.data.SuccessMessage) : reply.text) || serverError);
    }
  }
}
