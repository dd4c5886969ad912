import { inject, Service, type Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { injectLater } from '../feedback/inject-later';
import { Navigator } from '../navigation/navigator';
import { Layers } from './layers';

/** Opens components as dialogs. */
@Service()
export class Dialogs {
  private readonly modals = injectLater(() => import('./modals').then((file) => file.Modals));
  private readonly layers = inject(Layers);
  private readonly navigator = inject(Navigator);
  /** What is open or on its way, with its inputs as text. */
  private readonly shown = new Map<Type<unknown>, string>();

  /**
   * Waits until the dialog is closed; answers what it was closed with, or undefined when nothing was chosen.
   * A component that loads with the tap is handed over as a promise, so that the dialog does not open over another screen.
   * A double tap opens one; its second tap chooses nothing.
   */
  async open<T>(dialog: Type<unknown> | Promise<Type<unknown>>, inputs: object = {}, look?: Omit<ModalOptions, 'component' | 'componentProps'>): Promise<T | undefined> {
    const text = JSON.stringify(inputs);
    const component = await this.layers.unlessLeft(dialog);
    if (!component || this.shown.get(component) === text) return undefined;
    this.shown.set(component, text);
    try {
      return await this.show<T>({ ...look, component, componentProps: { ...inputs } });
    } finally {
      this.shown.delete(component);
    }
  }

  /** Closes the dialog on top. One that was opened by its path is a screen, and goes back; one that is closing already does not. */
  async close(result?: unknown): Promise<void> {
    const isScreen = !this.shown.size;
    const modals = await this.modals();
    if (await modals.getTop()) await modals.dismiss(result);
    else if (isScreen) await this.navigator.leave();
  }

  private async show<T>(options: ModalOptions): Promise<T | undefined> {
    const dialog = await this.layers.make(async () => (await this.modals()).create(options));
    await dialog.present();
    return (await dialog.onDidDismiss<T>()).data;
  }
}
