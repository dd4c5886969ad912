import { DestroyRef, ElementRef, inject, signal, type Signal } from '@angular/core';
import type { LabelGroup } from '../../labels/label-group';
import { LabelService } from '../../labels/label-service';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { failure, type Outcome, serverError } from '../server/reply';
import { soundLoad } from './sound-load';

export interface EntryOptions<T = void> {
  /**
   * Loads the screen's data, after its texts. What it answers becomes `data`; a failure, such as null in its place, is told.
   * Once `run.aborted` a newer entry has taken over or the screen is gone: change nothing more.
   */
  load?: ((run: AbortSignal) => Promise<Outcome<T>>) | ((run: AbortSignal) => Promise<void> | void);
  /** Only the first entry counts, and those after a failure; else each one does. */
  once?: boolean;
  /**
   * Whether there is anything to enter for, such as the record that the screen was opened with. `'told'`: only `enter()` does it. That is for
   * cards, which Ionic tells nothing, and for dialogs: begun in the constructor, their texts are there before they open.
   */
  when?: 'told' | (() => unknown);
  /** Goes no further when texts are missing. */
  needsLabels?: boolean;
  /** Why the server refuses the data stays in an alert until the member has answered; else a toast tells it. */
  refusal?: 'alert';
}

/** Until it is `ready`, `app-waiting` takes the place of the screen's content. */
export interface ScreenEntry<T = void> {
  /** Does it all again, as after a change. */
  enter(): Promise<void>;
  /** The texts are there, or cannot be had: titles may show. */
  readonly labelled: Signal<boolean>;
  /** All of it has been done once. Later entries renew what shows, without a loader. */
  readonly ready: Signal<boolean>;
  /** The last entry has come to nothing. */
  readonly failed: Signal<boolean>;
  readonly data: Signal<T | undefined>;
}

/**
 * What a screen does each time it comes up: `entry = screenEntry([LabelGroup.Filter], { load: () => this.service.getPage() })`.
 * It begins by itself, as Ionic tells the element of the screen, beside what stands in the screen's own `ionViewWillEnter`.
 */
export function screenEntry<T = void>(groups: readonly LabelGroup[], options: EntryOptions<T> = {}): ScreenEntry<T> {
  const { load, once, when, needsLabels, refusal } = options;
  const labels = inject(LabelService);
  const feedback = inject(CommonUtilityService);
  const soundly = soundLoad();
  const labelled = signal(false);
  const ready = signal(false);
  const failed = signal(false);
  const data = signal<T | undefined>(undefined);
  let latest: AbortController | undefined;
  inject(DestroyRef).onDestroy(() => latest?.abort());
  if (when !== 'told') {
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener('ionViewWillEnter', () => {
      if (!when || when()) void enter();
    });
  }

  async function enter(): Promise<void> {
    if (once && latest && !failed()) return;
    latest?.abort();
    latest = new AbortController();
    const run = latest.signal;
    failed.set(false);
    const fetched = await Promise.all(groups.map((group) => labels.fetchLanguageGroupWise(group)));
    if (run.aborted) return;
    if (needsLabels && fetched.includes(false)) return failed.set(true);
    labelled.set(true);
    const outcome = await soundly(async () => {
      const loaded = await load?.(run);
      return loaded?.ok && loaded.data === null ? failure(serverError) : loaded;
    });
    if (run.aborted) return;
    if (outcome && !outcome.ok) {
      if (refusal === 'alert') feedback.showFailure(outcome);
      else feedback.showErrorToast(outcome.text);
      return failed.set(true);
    }
    if (outcome) data.set(outcome.data);
    ready.set(true);
  }

  return { enter, labelled: labelled.asReadonly(), ready: ready.asReadonly(), failed: failed.asReadonly(), data: data.asReadonly() };
}
