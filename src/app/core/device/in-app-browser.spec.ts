import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { InAppBrowser } from './in-app-browser';

it('runs a function in the page that the phone shows', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  const executeScript = ({ code }: { code: string }, answer: (results: unknown[]) => void) => answer([new Function(`return ${code}`)()]);
  vi.stubGlobal('cordova', { InAppBrowser: { open: () => ({ executeScript }) } });
  localStorage.setItem('reqstatus', 'paid');
  const page = TestBed.inject(InAppBrowser).open('https://shop.example/pay', { onLoad: vi.fn(), onExit: vi.fn() });
  expect(await page.run(({ localStorage }) => localStorage.getItem('reqstatus'))).toBe('paid');
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
