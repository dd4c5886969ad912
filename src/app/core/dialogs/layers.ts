import { inject, Service } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { BrowserHistory } from '../navigation/browser-history';
import { EventService } from '../state/event-service';

type Layer = HTMLIonModalElement | HTMLIonMenuElement;

const overlays = 'ion-modal, ion-alert, ion-action-sheet, ion-popover, ion-loading';

/** Attributes of what outlives its screen: news about money, which must be read. */
export const lasting = { 'data-lasting': '' };

/** What lies on top of a screen belongs to it: it closes when its screen goes, and Back closes it before it leaves the screen. */
@Service()
export class Layers {
  private readonly events = inject(EventService);
  private readonly history = inject(BrowserHistory);
  private readonly router = inject(Router);
  /** The last one lies on top. */
  private open: Layer[] = [];
  /** What was made for a screen that has gone before it could open. */
  private readonly late = new WeakSet<Element>();
  private moves = 0;

  /** Call it once, before anything opens. */
  watch(): void {
    const on = (event: string, react: (layer: Layer) => void) => document.addEventListener(event, ({ target }) => react(target as Layer), { capture: true });
    on('willPresent', (overlay) => overlay.matches(overlays) && this.add(overlay));
    on('willDismiss', (overlay) => this.remove(overlay));
    on('ionWillOpen', (menu) => this.add(menu));
    on('ionDidClose', (menu) => this.remove(menu));
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) this.leave();
      else if (event instanceof NavigationEnd) this.history.cover();
    });
    this.events.memberLeft.subscribe(() => this.open.forEach((layer) => void close(layer)));
    this.history.layers = { count: () => this.open.length, close: () => this.closeTop() };
  }

  /** Waits for what is to open something, such as its file. Nothing comes of it once its screen has gone. */
  async unlessLeft<T>(awaited: Promise<T> | T): Promise<T | undefined> {
    const { moves } = this;
    const arrived = await awaited;
    return moves === this.moves ? arrived : undefined;
  }

  /** Makes an overlay that does not open over another screen, however long its file takes. */
  async make<T extends Element>(create: () => Promise<T>): Promise<T> {
    const { moves } = this;
    const overlay = await create();
    if (moves !== this.moves) this.late.add(overlay);
    return overlay;
  }

  /** Nothing when nothing lies on top, or when the notice of a lost connection covers it. */
  top(): Layer | undefined {
    return this.open.findLast(({ inert }) => !inert);
  }

  /** What Back does first. It does nothing else while work is under way, which ends by itself. */
  closeTop(): Promise<unknown> | undefined {
    const layer = this.top();
    if (!layer) return undefined;
    if (layer.matches('ion-loading')) return Promise.resolve();
    this.remove(layer);
    return close(layer);
  }

  private add(layer: Layer): void {
    if (this.late.has(layer) && !isLasting(layer)) {
      layer.style.display = 'none';
      return void close(layer);
    }
    this.open = [...this.open.filter((other) => other !== layer), layer];
    this.history.cover();
  }

  private remove(layer: Layer): void {
    this.open = this.open.filter((other) => other !== layer);
  }

  private leave(): void {
    this.moves++;
    for (const overlay of document.querySelectorAll(overlays)) this.late.add(overlay);
    for (const layer of this.open) if (!isLasting(layer)) void close(layer);
  }
}

/** An alert has its attributes on the box within. */
const isLasting = (layer: Element): boolean => layer.matches('[data-lasting]') || !!layer.querySelector('[data-lasting]');
const close = (layer: Layer): Promise<unknown> => ('dismiss' in layer ? layer.dismiss() : layer.close());
