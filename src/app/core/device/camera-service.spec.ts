/*
 * Checks CameraService as it behaves on a phone, with the camera plugin, the action sheet, the
 * labels and `fetch` replaced. The fake sheet presses the button whose text equals `wanted` as
 * soon as it is presented, so a test picks a source through `choose()` and reads the outcome.
 * Tests that reach the plugin first set its answer on `phone`.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { LabelService } from '../../labels/label-service';
import { CameraService } from './camera-service';

/**
 * Vitest moves `vi.mock` above the imports, so an object that its factory uses has to be created
 * by `vi.hoisted`.
 */
const phone = vi.hoisted(() => ({ takePhoto: vi.fn(), chooseFromGallery: vi.fn() }));
vi.mock('@capacitor/camera', () => ({ Camera: phone }));

interface Button {
  text: string;
  handler?: () => void;
}

describe('a picture on the phone', () => {
  const address = 'content://media/pictures/7.jpg?cached=1';

  let wanted: string;

  beforeEach(() => {
    const create = async ({ buttons }: { buttons: Button[] }) => ({
      present: async () => buttons.find(({ text }) => text === wanted)?.handler?.(),
      onDidDismiss: async () => ({}),
    });
    const labels = { getLanguageResoureString: () => '' };
    TestBed.configureTestingModule({ providers: [{ provide: ActionSheetController, useValue: { create } }, { provide: LabelService, useValue: labels }] });
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    // A response body can be read only once, so each call builds a new one. The text 'jpeg' has
    // four bytes, which is the size expected below.
    vi.stubGlobal('fetch', async () => new Response('jpeg', { headers: { 'Content-Type': 'image/jpeg' } }));
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  const choose = (text: string, small = false) => {
    wanted = text;
    const texts = { header: '', galleryText: 'Gallery', cameraText: 'Camera', cancelText: 'Cancel' };
    return TestBed.inject(CameraService).choosePicture({ ...texts, small });
  };

  it('from the library has the name of its file', async () => {
    phone.chooseFromGallery.mockResolvedValue({ results: [{ uri: address, webPath: '/7' }] });
    // The name is what stands between the last slash and the question mark, while `nativePath`
    // keeps the whole address. A JPEG below 2,000,000 bytes at full size is not redrawn, so the
    // test needs no canvas.
    expect(await choose('Gallery')).toMatchObject({ ok: true, data: { name: '7.jpg', type: 'image/jpeg', size: 4, nativePath: address } });
  });

  it('from the camera can be small', async () => {
    phone.takePhoto.mockResolvedValue({ uri: address, webPath: '/7' });
    expect((await choose('Camera', true)).ok).toBe(true);
    // A camera picture is not redrawn afterwards, so these numbers, passed to the plugin, are all
    // that makes it small.
    expect(phone.takePhoto).toHaveBeenLastCalledWith({ quality: 50, targetWidth: 1200, targetHeight: 1600 });
  });

  // The first code counts as cancelled and the second as refused; the third is in neither list and
  // gets the general text.
  it.each([
    ['0006', ''],
    ['0003', 'The app may not use your camera'],
    ['0010', 'This picture cannot be used'],
  ])('that does not come for the reason %s is told: "%s"', async (reason, says) => {
    phone.takePhoto.mockRejectedValue({ code: `OS-PLUG-CAMR-${reason}` });
    expect(await choose('Camera')).toEqual({ ok: false, text: says && expect.stringContaining(says) });
  });

  it('is no failure worth a text when the member takes none', async () => {
    expect(await choose('Cancel')).toEqual({ ok: false, text: '' });
  });

  it('is asked for once by a double tap, with words of the app where labels are missing', async () => {
    phone.takePhoto.mockResolvedValue({ uri: address, webPath: '/7' });
    wanted = 'Take a photo';
    const camera = TestBed.inject(CameraService);
    const tap = () => camera.choosePicture({ header: '' });
    // Both taps start before either is answered. The third comes after they have settled and must
    // succeed, so the block on a second tap may not outlast the first.
    expect((await Promise.all([tap(), tap()])).map(({ ok }) => ok)).toEqual([true, false]);
    expect((await tap()).ok).toBe(true);
  });
});
