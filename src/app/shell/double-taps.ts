/** So soon, in milliseconds, and so near, in pixels, the second tap of a double tap follows. */
const soon = 300;
const near = 30;

const layers = '.ion-page, ion-modal, ion-popover, ion-alert, ion-action-sheet, ion-menu, [data-shows]';

/**
 * When the first tap of a double tap opens or closes a screen, the second one does not count: not for what lies in that place now, since
 * the buttons that finish a screen all stand at its foot, nor for the screen before, which may still show. Keys are exact, and so is a
 * mouse, but for double clicks. A part of a screen that changes as a whole is like another screen: it names in `data-shows` what it shows.
 */
export function dropSecondTaps(): void {
  let last: { event: PointerEvent; layer: Element | string | null; address: string } | undefined;
  document.addEventListener(
    'click',
    (event) => {
      if (event.pointerType === '') return;
      const now = { event, layer: layerOf(event.target as Element), address: location.href };
      if (last && (now.layer !== last.layer || now.address !== last.address) && isSecond(event, last.event)) {
        event.preventDefault();
        event.stopImmediatePropagation();
      }
      last = now;
    },
    { capture: true },
  );
}

const isSecond = (event: PointerEvent, first: PointerEvent): boolean =>
  event.pointerType === 'mouse' ? event.detail > 1 : event.timeStamp - first.timeStamp < soon && distance(event, first) < near;

function layerOf(tapped: Element): Element | string | null {
  const layer = tapped.closest(layers);
  return layer?.getAttribute('data-shows') ?? layer;
}

const distance = (one: PointerEvent, other: PointerEvent) => Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);
