import { inject, Service } from '@angular/core';
import { Values } from '../state/values';
import { isPhone } from './phone';

const plugin = async () => (await import('onesignal-cordova-plugin')).default;

/** Notifications from the company; in a browser there are none. Nothing of what they say is logged. */
@Service()
export class PushService {
  private readonly values = inject(Values);

  /** Without notifications the app runs all the same. */
  async initializeOneSignal(): Promise<void> {
    if (!isPhone()) return;
    try {
      const push = await plugin();
      push.initialize(this.values.oneSignalAndroidAppId);
      push.User.pushSubscription.addEventListener('change', () => console.info('Push subscription changed'));
      push.Notifications.addEventListener('click', () => console.info('Notification opened'));
      const allowed = await push.Notifications.requestPermission();
      console.info('Notifications allowed:', allowed);
    } catch {
      console.info('Notifications are not available');
    }
  }

  /** This device at the push service; null when the service has no id for it yet. */
  async playerId(): Promise<string | null> {
    try {
      return await (await plugin()).User.pushSubscription.getIdAsync();
    } catch {
      return null;
    }
  }
}
