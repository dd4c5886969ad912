import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ActionsComponent } from './actions';
import { CustomLoaderComponent } from './custom-loader';
import { type RecordRow, RecordRowsComponent } from './record-card';

const signs = { welcome: 'assets/welcome.svg', done: 'assets/success.svg', pending: 'assets/pending.svg', failed: 'assets/error-icn.svg' };

/** What a result screen shows above its heading. */
export type ResultSign = keyof typeof signs;

/** A whole screen that tells what has become of something. Lines under the heading and buttons are placed inside the tag. */
@Component({
  selector: 'app-result',
  imports: [ActionsComponent, CustomLoaderComponent, IonContent, RecordRowsComponent],
  template: `
    <div class="bar"></div>
    @if (ready()) {
      <ion-content>
        <section role="status">
          @if (sign(); as sign) {
            <img [src]="signs[sign]" width="72" height="72" alt="" />
          }
          <h1>{{ heading() }}</h1>
          <ng-content />
        </section>
        @if (rows().length && record(); as record) {
          <app-record-rows class="band" [record]="record" [rows]="rows()" />
        }
      </ion-content>
      <app-actions><ng-content select="ion-button" /></app-actions>
    } @else {
      <app-custom-loader />
    }
  `,
  styles: `
    :host { display: contents; }
    .bar { flex: none; height: var(--ion-safe-area-top, 0px); background: var(--brand); }
    section {
      display: grid;
      justify-items: center;
      gap: var(--s2);
      padding: 72px var(--s6) var(--s8);
      text-align: center;
      overflow-wrap: anywhere;
      text-wrap: balance;
    }
    img { margin-bottom: var(--s4); }
    h1 { font: var(--t-title); }
  `,
})
export class ResultComponent<T extends object> {
  protected readonly signs = signs;

  /** Without one there is no picture. */
  readonly sign = input<ResultSign>();
  readonly heading = input.required<string>();
  readonly record = input<T>();
  readonly rows = input<readonly RecordRow<T>[]>([]);
  /** False while the texts are on their way. */
  readonly ready = input(true);
}
