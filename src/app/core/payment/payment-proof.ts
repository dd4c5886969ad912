import { Component, inject, input, model, output } from '@angular/core';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { ChosenFile } from '../device/chosen-file';
import type { ProofReply } from '../device/file-service';
import { busy } from '../feedback/busy';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { ReceiptFieldComponent } from '../forms/receipt-field';
import { type Outcome, serverError } from '../server/reply';
import { NoteComponent } from '../widgets/note';

const question = { header: 'Select File' };

/** What the server has said of the pictures that it has taken. */
const replies = new WeakMap<ChosenFile, ProofReply>();

/** The picture that proves a bank transfer. The server gets it at once; what is paid only names it. */
@Component({
  selector: 'app-payment-proof',
  imports: [LabelNamePipe, NoteComponent, ReceiptFieldComponent],
  template: `
    <app-receipt-field
      [label]="label()"
      [required]="required()"
      [error]="error()"
      [text]="text()"
      [question]="question"
      [isSending]="isSending()"
      [keepsLast]="true"
      [value]="proof()"
      (valueChange)="take($event)"
    />
    <app-note>{{ 'member.addmoney.fileuploadnote' | labelname }}</app-note>
  `,
  styles: `
    :host { display: block; }
    app-note { margin-top: var(--s3); }
  `,
})
export class PaymentProofComponent<T extends ProofReply> {
  private readonly feedback = inject(CommonUtilityService);
  protected readonly question = question;
  protected readonly isSending = busy();

  readonly label = input('');
  readonly required = input(false);
  /** What the button says. */
  readonly text = input.required<string>();
  readonly error = input('');
  readonly send = input.required<(picture: ChosenFile) => Promise<Outcome<T>>>();
  /** The picture that the server has taken, or is getting. */
  readonly proof = model<ChosenFile | null>(null);
  readonly uploaded = output<T>();

  protected async take(picture: ChosenFile | null): Promise<void> {
    if (!picture) return this.proof.set(null);
    const last = this.proof();
    const send = () => {
      // Until the overlay stands, the member can go on: only with a proof that the server has.
      this.proof.set(picture);
      return this.send()(picture);
    };
    const reply = await this.isSending.during(() => this.feedback.during('Uploading document. Please wait!!!', send));
    if (!reply) return;
    if (reply.ok && reply.data.ResponseStatus === true) {
      replies.set(picture, reply.data);
      this.feedback.showSuccessToast(reply.data.SuccessMessage);
      return this.uploaded.emit(reply.data);
    }
    // The last one that has arrived counts until another one has, also after a look at another way to pay.
    const kept = last && (replies.get(last) as T | undefined);
    this.proof.set(kept ? last : null);
    if (kept) this.uploaded.emit(kept);
    this.feedback.showErrorToast((reply.ok ? reply.data.SuccessMessage : reply.text) || serverError);
  }
}
