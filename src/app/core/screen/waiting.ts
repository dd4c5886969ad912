import { Component, input } from '@angular/core';
import { CustomLoaderComponent } from '../widgets/custom-loader';
import { SkeletonListComponent } from '../widgets/skeleton-list';
import { TryAgainComponent } from '../widgets/try-again';
import type { ScreenEntry } from './screen-entry';

/** Takes the place of a screen's content, or of a card, until its data is there: it waits, or offers to try again. */
@Component({
  selector: 'app-waiting',
  imports: [CustomLoaderComponent, SkeletonListComponent, TryAgainComponent],
  template: `
    @if (entry().failed()) {
      <app-try-again [card]="card()" (again)="entry().enter()" />
    } @else if (rows()) {
      <app-skeleton-list [count]="rows()" />
    } @else {
      <app-custom-loader />
    }
  `,
  styles: `:host { display: block; flex: 1; }`,
})
export class WaitingComponent {
  readonly entry = input.required<Pick<ScreenEntry, 'enter' | 'failed'>>();
  /** How many are likely to come, where it is a list. */
  readonly rows = input(0);
  /** Title of the card, where it is one. */
  readonly card = input('');
}
