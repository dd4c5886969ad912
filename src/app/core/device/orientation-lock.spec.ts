import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { OrientationLock } from './orientation-lock';

const screen = vi.hoisted(() => ({ unlock: vi.fn(), lock: vi.fn() }));
vi.mock('@capacitor/screen-orientation', () => ({ ScreenOrientation: screen }));

it('the last turn holds, even while the one before is slow or fails', async () => {
  const orientation = TestBed.inject(OrientationLock);
  expect(orientation.turn('landscape')).toBe(false);
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  screen.lock.mockImplementationOnce(() => new Promise((_, fail) => setTimeout(fail, 20)));
  expect([orientation.turn('landscape'), orientation.turn('portrait')]).toEqual([true, true]);
  await vi.waitUntil(() => screen.lock.mock.calls.length === 2);
  expect(screen.lock.mock.calls).toEqual([[{ orientation: 'landscape' }], [{ orientation: 'portrait' }]]);
  vi.restoreAllMocks();
});
