import type { BrowserEvents, BrowserWindow } from './in-app-browser';

/** Stands in for the in-app browser in tests: its scripts run in the test's own window, its events come when the test says so. */
export class FakeInAppBrowser {
  address = '';
  events?: BrowserEvents;
  /** The page is one of a strange site. */
  isStrange = false;

  open(address: string, events: BrowserEvents): BrowserWindow {
    Object.assign(this, { address, events });
    return { run: async (script) => (this.isStrange ? undefined : script(window)), show: () => undefined, close: () => events.onExit(false) };
  }
}
