/** In what lies on top, Tab leads from the last stop to the first one, and back. Ionic's own way stays at the end of the menu and the calendar. */
export function circleTabs(top: () => Element | undefined): void {
  document.addEventListener(
    'keydown',
    (event) => {
      const layer = event.key === 'Tab' && top();
      if (!layer) return;
      const stops = [...stopsIn(layer)];
      const [end, start] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
      if (!start || focused() !== end) return;
      event.preventDefault();
      start.focus();
    },
    { capture: true },
  );
}

/** As they are seen, through the parts that components draw themselves. Ionic's guards at both ends are hidden from people. */
function* stopsIn(parent: Element): Generator<HTMLElement> {
  const slotted = parent instanceof HTMLSlotElement ? parent.assignedElements() : [];
  for (const child of slotted.length ? slotted : (parent.shadowRoot ?? parent).children) {
    if (!(child instanceof HTMLElement) || child.matches(':disabled, [inert], [aria-hidden="true"]')) continue;
    if (child.tabIndex >= 0 && child.getClientRects().length) yield child;
    yield* stopsIn(child);
  }
}

function focused(): Element | null {
  let { activeElement } = document;
  while (activeElement?.shadowRoot?.activeElement) ({ activeElement } = activeElement.shadowRoot);
  return activeElement;
}
