import { computed, DestroyRef, effect, inject, signal, untracked } from '@angular/core';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { soundLoad } from '../screen/sound-load';
import { success, type Failure, type Outcome } from '../server/reply';
import { Values } from '../state/values';

/** Where the next page starts, however the server counts: both numbers are 0 for the first one. */
export interface Place {
  page: number;
  row: number;
}

export interface Page<T> {
  rows: readonly T[] | null | undefined;
  /** How many rows the server has in all; without it the last known number stays, or the loaded ones count. */
  total?: number;
  /** Whether more rows may follow, where a short page does not say so. */
  more?: boolean;
  /** Keeps what else the answer brings. The list calls it, unless the answer comes too late to count. */
  keep?: () => void;
}

/** The rows of a report, page after page. Create it where a screen's fields are; `app-report` shows it. */
export class PagedList<T> {
  private readonly feedback = inject(CommonUtilityService);
  private readonly screen = inject(DestroyRef);
  private readonly soundly = soundLoad();
  private readonly values = inject(Values);
  /** Ends with the next fresh start: an answer that comes later is void. */
  private run = new AbortController();
  private readonly known = signal<number | undefined>(undefined);
  private readonly mayFollow = signal(true);
  private readonly reached = signal(1);
  private isAsking = false;
  /** How many pages have come. */
  private received = 0;
  /** So many rows are drawn at once. A phone would take seconds for a list of thousands that comes whole. */
  private portion = 50;

  /** All rows that have come, in pages as they came or in portions of a long one; one that is shown never changes. */
  readonly pages = signal<readonly (readonly T[])[]>([]);
  /** Those that the member has got to. */
  readonly drawn = computed(() => this.pages().slice(0, this.reached()));
  readonly count = computed(() => this.pages().reduce((count, rows) => count + rows.length, 0));
  readonly total = computed(() => this.known() ?? this.count());
  readonly hasMore = computed(() => this.drawn().length < this.pages().length || this.mayFollow());
  /** What has become of the first page. */
  readonly state = signal<'loading' | 'failed' | 'loaded'>('loading');

  /** A page after the first one has not come. */
  readonly isBroken = signal(false);

  /** Why the server refuses the list is told by a toast, or stays in an alert until the member has answered. */
  constructor(
    private readonly load: (place: Place) => Promise<Outcome<Page<T>>>,
    private readonly refusal: 'toast' | 'alert' = 'toast',
  ) {
    this.screen.onDestroy(() => this.run.abort());
  }

  /** A list that is here already, such as a wishlist. It follows each change, and is drawn as far as the member has got. */
  static of<T>(rows: () => readonly T[] | undefined): PagedList<T> {
    const whole = (): Page<T> => ({ rows: rows(), more: false });
    const list = new PagedList<T>(() => Promise.resolve(success(whole())));
    // Such rows have buttons and pictures, which take longer.
    list.portion = 20;
    effect(() => {
      const page = whole();
      untracked(() => list.replace([page]));
    });
    return list;
  }

  /** Empties the list and asks for the first page. Once its screen is gone, nothing is asked for any more. */
  async restart(): Promise<void> {
    if (this.screen.destroyed) return;
    this.run.abort();
    this.run = new AbortController();
    this.isAsking = false;
    this.received = 0;
    this.pages.set([]);
    this.reached.set(1);
    this.mayFollow.set(true);
    this.isBroken.set(false);
    this.state.set('loading');
    await this.next();
  }

  /** Asks for all pages again that have come, one after the other. What shows stays until they are there, or if one does not come. */
  async renew(): Promise<void> {
    if (this.screen.destroyed || this.state() !== 'loaded') return this.restart();
    this.run.abort();
    this.run = new AbortController();
    this.isAsking = true;
    const run = this.run.signal;
    const fresh: Page<T>[] = [];
    do {
      const outcome = await this.ask(fresh.length, run);
      if (run.aborted) return;
      if (!outcome.ok) {
        this.isAsking = false;
        return this.tell(outcome);
      }
      fresh.push(outcome.data);
    } while (fresh.length < this.received && this.leadsOn(fresh[fresh.length - 1]));
    this.isAsking = false;
    this.isBroken.set(false);
    this.replace(fresh);
  }

  /** Takes out rows that are gone for good, before a fresh list says so: that may not come. */
  drop(gone: readonly T[]): void {
    this.pages.update((pages) => pages.map((rows) => rows.filter((row) => !gone.includes(row))));
  }

  /** Draws the next rows, and asks for them if need be. Ends whatever becomes of the page. */
  async next(): Promise<void> {
    if (this.drawn().length < this.pages().length) return this.reached.update((pages) => pages + 1);
    if (this.isAsking || !this.mayFollow()) return;
    this.isAsking = true;
    this.isBroken.set(false);
    const run = this.run.signal;
    const page = this.received;
    const outcome = await this.ask(page, run);
    if (run.aborted) return;
    this.isAsking = false;
    if (outcome.ok) {
      this.take(outcome.data);
    } else {
      this.tell(outcome);
      if (page) this.isBroken.set(true);
      else this.state.set('failed');
    }
  }

  private async ask(page: number, run: AbortSignal): Promise<Outcome<Page<T>>> {
    return this.soundly(async () => {
      const outcome = await this.load({ page, row: page * this.values.recordPerPageCount });
      if (outcome.ok && !run.aborted) outcome.data.keep?.();
      return outcome;
    });
  }

  private tell(failed: Failure): void {
    if (this.refusal === 'alert') this.feedback.showFailure(failed);
    else this.feedback.showErrorToast(failed.text);
  }

  private replace(fresh: readonly Page<T>[]): void {
    this.received = 0;
    this.pages.set([]);
    fresh.forEach((page) => this.take(page));
  }

  private take(page: Page<T>): void {
    const { rows, total = this.known() } = page;
    const received = Array.isArray(rows) ? (rows as T[]) : [];
    const hasGrown = (total ?? 0) > this.total();
    const fresh = hasGrown ? this.withoutShown(received) : received;
    const portions = Array.from({ length: Math.max(1, Math.ceil(fresh.length / this.portion)) }, (_, at) => fresh.slice(at * this.portion, (at + 1) * this.portion));
    this.reached.update((reached) => Math.max(reached, this.pages().length + 1));
    this.pages.update((pages) => [...pages, ...portions]);
    this.received++;
    this.known.set(total);
    this.mayFollow.set(this.leadsOn(page));
    this.state.set('loaded');
  }

  private leadsOn({ rows, more }: Page<T>): boolean {
    return more ?? (Array.isArray(rows) && rows.length >= this.values.recordPerPageCount);
  }

  /** Rows that came in since the last page have pushed shown ones onto this one. */
  private withoutShown(rows: readonly T[]): readonly T[] {
    const shown = new Set(this.pages().flat().map((row) => JSON.stringify(row)));
    return rows.filter((row) => !shown.has(JSON.stringify(row)));
  }
}
