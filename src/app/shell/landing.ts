import { inject, Service } from '@angular/core';
import { InstalledApp } from '../core/device/installed-app';
import { Navigator } from '../core/navigation/navigator';
import { Values } from '../core/state/values';

@Service()
export class Landing {
  private readonly app = inject(InstalledApp);
  private readonly navigator = inject(Navigator);
  private readonly values = inject(Values);

  /** Opens the first real screen: the hub for a member, else sign-in. */
  redirectToInitialScreen(): void {
    this.app.hideSplashScreen(2000);
    void this.navigator.root(this.values.isLoggedIn ? '/recharge-home' : '/sign-in');
  }
}
