/** So soon, in milliseconds, and so near, in pixels, the second tap of a double tap follows. */
const soon = 300;
const near = 30;

const layers = '.ion-page, ion-modal, ion-popover, ion-alert, ion-action-sheet, ion-menu, [data-shows]';

/**
 * When the first tap of a double tap opens or closes a screen, the second one does not count for what lies in that place now:
 * the buttons that finish a screen all stand at its foot. Mouse and keys are exact. A part of a screen that changes as a whole
 * is like another screen: it names in `data-shows` what it shows.
 */
export function dropSecondTaps(): void {
  let last: { event: PointerEvent; layer: Element | string | null } | undefined;
  document.addEventListener(
    'click',
    (event) => {
      if (['mouse', ''].includes(event.pointerType)) return;
      const layer = layerOf(event.target as Element);
      if (last && layer !== last.layer && event.timeStamp - last.event.timeStamp < soon && distance(event, last.event) < near) {
        event.preventDefault();
        event.stopImmediatePropagation();
      }
      last = { event, layer };
    },
    { capture: true },
  );
}

function layerOf(tapped: Element): Element | string | null {
  const layer = tapped.closest(layers);
  return layer?.getAttribute('data-shows') ?? layer;
}

const distance = (one: PointerEvent, other: PointerEvent) => Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);
