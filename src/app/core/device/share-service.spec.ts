/*
 * Compares finished share links letter by letter, and follows a mail link that no app takes. The
 * page's own `open` and `InstalledApp.openPage` are one mock, so a single table covers the methods
 * that use either. `AppLauncher` has a mock of its own, because only the phone's path reaches it.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { InstalledApp } from './installed-app';
import { ShareService } from './share-service';

/**
 * `vi.mock` is moved above the imports, so what its factory uses has to be hoisted as well.
 */
const phone = vi.hoisted(() => ({ openUrl: vi.fn() }));
vi.mock('@capacitor/app-launcher', () => ({ AppLauncher: phone }));

describe('sharing', () => {
  const record = { message: 'Tea & cake', subject: 'Share', url: 'https://shop.example/tea?a=1&b=2' };
  const address = encodeURIComponent(record.url);
  const opened = vi.fn<(address: string) => void>();
  let share: ShareService;

  beforeEach(() => {
    opened.mockReset();
    vi.stubGlobal('open', opened);
    TestBed.configureTestingModule({ providers: [{ provide: InstalledApp, useValue: { openPage: opened } }] });
    share = TestBed.inject(ShareService);
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it.each([
    ['shareViaEmail', 'mailto:?subject=Share&body=Tea%20%26%20cake'],
    ['shareviashareViaSMS', `sms:?&body=Tea%20%26%20cake.%20${address}`],
    ['shareviaWhatsapp', `https://wa.me/?text=Tea%20%26%20cake%20${address}`],
    ['shareviaFacebook', `https://www.facebook.com/sharer/sharer.php?u=${address}`],
    ['shareviaTwitter', `https://twitter.com/intent/tweet?text=Tea%20%26%20cake&url=${address}`],
  ] as const)('%s opens a link', (way, link) => {
    // Off a phone the link is opened before the first await, so the mock can be read right after
    // the call.
    void share[way](record);
    expect(opened.mock.lastCall?.[0]).toBe(link);
  });

  it('opens the store page of a mail app on a phone without one', async () => {
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    phone.openUrl.mockResolvedValue({ completed: false });
    share.shareViaEmail(record);
    // The method returns before the import and `openUrl` are through, hence the wait.
    await vi.waitFor(() => expect(opened).toHaveBeenCalledExactlyOnceWith('https://play.google.com/store/apps/details?id=com.google.android.gm'));
  });
});
