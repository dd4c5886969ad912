import { addIcons as register } from 'ionicons';

/** Makes icons known to `ion-icon` by their names. Those marked as text are drawn at once, others after a fetch. */
export function addIcons(icons: Record<string, string>): void {
  register(Object.fromEntries(Object.entries(icons).map(([name, address]) => [name, address.replace('svg+xml,', 'svg+xml;utf8,')])));
}
