import { inject, Service } from '@angular/core';
import { Dialogs } from '../dialogs/dialogs';
import { lasting } from '../dialogs/layers';
import { arrival } from '../feedback/inject-later';
import { serverError } from '../server/reply';
import { PopupKind } from '../state/enums';
import { EventService } from '../state/event-service';
import { StoredSession } from '../state/stored-session';
import { SuccessFailurePage } from './success-failure-page';

/** Tells the outcome of a transaction and waits until the member has closed it, in whatever way. */
@Service()
export class ResultPopup {
  private readonly dialogs = inject(Dialogs);
  private readonly session = inject(StoredSession);
  /** Until the last one has been closed. */
  private last: Promise<unknown> = Promise.resolve();

  constructor() {
    inject(EventService).memberLeft.subscribe(() => {
      this.last = Promise.resolve();
    });
  }

  /** One after the other: none covers what is still being read. With `iconOnly` a tap beside the card does not close it. */
  async show(ModalPopupType: PopupKind, text: string, iconOnly = false): Promise<void> {
    const Title = text || (ModalPopupType === PopupKind.Failure ? serverError : '');
    const look = { cssClass: 'custom-modal-success', backdropDismiss: !iconOnly, htmlAttributes: lasting };
    const free = Promise.all([this.last, arrival(() => import('../dialogs/modals'))]);
    const closed = this.session.unlessGone(free).then(() => this.dialogs.open(SuccessFailurePage, { ModalPopupType, Title }, look));
    this.last = closed.catch(() => undefined);
    await closed;
  }
}
