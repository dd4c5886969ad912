import { computed, signal } from '@angular/core';
import { latest } from '../../core/server/latest';
import type { Outcome } from '../../core/server/reply';

/** A list on the shop's home. What is there stays while it is renewed, also when that fails. */
export class HomeSection<T> {
  private readonly newest = latest();
  readonly rows = signal<readonly T[]>([]);
  readonly state = signal<'loading' | 'failed' | 'loaded'>('loading');
  /** An empty one has no place on the screen. */
  readonly isShown = computed(() => this.state() !== 'loaded' || this.rows().length > 0);

  constructor(private readonly request: () => Promise<Outcome<T[]>>) {}

  async renew(): Promise<void> {
    if (this.state() === 'failed') this.state.set('loading');
    const reply = await this.newest(this.request());
    if (!reply) return;
    if (reply.ok) {
      this.rows.set(reply.data);
      this.state.set('loaded');
    } else if (this.state() === 'loading') {
      this.state.set('failed');
    }
  }
}
