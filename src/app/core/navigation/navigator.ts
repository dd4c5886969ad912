import { inject, Injector, onIdle, runInInjectionContext, Service } from '@angular/core';
import { type Navigation, NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { MissingFiles } from '../feedback/missing-files';
import { BrowserHistory } from './browser-history';

/** A screen that is open, on top or behind others. */
interface OpenScreen {
  url: string;
  /** Place in the browser's history. */
  first: number;
  isFromMenu?: boolean;
}

/** What a navigation of the app's own brings along. A step through the browser's history has none. */
interface Move {
  direction: 'root' | 'forward' | 'back';
  /** What the screen is handed. */
  state: object;
  /** Back passes over this screen and all that came since, as if the new one had been opened from beneath it. */
  over?: OpenScreen;
  isFromMenu?: boolean;
}

/**
 * Moves between screens. What a member opens is new, what they come back to is as they left it. What a screen is handed stays in
 * memory, out of the address bar and the history.
 *
 * The browser's Back leads to the screen beneath, as the arrow does, although the browser knows nothing but its row of entries. Each
 * entry notes its place, and as `first` the place of the first one that shows the same screen. Back goes to the entry before that.
 *
 *     The member                  open screens           place, first
 *     signs in                    hub                    0, 0
 *     opens the menu              hub                    1, 0   an entry for the menu, which Back would close
 *     chooses "Address"           hub, addresses         2, 2
 *     taps "Add address"          hub, addresses, form   3, 3
 *     taps the arrow              hub, addresses         4, 2   an app can only add entries
 *     taps "Add address"          hub, addresses, form   5, 5
 *     opens the countries         hub, addresses, form   6, 5
 *     presses Back                hub, addresses, form   5, 5   the list closes
 *     presses Back                hub, addresses         4, 2
 *     presses Back                hub                    1, 0   over 3 and 2
 *
 * After `visit` nothing lies beneath: Back leads to where the member was, the arrow to the hub.
 *
 * Browsers keep some fifty entries. Where the one before `first` is forgotten, the app closes the screen itself. From the hub or the
 * sign-in, when it is the last one, Back then goes to the oldest entry, and the next one out of the app.
 */
@Service()
export class Navigator {
  private readonly files = inject(MissingFiles);
  private readonly history = inject(BrowserHistory);
  private readonly injector = inject(Injector);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  /** The one on top comes last. */
  private screens: readonly OpenScreen[] = [];
  /** A browser's history outlives the app: numbers of an earlier run must not come again. */
  private numbered = Date.now();
  /** How many screens have been opened, in place of others or on top of them. */
  private opened = 0;

  constructor() {
    this.history.leave = () => this.leaveInPlace();
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart && event.restoredState) this.keepBeneath();
      else if (event instanceof NavigationEnd) this.arrive();
      else if (event instanceof NavigationError) this.files.tell(event.error);
    });
  }

  /** Path of the open screen, without parameters. */
  get path(): string {
    return pathOf(this.router.url);
  }

  /** Path of the screen that is about to open, or else of the open one. */
  get nextPath(): string {
    return pathOf(`${this.router.currentNavigation()?.extractedUrl ?? this.router.url}`);
  }

  /** Makes the screen the only one. Nothing leads back to those that were open, no browser's back key either, but to the app's first. */
  root(path: string, state: object = {}): Promise<boolean> {
    return this.go(path, { direction: 'root', state, over: this.screens.find(({ first }) => first > 0) }, true);
  }

  /** Makes the screen that the member has chosen the only one. A browser's back key still leads to where they were. */
  visit(path: string): Promise<boolean> {
    return this.go(path, { direction: 'root', state: {} });
  }

  /** That screen is on top or behind others. */
  isOpen(path: string): boolean {
    return this.screens.some(({ url }) => pathOf(url) === path);
  }

  /** The menu has opened the screen on top, or it stands in the place of another: it leads back even when nothing lies beneath. */
  get isFromMenu(): boolean {
    return !!this.top?.isFromMenu;
  }

  /** Before a screen asks for something: `isHere = navigator.here()` tells later whether it is still the open one, and not another of its kind. */
  here(): () => boolean {
    const { url } = this.router;
    // Not yet among the open ones while it is built.
    const screen = this.router.currentNavigation() ? undefined : this.top;
    return () => this.router.url === url && !this.router.currentNavigation() && (!screen || screen === this.top);
  }

  /** Tells later whether the member is still on one of these screens, and has at most stepped back: opened anew, they are others. */
  staysWithin(paths: readonly string[]): () => boolean {
    const { opened } = this;
    return () => opened === this.opened && paths.includes(this.nextPath);
  }

  /** Puts the screen on top of the others. What is no secret may go in the address, where links from outside put it too. */
  forward(path: string, state: object = {}, query?: Record<string, string>): Promise<boolean> {
    return this.go(path + (query ? `?${new URLSearchParams(query)}` : ''), { direction: 'forward', state });
  }

  /**
   * Puts a screen of the menu on top of where the member was. What the menu has opened before goes, with all that came of it: one
   * after the other they would pile up.
   */
  forwardFromMenu(path: string, state: object, over = this.screens.find(({ isFromMenu }) => isFromMenu)): Promise<boolean> {
    const isBuried = !!over && over !== this.top;
    return this.go(path, { direction: isBuried ? 'root' : 'forward', state, over, isFromMenu: true }, !!over);
  }

  /** Puts the screen in the place of the open one. Back leads to where that was opened. */
  instead(path: string, state: object): Promise<boolean> {
    return this.forwardFromMenu(path, state, this.top);
  }

  /** Closes the screens above the named one, or opens it with the look of going back. A browser's back key does not lead here again. */
  backTo(path: string): Promise<boolean> {
    const open = this.screens.findLast(({ url }) => pathOf(url) === withSlash(path));
    return this.go(open?.url ?? path, { direction: 'back', state: {} }, true);
  }

  /** Closes the open screen; answers false when there is none beneath it. */
  back(): Promise<boolean> {
    return this.nav.pop();
  }

  /** Closes the open screen. Where none lies beneath, one from the menu leads back to where the member was, others to the hub. */
  async leave(): Promise<void> {
    if (await this.back()) return;
    if (this.isFromMenu) history.back();
    else await this.root('/recharge-home');
  }

  /** Loads what the next taps need: toasts and the lists of label keys at once, dialogs and these screens when the phone is idle. */
  async loadAhead(...paths: string[]): Promise<void> {
    void Promise.allSettled([import('@ionic/angular/toast-controller'), import('../../labels/key-lists')]);
    await runInInjectionContext(this.injector, onIdle);
    await Promise.allSettled([this.load(), import('@ionic/angular/action-sheet-controller'), ...paths.map((path) => this.load(path))]);
  }

  /** Loads these screens, and all that members are told with. Fails when a file does not come. */
  async load(...paths: string[]): Promise<void> {
    const screens = this.router.config.filter(({ path }) => paths.includes(`/${path}`));
    await Promise.all([
      import('../dialogs/modals'),
      import('@ionic/angular/alert-controller'),
      import('@ionic/angular/loading-controller'),
      import('@ionic/angular/toast-controller'),
      ...screens.map(async ({ loadComponent }) => loadComponent?.()),
    ]);
  }

  /** What the screen was handed when it was opened. Read it while the screen is built. */
  state<T extends object>(): Partial<T> {
    return (this.move(this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation()).state as Partial<T> | undefined) ?? {};
  }

  private move(navigation: Navigation | null): Partial<Move> {
    return (navigation?.extras.info as Move | undefined) ?? {};
  }

  private get top(): OpenScreen | undefined {
    return this.screens.at(-1);
  }

  /** How far the browser's history is ahead of the screen on top, or behind it. */
  private get ahead(): number {
    return this.history.first - (this.top?.first ?? 0);
  }

  /** Ionic would take the open screen away when the browser's forward key puts another on top. */
  private keepBeneath(): void {
    const navigation = this.router.currentNavigation();
    if (navigation && this.ahead > 0) navigation.extras.replaceUrl = false;
  }

  /** Needs no new entry: no tap leads to it, so the next Back would pass over it, and over the app's others. */
  private leaveInPlace(): Promise<boolean> | false {
    const beneath = this.screens.at(-2);
    if (!beneath && ['/recharge-home', '/sign-in'].includes(this.path)) return false;
    return this.go(beneath?.url ?? '/recharge-home', { direction: 'back', state: {} }, true);
  }

  /** Follows what Ionic does with the screens. Nothing else changes the list. */
  private arrive(): void {
    const navigation = this.router.lastSuccessfulNavigation();
    const { direction, over, isFromMenu } = this.move(navigation);
    const { url } = this.router;
    const before = navigation?.extras.replaceUrl ? this.screens.slice(0, -1) : this.screens;
    const known = before.findIndex((screen) => addressOf(screen.url) === addressOf(url));
    const isAlone = direction === 'root' || (known < 0 && (direction === 'back' || this.ahead < 0));
    const back = over ?? before[known];
    if (back) this.history.passFrom(back.first);
    const screen = before[known] ?? { url, first: this.history.first, isFromMenu };
    const beneath = known < 0 ? before : before.slice(0, known);
    this.screens = isAlone ? [screen] : [...beneath, screen];
    if (direction === 'root' || direction === 'forward') this.opened++;
  }

  /**
   * Ionic takes a screen out again whose address it knows: a number makes the new one another. A path that no screen has changes
   * nothing; neither does a screen whose file is missing, but the member hears of it.
   */
  private async go(path: string, move: Move, replaceUrl = false): Promise<boolean> {
    try {
      const url = withSlash(path);
      const address = addressOf(url);
      const isKnown = this.screens.some((screen) => addressOf(screen.url) === address);
      const number = isKnown && move.direction !== 'back' ? `;n=${++this.numbered}` : '';
      // The address bar does without the number, where nothing else needs an entry of its own in the history.
      const look = move.direction === 'root' ? { browserUrl: url } : {};
      const arrival = this.router.navigateByUrl(address + number + url.slice(address.length), { info: move, replaceUrl, ...look });
      // Not before: a navigation that this one cuts short takes the direction with it, and the screens beneath would stay.
      this.nav.setDirection(move.direction);
      return await arrival;
    } catch {
      return false;
    }
  }
}

const withSlash = (path: string) => (path.startsWith('/') ? path : '/' + path);
/** With the parameters, without the query: by that Ionic knows a screen. */
const addressOf = (url: string) => url.split(/[?#]/, 1)[0];
const pathOf = (url: string) => url.split(/[;?#]/, 1)[0];
