import { inject, Service } from '@angular/core';
import { copyText } from './clipboard';
import { InstalledApp } from './installed-app';
import { isIos, isPhone } from './phone';

export interface ShareRecord {
  message: string;
  subject?: string;
  recipient?: string;
  /** Address of a picture to attach. */
  image?: string;
  url?: string;
}

/** Hands a text to another app, by a link that this app answers to. Where it is missing, its own page on the web says how to get it. */
@Service()
export class ShareService {
  private readonly app = inject(InstalledApp);

  /** Leaves the choice of the app to the member. Answers false where there is nothing to choose from: the link is on the clipboard then. */
  async shareAnywhere({ message, url }: ShareRecord): Promise<boolean> {
    const shared = { text: message || undefined, url };
    // The member may also close the system's list.
    if (isPhone()) await (await import('@capacitor/share')).Share.share(shared).catch(() => undefined);
    else if (navigator.share) await navigator.share(shared).catch(() => undefined);
    else await copyText(url ?? message);
    return isPhone() || !!navigator.share;
  }

  /** A link cannot carry a picture: its address follows the message. */
  shareViaEmail({ message, subject = '', recipient = '', image }: ShareRecord): void {
    void this.openApp(`mailto:${encodeURIComponent(recipient)}?${query({ subject, body: joined('\n\n', message, image) })}`);
  }

  shareviashareViaSMS({ message, url }: ShareRecord): void {
    void this.openApp(`sms:?&${query({ body: joined('. ', message, url) })}`);
  }

  shareviaWhatsapp({ message, url }: ShareRecord): void {
    void this.app.openPage(`https://wa.me/?${query({ text: joined(' ', message, url) })}`);
  }

  /** The link takes the address alone. */
  shareviaFacebook({ url }: ShareRecord): void {
    void this.app.openPage(`https://www.facebook.com/sharer/sharer.php?${query({ u: url })}`);
  }

  /** There is no link that takes a text: the member chooses the app, or pastes it there. */
  async shareviaInstagram({ message }: ShareRecord): Promise<void> {
    if (!(await this.shareAnywhere({ message }))) await this.app.openPage('https://www.instagram.com/');
  }

  shareviaTwitter({ message, url }: ShareRecord): void {
    void this.app.openPage(`https://twitter.com/intent/tweet?${query({ text: message, url })}`);
  }

  /** A phone may have no app for mail. */
  private async openApp(link: string): Promise<void> {
    if (!isPhone()) return void open(link, '_self');
    const { completed } = await (await import('@capacitor/app-launcher')).AppLauncher.openUrl({ url: link });
    if (completed || !link.startsWith('mailto:')) return;
    await this.app.openPage(isIos() ? 'https://apps.apple.com/app/id422689480' : 'https://play.google.com/store/apps/details?id=com.google.android.gm');
  }
}

const joined = (between: string, ...texts: (string | undefined)[]) => texts.filter(Boolean).join(between);

const query = (fields: Record<string, string | undefined>) =>
  Object.entries(fields)
    .filter(([, value]) => value)
    .map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`)
    .join('&');
