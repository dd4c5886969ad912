import { inject, Service, type Type } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import type { ModalOptions } from '@ionic/angular';
import { injectLater } from '../feedback/inject-later';
import { Navigator } from '../navigation/navigator';

/** Opens components as dialogs. */
@Service()
export class Dialogs {
  private readonly modals = injectLater(() => import('./modals').then((file) => file.Modals));
  private readonly router = inject(Router);
  private readonly navigator = inject(Navigator);
  /** What is open or on its way, with its inputs as text. */
  private readonly shown = new Map<Type<unknown>, string>();

  /**
   * Waits until the dialog is closed; answers what it was closed with, or undefined when nothing was chosen.
   * It closes too when another screen takes the place of the one beneath, such as sign-in after the end of a login.
   * A double tap opens one; its second tap chooses nothing.
   */
  async open<T>(component: Type<unknown>, inputs: object = {}, look?: Omit<ModalOptions, 'component' | 'componentProps'>): Promise<T | undefined> {
    const text = JSON.stringify(inputs);
    if (this.shown.get(component) === text) return undefined;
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
    const dialog = await (await this.modals()).create(options);
    const moves = this.router.events.subscribe((event) => event instanceof NavigationStart && void dialog.dismiss());
    await dialog.present();
    const { data } = await dialog.onDidDismiss<T>();
    moves.unsubscribe();
    return data;
  }
}
