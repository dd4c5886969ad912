import { inject, Service } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import type { PopupKind } from '../state/enums';
import { SuccessFailurePage } from './success-failure-page';

/** Tells the outcome of a transaction and waits until the member has closed it, in whatever way. */
@Service()
export class ResultPopup {
  private readonly modals = inject(ModalController);

  /** With `iconOnly` a tap beside the card does not close it. */
  async show(ModalPopupType: PopupKind, Title: string, iconOnly = false): Promise<void> {
    const popup = await this.modals.create({
      component: SuccessFailurePage,
      componentProps: { ModalPopupType, Title },
      cssClass: 'custom-modal-success',
      backdropDismiss: !iconOnly,
    });
    await popup.present();
    await popup.onDidDismiss();
  }
}
