/*
 * Lets a member write a message or answer one, depending on whether a message was handed over in
 * the navigation state. What is sent comes from two places: `fields` holds receiver, subject and
 * body, while `model` holds the rest, such as the selected ids and whatever the server put in. For
 * a new message the list of downlines is fetched in the background from the start; the picker
 * screen gets it and returns the ticked rows through an event. `send` joins both parts and then
 * prepares the form for the next message.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { form, FormField, required, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { errorScroll } from '../core/forms/error-scroll';
import { TextFieldComponent } from '../core/forms/text-field';
import { Navigator } from '../core/navigation/navigator';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { EventService } from '../core/state/event-service';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { CommunicationService } from './communication-service';
import type { ComposeMessageModel, DownlineRow, MessageRow } from './communication-types';

/**
 * The receivers are strings here so that they match the values of the choice field; `send` turns
 * them into numbers, '2' into 2.
 */
const company = '0';
const someDownlines = '2';
/**
 * Also the parameter of the downline search. It is shared, so `model` is replaced by a new object
 * and not changed in place.
 */
const blank: ComposeMessageModel = { ComposeMsgSubject: '', Body: '', MessageTo: 0 };

/** A message to the company or to members of the downline. An answer goes to the company, whoever wrote the message. */
@Component({
  selector: 'app-compose-message',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, ChoiceFieldComponent, FormField, IonButton, IonContent, LabelNamePipe, TextFieldComponent,
    WaitingComponent,
  ],
  template: `
    <app-app-header
      [titleText]="reply ? 'Publicstore.CommunicationCenter.Inbox.Reply' : 'PublicStore.ComunicationCenter.ComposeMessage'"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
    />
    @if (entry.ready()) {
      <ion-content>
        <section class="band form">
          @if (reply) {
            <app-text-field [readonly]="true" [value]="'Admin' | labelname" [label]="'composemessage.label.messageto' | labelname" />
          } @else {
            <div>
              <app-choice-field [formField]="fields.MessageTo" [options]="receivers" [label]="'composemessage.label.messageto' | labelname" />
              @if (isToDownlines()) {
                <button type="button" class="link" [disabled]="isWaiting()" (click)="goToSelectDownline()">
                  <app-button-spinner [busy]="isWaiting()">{{ 'app.composemessage.selectdownline' | labelname }} ({{ selected().length }})</app-button-spinner>
                </button>
              }
            </div>
          }
          <app-text-field [formField]="fields.ComposeMsgSubject" [label]="'Publicstore.CommunicationCenter.Subject' | labelname" />
          <app-text-field [rows]="4" [formField]="fields.Body" [label]="'Publicstore.CommunicationCenter.Body' | labelname" />
        </section>
      </ion-content>
      <app-actions>
        <ion-button [disabled]="fields().submitting()" (click)="onSend()">
          <app-button-spinner [busy]="fields().submitting()">{{ 'Admin.Common.SendComposeMessage' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    } @else {
      <ion-content><app-waiting [entry]="entry" /></ion-content>
    }
  `,
})
export class ComposeMessagePage {
  private readonly communication = inject(CommunicationService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly isOnTop = onTop();
  private readonly screen = inject(DestroyRef);
  private readonly showFirstError = errorScroll();

  /** The message that is answered. */
  protected readonly reply = this.navigator.state<{ reply: MessageRow }>().reply;
  protected readonly receivers = [
    { Value: company, label: 'Admin' },
    { Value: someDownlines, label: 'publicstore.comunicationcenter.composemessage.downlines' },
  ];
  /** What is sent but for the fields. */
  private model = blank;
  /**
   * An answer starts with the subject of the message it belongs to. Its receiver stays the
   * company, because the template then shows no choice.
   */
  protected readonly fields = form(signal({ MessageTo: company, ComposeMsgSubject: this.reply?.Subject ?? '', Body: '' }), (path) => {
    required(path.ComposeMsgSubject, { message: 'PlublicStore.CommunicationCenter.SubjectRequired' });
    required(path.Body, { message: 'PlublicStore.CommunicationCenter.MessageRequired' });
  });
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman, LabelGroup.ComposeMessage], {
    load: () => (this.reply ? this.replyMesssage(this.reply) : this.getComposeMessage()),
    once: true,
  });

  /**
   * Holds the promise, not the result, so the constructor and the button share one request even
   * while it is still running.
   */
  private search: ReturnType<CommunicationService['getSerchedDownlines']> | undefined;
  /** As the picker has left it. */
  private readonly downline = signal<readonly DownlineRow[] | undefined>(undefined);
  /**
   * Empty until the picker has been used, since `downline` is undefined until then.
   */
  protected readonly selected = computed(() => this.downline()?.filter(({ isChecked }) => isChecked) ?? []);
  protected readonly isToDownlines = computed(() => this.fields.MessageTo().value() === someDownlines);
  protected readonly isWaiting = busy();

  constructor() {
    inject(EventService).downlineSubject.listen(({ downline }) => this.choose(downline as readonly DownlineRow[]));
    // An answer needs no downlines. For a new message only a refusal is reported at this point; if
    // no answer came, nothing is said, and tapping the button tries again.
    if (!this.reply) void this.getSearchResult().then((outcome) => outcome.ok || !outcome.refused || this.tell(outcome));
  }

  /** The member can write without what the server would have begun. */
  private async getComposeMessage(): Promise<void> {
    const outcome = await this.communication.getComposeMessage();
    if (!outcome.ok) return outcome.refused && this.tell(outcome);
    if (!outcome.data) return;
    // Kept whole, so that fields the form does not show go back to the server with the message.
    this.model = outcome.data;
    const { ComposeMsgSubject, Body } = outcome.data;
    // Sets the receiver to the company whatever the server's draft says. Subject and body may be
    // missing despite their types and then become ''.
    this.fields().reset({ MessageTo: company, ComposeMsgSubject: ComposeMsgSubject ?? '', Body: Body ?? '' });
  }

  private async replyMesssage({ Id }: MessageRow): Promise<void> {
    // Only a failure matters here; the data of the answer is not used, as the subject comes from
    // the message itself.
    const outcome = await this.communication.getreplyMessage(Id);
    if (!outcome.ok) this.tell(outcome);
  }

  /** Who has left need not know what could not be fetched. */
  private tell(failure: { text: string; refused?: true }): void {
    if (!this.screen.destroyed) this.feedback.showFailure(failure);
  }

  /** Under way since the screen was opened. After a failure the next call tries again. */
  private async getSearchResult() {
    this.search ??= this.communication.getSerchedDownlines(blank);
    const outcome = await this.search;
    // Dropping the failed promise is what lets the next call start a new request; a successful one
    // is kept and reused for as long as the screen lives.
    if (!outcome.ok) this.search = undefined;
    return outcome;
  }

  protected async goToSelectDownline(): Promise<void> {
    const outcome = await this.isWaiting.during(() => this.getSearchResult());
    if (!outcome) return;
    if (!outcome.ok) return this.tell(outcome);
    // The wait may have been long: the picker must not open over a screen to which the member has
    // gone meanwhile.
    if (!this.isOnTop()) return;
    // Rows that came back from the picker go before the server's, so earlier ticks are still there
    // when it is opened again.
    await this.navigator.forward('/select-downline', { downline: this.downline() ?? outcome.data?.composeMessageDataTable ?? [] });
  }

  private choose(downline: readonly DownlineRow[] | undefined): void {
    // Must come first, because `selected` is computed from this signal and is read in the next
    // step.
    this.downline.set(downline);
    const [first, ...others] = this.selected().map(({ Id }) => Id);
    // No ticked row gives null, a single one its id unchanged, such as 7, and several a text such
    // as '7,9'. Unlike idList, this puts no comma at the end.
    this.model = { ...this.model, SelectedIds: others.length ? [first, ...others].join() : (first ?? null) };
  }

  protected onSend(): void {
    // The ticked rows are not a field of the form, so its validation cannot notice that none is
    // chosen.
    if (this.isToDownlines() && !this.selected().length) return this.feedback.showErrorToast('Please select Downline');
    void submit(this.fields, { action: () => this.send(), onInvalid: this.showFirstError });
  }

  private async send(): Promise<void> {
    // The object itself is remembered: any edit gives the form a new value object, so comparing
    // the two after the call shows whether the member has typed meanwhile.
    const sent = this.fields().value();
    const { MessageTo, ...texts } = sent;
    // The order matters: texts and receiver are spread after the model and so replace what the
    // server's draft had in their place, while SelectedIds comes from the model.
    const outcome = await this.communication.sendMessage({ ...this.model, ...texts, MessageTo: Number(MessageTo) });
    if (!outcome.ok) return this.feedback.showFailure(outcome);
    this.feedback.showSuccessToast(outcome.data);
    // Who has gone on writing is at the next message.
    if (this.fields().value() !== sent) return;
    // The chosen receiver stays for the next message; only subject and body are emptied.
    this.fields().reset({ MessageTo, ComposeMsgSubject: '', Body: '' });
    // Goes through `choose` so that SelectedIds becomes null together with the ticks. Clearing the
    // rows alone would leave the former ids in the model, and the next message would carry them.
    this.choose(this.downline()?.map((row) => ({ ...row, isChecked: false })));
  }
}
