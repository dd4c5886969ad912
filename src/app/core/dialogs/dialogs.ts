import { inject, Service, type Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { Navigator } from '../navigation/navigator';

/** Opens components as dialogs. */
@Service()
export class Dialogs {
  private readonly modals = inject(ModalController);
  private readonly navigator = inject(Navigator);

  /** Waits until the dialog is closed; answers what it was closed with, or undefined when nothing was chosen. */
  async open<T>(component: Type<unknown>, inputs?: object, look?: Omit<ModalOptions, 'component' | 'componentProps'>): Promise<T | undefined> {
    const dialog = await this.modals.create({ ...look, component, componentProps: { ...inputs } });
    await dialog.present();
    return (await dialog.onDidDismiss<T>()).data;
  }

  /** Closes the dialog on top. One that was opened by its path is a screen, and goes back. */
  async close(result?: unknown): Promise<void> {
    if (await this.modals.getTop()) await this.modals.dismiss(result);
    else await this.navigator.back();
  }
}
