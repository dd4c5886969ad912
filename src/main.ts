import { LocationStrategy } from '@angular/common';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, RouteReuseStrategy, withDisabledInitialNavigation } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { iosTransitionAnimation, mdTransitionAnimation } from '@ionic/core/components';
import { isIos, isPhone } from './app/core/device/phone';
import { BrowserHistory } from './app/core/navigation/browser-history';
import { AppComponent } from './app/shell/app-component';
import { AppRoutes } from './app/shell/app-routes';
import { provideIonic } from './app/shell/ionic';

const still = matchMedia('(prefers-reduced-motion: reduce)').matches;
const iPhone = isPhone() && isIos();

// No `await` out here: the builder could not join the first load into one file.
void bootstrapApplication(AppComponent, {
  providers: [
    // Start-up decides on the first screen, not the address bar.
    provideRouter(AppRoutes, withDisabledInitialNavigation()),
    { provide: LocationStrategy, useExisting: BrowserHistory },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideIonic({
      mode: 'md',
      useSetInputAPI: true,
      hardwareBackButton: true,
      animated: !still,
      rippleEffect: !still,
      swipeBackEnabled: iPhone,
      // Without it Ionic fetches a file when the first screen moves in, which stays empty if that is lost.
      navAnimation: iPhone ? iosTransitionAnimation : mdTransitionAnimation,
    }),
  ],
});
