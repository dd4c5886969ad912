import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { NetworkService } from './network-service';

it('asks the phone whether it is online', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  const network = TestBed.inject(NetworkService);
  expect(await network.isOnline()).toBe(true);
  (await network.getNetworkStatus(() => undefined))();
  vi.restoreAllMocks();
});
