/*
 * Shows one card for each identity document and submits a card's record by itself. The list lives
 * in a signal of this page and not in the entry's data: getKYCDocuments fills it, ionViewWillEnter
 * empties it, and saveKYC replaces one record in it. While the signal is undefined the waiting
 * view is shown, which also covers a failed load.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import type { Outcome } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { NoteComponent } from '../core/widgets/note';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { KycCardComponent } from './kyc-card';
import { withReadableDates } from './kyc-document';
import { ProfileService } from './profile-service';
import type { KycDocumentRecord } from './profile-types';

/** The identity documents that the company asks for. Each is submitted on its own. */
@Component({
  selector: 'app-kyc-upload',
  imports: [AppHeaderComponent, IonContent, KycCardComponent, LabelNamePipe, NoteComponent, WaitingComponent],
  template: `
    <app-app-header titleText="appmenu.accountmanagement.kycdocument" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <ion-content>
      @if (kycDocuments(); as documents) {
        <app-note>{{ 'Member.AddMoney.FileuploadNote' | labelname }}</app-note>
        @for (document of documents; track document.KycDocumentId) {
          <app-kyc-card [document]="document" [isSaving]="isApiCallInProgress()" (submitted)="saveKYC($event)" />
        }
      } @else {
        <app-waiting [entry]="entry" />
      }
    </ion-content>
  `,
  styles: `app-note { padding: var(--s4) var(--gutter); }`,
})
export class KycUploadPage {
  private readonly feedback = inject(CommonUtilityService);
  /**
   * Both the list and the submission of a single record go through this service.
   */
  private readonly profile = inject(ProfileService);

  /**
   * The run's signal is handed on so that a load that has been given up cannot overwrite the list.
   */
  protected readonly entry = screenEntry([LabelGroup.KYCDocument], { load: (run) => this.getKYCDocuments(run) });
  /**
   * Undefined means not loaded yet. An empty list is loaded, and shows the note without cards.
   */
  protected readonly kycDocuments = signal<KycDocumentRecord[] | undefined>(undefined);
  /**
   * Shared by all cards, so none can be submitted while another is being saved.
   */
  protected readonly isApiCallInProgress = busy();

  /** What was not submitted is gone. */
  ionViewWillEnter(): void {
    // Going back to undefined brings the waiting view up again, and discards the cards together
    // with what was typed into them.
    this.kycDocuments.set(undefined);
  }

  /** What was submitted counts as the server's own until its next list is here. */
  protected async saveKYC(record: KycDocumentRecord): Promise<void> {
    await this.isApiCallInProgress.during(async () => {
      // The call takes a list, but just the submitted record is in it; changes in other cards are
      // not sent.
      const answer = await this.profile.updateKycDocuments({ kycDocumentList: [record] });
      // On a refusal the list is left untouched, so the member can correct the card and submit
      // again.
      if (!answer.ok) return this.feedback.showErrorToast(answer.text);
      this.feedback.showSuccessToast(answer.data);
      // Replaces the record with the same id and keeps the others and their order. If the reload
      // below fails, the card still has what was submitted. An undefined list stays undefined.
      this.kycDocuments.update((documents) => documents?.map((document) => (document.KycDocumentId === record.KycDocumentId ? record : document)));
      // Awaited within the busy span, so cards cannot be submitted until the reload has ended.
      await this.entry.enter();
    });
  }

  private async getKYCDocuments(run: AbortSignal): Promise<Outcome<unknown>> {
    const reply = await this.profile.getKycDocuments();
    // The request itself is not cancelled, so its answer is checked on arrival. An answer without
    // a list counts as an empty one, which ends the waiting view.
    if (reply.ok && !run.aborted) this.kycDocuments.set((reply.data.kycDocumentList ?? []).map(withReadableDates));
    return reply;
  }
}
