/*
 * Checks that stored values survive a restart on the phone, and that a browser store which fails
 * does not stop the app. The first test replays two starts over one `kept` map, which plays the
 * phone's preferences. The other replaces `localStorage` with stores that cannot write, so the
 * value has to be held in memory.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { localstorageKeys } from '../server/app-constants';
import { DeviceStore } from './device-store';
import { LocalStorageService } from './local-storage-service';

const kept = vi.hoisted(() => new Map<string, string>());
vi.mock('@capacitor/preferences', () => ({
  Preferences: {
    keys: async () => ({ keys: [...kept.keys()] }),
    get: async ({ key }: { key: string }) => ({ value: kept.get(key) ?? null }),
    set: async ({ key, value }: { key: string; value: string }) => kept.set(key, value),
    remove: async ({ key }: { key: string }) => kept.delete(key),
  },
}));

it('keeps on the phone what the next start reads, even when the web view has forgotten everything', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  const start = async () => {
    // The reset gives the next start new services with empty memory, and `localStorage` is emptied
    // too, so what it reads can only come from `kept`.
    TestBed.resetTestingModule();
    localStorage.clear();
    await TestBed.inject(DeviceStore).open();
    return TestBed.inject(LocalStorageService);
  };
  const first = await start();
  first.setLocalstorage(localstorageKeys.memNo, 'VM1');
  first.setLocalstorage(localstorageKeys.password, 'x');
  first.removeLocalstorageItem(localstorageKeys.password);
  expect(first.getLocalstorage(localstorageKeys.memNo)).toBe('VM1');
  const next = await start();
  expect(next.getLocalstorage(localstorageKeys.memNo)).toBe('VM1');
  expect(next.getLocalstorage(localstorageKeys.password)).toBeUndefined();
  vi.restoreAllMocks();
});

// Neither store has a `setItem`, so writing throws, `tried()` answers undefined and DeviceStore
// keeps its own copy. `open()` is not called here, which leaves the preferences out.
it.each([
  ['full', { getItem: () => 'old', removeItem: () => undefined }],
  ['blocked', {}],
])('goes on with a %s store in the browser', (_, store) => {
  vi.stubGlobal('localStorage', store);
  const storage = TestBed.inject(LocalStorageService);
  storage.setLocalstorage(localstorageKeys.memNo, 'VM1');
  expect(storage.getLocalstorage(localstorageKeys.memNo)).toBe('VM1');
  storage.removeLocalstorageItem(localstorageKeys.memNo);
  expect(storage.getLocalstorage(localstorageKeys.memNo)).toBeUndefined();
  vi.unstubAllGlobals();
});
