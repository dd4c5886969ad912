/*
 * Shows either an open closure request or the reasons from which one can be made, and moves
 * between the two. load fetches that state, closure follows it, and the list of reasons and the
 * request shown are computed from closure. closeAccount and cancelDeleteRequest both end in send,
 * which clears the state after a success and enters the screen again, so that the new state comes
 * from the server.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { writeMoment } from '../core/forms/dates';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { failure, type Outcome, serverError } from '../core/server/reply';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { MarkupPipe } from '../core/widgets/markup-pipe';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import type { ClosureRequest } from './access-records';
import { type AccountClosure, CloseAccountService } from './close-account-service';

/** A member asks the company to close the account, or withdraws the request while it is open. */
@Component({
  selector: 'app-about-terms-privacy',
  imports: [
    ActionsComponent,
    AppHeaderComponent,
    ButtonSpinnerComponent,
    ChoiceFieldComponent,
    IonButton,
    IonContent,
    LabelNamePipe,
    MarkupPipe,
    RecordCardComponent,
    WaitingComponent,
  ],
  templateUrl: './close-account-page.html',
  styles: `
    .band + * { margin-top: var(--s2); }
  `,
})
export class CloseAccountPage {
  private readonly api = inject(CloseAccountService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);

  protected readonly entry = screenEntry([LabelGroup.Ecommerce], { load: () => this.load() });
  protected readonly topic = signal('');
  /** Where the account stands; undefined until the server has said so, as after each change. */
  private readonly closure = linkedSignal(() => this.entry.data());
  /**
   * Ids become text because closeAccount compares them as text: reason 3 is offered as '3'. While
   * nothing is loaded the list is empty.
   */
  protected readonly deletionReasonList = computed(() => (this.closure()?.reasons ?? []).map(({ Id, Name }) => ({ Value: String(Id), Text: Name })));
  /** The chosen reason's id. */
  protected readonly reason = signal<string | number>('');
  /** A request is under way. */
  protected readonly confirmDeleteReq = busy();
  /** Reasons to choose from mean that there is no request. */
  protected readonly request = computed(() => (this.deletionReasonList().length ? undefined : this.closure()?.request));
  protected readonly rows: RecordRow<ClosureRequest>[] = [
    { label: 'admin.Support.Enquiry.Fields.CreatedOnUtc', text: ({ CreatedOnUtc }) => writeMoment(CreatedOnUtc, 'MMM D, YYYY') },
    { label: 'Account.Delete.Select.Reason', text: 'Description' },
  ];

  protected async closeAccount(): Promise<void> {
    // Nothing chosen is the empty string, which matches no id, so the member is asked to choose
    // before any question appears.
    const reason = this.closure()?.reasons?.find(({ Id }) => String(Id) === this.reason());
    if (!reason) return this.feedback.showErrorToast(this.labels.getLanguageResoureString('Account.Delete.Select.Reason.Placeholder'));
    const days = this.closure()?.days ?? '';
    const header = this.labels.getLanguageResoureString('confirm.delete.account');
    const note = this.labels.getLanguageResoureString('account.deletion.request.confirmation.note');
    // The note appears only for a number of days other than zero: '30' is put in place of {0},
    // while '' and '0' both become 0 and leave the message empty.
    const question = { header, message: Number(days) ? note.replace('{0}', days) : '', cssClass: 'warning-alert' };
    // The busy state covers the question as well as the request, from opening the alert to the end
    // of send.
    await this.confirmDeleteReq.during(async () => {
      const isSure = await new Promise<boolean>((answer, fail) => {
        // Turns the alert's callbacks into one answer. A promise settles once, so a close that
        // follows OK does not turn the yes into a no. If the alert cannot be shown, the promise
        // fails instead of waiting for ever.
        this.feedback.populateAlert({ ...question, cancel: true, onOk: () => answer(true), onClose: () => answer(false) }).catch(fail);
      });
      // The choice is made by id, but the server is sent the reason's key.
      if (isSure) await this.send(this.api.DeleteAccount(reason.Key));
    });
  }

  protected async cancelDeleteRequest(id: number): Promise<void> {
    await this.confirmDeleteReq.during(() => this.send(this.api.CancelDeleteAccount(id)));
  }

  private async send(request: Promise<Outcome<string>>): Promise<void> {
    const reply = await request;
    // A failure leaves the chosen reason and the state untouched, so the member can try again at
    // once.
    if (!reply.ok) return this.feedback.showErrorToast(reply.text);
    this.feedback.showSuccessToast(reply.data);
    this.reason.set('');
    // Takes the old request or reasons off the screen before the new state is fetched; otherwise
    // they could be used a second time meanwhile.
    this.closure.set(undefined);
    await this.entry.enter();
  }

  /** There is a request, which can be taken back at once, or there are reasons for one: then the member has to be told first what closing means. */
  private async load(): Promise<Outcome<AccountClosure>> {
    // Started before the other call so that the two run side by side. It is awaited only when
    // there are reasons to show, so a missing text does not stand in the way of withdrawing a
    // request.
    const coming = this.getTopic();
    const closure = await this.api.GetDeleteAccountRequest();
    if (!closure.ok) return closure;
    // Without reasons there has to be a request. An answer with neither would leave nothing to
    // show and counts as a server error.
    if (!closure.data.reasons?.length) return closure.data.request ? closure : failure(serverError);
    const topic = await coming;
    return topic.ok ? closure : topic;
  }

  private async getTopic(): Promise<Outcome<string>> {
    const reply = await this.api.GetAllTopicReport('DeleteAccount');
    // The text is stored as soon as it comes, even when load has already returned without waiting
    // for it.
    if (reply.ok) this.topic.set(reply.data);
    return reply;
  }
}
