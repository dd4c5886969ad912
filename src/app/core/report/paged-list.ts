import { computed, DestroyRef, inject, signal } from '@angular/core';
import { CommonUtilityService } from '../feedback/common-utility-service';
import type { Outcome } from '../server/reply';
import { Values } from '../state/values';

/** Where the next page starts, however the server counts: both numbers are 0 for the first one. */
export interface Place {
  page: number;
  row: number;
}

export interface Page<T> {
  rows: readonly T[] | null | undefined;
  /** Of all rows on the server; without it the last known number stays. */
  total?: number;
  /** Whether more rows may follow, where a short page does not say so. */
  more?: boolean;
}

/** The rows of a report, page after page. Create it where a screen's fields are; `app-report` shows it. */
export class PagedList<T> {
  private readonly feedback = inject(CommonUtilityService);
  private readonly values = inject(Values);
  /** Counts the fresh starts: an answer to an earlier one comes too late. */
  private run = 0;
  private isAsking = false;

  /** Pages as they came; one that is shown never changes. */
  readonly pages = signal<readonly (readonly T[])[]>([]);
  readonly count = computed(() => this.pages().reduce((count, rows) => count + rows.length, 0));
  readonly total = signal(0);
  readonly hasMore = signal(true);
  /** Of the first page. */
  readonly state = signal<'loading' | 'failed' | 'loaded'>('loading');

  constructor(private readonly load: (place: Place) => Promise<Outcome<Page<T>>>) {
    inject(DestroyRef).onDestroy(() => this.run++);
  }

  /** Empties the list and asks for the first page. */
  async restart(): Promise<void> {
    this.run++;
    this.isAsking = false;
    this.pages.set([]);
    this.hasMore.set(true);
    this.state.set('loading');
    await this.next();
  }

  /** Ends whatever becomes of the page. */
  async next(): Promise<void> {
    if (this.isAsking || !this.hasMore()) return;
    this.isAsking = true;
    const run = this.run;
    const page = this.pages().length;
    const outcome = await this.load({ page, row: page * this.values.recordPerPageCount });
    if (run !== this.run) return;
    this.isAsking = false;
    if (outcome.ok) {
      this.take(outcome.data);
    } else {
      this.feedback.showErrorToast(outcome.text);
      if (!page) this.state.set('failed');
    }
  }

  private take(page: Page<T>): void {
    const { rows, total = this.total() } = page;
    const received = Array.isArray(rows) ? (rows as T[]) : [];
    this.pages.update((pages) => [...pages, total > this.total() ? this.withoutShown(received) : received]);
    this.total.set(total);
    this.hasMore.set(page.more ?? received.length >= this.values.recordPerPageCount);
    this.state.set('loaded');
  }

  /** Rows that came in since the last page have pushed shown ones onto this one. */
  private withoutShown(rows: readonly T[]): readonly T[] {
    const shown = new Set(this.pages().flat().map((row) => JSON.stringify(row)));
    return rows.filter((row) => !shown.has(JSON.stringify(row)));
  }
}
