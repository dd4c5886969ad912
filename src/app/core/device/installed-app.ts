import { inject, Service } from '@angular/core';
import { appStoreId } from '../../../../settings/local.json';
import { Values } from '../state/values';
import { isIos, isPhone } from './phone';
import { webAddress } from './web-address';

/** The app as the phone knows it: its name and version, its store page, its splash screen, its end. */
@Service()
export class InstalledApp {
  private readonly values = inject(Values);

  /** Answers the version; undefined in a browser or when the phone does not tell. */
  async readInfo(): Promise<string | undefined> {
    if (!isPhone()) return undefined;
    try {
      const { name, id, version } = await (await import('@capacitor/app')).App.getInfo();
      this.values.appName = name;
      this.values.appPackageName = id;
      return version;
    } catch {
      return undefined;
    }
  }

  async colourStatusBar(color: string): Promise<void> {
    if (!isPhone()) return;
    const { StatusBar, Style } = await import('@capacitor/status-bar');
    await StatusBar.setStyle({ style: Style.Dark });
    await StatusBar.setBackgroundColor({ color });
  }

  hideSplashScreen(afterMs: number): void {
    if (!isPhone()) return;
    setTimeout(async () => (await import('@capacitor/splash-screen')).SplashScreen.hide(), afterMs);
  }

  async openStore(): Promise<void> {
    const page = isIos()
      ? `https://apps.apple.com/app/id${appStoreId}`
      : `https://play.google.com/store/apps/details?id=${encodeURIComponent(this.values.appPackageName)}`;
    await this.openPage(page);
  }

  /** Opens an address, which may start at the company's site, in the system's browser; anything but a web address is refused. */
  async openPage(address: string): Promise<void> {
    const url = webAddress(address, this.values.getBaseUrl());
    if (!url) return;
    if (isPhone()) await (await import('@capacitor/app-launcher')).AppLauncher.openUrl({ url });
    else open(url, '_blank', 'noopener');
  }

  /** A browser closes only windows that a page has opened; there the app ends by leaving its page. */
  async exitApp(): Promise<void> {
    if (isPhone()) return (await import('@capacitor/app')).App.exitApp();
    close();
    location.replace('about:blank');
  }
}
