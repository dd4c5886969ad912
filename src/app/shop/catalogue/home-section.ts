import { computed, signal } from '@angular/core';
import type { Outcome } from '../../core/server/reply';

/** A list on the shop's home. What is there stays while it is renewed. */
export class HomeSection<T> {
  readonly rows = signal<readonly T[]>([]);
  readonly isLoaded = signal(false);
  /** Its rows once they are there, before that their places. */
  readonly isShown = computed(() => this.isLoaded() === this.rows().length > 0);

  /** `afterFailure` says whether a failure counts as loaded; without it nothing changes. */
  constructor(private readonly afterFailure?: boolean) {}

  async take(request: Promise<Outcome<T[]>>): Promise<void> {
    const reply = await request;
    if (reply.ok) this.rows.set(reply.data);
    this.isLoaded.update((isLoaded) => reply.ok || (this.afterFailure ?? isLoaded));
  }
}
