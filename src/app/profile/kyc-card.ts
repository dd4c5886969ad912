/*
 * Lets the member fill in one identity document and emits the completed record for the parent to
 * submit. The form, the picture uploads and the bank lookup all work on one signal, entered, which
 * is drawn from the document and drawn again when a new one arrives. Pictures are uploaded and
 * removed at the server straight away, but the parent learns of the new picture ids only with the
 * submitted record. Answers can arrive late, so the methods compare the state after a wait with
 * what they started from.
 */
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { form, FormField, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { CameraService } from '../core/device/camera-service';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { DateFieldComponent } from '../core/forms/date-field';
import type { DatePickerOptions } from '../core/forms/date-picker-options';
import { today } from '../core/forms/dates';
import { errorScroll } from '../core/forms/error-scroll';
import { errorTexts } from '../core/forms/error-texts';
import { TextFieldComponent } from '../core/forms/text-field';
import { RequestStatus } from '../core/state/enums';
import { Values } from '../core/state/values';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { NoteComponent } from '../core/widgets/note';
import { type RecordRow, RecordRowsComponent } from '../core/widgets/record-card';
import { StatusChipComponent, type Tone } from '../core/widgets/status-chip';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { DocumentPictureComponent } from './document-picture';
import { filledIn, renewed } from './entries';
import { entriesOf, hasNumber, hasPictures, isBank, isComplete, type KycEntries, kycRules, type Side, sides } from './kyc-document';
import { ProfileService } from './profile-service';
import type { KycDocumentRecord } from './profile-types';

/** The server writes "-" where it has nothing to say. */
const isSaid = (text: string | null | undefined): boolean => !!text && text !== '-';
/**
 * Adds to a row's own condition that the document is complete, so these rows stay hidden while it
 * can still be edited.
 */
const whenLocked = (show: (document: KycDocumentRecord) => boolean) => (document: KycDocumentRecord) => isComplete(document) && show(document);

/** One identity document: what the member files, and what the company says of it. What is approved can only be read. */
@Component({
  selector: 'app-kyc-card',
  host: { class: 'band form' },
  imports: [
    ButtonSpinnerComponent, ChoiceFieldComponent, DateFieldComponent, DocumentPictureComponent, FormField, IonButton, LabelNamePipe, NoteComponent,
    RecordRowsComponent, StatusChipComponent, TextFieldComponent,
  ],
  templateUrl: './kyc-card.html',
  styles: `
    :host { display: block; margin-bottom: var(--s2); }
    .top { display: flex; flex-wrap: wrap; align-items: start; justify-content: space-between; gap: var(--s3); }
    h2 { flex: 1 1 min-content; max-width: 100%; font: var(--t-head); overflow-wrap: break-word; }
    .wait { color: var(--wait); }
    .good { color: var(--good); }
    .bad { color: var(--bad); }
    .top div { text-align: end; }
    .top p { margin-top: var(--s1); font: var(--t-small); }
    app-note, app-record-rows { margin-top: var(--s3); }
  `,
})
export class KycCardComponent {
  private readonly camera = inject(CameraService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly profile = inject(ProfileService);
  private readonly showFirstError = errorScroll();
  private readonly values = inject(Values);

  readonly document = input.required<KycDocumentRecord>();
  /** Any document is being submitted. */
  readonly isSaving = input.required<boolean>();
  readonly submitted = output<KycDocumentRecord>();

  /** A new record of the server leaves alone what has been entered and not submitted. */
  protected readonly entered = linkedSignal<KycDocumentRecord, KycEntries>({
    source: this.document,
    // The first document, and one that is complete, is taken as told. Otherwise the entries are
    // compared with the previous document: if that said "P1", the member typed "P12" and the new
    // one says "P9", then "P12" stays. Had nothing been typed, "P9" would replace "P1".
    computation: (document, before) => {
      const told = entriesOf(document);
      return before && !isComplete(document) ? renewed(before.value, entriesOf(before.source), told) : told;
    },
  });
  /**
   * The document is passed as a signal, not as a value, so the rules follow a new record without
   * the form being built again.
   */
  protected readonly fields = form(this.entered, (path) => kycRules(path, this.document));
  protected readonly frontError = errorTexts({
    touched: computed(() => this.fields.DocumentImage1PictureId().touched()),
    errors: computed(() => this.fields.DocumentImage1PictureId().errors()),
  });
  /** The side whose picture is made ready, or on its way. */
  protected readonly sending = signal<Side | undefined>(undefined);
  protected readonly removing = signal<Side | undefined>(undefined);
  /**
   * The latest bank lookup, which saveKYC() waits for. Before the first one it is undefined, and
   * the wait passes at once.
   */
  private lookup: Promise<void> | undefined;
  protected readonly accountTypes = computed(() => (this.document().AccountType ?? []).map((type) => ({ Value: type, Text: type })));

  protected readonly sides = sides;
  protected readonly isBank = isBank;
  protected readonly isComplete = isComplete;
  protected readonly isSaid = isSaid;
  protected readonly hasNumber = hasNumber;
  protected readonly hasPictures = hasPictures;
  protected readonly expiryDates: DatePickerOptions = { min: today, form: 'MM/DD/YYYY', clears: true };
  /**
   * The values are what the record stores as KYCDocDtlsMPD_AVStype. proofOf() finds the label by
   * strict comparison, so they have to remain strings.
   */
  protected readonly proofs = [
    { Value: '1', label: 'account.fields.avs.s' },
    { Value: '2', label: 'account.fields.avs.p' },
  ];
  /** A document with another status has no name. */
  protected readonly tones: Partial<Record<number, Tone>> = {
    0: 'wait',
    4: 'wait',
    [RequestStatus.Pending]: 'wait',
    [RequestStatus.Complete]: 'good',
    [RequestStatus.Rejected]: 'bad',
  };
  /**
   * The details appear only for a complete document. The upload date and the remark appear in any
   * status, provided the server says something in them.
   */
  protected readonly rows: RecordRow<KycDocumentRecord>[] = [
    { label: 'admin.kyc.fields.docno', text: 'DocumentId', when: whenLocked(hasNumber) },
    { label: 'admin.kyc.fields.expirydate', text: 'ExpiryDate', when: whenLocked((document) => hasPictures(document) && !!document.ApplyValidity) },
    { label: 'KYCDocumentMember.Fields.KYCDocDtlsMPD_ChqPayTo', text: 'KYCDocDtlsMPD_AccNo', when: whenLocked(isBank) },
    { label: 'KYCDocumentMember.Fields.KYCDocDtlsBankHolderName', text: 'KYCDocDtlsBankHolderName', when: whenLocked(isBank) },
    { label: 'KYCDocumentMember.Fields.KYCDocDtlsMPD_AccType', text: (document) => entriesOf(document).KYCDocDtlsMPD_AccType, when: whenLocked(isBank) },
    { label: 'KYCDocumentMember.Fields.KYCDocDtlsMPD_IFSDCode', text: 'KYCDocDtlsMPD_IFSDCode', when: whenLocked(isBank) },
    { label: 'KYCDocumentMember.Fields.KYCDocDtlsMPD_Bank', text: 'KYCDocDtlsMPD_Bank', when: whenLocked(isBank) },
    { label: 'Account.Fields.AVSFlag', text: (document) => this.proofOf(document), when: whenLocked(isBank) },
    { label: 'Account.Fields.AVSNumber', text: 'KYCDocDtlsMPD_AVSNumber', when: whenLocked(isBank) },
    { label: 'kycdocumentmember.fields.uploadeddate', text: 'UploadedDate', when: ({ UploadedDate }) => isSaid(UploadedDate) },
    { label: 'account.fields.kyc.remark', text: 'RejectionReason', when: ({ RejectionReason }) => isSaid(RejectionReason) },
  ];

  /** Who taps right after typing the code of another bank means that bank. */
  protected saveKYC(): void {
    const action = async () => {
      // The entries are read after this wait, so that the bank and branch just found are part of
      // what is submitted. A lookup that gets a failed answer still ends normally, and the bank
      // then goes out as entered.
      await this.lookup;
      // What was empty and still is keeps the record's own form: a null that shows as an empty
      // entry goes back as null.
      this.submitted.emit({ ...filledIn(this.document(), this.entered()), isSubmited: true });
    };
    void submit(this.fields, { action, onInvalid: this.showFirstError });
  }

  protected async openOptionSheet(side: Side): Promise<void> {
    const header = this.labels.getLanguageResoureString('account.fields.image');
    // The side is marked by the callback rather than before the sheet opens.
    const picture = await this.camera.choosePicture({ header, limit: 4, small: true, chosen: () => this.sending.set(side) });
    // The other side's was chosen since.
    if (picture.ok && this.sending() !== side) return;
    // If choosing failed, nothing is uploaded and that failure is carried on to the toast below.
    const stored = picture.ok ? await this.profile.uploadFile(picture.data, this.document().Name, this.entered().DocumentId) : picture;
    // By now the other side may be on its way, and clearing its mark would end its spinner too
    // early. The stored picture is still kept, as each side has entries of its own.
    if (this.sending() === side) this.sending.set(undefined);
    if (stored.ok) this.keepPicture(side, stored.data.cid, this.values.BaseURL + stored.data.a);
    else this.feedback.showErrorToast(stored.text);
  }

  /** Only a picture that the server has told of belongs to what was submitted. */
  protected async removeKYCDoc(side: Side): Promise<void> {
    // Both are noted before the request, so it concerns the picture that was there at the tap even
    // if a new record arrives meanwhile.
    const [document, picture] = [this.document(), this.entered()[side.id]];
    this.removing.set(side);
    // The last argument tells whether the picture is the record's own: with 5 in the record it is
    // true for an entered 5, and false for an 8 that was uploaded since.
    const answer = await this.profile.removeKycDocuments(picture, document.KycDocumentId, side.number, picture === document[side.id]);
    this.removing.set(undefined);
    // An id of 0 means no picture, and kycRules() reports it as missing where a front picture is
    // required.
    if (answer.ok) this.keepPicture(side, 0, '');
    else this.feedback.showErrorToast(answer.text);
  }

  protected checkIfsc(): void {
    // Kept without being awaited, so typing goes on. A newer lookup takes the place of an older
    // one.
    this.lookup = this.findBank();
  }

  private async findBank(): Promise<void> {
    const code = this.entered().KYCDocDtlsMPD_IFSDCode;
    if (!code) return;
    const bank = await this.profile.getBankDtlsByIFSC(code);
    // A refusal is passed over in silence and leaves bank and branch as they are; other failures
    // are told.
    if (!bank.ok) return bank.refused ? undefined : this.feedback.showErrorToast(bank.text);
    // The code may have changed during the request. The answer for the old code is then dropped,
    // or it would put the wrong bank beside the new code.
    if (code !== this.entered().KYCDocDtlsMPD_IFSDCode) return;
    const { BankName: KYCDocDtlsMPD_Bank, BranchName: KYCDocDtlsMPD_Branch } = bank.data;
    this.entered.update((entries) => ({ ...entries, KYCDocDtlsMPD_Bank, KYCDocDtlsMPD_Branch }));
  }

  private proofOf(document: KycDocumentRecord): string {
    const key = this.proofs.find(({ Value }) => Value === entriesOf(document).KYCDocDtlsMPD_AVStype)?.label ?? '';
    // Shows the key itself if there is no text for it.
    return this.labels.getLanguageResoureString(key) || key;
  }

  private keepPicture(side: Side, id: number, address: string): void {
    // Id and address change in one update, so the picture shown and the id submitted belong
    // together.
    this.entered.update((entries) => ({ ...entries, [side.id]: id, [side.address]: address }));
  }
}
