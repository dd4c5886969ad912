import { Component, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Rows as high as the real ones, so that nothing jumps when those come. */
@Component({
  selector: 'app-skeleton-list',
  imports: [IonSkeletonText],
  host: { role: 'status', 'aria-label': 'Loading' },
  template: `
    @for (row of [].constructor(count()); track $index) {
      <div>
        <ion-skeleton-text [animated]="true" style="width: 42%" />
        <ion-skeleton-text [animated]="true" style="width: 30%" />
        <ion-skeleton-text [animated]="true" style="width: 74%" />
      </div>
    }
  `,
  styles: `
    :host { display: block; background: var(--surface); border-block: 1px solid var(--line); }
    div { display: flex; flex-wrap: wrap; justify-content: space-between; row-gap: 10px; padding: 18px var(--gutter); }
    div + div { border-top: 1px solid var(--line); }
    ion-skeleton-text { height: 14px; }
  `,
})
export class SkeletonListComponent {
  readonly count = input(10);
}
