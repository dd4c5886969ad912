import { inject, Service } from '@angular/core';
import { InstalledApp } from './installed-app';
import { isPhone } from './phone';
import { webAddress } from './web-address';

/** Shows or plays a file from the web: in the phone's own viewer, or in another tab of the browser. */
@Service()
export class FilePreview {
  private readonly app = inject(InstalledApp);

  /** Answers false when the phone cannot show the file. */
  async open(address: string): Promise<boolean> {
    const url = webAddress(address);
    if (!url) return false;
    try {
      if (isPhone()) await (await import('@capacitor/file-viewer')).FileViewer.previewMediaContentFromUrl({ url });
      else await this.app.openPage(url);
      return true;
    } catch {
      console.warn('The phone cannot show the file');
      return false;
    }
  }
}
