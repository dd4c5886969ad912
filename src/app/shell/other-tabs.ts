import { effect, inject, Injector, Service } from '@angular/core';
import { Payments } from '../core/payment/payments';
import { StoredSession } from '../core/state/stored-session';

/** So long another tab may take to write all that belongs together, in milliseconds. */
const settled = 300;

/** News, as of a payment, and the screen that tells how one has ended: they are read first. */
const unread = 'ion-toast, [data-lasting], app-result:not(.ion-page-hidden *)';

/** Starts the app anew where it shows a member who has gone, or amounts in a currency that no longer holds. */
@Service()
export class OtherTabs {
  private readonly injector = inject(Injector);
  private readonly payments = inject(Payments);
  private readonly session = inject(StoredSession);

  watch(): void {
    const look = () => {
      if (this.payments.untold() || !this.session.isOutdated()) return;
      // Nothing of the member shows until the page has come.
      document.body.style.display = 'none';
      location.reload();
    };
    let soon: ReturnType<typeof setTimeout>;
    const lookSoon = () => {
      clearTimeout(soon);
      soon = setTimeout(() => document.querySelector(unread) || look(), settled);
    };
    addEventListener('storage', lookSoon);
    // With that the member has read them.
    for (const event of ['didDismiss', 'ionViewDidEnter']) document.addEventListener(event, lookSoon, { capture: true });
    effect(() => this.payments.untold() || lookSoon(), { injector: this.injector });
    // Back may bring a whole page that the browser has remembered.
    addEventListener('pageshow', ({ persisted }) => persisted && look());
  }
}
