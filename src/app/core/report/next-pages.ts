import { afterRenderEffect, Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { infiniteScrollLoader } from '../server/app-constants';
import { TryAgainComponent } from '../widgets/try-again';
import type { PagedList } from './paged-list';

/** The end of a paged list in an `ion-content`: brings the next rows when it comes into sight, and offers to try again when that fails. */
@Component({
  selector: 'app-next-pages',
  host: { '(window:resize)': 'fill()' },
  imports: [IonInfiniteScroll, IonInfiniteScrollContent, TryAgainComponent],
  template: `
    @if (list().isBroken()) {
      <app-try-again [part]="true" (again)="list().next()" />
    }
    <ion-infinite-scroll [disabled]="!list().hasMore() || list().isBroken()" (ionInfinite)="more($event.target)">
      <ion-infinite-scroll-content [loadingSpinner]="spinner" />
    </ion-infinite-scroll>
  `,
})
export class NextPagesComponent {
  private readonly content = inject(IonContent);
  protected readonly spinner = infiniteScrollLoader;

  readonly list = input.required<PagedList<unknown>>();

  constructor() {
    afterRenderEffect({ read: () => this.list().drawn().length && void this.fill() });
  }

  protected async more(scroll: HTMLIonInfiniteScrollElement): Promise<void> {
    await this.list().next();
    await scroll.complete();
  }

  /**
   * Who is at the end already, or cannot scroll at all, would never ask for the next page. Scrolling counts only once the end is drawn.
   */
  protected async fill(): Promise<void> {
    const area = await this.content.getScrollElement();
    await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
    const isAtEnd = area.scrollHeight - area.scrollTop <= area.clientHeight + 1;
    if (area.clientHeight && isAtEnd && !this.list().isBroken()) await this.list().next();
  }
}
