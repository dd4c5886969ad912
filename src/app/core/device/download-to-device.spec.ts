/*
 * Runs DownloadToDevice against mocked phone plugins and checks where a file goes, what the member
 * is told, and how repeats, failures and unusable addresses end. Most tests use the local
 * `download()`, which awaits the service, checks that the overlay was hidden and returns the
 * message of the last alert. The shared `phone` object is permission answer, transfer plugin and
 * viewer in one, and `platform` switches between Android and iOS.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { LabelService } from '../../labels/label-service';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { LoginEnded, StoredSession } from '../state/stored-session';
import { Values } from '../state/values';
import { DownloadToDevice } from './download-to-device';

const phone = vi.hoisted(() => ({
  publicStorage: 'granted',
  downloadFile: vi.fn<(file: { url: string; path: string }) => Promise<void>>(),
  openDocumentFromUrl: vi.fn(),
}));
// The directory values become the folder part of what `getUri` builds, so a message or path shows
// which directory was used.
vi.mock('@capacitor/filesystem', () => ({
  Directory: { Documents: 'docs', ExternalStorage: 'storage/emulated/0', External: 'app' },
  Filesystem: {
    requestPermissions: async () => phone,
    // Behaves as if the folder were there already. The service ignores this error, so the transfer
    // must still take place.
    mkdir: () => Promise.reject(new Error('exists')),
    getUri: async ({ directory, path }: { directory: string; path: string }) => ({ uri: `file:///${directory}/${encodeURI(path)}` }),
  },
}));
vi.mock('@capacitor/file-transfer', () => ({ FileTransfer: phone }));
vi.mock('@capacitor/file-viewer', () => ({ FileViewer: phone }));

describe('a download to the phone', () => {
  const feedback = { hideLoading: vi.fn(), populateAlert: vi.fn(), showErrorToast: vi.fn() };
  let platform: string;

  beforeEach(() => {
    platform = 'android';
    phone.publicStorage = 'granted';
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    vi.spyOn(Capacitor, 'getPlatform').mockImplementation(() => platform);
    TestBed.configureTestingModule({
      providers: [
        { provide: CommonUtilityService, useValue: feedback },
        { provide: LabelService, useValue: { getLanguageResoureString: () => 'Saved.' } },
      ],
    });
    Object.assign(TestBed.inject(Values), { BaseURL: 'https://shop.example/', appName: 'Velmora' });
  });
  afterEach(() => vi.resetAllMocks());

  const download = async (address: string, options?: { short: boolean }) => {
    await TestBed.inject(DownloadToDevice).download(address, options);
    expect(feedback.hideLoading).toHaveBeenCalled();
    // Without an alert there is no last call, and the answer is undefined. Calls are reset only
    // between tests, so a later download in the same test could still see an earlier message.
    return feedback.populateAlert.mock.lastCall?.[0].message;
  };

  it('goes into the folder that the phone shows, whether the address is complete or not', async () => {
    expect(await download('https://shop.example/5% a b%20c.pdf?v=2')).toBe('Saved. Download/');
    // In the address the lone % becomes %25 and the spaces %20, while the existing %20 stays. The
    // path is made from the raw name, so there the same %20 is encoded again, to %2520.
    expect(phone.downloadFile.mock.lastCall?.[0]).toEqual({
      url: 'https://shop.example/5%25%20a%20b%20c.pdf?v=2',
      path: 'file:///storage/emulated/0/Download/5%25%20a%20b%2520c.pdf?v=2',
    });
    expect(await download('/Docs/é.pdf', { short: true })).toBe('Saved.');
    expect(phone.downloadFile.mock.lastCall?.[0].url).toBe('https://shop.example/Docs/%C3%A9.pdf');
    platform = 'ios';
    expect(await download('guide.pdf')).toBe('Saved. Files/Velmora/');
  });

  it('brings one file for a double tap, and another one later', async () => {
    // The second call finds the first one's promise under the same address. The entry goes once
    // that has settled, so the later call transfers again.
    await Promise.all([download('guide.pdf'), download('guide.pdf')]);
    expect(phone.downloadFile).toHaveBeenCalledOnce();
    await download('guide.pdf');
    expect(phone.downloadFile).toHaveBeenCalledTimes(2);
  });

  it('tries the app’s own folder next, then shows the file', async () => {
    phone.downloadFile.mockRejectedValueOnce(new Error('full'));
    // Only the first way fails, so the second one, in the app's own directory, saves the file. The
    // label 'Saved.' belongs to the first attempt, which is why the built-in text appears here.
    expect(await download('a.pdf')).toBe('File download Successfully, File store to following location /app/Download/');
    phone.downloadFile.mockReset().mockRejectedValue(new Error('full'));
    await download('a.pdf');
    // Both ways have failed, and the viewer gets the web address instead. The short download below
    // tries one way only, which brings the count from two to three.
    expect(phone.downloadFile).toHaveBeenCalledTimes(2);
    expect(phone.openDocumentFromUrl).toHaveBeenLastCalledWith({ url: 'https://shop.example/a.pdf' });
    await download('a.pdf', { short: true });
    expect(phone.downloadFile).toHaveBeenCalledTimes(3);
    expect(feedback.showErrorToast).not.toHaveBeenCalled();
  });

  it('is not told to the next member', async () => {
    // This transfer never settles, so only the end of the session can end the download.
    phone.downloadFile.mockReturnValue(new Promise(() => undefined));
    const ended = TestBed.inject(DownloadToDevice).download('a.pdf').catch((error: unknown) => error);
    // The permission and the plugin imports are awaited first; the session must not change before
    // the transfer has begun.
    await vi.waitFor(() => expect(phone.downloadFile).toHaveBeenCalled());
    TestBed.inject(StoredSession).startAnew();
    expect(await ended).toBeInstanceOf(LoginEnded);
  });

  it('ends in silence when the member does not allow it', async () => {
    phone.publicStorage = 'denied';
    expect(await download('a.pdf')).toBeUndefined();
    // A denied permission ends the download before any way is tried, the app's own folder
    // included.
    expect(phone.downloadFile).not.toHaveBeenCalled();
  });

  // 'docs/' leaves no file name, and '..' would mean a folder. The last two do have a name, so
  // there it is `webAddress()` that has to turn them down.
  it.each(['', 'docs/', 'docs/..', 'ftp://shop.example/a.pdf', 'javascript:alert(1)'])('refuses "%s"', async (address) => {
    expect(await download(address)).toBeUndefined();
    expect(phone.downloadFile).not.toHaveBeenCalled();
    expect(feedback.showErrorToast).toHaveBeenCalledExactlyOnceWith('Server Error!');
  });
});
