import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { FilePreview } from './file-preview';

const viewer = vi.hoisted(() => ({ openDocumentFromUrl: vi.fn(), previewMediaContentFromUrl: vi.fn() }));
vi.mock('@capacitor/file-viewer', () => ({ FileViewer: viewer }));

it.each([
  ['guide.pdf?name=a.mp4', 'openDocumentFromUrl'],
  ['Film.MP4', 'previewMediaContentFromUrl'],
] as const)('a phone shows %s by %s', async (file, way) => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  const url = 'https://shop.example/' + file;
  expect(await TestBed.inject(FilePreview).open(url)).toBe(true);
  expect(viewer[way]).toHaveBeenCalledExactlyOnceWith({ url });
  vi.restoreAllMocks();
});
