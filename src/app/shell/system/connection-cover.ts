import { afterNextRender, Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { ConnectionLostPage } from './connection-lost-page';

/** Lies over all that is open while the line is down, and leaves it as it was. What is told in the meantime comes on top. */
@Component({
  selector: 'app-connection-cover',
  imports: [ConnectionLostPage],
  template: '<app-connection-lost class="ion-page" />',
  host: { tabindex: '-1', role: 'dialog', 'aria-label': 'No Internet Access' },
  styles: ':host { position: absolute; inset: 0; z-index: 1; outline: 0; }',
})
export class ConnectionCover {
  constructor() {
    const cover = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const left = inject(DestroyRef);
    afterNextRender(() => {
      const focused = document.activeElement;
      moveFocus(cover);
      const beneath = [...document.querySelectorAll<HTMLElement>('ion-app > :not(app-connection-cover, ion-toast, [inert])')];
      for (const layer of beneath) layer.inert = true;
      const keys = capture(['keydown'], keepDialogs);
      left.onDestroy(() => {
        keys.abort();
        for (const layer of beneath) layer.inert = false;
        if (document.activeElement === document.body) moveFocus(focused);
      });
    });
  }
}

/** Escape would close the dialog beneath; it is for what has come on top. */
function keepDialogs(event: Event): void {
  const isOnTop = (event.target as Element).closest('ion-app > :not(app-connection-cover)');
  if ((event as KeyboardEvent).key === 'Escape' && !isOnTop) event.stopPropagation();
}

/** A field hears nothing of it: some ask the server when they are left. */
function moveFocus(target: Element | null): void {
  const moving = capture(['blur', 'focusout', 'focus', 'focusin'], (event) => event.stopImmediatePropagation());
  if (target instanceof HTMLElement) target.focus({ preventScroll: true });
  moving.abort();
}

/** Hears of the events before anybody else, until aborted. */
function capture(events: string[], handler: (event: Event) => void): AbortController {
  const watch = new AbortController();
  for (const name of events) addEventListener(name, handler, { capture: true, signal: watch.signal });
  return watch;
}
