import { inject, Service } from '@angular/core';
import { Dialogs } from '../dialogs/dialogs';
import type { PopupKind } from '../state/enums';
import { SuccessFailurePage } from './success-failure-page';

/** Tells the outcome of a transaction and waits until the member has closed it, in whatever way. */
@Service()
export class ResultPopup {
  private readonly dialogs = inject(Dialogs);

  /** With `iconOnly` a tap beside the card does not close it. */
  async show(ModalPopupType: PopupKind, Title: string, iconOnly = false): Promise<void> {
    await this.dialogs.open(SuccessFailurePage, { ModalPopupType, Title }, { cssClass: 'custom-modal-success', backdropDismiss: !iconOnly });
  }
}
