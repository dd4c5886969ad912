import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { NetworkService } from './network-service';

const phone = vi.hoisted(() => ({ getStatus: vi.fn(), addListener: vi.fn() }));
vi.mock('@capacitor/network', () => ({ Network: phone }));

it.each([
  ['wifi', true],
  ['none', false],
])('the line counts, %s, and not whether the phone has proven it', async (connectionType, online) => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  phone.getStatus.mockResolvedValue({ connected: false, connectionType });
  const network = TestBed.inject(NetworkService);
  expect(await network.isOnline()).toBe(online);
  const handler = vi.fn();
  await network.getNetworkStatus(handler);
  phone.addListener.mock.lastCall?.[1]({ connected: false, connectionType });
  expect(handler).toHaveBeenCalledExactlyOnceWith(online);
  vi.restoreAllMocks();
});
