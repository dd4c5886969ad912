/*
 * Shows one message out of a list handed over in the navigation state and moves through that list
 * by swipes or chips. The array stays fixed while the page lives, and one index signal, at,
 * decides which message is shown. Stepping back from the first message leaves the page, while
 * stepping on from the last does nothing. Deleting asks first, then calls the server, tells the
 * list the message came from and leaves.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import arrowRedoOutline from 'ionicons/arrow-redo-outline.svg';
import arrowUndoOutline from 'ionicons/arrow-undo-outline.svg';
import chevronBack from 'ionicons/chevron-back.svg';
import chevronForward from 'ionicons/chevron-forward.svg';
import trashOutline from 'ionicons/trash-outline.svg';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { IonIcon } from '../core/widgets/icons';
import { MarkupPipe } from '../core/widgets/markup-pipe';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { CommunicationService } from './communication-service';
import type { OpenedMessage } from './opened-message';
import { SwipeDirective } from './swipe-directive';

/** A message. The others of its list are a swipe away. */
@Component({
  selector: 'app-message-details',
  imports: [AppHeaderComponent, IonContent, IonFooter, IonIcon, LabelNamePipe, MarkupPipe, NoRecordFoundComponent, SwipeDirective],
  templateUrl: './message-details-page.html',
  styleUrl: './message-details-page.scss',
})
export class MessageDetailsPage {
  private readonly communication = inject(CommunicationService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly isOnTop = onTop();

  private readonly opened = this.navigator.state<OpenedMessage>();
  /**
   * When the page is opened without state the array is empty, message() is undefined and
   * deleteMessage does nothing.
   */
  private readonly messages = this.opened.messages ?? [];
  private readonly at = signal(this.opened.at ?? 0);
  /**
   * Follows the index, so a swipe changes what is shown without a new navigation.
   */
  protected readonly message = computed(() => this.messages.at(this.at()));
  protected readonly isDeleting = busy();
  protected readonly entry = screenEntry([LabelGroup.Ecommerce], { once: true });

  /**
   * Previous and next call the same methods as the swipes, so buttons and gestures keep the same
   * limits. Reply is off for messages opened from the sent list; that is worked out once, since
   * the opening page can't change.
   */
  protected readonly chips = [
    { label: 'common.prev', icon: chevronBack, tap: () => this.onSwipeLeft() },
    { label: 'common.uppercase.delete', icon: trashOutline, tap: () => this.delete() },
    { label: 'common.reply', icon: arrowUndoOutline, tap: () => this.reply(), isOff: this.opened.page === 'sent-message' },
    { label: 'common.fwd', icon: arrowRedoOutline, tap: () => undefined, isOff: true },
    { label: 'common.next', icon: chevronForward, tap: () => this.onSwipeRight() },
  ];

  protected onSwipeRight(): void {
    // Stops at the last message. Of five messages, index 3 goes to min(4, 4) = 4, and from 4 it is
    // min(5, 4) = 4 again.
    this.at.update((at) => Math.min(at + 1, this.messages.length - 1));
  }

  /** Before the first message lies its list. */
  protected onSwipeLeft(): void {
    if (this.at() > 0) this.at.update((at) => at - 1);
    else void this.navigator.leave();
  }

  private delete(): void {
    void this.feedback.populateAlert({
      header: 'Warning!',
      message: 'Are You sure To Delete',
      cssClass: 'question',
      okText: 'Okay',
      cancelText: 'Cancel',
      cancel: true,
      // The message to delete is picked when the member agrees, not when the question opens.
      onOk: () => void this.deleteMessage(),
    });
  }

  private async deleteMessage(): Promise<void> {
    // Held in a constant, because a swipe during the request can move the index. The callback
    // below must get the message that was sent for deletion, not the one then on screen.
    const message = this.message();
    // With no message the && yields undefined without a call, so the next line covers this case
    // along with a missing outcome.
    const outcome = message && (await this.isDeleting.during(() => this.communication.deleteMessageApi(message.Id)));
    if (!outcome) return;
    if (!outcome.ok) return this.feedback.showFailure(outcome);
    this.feedback.showSuccessToast(outcome.data);
    // Optional, as the opener may not have given a callback. It comes before leaving, so the list
    // hears of the deletion even when this page is no longer on top.
    this.opened.deleted?.(message);
    // If the member has gone on to another screen during the request, leaving now would close that
    // one instead.
    if (this.isOnTop()) await this.navigator.leave();
  }

  private reply(): void {
    // The compose page gets the message now on screen, not the one the page was opened with.
    void this.navigator.forward('/compose-message', { reply: this.message() });
  }
}
