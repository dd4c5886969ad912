/*
 * Lists received messages, or those of the folder given in the navigation state, and lets the
 * member open, move or delete them. Selecting starts elsewhere: the popover menu publishes an
 * event, the page hears it and shows checkboxes and the move and delete buttons. Both actions then
 * take the same path: fix the chosen messages, ask for confirmation, call the server, drop the
 * rows and load the list again. The folders offered as targets for a move arrive with the messages
 * themselves. Closing the confirmation ends the selection.
 */
import { Component, inject, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import createOutline from 'ionicons/create-outline.svg';
import folderOpenOutline from 'ionicons/folder-open-outline.svg';
import trashOutline from 'ionicons/trash-outline.svg';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { type Page, PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success, type Outcome } from '../core/server/reply';
import { EventService } from '../core/state/event-service';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { CommunicationService } from './communication-service';
import { idList, isFolder, type FolderOption, type FolderRow, type Id, type MessageRow } from './communication-types';
import { MarkedRows } from './marked-rows';
import { MessageRowComponent } from './message-row';
import { openedFrom } from './opened-message';
import { messageMenu } from './menu-popover-page';

/** The messages that the member has received, or those of one folder. */
@Component({
  selector: 'app-inbox',
  imports: [AppHeaderComponent, IonCheckbox, IonFab, IonFabButton, IonIcon, LabelNamePipe, MessageRowComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="publicstore.comunicationcenter.inbox"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowPopoverButton]="list.count() > 0"
      (openPopOver)="openMenu({ inboxmenu: true }, $event)"
    />
    <app-report>
      @if (isSelecting() && list.count()) {
        <ion-fab slot="fixed" horizontal="start">
          <ion-fab-button [attr.aria-label]="'communication.movemsg' | labelname" (click)="MoveToFolder()"><ion-icon name="folder-open-outline" /></ion-fab-button>
        </ion-fab>
      }
      @if (list.count()) {
        <ion-fab slot="fixed" horizontal="end">
          @if (isSelecting()) {
            <ion-fab-button color="danger" [attr.aria-label]="'common.delete' | labelname" (click)="askToDelete()"><ion-icon name="trash-outline" /></ion-fab-button>
          } @else {
            <ion-fab-button [attr.aria-label]="'PublicStore.ComunicationCenter.ComposeMessage' | labelname" (click)="navigator.forward('/compose-message')">
              <ion-icon name="create-outline" />
            </ion-fab-button>
          }
        </ion-fab>
      }
      <app-message-row *reportRow="let message of list" [date]="message.Date" [isRead]="message.IsRead" (open)="open(message)">
        {{ message.From }}
        <ng-container ngProjectAs="[subject]">Subject: {{ message.Subject }}</ng-container>
        @if (isSelecting()) {
          <ion-checkbox
            [attr.aria-label]="[message.From, message.Subject].join(', ')"
            [checked]="ticks.has(message)"
            (ionChange)="ticks.mark(message, $event.detail.checked)"
          />
        }
      </app-message-row>
    </app-report>
  `,
  styles: `ion-checkbox { flex: none; padding: 14px 0 14px var(--s4); }`,
})
export class InboxPage {
  private readonly communication = inject(CommunicationService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly text = ownTexts({
    'common.cancel': 'Cancel',
    'common.warning': 'Warning',
    'inbox.movealert.message': 'Move the selected messages to this folder?',
    'admin.common.messages.deleteconfirmation': 'Delete the selected messages?',
  });
  protected readonly navigator = inject(Navigator);
  protected readonly openMenu = messageMenu();

  /** Each folder opens an inbox of its own. */
  private readonly folder = this.navigator.state<{ folder: FolderRow }>().folder;
  /**
   * Targets for a move, filled by the keep function in getInboxData. Until an answer with folders
   * has been taken over, the sheet offers just the cancel button.
   */
  private folders: readonly FolderOption[] = [];
  protected readonly list = new PagedList<MessageRow>(() => this.getInboxData(), 'alert');
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman, LabelGroup.Dashboard], { load: () => this.list.renew() });
  /**
   * Switched on by the menu's event and off when the confirmation closes. It decides whether
   * checkboxes show and whether the button at the end deletes or composes.
   */
  protected readonly isSelecting = signal(false);
  /**
   * Held by row object, so after a renewal the new rows start out unticked.
   */
  protected readonly ticks = new MarkedRows<MessageRow>();

  constructor() {
    addIcons({ createOutline, folderOpenOutline, trashOutline });
    // MenuPopoverPage publishes this event when its delete entry is tapped. The menu has no direct
    // link to this page, and of the event's flags just isDeleteMove matters here.
    inject(EventService).fooSubject.listen(({ dataOption }) => this.isSelecting.set(dataOption.isDeleteMove));
  }

  private async getInboxData(): Promise<Outcome<Page<MessageRow>>> {
    // Without a folder in the state, both arguments fall back to empty strings.
    const outcome = await this.communication.getInboxMsg(this.folder?.Id ?? '', this.folder?.FolderName ?? '');
    if (!outcome.ok) return outcome;
    // The fallback to an empty object lets an ok answer without data through as undefined rows,
    // where destructuring undefined would throw.
    const { inboxHeaderDataTable: rows, FoldersList } = outcome.data ?? {};
    // Handed to the list along with the page and not run here, so loading by itself doesn't change
    // the folders. When it runs, an empty or absent FoldersList leaves the earlier targets in
    // place.
    const keep = () => {
      if (FoldersList?.length) this.folders = FoldersList.filter(isFolder);
    };
    return success({ rows, more: false, keep });
  }

  protected open(message: MessageRow): void {
    // openedFrom gets the list as well as the message, because the details page can move on to the
    // neighbouring messages.
    void this.navigator.forward('/message-details', openedFrom(this.list, 'inbox', message));
  }

  protected async MoveToFolder(): Promise<void> {
    // Fixed before the sheet opens. The sheet and the question both wait for the member, and the
    // list may be renewed meanwhile; the move still concerns these rows.
    const messages = this.chosen();
    if (!messages.length) return;
    const folder = await this.feedback.askInSheet<Id>({
      buttons: [
        ...this.folders.map(({ Text, Value }) => ({ text: Text, data: Value })),
        { text: this.text('common.cancel'), role: 'cancel' },
      ],
    });
    // Cancelling yields undefined, as that button carries no data. The comparison is with
    // undefined and not a truth test, so a folder whose Value is 0 or empty would still count as
    // chosen. The question comes after the choice of folder, and onMove runs when it is confirmed.
    if (folder !== undefined) this.ask(this.text('inbox.movealert.message'), () => void this.onMove(folder, messages));
  }

  protected askToDelete(): void {
    const messages = this.chosen();
    // When nothing is ticked, chosen has already told the member, so there is nothing to do here.
    if (messages.length) this.ask(this.text('admin.common.messages.deleteconfirmation'), () => void this.onDelete(messages));
  }

  /** What the question is about, whatever a fresh list brings while it is open. */
  private chosen(): MessageRow[] {
    // Starts from the rows in the list and keeps the ticked ones, so the result is in list order
    // and leaves out ticked rows that are no longer listed.
    const messages = this.list.pages().flat().filter((message) => this.ticks.has(message));
    if (!messages.length) this.feedback.showErrorToast('Please select atlest one message');
    return messages;
  }

  /** The answer ends the selection, whatever it is; the ticks stay until the list is loaded again. */
  private ask(message: string, onOk: () => void): void {
    const header = this.text('common.warning');
    // onOk runs on agreement, while onClose puts the page back to plain reading. Hiding the
    // checkboxes doesn't disturb a move or delete under way, since the callbacks hold their own
    // array of messages.
    void this.feedback.populateAlert({ header, message, cssClass: 'question', onOk, cancel: true, onClose: () => this.isSelecting.set(false) });
  }

  private async onMove(folder: Id, messages: readonly MessageRow[]): Promise<void> {
    // One request covers the whole selection, with the ids joined by idList.
    const outcome = await this.communication.moveToFolder(folder, idList(messages));
    // A refused or failed move leaves the rows in the list and their ticks set.
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    this.feedback.showInformativeToast(outcome.data);
    await this.renewWithout(messages);
  }

  /**
   * Runs after the confirmation. It differs from onMove in the call and in how results are shown:
   * a failure goes to showFailure, not to an error toast.
   */
  private async onDelete(messages: readonly MessageRow[]): Promise<void> {
    const outcome = await this.communication.deleteMessageApi(idList(messages));
    if (!outcome.ok) return this.feedback.showFailure(outcome);
    this.feedback.showSuccessToast(outcome.data);
    await this.renewWithout(messages);
  }

  private renewWithout(gone: readonly MessageRow[]): Promise<void> {
    // Dropping comes first, so the moved or deleted rows leave the list without waiting for the
    // server. The renewal then replaces the remaining rows, which also clears their ticks.
    this.list.drop(gone);
    return this.list.renew();
  }
}
