/*
 * Sends the member's written answer to one ticket from a modal, with at most one uploaded
 * document. Uploading and sending are separate calls: uploadDoc sends the file first and keeps the
 * id the server returns, and createResponse later sends the text with that id. The two share the
 * attachment signal, and the isSending state locks the field and the buttons while the answer is
 * on its way. A failed upload or send ends in an error toast and leaves what was typed in place.
 */
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import documentAttachOutline from 'ionicons/document-attach-outline.svg';
import { FileService } from '../core/device/file-service';
import { Dialogs } from '../core/dialogs/dialogs';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { TextFieldComponent } from '../core/forms/text-field';
import { screenEntry } from '../core/screen/screen-entry';
import { serverError } from '../core/server/reply';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { TicketService } from './ticket-service';
import type { TicketRecord } from './ticket-types';

/**
 * MIME types that uploadDoc hands to the document chooser. The long wordprocessingml one is .docx,
 * while application/msword is the older .doc.
 */
const documentTypes = [
  'application/msword',
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/pdf',
  'text/plain',
];

/** The member's answer about a ticket, perhaps with a document. */
@Component({
  selector: 'app-create-response-modal',
  imports: [ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, IonButton, IonContent, IonIcon, LabelNamePipe, TextFieldComponent],
  template: `
    <app-app-header titleText="CommunicationCommon.Title.Create.Response" [toShowTitle]="entry.labelled()" [toShowFilterCloseButton]="true" (closeFilter)="dialogs.close()" />
    <ion-content>
      @if (entry.ready()) {
        <section class="band form">
          <app-text-field
            [rows]="6"
            [readonly]="isSending()"
            [(value)]="text"
            [label]="'CommunicationCommon.label.Response' | labelname"
            [placeholder]="'CommunicationCommon.label.placeholder.Response' | labelname"
          />
          <div>
            <ion-button fill="outline" [disabled]="isSending()" (click)="uploadDoc()">
              <ion-icon slot="start" name="document-attach-outline" />{{ 'addnewticket.Fields.UploadDoc' | labelname }}
            </ion-button>
            @if (attachment(); as attachment) {
              <p>{{ attachment.name }}</p>
            }
          </div>
        </section>
      }
    </ion-content>
    <app-actions>
      <ion-button [disabled]="isSending()" (click)="createResponse()">
        <app-button-spinner [busy]="isSending()">{{ 'CommunicationCommon.label.Add.Lines' | labelname }}</app-button-spinner>
      </ion-button>
    </app-actions>
  `,
  styles: `p { margin-top: var(--s2); font: var(--t-small); color: var(--soft); overflow-wrap: anywhere; }`,
})
export class CreateResponseModal {
  private readonly feedback = inject(CommonUtilityService);
  private readonly files = inject(FileService);
  private readonly labels = inject(LabelService);
  /**
   * Read for its destroyed flag alone, after an await, to learn whether the modal went away while
   * the server was answering.
   */
  private readonly screen = inject(DestroyRef);
  private readonly tickets = inject(TicketService);
  protected readonly dialogs = inject(Dialogs);

  /**
   * A required input can't be read while the class is being built, so it is read when sending. Of
   * the ticket, just the Id goes into the request.
   */
  readonly responseModel = input.required<TicketRecord>();
  /** The member did not wait for it. */
  readonly answered = input.required<() => void>();
  /**
   * With 'told' the entry goes together with the explicit enter() call in the constructor; the
   * form is drawn once ready() is true.
   */
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman], { when: 'told' });
  protected readonly text = signal('');
  /** What the server has taken, and goes along. */
  protected readonly attachment = signal<{ id: string; name: string } | undefined>(undefined);
  /**
   * Besides telling the template to lock, its during() wraps the request in createResponse, which
   * has to cope with getting no outcome back.
   */
  protected readonly isSending = busy();

  constructor() {
    addIcons({ documentAttachOutline });
    // Not awaited, since a constructor can't wait; the template follows entry instead.
    void this.entry.enter();
  }

  /** One that does not arrive leaves the one before. */
  protected async uploadDoc(): Promise<void> {
    const file = await this.files.chooseDocument(documentTypes, 4);
    // No file came back, so nothing is uploaded and an attachment from an earlier upload stays.
    if (!file.ok) return this.feedback.showErrorToast(file.text);
    const reply = await this.feedback.during(this.labels.getLanguageResoureString('ticket.response.uploading'), () => this.files.uploadTicketFile(file.data));
    // An ok reply counts just when it carries an id, because the answer refers to the document by
    // that id. An ok reply without one has no error text of its own, so the general serverError is
    // shown. The name is that of the chosen file, not something the server sent.
    if (reply.ok && reply.data.c) this.attachment.set({ id: reply.data.c, name: file.data.name });
    else this.feedback.showErrorToast(reply.ok ? serverError : reply.text);
  }

  protected async createResponse(): Promise<void> {
    // Put together before the request starts, so the request doesn't depend on later changes to
    // the signals. Without a document AttachmentId is undefined.
    const response = { Id: this.responseModel().Id, Body: this.text(), AttachmentId: this.attachment()?.id };
    const outcome = await this.isSending.during(() => this.tickets.createResponse(response));
    // No outcome means there is no result to report, so the modal stays as it is.
    if (!outcome) return;
    // Three ends: a failure is toasted and the modal, if still there, stays open for another try;
    // a success after the modal has gone is passed to the opener through answered; otherwise the
    // modal closes itself. The flag is checked first because a destroyed modal has nothing of its
    // own left to close.
    if (!outcome.ok) this.feedback.showErrorToast(outcome.text);
    else if (this.screen.destroyed) this.answered()();
    else await this.dialogs.close();
  }
}
