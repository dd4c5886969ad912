/*
 * Opens a small popover menu for a list of messages or folders and carries out its one entry. For
 * the inbox the entry just publishes an event that switches the page to selecting, and the page
 * does the deleting. For folders the menu does the work itself: it checks that some are ticked,
 * asks, calls the server and tells the opener through the deleted callback. messageMenu has to be
 * called while a screen is being built; the function it returns can be called at any later tap.
 */
import { Component, DestroyRef, inject, input, Service } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { PopoverController } from '@ionic/angular/popover-controller';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { screenEntry } from '../core/screen/screen-entry';
import { EventService } from '../core/state/event-service';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { CommunicationService } from './communication-service';
import { idList, type FolderRow } from './communication-types';

/**
 * Injected both by messageMenu and by the menu component, so the menu is opened and dismissed
 * through the same class.
 */
@Service()
class Popovers extends PopoverController {}

/**
 * Ionic sets componentProps by name, so these keys have to match the inputs of MenuPopoverPage.
 */
interface MenuInputs {
  inboxmenu?: true;
  /** The ticked ones. */
  folders?: readonly FolderRow[];
  /** They are gone. */
  deleted?: () => void;
}

/** While a screen is built: opens the menu of its list beside the tap. */
export function messageMenu(): (inputs: MenuInputs, event: Event) => Promise<void> {
  // inject works in an injection context, which the returned function no longer has when a tap
  // calls it.
  const popovers = inject(Popovers);
  return async (componentProps, event) => {
    // While a popover is open, another tap does nothing, so menus don't stack.
    if (await popovers.getTop()) return;
    // Passing the tap event makes Ionic place the popover beside the tapped element.
    const menu = await popovers.create({ component: MenuPopoverPage, componentProps: { ...componentProps }, event, htmlAttributes: { 'role': 'dialog', 'aria-label': 'More' } });
    await menu.present();
  };
}

/** What can be done with several messages or folders at once. */
@Component({
  selector: 'app-menu-popover',
  imports: [IonItem, IonList, LabelNamePipe],
  template: `
    @if (entry.ready()) {
      <ion-list>
        @if (inboxmenu()) {
          <ion-item button [detail]="false" (click)="select()">{{ 'common.delete' | labelname }}</ion-item>
        } @else {
          <ion-item button [detail]="false" (click)="askToDelete()">{{ 'common.Deletefolder' | labelname }}</ion-item>
        }
      </ion-list>
    }
  `,
})
export class MenuPopoverPage {
  private readonly communication = inject(CommunicationService);
  private readonly events = inject(EventService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly popovers = inject(Popovers);
  private readonly screen = inject(DestroyRef);
  private readonly text = ownTexts({
    'CommunicationCommon.popover.error.message': 'Select at least one folder.',
    'admin.common.folder.deleteconfirmation': 'Delete the selected folders?',
  });
  private readonly deleting = busy();

  readonly inboxmenu = input(false);
  readonly folders = input<readonly FolderRow[]>([]);
  readonly deleted = input<() => void>();
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman, LabelGroup.Dashboard], { when: 'told' });

  constructor() {
    void this.entry.enter();
  }

  /** The screen beneath lets the member choose, and asks before it deletes. */
  protected select(): void {
    // InboxPage listens for this and shows its checkboxes when isDeleteMove is true.
    this.events.fooSubject.publish({ dataOption: { isDeleteMove: true, isMove: false, isDelete: true } });
    void this.popovers.dismiss();
  }

  protected askToDelete(): void {
    // With no folder ticked there is a toast and no question; the menu stays open.
    if (!this.folders().length) return this.feedback.showErrorToast(this.text('CommunicationCommon.popover.error.message'));
    const message = this.text('admin.common.folder.deleteconfirmation');
    // The menu stays open beneath the question, and declining leaves it there.
    void this.feedback.populateAlert({ message, cssClass: 'question', onOk: () => void this.deleteFolders(), cancel: true });
  }

  private async deleteFolders(): Promise<void> {
    const outcome = await this.deleting.during(() => this.communication.deleteFolderApi(idList(this.folders())));
    // No outcome means nothing to report: no toast, and the opener isn't told.
    if (!outcome) return;
    if (!outcome.ok) return this.feedback.showFailure(outcome);
    this.feedback.showInformativeToast(outcome.data);
    // Called before the check below, so the opener's list is brought up to date even if the menu
    // has gone in the meantime.
    this.deleted()?.();
    // dismiss without an id closes the topmost popover, which could be a different one if this
    // menu is already destroyed.
    if (!this.screen.destroyed) await this.popovers.dismiss();
  }
}
