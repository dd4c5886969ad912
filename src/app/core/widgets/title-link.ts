import { Component } from '@angular/core';
import chevronForward from 'ionicons/chevron-forward.svg';
import { addIcons, IonIcon } from './icons';

/** The title of an `app-record-card`, as a button that leads on. */
@Component({
  selector: 'button[appTitleLink]',
  imports: [IonIcon],
  template: `<ng-content /><ion-icon name="chevron-forward" aria-hidden="true" />`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s3);
      width: 100%;
      min-height: var(--touch);
      margin-block: calc(-1 * var(--s3)) calc(-1 * var(--s2));
      padding: 0;
      border: 0;
      background: none;
      color: var(--action);
      font: var(--t-strong);
      text-align: start;
    }
    ion-icon { flex: none; margin-inline-start: auto; font-size: 20px; }
  `,
})
export class TitleLinkComponent {
  constructor() {
    addIcons({ chevronForward });
  }
}
