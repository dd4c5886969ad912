import { Service } from '@angular/core';
import { isIos, isPhone } from './phone';

export interface BrowserEvents {
  /** At the end of each page load. */
  onLoad(): void;
  /** When the window is gone, whoever closed it. `wasLeft` says that its first page has led on, or that nobody knows. */
  onExit(wasLeft: boolean): void;
}

export interface BrowserWindow {
  /** The browser has not let it open. */
  isBlocked?: boolean;
  /**
   * Runs a function in the loaded page. It travels as its text, so it uses nothing but the page's window. Answers undefined
   * when there is no page to run it in, or only one of a strange site.
   */
  run<T>(script: (page: Window) => T): Promise<T | undefined>;
  /** Brings it before the app again. */
  show(): void;
  close(): void;
}

/** What the app uses of the phone's plugin. */
interface PluginWindow {
  executeScript(script: { code: string }, answer: (results: unknown[]) => void): void;
  show(): void;
  close(): void;
}

interface WithPlugin {
  cordova: { InAppBrowser: { open(address: string, target: string, look: string, events: Record<string, () => void>): PluginWindow } };
}

/** Android shows its close button only in a bar for the address. */
const look = () => `location=${isIos() ? 'no' : 'yes'},hideurlbar=yes,hidenavigationbuttons=yes,toolbarcolor=#003049,closebuttoncolor=#ffffff`;

/** A window over the app for pages of the server that the app has to look into, such as those of an online payment. */
@Service()
export class InAppBrowser {
  /** Browsers allow a new window only right after a tap. */
  open(address: string, events: BrowserEvents): BrowserWindow {
    return isPhone() ? openOnPhone(address, events) : openInBrowser(address, events);
  }
}

function openOnPhone(address: string, { onLoad, onExit }: BrowserEvents): BrowserWindow {
  const { InAppBrowser } = (window as unknown as WithPlugin).cordova;
  let pages = 0;
  const page = InAppBrowser.open(address, '_blank', look(), { loadstart: () => pages++, loadstop: onLoad, exit: () => onExit(pages > 1) });
  return {
    run: <T>(script: (page: Window) => T) =>
      new Promise<T>((answer) => page.executeScript({ code: `(${script})(window)` }, ([result]) => answer(result as T))),
    show: () => page.show(),
    close: () => page.close(),
  };
}

function openInBrowser(address: string, { onLoad, onExit }: BrowserEvents): BrowserWindow {
  const name = `page-${Date.now()}`;
  const page = open(address, name);
  // A strange site on the way, such as a bank's, shall not reach the app.
  if (page) page.opener = null;
  const run = async <T>(script: (page: Window) => T) => {
    try {
      return page ? script(page) : undefined;
    } catch {
      return undefined;
    }
  };
  /** Browsers bring a window to the front when it is opened once more by its name. On a strange site it has lost that: then a blank one comes. */
  const show = () => {
    const found = open('', name);
    if (found !== page) found?.close();
  };
  let first: number | undefined;
  let shown: number | undefined | false = false;
  // A page that cuts itself off from the app looks as if the member had closed it. So only a window that still showed its first page
  // at the last look, and was not about to leave it, counts as one that has not led on.
  let isOnFirst = !page;
  let isLeaving = !!page;
  // Many a first page leads on by itself before the app can look. The blank page that it replaces hands its listeners on.
  let hasLed = false;
  const moves = page?.navigation;
  moves?.addEventListener('navigate', ({ destination }) => {
    isLeaving = true;
    // What a page does to its own address while it loads leads nowhere.
    hasLed ||= !destination.sameDocument;
  });
  // The app cannot close a strange site's page, and no longer waits for it. One of the server's may ask the member, who stays and pays.
  let isGivenUp = false;
  const close = async () => {
    page?.close();
    isGivenUp = !(await run(({ document }) => document));
  };
  const watch = setInterval(async () => {
    if (!page || page.closed || isGivenUp) {
      clearInterval(watch);
      return onExit(isLeaving || !isOnFirst);
    }
    const seen = await run(({ document, location, performance }) => ({ page: !!location.host && performance.timeOrigin, isLoaded: document.readyState === 'complete' }));
    if (seen?.page && !first) {
      first = seen.page;
      // A browser that does not tell of it leaves it open. A quick tap may have paid before.
      void run(({ navigation, navigator }) => (isLeaving = !moves || navigation !== moves || hasLed || navigator.userActivation.hasBeenActive));
    }
    isOnFirst = !!seen?.page && seen.page === first;
    // A strange site's pages tell nothing and count as one.
    const loaded = seen && seen.isLoaded && seen.page;
    if (loaded === false || loaded === shown) return;
    shown = loaded;
    onLoad();
  }, 500);
  return { isBlocked: !page, run, show, close: () => void close() };
}
