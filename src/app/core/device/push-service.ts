import { inject, Service } from '@angular/core';
import type { OneSignalPlugin } from 'onesignal-cordova-plugin';
import { Values } from '../state/values';
import { isPhone } from './phone';

/** In the built app the module lies one deeper than its types say. It puts itself into the window, too. */
const plugin = async () => {
  await import('onesignal-cordova-plugin');
  return window.plugins?.OneSignal as OneSignalPlugin;
};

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
    } catch (error) {
      console.warn('Notifications are not available:', error);
    }
  }

  /** This device at the push service; null when the service has no id for it yet. */
  async playerId(): Promise<string | null> {
    try {
      // Some phones never answer; nobody is kept from signing in by that.
      const late = new Promise<null>((end) => setTimeout(end, 3000, null));
      return await Promise.race([(await plugin()).User.pushSubscription.getIdAsync(), late]);
    } catch {
      return null;
    }
  }
}
