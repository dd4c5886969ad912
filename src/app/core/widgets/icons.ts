import { Component, input } from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-icon.js';
import { addIcons as register } from 'ionicons';

defineCustomElement();

/** Marked as text, an icon is drawn at once; `ion-icon` would fetch it otherwise. */
const asText = (address: string) => address.replace('svg+xml,', 'svg+xml;utf8,');

/**
 * The icon that Ionic's own parts use. `@ionic/angular` has another one, with a whole library behind it.
 * Screen readers pass over it, unless it has an `aria-label` and `[attr.aria-hidden]="null"`.
 */
@Component({ selector: 'ion-icon', template: '<ng-content />', host: { 'aria-hidden': 'true', '[attr.name]': 'name()', '[attr.icon]': 'icon()' } })
export class IonIcon {
  /** One that `addIcons` has made known. */
  readonly name = input<string>();
  /** The picture itself, for screens that are made of settings. */
  readonly icon = input(undefined, { transform: (address?: string) => address && asText(address) });
}

/** Makes icons known to `ion-icon` by their names. */
export function addIcons(icons: Record<string, string>): void {
  register(Object.fromEntries(Object.entries(icons).map(([name, address]) => [name, asText(address)])));
}
