/*
 * Shows a list with a search field and closes the dialog with the row that was tapped. The list
 * comes in as a function, which `shown` calls itself, so the page follows when signals read in
 * there change. `shown` combines the opening, the list and the search text; `drawn` starts afresh
 * with each new result and limits how many of its rows reach the page. A failure goes before the
 * list, undefined means still loading, and an empty result brings the notice.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { firstText } from '../server/reply';
import { AppHeaderComponent } from '../widgets/app-header';
import { NoRecordFoundComponent } from '../widgets/no-record-found';
import { SkeletonListComponent } from '../widgets/skeleton-list';
import { TryAgainComponent } from '../widgets/try-again';
import { Dialogs } from './dialogs';

/**
 * The least that a row needs; the caller gets its own object back, with whatever else it holds.
 */
export interface NamedItem {
  name: string;
}

/** All countries of the world and most lists of cities are drawn at once, but not thousands. */
const portion = 300;

/** One item out of a list that may be long. Closes with `{ item }`, or with nothing when the member goes back. */
@Component({
  selector: 'app-search-select',
  imports: [
    AppHeaderComponent, IonContent, IonInfiniteScroll, IonSearchbar, LabelNamePipe, NoRecordFoundComponent, SkeletonListComponent, TryAgainComponent,
  ],
  template: `
    <app-app-header [titleText]="title()" [toShowTitle]="true" [backButtonOnList]="true" (backToSameCategoryList)="dialogs.close()" />
    <div class="search"><ion-searchbar [placeholder]="searchPlaceholder()" (ionInput)="searchText.set($event.detail.value ?? '')" /></div>
    <ion-content>
      @if (hasFailed()()) {
        <app-try-again (again)="again()()" />
      } @else if (shown(); as items) {
        <ul>
          @for (item of items.slice(0, drawn()); track item) {
            <li><button type="button" (click)="dialogs.close({ item })">{{ item.name }}</button></li>
          }
        </ul>
        @if (!items.length) {
          <no-record-found [text]="'Common.DataTable.NoRecordFound' | labelname" />
        }
        <ion-infinite-scroll [disabled]="drawn() >= items.length" (ionInfinite)="drawMore($event.target)" />
      } @else {
        <app-skeleton-list />
      }
    </ion-content>
  `,
  styles: `
    .search { padding: 0 var(--gutter) var(--s3); background: var(--brand); }
    /* Without a height it never asks for more. */
    ion-infinite-scroll { height: 1px; }
    ul { margin: 0; padding: 0; list-style: none; background: var(--surface); }
    li { border-bottom: 1px solid var(--line); content-visibility: auto; contain-intrinsic-block-size: auto 56px; }
    button {
      width: 100%;
      min-height: 56px;
      padding: var(--s3) var(--gutter);
      border: 0;
      background: none;
      color: var(--text);
      text-align: start;
      overflow-wrap: anywhere;
    }
    button:focus-visible { outline-offset: -3px; }
  `,
})
export class SearchSelectComponent {
  protected readonly dialogs = inject(Dialogs);
  private readonly opened = signal(false);
  protected readonly searchText = signal('');

  /** Answers undefined while the list is on its way. */
  readonly list = input.required<() => readonly NamedItem[] | undefined>();
  /** The list could not be had; `again` asks for it once more. */
  readonly hasFailed = input(() => false);
  /**
   * Has a default, as `hasFailed` does, so a list that cannot fail needs neither.
   */
  readonly again = input<() => unknown>(() => undefined);
  readonly title = input('');
  readonly searchPlaceholder = input('');

  /** A long list waits until the dialog stands still. */
  protected readonly shown = computed(() => {
    // Not trimmed: a single space counts as a search.
    const text = this.searchText().toLowerCase();
    // The first call reads the input, the second runs the function it holds. Before the opening
    // that function is not run at all, which leaves the skeleton in place.
    const list = this.opened() ? this.list()() : undefined;
    return text ? list?.filter(({ name }) => firstText(name).toLowerCase().includes(text)) : list;
  });

  /**
   * With 700 items it goes 300, 600, 900; at 900 the scroll is disabled, and `slice` ends at the
   * 700 there are. A new search is back at 300.
   */
  protected readonly drawn = linkedSignal({ source: this.shown, computation: () => portion });

  protected drawMore(scroll: HTMLIonInfiniteScrollElement): void {
    this.drawn.update((drawn) => drawn + portion);
    // Without this the element stays in its loading state and asks for no further portion.
    void scroll.complete();
  }

  ionViewDidEnter(): void {
    this.opened.set(true);
  }
}
