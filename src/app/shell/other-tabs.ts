import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Payments } from '../core/payment/payments';
import { StoredSession } from '../core/state/stored-session';

/** So long another tab may take to write all that belongs together, in milliseconds. */
const settled = 300;

/** Starts the app anew where it shows a member who has gone, or amounts in a currency that no longer holds. */
@Service()
export class OtherTabs {
  private readonly payments = inject(Payments);
  private readonly router = inject(Router);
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
      // How a payment has ended is read first; the next screen looks again.
      soon = setTimeout(() => document.querySelector('app-result') || look(), settled);
    };
    addEventListener('storage', lookSoon);
    // With that the member has read how a payment has ended.
    document.addEventListener('didDismiss', lookSoon, { capture: true });
    // Back may bring a whole page that the browser has remembered.
    addEventListener('pageshow', ({ persisted }) => persisted && look());
    this.router.events.subscribe((event) => event instanceof NavigationEnd && lookSoon());
  }
}
