import { inject, Service } from '@angular/core';
import { InstalledApp } from './installed-app';
import { Values } from '../state/values';
import { isPhone } from './phone';
import { webAddress } from './web-address';

/** What an iPhone plays while it loads; its player shows nothing else. */
const played = /\.(mp3|mp4|m4a|m4v|mov|wav)$/i;

/** Shows or plays a file from the web: in the phone's own viewer, or in another tab of the browser. */
@Service()
export class FilePreview {
  private readonly app = inject(InstalledApp);
  private readonly values = inject(Values);

  /** The address may go on from the site base. Answers false when the phone cannot show the file. */
  async open(address: string): Promise<boolean> {
    const url = webAddress(address, this.values.getBaseUrl());
    if (!url) return false;
    try {
      if (isPhone()) await openOnPhone(url);
      else await this.app.openPage(url);
      return true;
    } catch {
      console.warn('The phone cannot show the file');
      return false;
    }
  }
}

async function openOnPhone(url: string): Promise<void> {
  const { FileViewer } = await import('@capacitor/file-viewer');
  await (played.test(new URL(url).pathname) ? FileViewer.previewMediaContentFromUrl({ url }) : FileViewer.openDocumentFromUrl({ url }));
}
