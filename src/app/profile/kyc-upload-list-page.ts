/*
 * Lists a member's identity documents as cards, each with a remark, a status and one picture that
 * can be replaced or removed. Loading goes through the screen entry: getSettings fetches the
 * profile first, keeps the member number for later uploads, and only then asks for the documents.
 * Uploading and removing each hold a document's name in a signal while they run, which makes the
 * picture controls of every card busy. After either succeeds the entry is entered again, so the
 * cards show what the server holds instead of a local guess.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CameraService } from '../core/device/camera-service';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { failure, type Outcome, serverError, success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { StatusChipComponent, toneOf } from '../core/widgets/status-chip';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { DocumentPictureComponent } from './document-picture';
import { ProfileService } from './profile-service';
import type { MemberKycDocument } from './profile-types';

/**
 * In milliseconds. It bounds the overlay only; the upload itself may take longer.
 */
const longestOverlay = 2000;

/** The identity documents by their names, with one picture each that is sent as soon as it is chosen. */
@Component({
  selector: 'app-kycupload',
  imports: [
    AppHeaderComponent, DocumentPictureComponent, IonContent, LabelNamePipe, NoRecordFoundComponent, RecordCardComponent, StatusChipComponent,
    WaitingComponent,
  ],
  template: `
    <app-app-header titleText="account.header.kycdocument" [toShowTitle]="entry.ready() || entry.failed()" [menuButton]="true" />
    <ion-content>
      @if (entry.data(); as documents) {
        @for (document of documents; track document.KYCDocumentName) {
          <app-record-card [record]="document" [rows]="rows">
            <h2 head>{{ document.KYCDocumentName }}</h2>
            <div end role="group" [attr.aria-label]="'kycdocument.button.status' | labelname">
              @if (document.ImageURL) {
                <app-status-chip [tone]="toneOf(document.Status)">{{ document.Status }}</app-status-chip>
              } @else {
                <app-status-chip>{{ 'kycdocument.message.status' | labelname }}</app-status-chip>
              }
            </div>
            <app-document-picture
              uploadText="kycdocument.button.upload"
              removeText="kycdocument.button.remove"
              [name]="document.KYCDocumentName"
              [address]="document.ImageURL"
              [locked]="document.Status === 'Confirmed'"
              [isBusy]="!!sending() || !!removing()"
              [isSending]="sending() === document.KYCDocumentName"
              [isRemoving]="removing() === document.KYCDocumentName"
              (replaced)="uploadKycDocument(document)"
              (removed)="removeKYCDoc(document)"
            />
          </app-record-card>
        } @empty {
          <no-record-found />
        }
      } @else {
        <app-waiting [entry]="entry" />
      }
    </ion-content>
  `,
  styles: `h2 { font: inherit; }`,
})
export class KycUploadListPage {
  private readonly camera = inject(CameraService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly profile = inject(ProfileService);
  private readonly text = ownTexts({
    'kycupload.success.toastmsg': 'Your document has been uploaded.',
  });
  /**
   * Filled by getSettings before the cards can appear, since an upload has to send it along with
   * the picture.
   */
  private memberNumber = '';

  /**
   * An empty list still counts as data, so the template then shows its no-record notice and not
   * the waiting view.
   */
  protected readonly entry = screenEntry([LabelGroup.KYCDocument], { load: () => this.getSettings() });
  /** The document whose picture is on its way: one at a time. */
  protected readonly sending = signal('');
  /**
   * Holds the document's name, like the signal above, so that just the card concerned shows its
   * removal under way.
   */
  protected readonly removing = signal('');
  protected readonly toneOf = toneOf;
  /**
   * The remark belongs to a picture: without a picture, or with a blank remark, the row reads "-".
   */
  protected readonly rows: RecordRow<MemberKycDocument>[] = [
    { label: 'kycdocument.button.remark', text: ({ ImageURL, Remark }) => (ImageURL && Remark) || '-' },
  ];

  /**
   * Runs from choosing the picture to reloading the list. The name identifies the document towards
   * the server as well as in the signal.
   */
  protected async uploadKycDocument({ KYCDocumentName: name }: MemberKycDocument): Promise<void> {
    const picture = await this.camera.choosePicture({ header: 'Select KYC Document' });
    // No picture means nothing was sent, so this returns before any card is marked busy.
    if (!picture.ok) return this.feedback.showErrorToast(picture.text);
    this.sending.set(name);
    try {
      // Started once and kept as a promise, because it is used twice: in the race below and for
      // the result after it.
      const answer = this.profile.uploadImage(picture.data, this.memberNumber, name);
      const longest = new Promise((end) => setTimeout(end, longestOverlay));
      // The overlay lasts until the upload ends or the limit passes, whichever is first. An upload
      // of 500 ms covers the screen for 500 ms; one of 5000 ms covers it for 2000 ms, after which
      // only the card shows that it is still sending.
      await this.feedback.during('Uploading document. Please wait!!!', () => Promise.race([answer, longest]));
      // The race may have been won by the timer, so the real answer has to be awaited here.
      const stored = await answer;
      if (stored.ok && stored.data) this.feedback.showSuccessToast(this.text('kycupload.success.toastmsg'));
      // The reload depends on success alone, while the toast above also needs data in the answer.
      // It is awaited inside the try, so the controls stay busy until the reload is done.
      if (stored.ok) await this.entry.enter();
      else if (stored.text) this.feedback.showFailure({ text: stored.text, refused: true });
    } finally {
      // Also reached when something above throws; otherwise the controls of all cards would stay
      // busy.
      this.sending.set('');
    }
  }

  protected async removeKYCDoc({ KYCDocumentName: name }: MemberKycDocument): Promise<void> {
    this.removing.set(name);
    const answer = await this.profile.deleteKYCDocument(name);
    // A refused removal leaves the list as it was and shows the server's text.
    if (answer.ok) await this.entry.enter();
    else this.feedback.showErrorToast(answer.text);
    this.removing.set('');
  }

  /** Members whose company asks for no documents have none. */
  private async getSettings(): Promise<Outcome<MemberKycDocument[]>> {
    const reply = await this.profile.getMyProfileData();
    if (!reply.ok) return reply;
    // The member's record is the first entry. A reply without one becomes a failure with the
    // general server error, since neither the number nor the settings would be known.
    const record = reply.data.customerInfoModel?.[0];
    if (!record) return failure(serverError);
    this.memberNumber = record.MJD_MemNo ?? '';
    // Where documents are switched off, the second request is skipped and the screen gets an empty
    // list as a success.
    return record.customerSettings?.KYCDocumentEnabled ? this.profile.getMemberKYCDocuments() : success([]);
  }
}
