/*
 * Lays out one centred notice from the texts that a page hands in, and projects that page's own
 * buttons into the area below the line. It holds no state and decides nothing, so what a button
 * does stays with the page that wrote it.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

/** A screen that says one thing: a picture, a heading, a line, and what can be done. */
@Component({
  selector: 'app-system-notice',
  imports: [IonContent],
  template: `
    <div class="bar"></div>
    <ion-content>
      <div class="notice">
        <img [src]="picture()" alt="" width="200" height="140" />
        <h1>{{ heading() }}</h1>
        <p>{{ line() }}</p>
        <div class="actions"><ng-content /></div>
      </div>
    </ion-content>
  `,
  styles: `
    :host { display: contents; }
    .bar { height: var(--ion-safe-area-top, 0px); background: var(--brand); }
    ion-content { --background: var(--surface); }
    .notice {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      min-height: 100%;
      max-width: 400px;
      margin: auto;
      padding: var(--s6);
      box-sizing: border-box;
      text-align: center;
    }
    h1 { margin-top: var(--s6); font: var(--t-title); text-wrap: balance; }
    p { margin-top: var(--s2); color: var(--soft); text-wrap: balance; }
    .actions { display: flex; flex-direction: column; gap: var(--s2); width: 100%; margin-top: var(--s8); }
  `,
})
export class SystemNotice {
  /**
   * A page that leaves the picture out does not compile, whereas a heading or line left out is
   * merely drawn without text.
   */
  readonly picture = input.required<string>();
  readonly heading = input('');
  readonly line = input('');
}
