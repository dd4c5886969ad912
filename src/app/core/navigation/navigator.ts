import { inject, Injector, onIdle, runInInjectionContext, Service } from '@angular/core';
import { Router, type NavigationBehaviorOptions } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { MissingFiles } from '../feedback/missing-files';

/** Moves between screens. What a screen is handed stays in memory, out of the address bar and the history. */
@Service()
export class Navigator {
  private readonly files = inject(MissingFiles);
  private readonly injector = inject(Injector);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private numbered = 0;
  /** How many screens have been opened, in place of others or on top of them. */
  private opened = 0;

  /** Path of the open screen, without parameters. */
  get path(): string {
    return pathOf(this.router.url);
  }

  /** Path of the screen that is about to open, or else of the open one. */
  get nextPath(): string {
    return pathOf(`${this.router.currentNavigation()?.extractedUrl ?? this.router.url}`);
  }

  /** Makes the screen the only one. Nothing leads back to what was there before. */
  root(path: string, state: object = {}): Promise<boolean> {
    return this.go('root', path, { info: state, replaceUrl: true });
  }

  /** Makes the screen that the member has chosen the only one. A browser's back key still leads to where they were. */
  visit(path: string): Promise<boolean> {
    return this.go('root', path, { info: {} });
  }

  /** That screen is open, and the member is not being led elsewhere, such as to sign-in after the end of a login. */
  isAt(path: string): boolean {
    return this.path === path && !this.router.currentNavigation();
  }

  /** Before a screen asks for something: `isHere = navigator.here()` tells later whether it is still the open one, and not another of its kind. */
  here(): () => boolean {
    const { url } = this.router;
    return () => this.router.url === url && !this.router.currentNavigation();
  }

  /** Tells later whether the member is still on one of these screens, and has at most stepped back: opened anew, they are others. */
  staysWithin(paths: readonly string[]): () => boolean {
    const { opened } = this;
    return () => opened === this.opened && paths.some((path) => this.isAt(path));
  }

  /** Puts the screen on top of the others. What is no secret may go in the address, where links from outside put it too. */
  forward(path: string, state: object = {}, query?: Record<string, string>): Promise<boolean> {
    return this.go('forward', path + (query ? `?${new URLSearchParams(query)}` : ''), { info: state });
  }

  /** Puts a screen on top that may already be open further down: a number in the address makes it another one. A double tap opens one. */
  async forwardAnew(path: string, state?: object): Promise<boolean> {
    return !this.router.currentNavigation() && this.forward(`${path};n=${++this.numbered}`, state);
  }

  /** Closes the screens above the named one, or opens it with the look of going back. */
  backTo(path: string): Promise<boolean> {
    return this.go('back', path);
  }

  /** Closes the open screen; answers false when there is none beneath it. */
  back(): Promise<boolean> {
    return this.nav.pop();
  }

  /** Closes the open screen; the hub takes the place of one that has none beneath it. */
  async leave(): Promise<void> {
    if (!(await this.back())) await this.root('/recharge-home');
  }

  /** Loads what the next taps need: toasts and the lists of label keys at once, dialogs and these screens when the phone is idle. */
  async loadAhead(...paths: string[]): Promise<void> {
    void Promise.allSettled([import('@ionic/angular/toast-controller'), import('../../labels/key-lists')]);
    await runInInjectionContext(this.injector, onIdle);
    const screens = this.router.config.filter(({ path }) => paths.includes(`/${path}`));
    await Promise.allSettled([
      import('../dialogs/modals'),
      import('@ionic/angular/alert-controller'),
      import('@ionic/angular/loading-controller'),
      ...screens.map(async ({ loadComponent }) => loadComponent?.()),
    ]);
  }

  /** What the navigation that opened the screen brought along. Read it while the screen is built or entered. */
  state<T extends object>(): Partial<T> {
    return (this.handedOver as Partial<T> | undefined) ?? {};
  }

  /** The screen was come back to, not opened. Ionic takes a screen out again that is still somewhere on the stack. */
  get isReturning(): boolean {
    return this.handedOver === undefined;
  }

  private get handedOver(): unknown {
    return (this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation())?.extras.info;
  }

  /** A path that no screen has changes nothing; neither does a screen whose file is missing, but the member hears of it. */
  private async go(direction: 'root' | 'forward' | 'back', path: string, options?: NavigationBehaviorOptions): Promise<boolean> {
    try {
      const arrival = this.router.navigateByUrl(path.startsWith('/') ? path : '/' + path, options);
      // Not before: a navigation that this one cuts short takes the direction with it, and the screens beneath would stay.
      this.nav.setDirection(direction);
      const hasArrived = await arrival;
      if (hasArrived && direction !== 'back') this.opened++;
      return hasArrived;
    } catch (error) {
      this.files.tell(error);
      return false;
    }
  }
}

const pathOf = (url: string) => url.split(/[;?#]/, 1)[0];
