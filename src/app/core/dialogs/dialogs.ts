import { inject, Service, type Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';

/** Opens components as dialogs. They close themselves through Ionic's `ModalController`. */
@Service()
export class Dialogs {
  private readonly modals = inject(ModalController);

  /** Waits until the dialog is closed; answers what it was closed with, or undefined when nothing was chosen. */
  async open<T>(component: Type<unknown>, inputs?: object, look?: Omit<ModalOptions, 'component' | 'componentProps'>): Promise<T | undefined> {
    const dialog = await this.modals.create({ ...look, component, componentProps: { ...inputs } });
    await dialog.present();
    return (await dialog.onDidDismiss<T>()).data;
  }
}
