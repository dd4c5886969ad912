import { Service } from '@angular/core';
import type { ConnectionStatus } from '@capacitor/network';
import { isPhone } from './phone';

const plugin = () => import('@capacitor/network');

/** Android's `connected` wants the system to have reached the Internet, too, which a strict Wi-Fi denies it though the server answers. */
const hasLine = ({ connectionType }: ConnectionStatus) => !!connectionType && connectionType !== 'none';

/** Whether the device is online, and when that changes. */
@Service()
export class NetworkService {
  async isOnline(): Promise<boolean> {
    if (!isPhone()) return navigator.onLine;
    return hasLine(await (await plugin()).Network.getStatus());
  }

  /** Tells of every change until cancelled by what it answers. */
  async getNetworkStatus(handler: (online: boolean) => void): Promise<() => void> {
    if (isPhone()) {
      const listener = await (await plugin()).Network.addListener('networkStatusChange', (status) => handler(hasLine(status)));
      return () => void listener.remove();
    }
    const watch = new AbortController();
    addEventListener('online', () => handler(true), { signal: watch.signal });
    addEventListener('offline', () => handler(false), { signal: watch.signal });
    return () => watch.abort();
  }
}
