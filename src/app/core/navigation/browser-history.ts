import { PathLocationStrategy, PlatformLocation, type LocationChangeListener } from '@angular/common';
import { inject, Service } from '@angular/core';
import { isPhone } from '../device/phone';

/** What an entry keeps besides what the router writes there. */
interface Place {
  place: number;
  /** Place of the first entry that shows the same screen. */
  first: number;
}

/**
 * The browser's history. Back leads from the open screen to the one beneath, as its arrow does, and passes over what has come since it was
 * opened: screens on top of it that are closed, and an entry for each thing that lay on top. So nothing has to wait for the browser, which
 * steps back in its own time.
 */
@Service()
export class BrowserHistory extends PathLocationStrategy {
  /** Closes the open screen where the browser cannot. Answers false when it is the last one. */
  leave = (): unknown => false;
  /** Dialogs and the like, which lie over the open screen. */
  layers = { count: () => 0, close: (): unknown => undefined };
  private now = placeIn(history.state);
  /** Place of the last entry. After a reload others may follow the open one: it is known once the app adds one. */
  private newest?: number;
  private shown = { state: history.state as object | null, address: location.href };
  /** An entry that comes after the start or a step back without a tap between them is passed over by browsers, and the app's others with it. */
  private isTouched = false;

  constructor() {
    super(inject(PlatformLocation));
    this.awaitTap();
    const touch = () => {
      this.isTouched = true;
      removeEventListener('touchmove', this.hold);
      this.cover();
    };
    for (const event of ['click', 'keydown', 'pointerup']) document.addEventListener(event, touch, { capture: true });
  }

  /** Place of the first entry that shows the open screen. */
  get first(): number {
    return this.now.first;
  }

  /** Back passes over all that has come since that place, too. */
  passFrom(first: number): void {
    if (first >= this.now.first) return;
    this.now.first = first;
    history.replaceState({ ...this.shown.state, ...this.now }, '');
    this.note();
  }

  /** Back can be pressed once for each thing on top before it leaves the screen. */
  cover(): void {
    while (this.isTouched && this.isBare) {
      this.now = { ...this.now, place: this.now.place + 1 };
      this.newest = this.now.place;
      history.pushState({ ...this.shown.state, ...this.now }, '');
      this.note();
    }
  }

  override pushState(state: object | null, title: string, url: string, query: string): void {
    this.now = placeIn(null, this.now.place + 1);
    this.newest = this.now.place;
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
    const { place, first } = this.now;
    this.awaitTap();
    this.now = placeIn(history.state, place + 1);
    const showsSame = this.now.place >= first || location.href === this.shown.address;
    if (this.now.place >= place || !showsSame) {
      this.note();
      return false;
    }
    // The entry may have been made for another screen.
    this.now.first = Math.min(first, this.now.first);
    history.replaceState({ ...this.shown.state, ...this.now }, '', this.shown.address);
    this.note();
    const open = this.layers.count();
    if (open) this.layers.close();
    else this.passOver();
    // What may not be closed stays, and so does its entry.
    if (open && this.layers.count() === open) history.forward();
    return true;
  }

  /** Browsers forget their oldest entries, and ignore a step that is wider than what is left. */
  private passOver(): void {
    const { place, first } = this.now;
    const steps = place - first + 1;
    const reach = window.navigation?.currentEntry?.index ?? (this.newest === undefined ? 0 : history.length - 1 - (this.newest - place));
    if (first && steps > reach && this.leave()) return;
    history.go(-Math.min(steps, reach || 1));
  }

  /** Something on top has no entry. */
  private get isBare(): boolean {
    return this.now.place - this.now.first < this.layers.count();
  }

  /** Until then browsers ask the app before they scroll. An installed app, whose Back needs no entries, does without. */
  private awaitTap(): void {
    this.isTouched = false;
    if (!isPhone()) addEventListener('touchmove', this.hold, { passive: false });
  }

  /** Browsers take a finger that draws the menu in for a tap only where it moves nothing else. A dialog that came by itself scrolls. */
  private readonly hold = (move: Event): void => {
    if (this.isBare && (move.target as Element).closest('ion-router-outlet')) move.preventDefault();
  };

  private note(): void {
    this.shown = { state: history.state as object | null, address: location.href };
  }
}

const placeIn = (state: Partial<Place> | null, otherwise = 0): Place => {
  const place = state?.place ?? otherwise;
  return { place, first: state?.first ?? place };
};
