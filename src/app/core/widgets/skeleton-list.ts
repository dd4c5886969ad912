import { Component, inject, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { AppLanguageValues } from '../../labels/app-language-values';

/** Rows or tiles as high as the real ones, so that nothing jumps when those come. */
@Component({
  selector: 'app-skeleton-list',
  imports: [IonSkeletonText],
  host: { 'role': 'status', '[attr.aria-label]': "labels.find('Loading') ?? 'Loading'", '[class.tiles]': 'tiles()' },
  template: `
    @for (place of [].constructor(count()); track $index) {
      <div>
        <ion-skeleton-text [animated]="true" />
        <ion-skeleton-text [animated]="true" />
        @if (!tiles()) {
          <ion-skeleton-text [animated]="true" />
        }
      </div>
    }
  `,
  styles: `
    :host { display: block; background: var(--surface); border-block: 1px solid var(--line); }
    div { display: flex; flex-wrap: wrap; justify-content: space-between; row-gap: 10px; padding: 18px var(--gutter); }
    div + div { border-top: 1px solid var(--line); }
    ion-skeleton-text { width: 42%; height: 14px; }
    ion-skeleton-text:nth-child(2) { width: 30%; }
    ion-skeleton-text:nth-child(3) { width: 74%; }
    :host(.tiles) {
      display: grid;
      grid-template-columns: var(--two);
      gap: var(--s2);
      padding: var(--s2) var(--gutter);
      border: 0;
      background: none;
    }
    :host(.tiles) div {
      flex-direction: column;
      align-items: center;
      justify-content: start;
      min-height: 156px;
      padding: var(--s2);
      border: 1px solid var(--line);
      border-radius: var(--r-card);
      background: var(--surface);
    }
    :host(.tiles) ion-skeleton-text:first-child { width: 100px; height: 100px; }
  `,
})
export class SkeletonListComponent {
  protected readonly labels = inject(AppLanguageValues);

  readonly count = input(10);
  /** Two a row, each a picture with its name. */
  readonly tiles = input(false);
}
