import { PathLocationStrategy, PlatformLocation, type LocationChangeListener } from '@angular/common';
import { inject, Service } from '@angular/core';

/** What an entry keeps besides what the router writes there. */
interface Place {
  place: number;
  /** So many entries right beneath this one show nothing else than it does. */
  layers: number;
}

/**
 * The browser's history. For each thing that lies on top of a screen there is one entry more, which Back takes away. One that was closed
 * in another way leaves its entry behind, and Back passes over it: so nothing has to wait for the browser, which steps back in its own time.
 */
@Service()
export class BrowserHistory extends PathLocationStrategy {
  /** What lies on top of the screen. */
  onTop = { count: () => 0, close: (): unknown => undefined };
  private now = placeIn(history.state);
  private shown = { state: history.state as object | null, address: location.href };
  /** An entry that comes after a step back without a tap between them is passed over by browsers, and the app's others with it. */
  private isTouched = true;

  constructor() {
    super(inject(PlatformLocation));
    const touch = () => {
      this.isTouched = true;
      this.cover();
    };
    for (const event of ['click', 'keydown']) document.addEventListener(event, touch, { capture: true });
  }

  /** Back can be pressed once for each thing on top before it leaves the screen. */
  cover(): void {
    while (this.isTouched && this.now.layers < this.onTop.count()) {
      this.now = { place: this.now.place + 1, layers: this.now.layers + 1 };
      history.pushState({ ...this.shown.state, ...this.now }, '');
      this.note();
    }
  }

  override pushState(state: object | null, title: string, url: string, query: string): void {
    this.now = { place: this.now.place + 1, layers: 0 };
    super.pushState({ ...state, ...this.now }, title, url, query);
    this.note();
  }

  override replaceState(state: object | null, title: string, url: string, query: string): void {
    super.replaceState({ ...state, ...this.now }, title, url, query);
    this.note();
  }

  override onPopState(follow: LocationChangeListener): void {
    super.onPopState((event) => void ((event.type === 'popstate' && this.hasStayed()) || follow(event)));
  }

  /** Answers whether a step back was none from the open screen to another. */
  private hasStayed(): boolean {
    const left = this.now;
    this.isTouched = false;
    this.now = placeIn(history.state, left.place + 1);
    if (!left.layers || this.now.place !== left.place - 1) {
      this.note();
      return false;
    }
    // The screen may have taken the place of the one that this entry was made for.
    this.now.layers = left.layers - 1;
    history.replaceState({ ...this.shown.state, ...this.now }, '', this.shown.address);
    this.note();
    const open = this.onTop.count();
    if (open) this.onTop.close();
    else history.go(-left.layers);
    // What may not be closed stays, and so does its entry.
    if (open && this.onTop.count() === open) history.forward();
    return true;
  }

  private note(): void {
    this.shown = { state: history.state as object | null, address: location.href };
  }
}

const placeIn = (state: Partial<Place> | null, otherwise = 0): Place => ({ place: state?.place ?? otherwise, layers: state?.layers ?? 0 });
