import { DestroyRef, inject, signal, type Signal } from '@angular/core';
import type { LabelGroup } from '../../labels/label-group';
import { LabelService } from '../../labels/label-service';

export interface EntryOptions {
  /** Loads the screen's data, after its texts. Once `run.aborted` a newer entry has taken over or the screen is gone: change nothing more. */
  load?: (run: AbortSignal) => Promise<void> | void;
  /** Only the first entry counts; else each one does. */
  once?: boolean;
  /** Goes no further when texts are missing. */
  needsLabels?: boolean;
}

export interface ScreenEntry {
  /** Call it from `ionViewWillEnter`, or from the constructor of a dialog. */
  enter(): Promise<void>;
  /** The texts are there, or cannot be had: titles may show. */
  readonly labelled: Signal<boolean>;
  /** All of it has been done once. Later entries renew what shows, without a loader. */
  readonly ready: Signal<boolean>;
}

/** What a screen does when it opens: `entry = screenEntry([LabelGroup.Filter], { load: () => this.loadPage() })`. */
export function screenEntry(groups: readonly LabelGroup[], { load, once, needsLabels }: EntryOptions = {}): ScreenEntry {
  const labels = inject(LabelService);
  const labelled = signal(false);
  const ready = signal(false);
  let latest: AbortController | undefined;
  inject(DestroyRef).onDestroy(() => latest?.abort());

  async function enter(): Promise<void> {
    if (once && latest) return;
    latest?.abort();
    latest = new AbortController();
    const run = latest.signal;
    for (const group of groups) {
      const fetched = await labels.fetchLanguageGroupWise(group);
      if (run.aborted || (needsLabels && !fetched)) return;
    }
    labelled.set(true);
    await load?.(run);
    if (!run.aborted) ready.set(true);
  }

  return { enter, labelled: labelled.asReadonly(), ready: ready.asReadonly() };
}
