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

type Answers = [shared: () => void, failed: () => void];
type ToNetwork = (message: string, files: string | null, url: string | null, ...answers: Answers) => void;

/** What the app uses of the phone's sharing plugin. */
interface SocialSharing {
  shareViaEmail(message: string, subject: string, to: string[], cc: string[], bcc: string[], files: string | null, ...answers: Answers): void;
  shareViaSMS(message: string, numbers: string | null, ...answers: Answers): void;
  shareViaInstagram(message: string, files: string | null, ...answers: Answers): void;
  share(message: string, subject: string | null, files: string | null, url: string | null): void;
  shareViaWhatsApp: ToNetwork;
  shareViaFacebook: ToNetwork;
  shareViaTwitter: ToNetwork;
}

const plugin = () => (isPhone() ? (window as { plugins?: { socialsharing?: SocialSharing } }).plugins?.socialsharing : undefined);

/** The store pages of the apps that may be missing. */
const stores = {
  gmail: { android: 'com.google.android.gm', ios: '422689480' },
  whatsapp: { android: 'com.whatsapp', ios: '310633997' },
  facebook: { android: 'com.facebook.katana', ios: '284882215' },
  instagram: { android: 'com.instagram.android', ios: '389801252' },
  twitter: { android: 'com.twitter.android', ios: '333903271' },
};

/** Hands a text to another app, or opens the store page of that app when it is missing. In a browser, links do the same. */
@Service()
export class ShareService {
  private readonly app = inject(InstalledApp);

  /** Leaves the choice of the app to the member. Answers false where there is nothing to choose from: the link is on the clipboard then. */
  async shareAnywhere({ message, url = '' }: ShareRecord): Promise<boolean> {
    const phone = plugin();
    if (phone) phone.share(message, null, null, url);
    else if (navigator.share) await navigator.share({ text: message, url }).catch(() => undefined);
    else await copyText(url);
    return !!phone || !!navigator.share;
  }

  /** A link cannot carry a picture: its address follows the message. */
  shareViaEmail({ message, subject = '', recipient = '', image }: ShareRecord): void {
    const link = `mailto:${encodeURIComponent(recipient)}?${query({ subject, body: joined('\n\n', message, image) })}`;
    const to = recipient ? [recipient] : [];
    this.share(link, 'gmail', (phone, ...answers) => phone.shareViaEmail(message, subject, to, [], [], image ?? null, ...answers));
  }

  shareviashareViaSMS({ message, url }: ShareRecord): void {
    const body = joined('. ', message, url);
    this.share(`sms:?&${query({ body })}`, undefined, (phone, ...answers) => phone.shareViaSMS(body, null, ...answers));
  }

  shareviaWhatsapp({ message, url }: ShareRecord): void {
    const link = `https://wa.me/?${query({ text: joined(' ', message, url) })}`;
    this.share(link, 'whatsapp', (phone, ...answers) => phone.shareViaWhatsApp(message, null, url ?? null, ...answers));
  }

  /** The link takes the address alone. */
  shareviaFacebook({ message, url }: ShareRecord): void {
    const link = `https://www.facebook.com/sharer/sharer.php?${query({ u: url })}`;
    this.share(link, 'facebook', (phone, ...answers) => phone.shareViaFacebook(message, null, url ?? null, ...answers));
  }

  /** There is no link that takes a text: it goes through the browser's share sheet, or else waits on the clipboard. */
  async shareviaInstagram({ message }: ShareRecord): Promise<void> {
    if (!plugin()) {
      if (navigator.share) return navigator.share({ text: message }).catch(() => undefined);
      await copyText(message);
    }
    this.share('https://www.instagram.com/', 'instagram', (phone, ...answers) => phone.shareViaInstagram(message, null, ...answers));
  }

  shareviaTwitter({ message, url }: ShareRecord): void {
    const link = `https://twitter.com/intent/tweet?${query({ text: message, url })}`;
    this.share(link, 'twitter', (phone, ...answers) => phone.shareViaTwitter(message, null, url ?? null, ...answers));
  }

  private share(link: string, store: keyof typeof stores | undefined, native: (phone: SocialSharing, ...answers: Answers) => void): void {
    const phone = plugin();
    if (phone) native(phone, () => undefined, () => this.openStore(store));
    else if (link.startsWith('https:')) void this.app.openPage(link);
    else open(link, '_self');
  }

  private openStore(store: keyof typeof stores | undefined): void {
    console.warn('Sharing failed:', store ?? 'sms');
    if (!store) return;
    const { android, ios } = stores[store];
    void this.app.openPage(isIos() ? `https://apps.apple.com/app/id${ios}` : `https://play.google.com/store/apps/details?id=${android}`);
  }
}

const joined = (between: string, ...texts: (string | undefined)[]) => texts.filter(Boolean).join(between);

const query = (fields: Record<string, string | undefined>) =>
  Object.entries(fields)
    .filter(([, value]) => value)
    .map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`)
    .join('&');
