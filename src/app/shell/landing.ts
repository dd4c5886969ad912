import { inject, Service } from '@angular/core';
import { InstalledApp } from '../core/device/installed-app';
import { LocalStorageService } from '../core/device/local-storage-service';
import { arrival, injectLater } from '../core/feedback/inject-later';
import { Navigator } from '../core/navigation/navigator';
import { localstorageKeys } from '../core/server/app-constants';
import { Values } from '../core/state/values';

@Service()
export class Landing {
  private readonly app = inject(InstalledApp);
  private readonly camera = injectLater(() => import('../core/device/camera-service').then((file) => file.CameraService));
  private readonly lostPayment = injectLater(() => import('../core/payment/lost-payment').then((file) => file.LostPayment));
  private readonly navigator = inject(Navigator);
  private readonly preferences = injectLater(() => import('./preferences/preferences').then((file) => file.Preferences));
  private readonly storage = inject(LocalStorageService);
  private readonly values = inject(Values);

  /** Opens the first real screen: the hub for a member, else sign-in. */
  async redirectToInitialScreen(): Promise<void> {
    this.app.hideSplashScreen(2000);
    const isCurrencyOpen = this.storage.getStoredJson(localstorageKeys.isCurrencyOpen) === true;
    if (this.values.isLoggedIn && isCurrencyOpen) await (await arrival(this.preferences)).settleCurrency();
    await this.navigator.root(this.values.isLoggedIn ? '/recharge-home' : '/sign-in');
    if (this.storage.getLocalstorage(localstorageKeys.isTakingPicture)) (await arrival(this.camera)).tellLost();
    if (this.values.isLoggedIn) await (await arrival(this.lostPayment)).tell();
  }
}
