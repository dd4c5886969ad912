import { Component, input } from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-icon.js';
import { addIcons as register } from 'ionicons';

defineCustomElement();

/** The icon that Ionic's own parts use. `@ionic/angular` has another one, with a whole library behind it. */
@Component({ selector: 'ion-icon', template: '<ng-content />', host: { '[attr.name]': 'name()' } })
export class IonIcon {
  readonly name = input.required<string>();
}

/** Makes icons known to `ion-icon` by their names. Those marked as text are drawn at once, others after a fetch. */
export function addIcons(icons: Record<string, string>): void {
  register(Object.fromEntries(Object.entries(icons).map(([name, address]) => [name, address.replace('svg+xml,', 'svg+xml;utf8,')])));
}
