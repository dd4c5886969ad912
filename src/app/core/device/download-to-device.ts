import { inject, Service } from '@angular/core';
import type { Directory } from '@capacitor/filesystem';
import { LabelService } from '../../labels/label-service';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { inTime } from '../server/fetch-json';
import { type Outcome, serverError } from '../server/reply';
import { StoredSession } from '../state/stored-session';
import { Values } from '../state/values';
import { FilePreview } from './file-preview';
import { isIos, isPhone } from './phone';
import { webAddress } from './web-address';

/** Saves a file that the server offers, and tells the member where it went. */
@Service()
export class DownloadToDevice {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly preview = inject(FilePreview);
  private readonly session = inject(StoredSession);
  private readonly values = inject(Values);
  private isAsking = false;
  private readonly underWay = new Map<string, Promise<void>>();

  /**
   * Asks the server where a document lies, and saves it. The overlay, with the label `message`, takes a moment to come up: a double
   * tap asks once.
   */
  async downloadDocument(
    ask: () => Promise<Outcome<string>>,
    { short = false, header = '', message = 'app.download.document.downloading.message' } = {},
  ): Promise<void> {
    if (this.isAsking) return;
    this.isAsking = true;
    const outcome = await this.feedback.during(this.labels.getLanguageResoureString(message), async () => {
      const outcome = await ask().finally(() => (this.isAsking = false));
      if (outcome.ok) await this.download(outcome.data, { short });
      return outcome;
    });
    if (outcome.ok) return;
    if (outcome.refused) return this.feedback.populateAlert({ header, message: outcome.text, cancel: true });
    this.feedback.showErrorToast(outcome.text);
  }

  /**
   * The address is complete or goes on from the site base. An overlay that is up when the download starts goes at every end.
   * A short download tries one folder and does not name it. A double tap brings one file.
   */
  download(address: string, { short = false } = {}): Promise<void> {
    const known = this.underWay.get(address);
    if (known) return known;
    const download = this.save(address, short).finally(() => this.underWay.delete(address));
    this.underWay.set(address, download);
    return download;
  }

  private async save(address: string, short: boolean): Promise<void> {
    const url = webAddress(address, this.values.BaseURL);
    const name = address.slice(address.lastIndexOf('/') + 1);
    if (!url || ['', '.', '..'].includes(name)) return this.giveUp();
    if (isPhone() && !(await mayWrite())) return this.feedback.hideLoading();
    for (const [attempt, save] of ways().slice(0, short ? 1 : 2).entries()) {
      const folder = await this.session.unlessGone(save(url, name).catch(() => undefined));
      await this.feedback.hideLoading();
      if (folder !== undefined) return this.tell(attempt, short ? '' : this.nameOf(folder));
    }
    if (!(await this.preview.open(url))) await this.giveUp();
  }

  /** The label may not be there yet, and belongs to the first attempt alone. */
  private tell(attempt: number, folder: string): Promise<void> {
    const label = attempt ? '' : this.labels.getLanguageResoureString('app.download.succes.message');
    const text = label || `File download Successfully${folder && ', File store to following location'}`;
    return this.feedback.populateAlert({ message: folder ? `${text} ${folder}` : text, okText: 'Okay' });
  }

  /** As the phone's own app for files has it: an iPhone shows the app's documents there under its name. */
  private nameOf(folder: string): string {
    return isIos() ? `Files/${this.values.appName}/` : folder.replace('/storage/emulated/0/', '');
  }

  private async giveUp(): Promise<void> {
    await this.feedback.hideLoading();
    this.feedback.showErrorToast(serverError);
  }
}

/** Answers the folder where the file is now. */
type Save = (url: string, name: string) => Promise<string>;

/** The folder that the phone itself shows comes first, then one that belongs to the app. */
function ways(): Save[] {
  if (!isPhone()) return [saveInBrowser];
  if (isIos()) return [saveIn('Documents'), saveIn('Documents')];
  return [saveIn('ExternalStorage', 'Download/'), saveIn('External', 'Download/')];
}

const saveIn = (place: keyof typeof Directory, path = ''): Save => async (url, name) => {
  const [{ Directory, Filesystem }, { FileTransfer }] = await Promise.all([import('@capacitor/filesystem'), import('@capacitor/file-transfer')]);
  const directory = Directory[place];
  // It may be there already; if it can be neither found nor made, the transfer fails.
  if (path) await Filesystem.mkdir({ directory, path, recursive: true }).catch(() => undefined);
  const { uri } = await Filesystem.getUri({ directory, path: path + name });
  await FileTransfer.downloadFile({ url, path: uri });
  return decodeURIComponent(new URL('.', uri).pathname);
};

/** The browser chooses the folder and tells nobody. */
const saveInBrowser: Save = async (url, name) => {
  const answer = await inTime(fetch(url));
  if (!answer.ok) throw new Error(answer.statusText);
  const content = await inTime(answer.blob(), Number(answer.headers.get('Content-Length')));
  const link = Object.assign(document.createElement('a'), { href: URL.createObjectURL(content), download: name });
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  return '';
};

/** Only old phones ask the member. */
async function mayWrite(): Promise<boolean> {
  try {
    const { Filesystem } = await import('@capacitor/filesystem');
    return (await Filesystem.requestPermissions()).publicStorage === 'granted';
  } catch {
    return false;
  }
}
