import { Component, input } from '@angular/core';
import type { IonContent } from '@ionic/angular';
import arrowUp from 'ionicons/arrow-up.svg';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { addIcons, IonIcon } from './icons';

/** Floats over a paged list: how much of it is loaded, and the way back to its top. The list keeps 72px free at its end; a round button fits beside it. */
@Component({
  selector: 'app-record-count',
  imports: [IonIcon, LabelNamePipe],
  template: `
    @let count = recordCount() + ' / ' + totalRecordCount();
    <button type="button" [attr.aria-label]="count + ', ' + ('Back to top' | labelname)" (click)="scrollTotop()">
      <ion-icon name="arrow-up" aria-hidden="true" />{{ count }}
    </button>
  `,
  styles: `
    :host {
      position: fixed;
      z-index: 5;
      inset: auto 0 calc(12px + var(--ion-safe-area-bottom, 0px));
      display: flex;
      justify-content: center;
      pointer-events: none;
    }
    button {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--s2);
      width: min(50%, 100% - 164px, 20rem);
      min-height: 44px;
      border: 0;
      border-radius: 99px;
      background: var(--text);
      color: var(--surface);
      font: var(--t-tag);
      box-shadow: var(--float);
      pointer-events: auto;
    }
    ion-icon { font-size: 18px; }
  `,
})
export class RecordCountComponent {
  readonly totalRecordCount = input(0);
  readonly recordCount = input(0);
  /** The content area that holds the list. */
  readonly contentRefrence = input<Pick<IonContent, 'scrollToTop'>>();

  constructor() {
    addIcons({ arrowUp });
  }

  protected scrollTotop(): void {
    void this.contentRefrence()?.scrollToTop(matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : 1500);
  }
}
