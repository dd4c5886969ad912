import { Component } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';

/** The one or two buttons that finish a screen, side by side at its foot. */
@Component({
  selector: 'app-actions',
  imports: [IonFooter],
  template: `
    <ion-footer>
      <div><ng-content /></div>
    </ion-footer>
  `,
  styles: `
    :host { display: block; }
    :host([inert]) { opacity: 0.5; }
    div {
      display: grid;
      grid-auto-flow: column;
      grid-auto-columns: minmax(0, 1fr);
      gap: var(--s2);
      padding: var(--s2) var(--gutter) calc(var(--s2) + var(--ion-safe-area-bottom, 0px));
      background: var(--surface);
    }
  `,
})
export class ActionsComponent {}
