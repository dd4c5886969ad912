import { computed, inject, Service, signal } from '@angular/core';
import { ownTexts } from '../../labels/own-texts';
import type { BrowserWindow } from '../device/in-app-browser';
import { failure, type Outcome, refusal } from '../server/reply';
import { EventService } from '../state/event-service';
import { StoredSession } from '../state/stored-session';
import { Values } from '../state/values';

/** What moves money goes one at a time, whichever screens have sent it. */
@Service()
export class Payments {
  private readonly text = ownTexts({
    'payment.outdated':
      'Nothing has been sent: your currency or account has changed in another window. Finish or close any open payment page, then start again.',
    'payment.under.way': 'Another payment is still on its way. Please wait for its answer.',
  });
  private readonly session = inject(StoredSession);
  private readonly values = inject(Values);
  private readonly current = signal<object | undefined>(undefined);
  /** Something is on its way that moves money, though its screen may have gone. */
  readonly isUnderWay = computed(() => !!this.current());
  /**
   * By member, the payment page that waits in a window of its own. In a browser they may forget it there; on a phone it covers the app.
   * It may stay open when their login ends, and is nothing to the next member, who may open one as well.
   */
  readonly pages = signal<Record<number, BrowserWindow | undefined>>({});

  /** So many have begun whose end the member has not heard yet. */
  readonly begun = signal(0);
  /** Hears when a payment begins, and when its answer is there. */
  note?: (begins: boolean) => void;

  constructor() {
    addEventListener('beforeunload', (event) => {
      if (this.untold()) event.preventDefault();
    });
    inject(EventService).memberLeft.subscribe(() => this.current.set(undefined));
  }

  /** The member waits for an end: the app does not start anew, and nobody leaves unasked. */
  untold(): boolean {
    return this.begun() > 0 || !!this.ownPage();
  }

  ownPage(): BrowserWindow | undefined {
    return this.pages()[this.values.customerId];
  }

  async send<T>(request: () => Promise<Outcome<T>>): Promise<Outcome<T>> {
    if (this.isUnderWay()) return failure(this.text('payment.under.way'));
    // While the end of another one is open this tab does not follow a changed currency: the amount would not be the one that shows.
    if (this.session.isOutdated()) return refusal(this.text('payment.outdated'));
    const own = {};
    this.current.set(own);
    this.note?.(true);
    try {
      const outcome = await request();
      if (outcome.ok || !outcome.unsure) this.note?.(false);
      return outcome;
    } finally {
      if (this.current() === own) this.current.set(undefined);
    }
  }
}
