import { Service } from '@angular/core';
import { isPhone } from './phone';

const plugin = () => import('@capacitor/network');

/** Whether the device is online, and when that changes. */
@Service()
export class NetworkService {
  async isOnline(): Promise<boolean> {
    if (!isPhone()) return navigator.onLine;
    const { connectionType } = await (await plugin()).Network.getStatus();
    return !!connectionType && connectionType !== 'none';
  }

  /** Tells of every change until cancelled by what it answers. */
  async getNetworkStatus(handler: (online: boolean) => void): Promise<() => void> {
    if (isPhone()) {
      const listener = await (await plugin()).Network.addListener('networkStatusChange', ({ connected }) => handler(connected));
      return () => void listener.remove();
    }
    const watch = new AbortController();
    addEventListener('online', () => handler(true), { signal: watch.signal });
    addEventListener('offline', () => handler(false), { signal: watch.signal });
    return () => watch.abort();
  }
}
