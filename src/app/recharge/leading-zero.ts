import { Component } from '@angular/core';
import callOutline from 'ionicons/call-outline.svg';
import { addIcons, IonIcon } from '../core/widgets/icons';

/** Stands in a field for phone numbers: they are typed without their zero. */
@Component({
  selector: 'app-leading-zero',
  imports: [IonIcon],
  host: { slot: 'start', 'aria-hidden': 'true' },
  template: `<ion-icon name="call-outline" aria-hidden="true" />0`,
  styles: `
    :host { display: flex; align-items: center; gap: var(--s2); margin-inline-end: 2px; }
    ion-icon { font-size: 22px; color: var(--soft); }
  `,
})
export class LeadingZeroComponent {
  constructor() {
    addIcons({ callOutline });
  }
}
