import { effect, inject, Service } from '@angular/core';
import { Layers } from '../core/dialogs/layers';
import { entryById, type LanguageEntry, Values } from '../core/state/values';
import { AppLanguageValues } from '../labels/app-language-values';
import { dialogs, keepReadingPlace } from './reading-place';
import { circleTabs } from './tab-circle';

/** What screen readers and keyboards need of the app as a whole. It begins once the first screen stands, which need not wait for it. */
@Service()
export class Assistance {
  constructor() {
    const layers = inject(Layers);
    const values = inject(Values);
    const labels = inject(AppLanguageValues);
    effect(() => {
      const { availableLanguages, selectedLanguageId } = values;
      document.documentElement.lang = languageOf(entryById(availableLanguages, selectedLanguageId));
    });
    circleTabs(() => layers.top());
    document.addEventListener('focusin', hideCopy);
    const app = document.querySelector('ion-app');
    if (!app) return;
    keepReadingPlace(app);
    keepSwipe(app.querySelector('ion-router-outlet') as HTMLIonRouterOutletElement);
    new MutationObserver((changes) => changes.forEach((change) => followDialogs(app, change))).observe(app, { childList: true });
    for (const look of [reachContents(app), nameSearches(app, labels)]) {
      look();
      new MutationObserver(look).observe(app, { childList: true, subtree: true });
    }
    const open = tellOpen(app);
    open();
    new MutationObserver(open).observe(app, { subtree: true, attributeFilter: ['aria-expanded', 'class'] });
  }
}

const letters = [...'abcdefghijklmnopqrstuvwxyz'];

/** The server gives no code: the language is known by its name, "Français", or else by its flag, "fr.svg". */
export function languageOf({ LocalLanguage, FlagName }: Partial<LanguageEntry>): string {
  // `Intl` takes a phone's processor a while when it is first asked, which is at the start.
  if (/^english/i.test(LocalLanguage ?? '')) return 'en';
  const country = /^[a-z]{2}(?=\.)/i.exec(FlagName ?? '')?.[0];
  const usual = country ? new Intl.Locale(`und-${country}`).maximize().language : 'en';
  const name = LocalLanguage?.toLowerCase();
  if (!name) return usual;
  const isCalled = (code: string) =>
    [code, 'en'].some((reader) => name.startsWith(new Intl.DisplayNames(reader, { type: 'language', fallback: 'none' }).of(code)?.toLowerCase() ?? '?'));
  return [usual, 'en', ...letters.flatMap((first) => letters.map((second) => first + second))].find(isCalled) ?? usual;
}

function followDialogs(app: Element, { addedNodes, removedNodes }: MutationRecord): void {
  for (const node of addedNodes) if (node instanceof Element && node.matches(dialogs)) keepNamed(node);
  const hasClosed = [...removedNodes].some((node) => node instanceof Element && node.matches(dialogs));
  if (hasClosed && !app.querySelector(`:scope > :is(${dialogs})`)) showScreens(app);
}

/** A dialog is called what its heading says, or else its message. Either may come late. One without them has a name from whoever opens it. */
function keepNamed(dialog: Element): void {
  new MutationObserver(() => {
    const name = dialog.querySelector('h1, h2, .alert-message, [role="status"]')?.textContent.trim();
    const named = (dialog.shadowRoot ?? dialog).querySelector('[role$="dialog"]');
    if (name || !named?.ariaLabel) named?.setAttribute('aria-label', name || 'Dialog');
  }).observe(dialog, { subtree: true, childList: true, characterData: true });
}

/** Ionic hides the screens while a dialog is open, and leaves them hidden when two close at once. */
function showScreens(app: Element): void {
  app.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
  document.body.classList.remove('backdrop-no-scroll');
}

/** Where nothing moves by itself, a screen still follows the finger that swipes it back: without that Ionic ends no swipe. */
function keepSwipe(outlet: HTMLIonRouterOutletElement): void {
  const { commit } = outlet;
  outlet.commit = (entering, leaving, how) => commit.call(outlet, entering, leaving, how?.progressAnimation ? { ...how, animated: true } : how);
}

/** From fields, the keys move the cursor and nothing else; what is fixed does not scroll. */
const stops = ':is(a[href], button:enabled, ion-button:not(.button-disabled), ion-item[button], [tabindex="0"]):not([slot="fixed"] *)';

/** Keys scroll a screen of mere text or fields too. Where they reach something else in it, it is no stop of its own. */
function reachContents(app: Element): () => void {
  const contents = app.getElementsByTagName('ion-content');
  return () => {
    for (const content of contents) void content.getScrollElement().then((area) => (area.tabIndex = content.querySelector(stops) ? -1 : 0));
  };
}

/** On an iPhone Ionic shows a copy of a field while it brings the field into view: nobody shall hear of two. */
function hideCopy({ target }: Event): void {
  const copy = (target as Element).parentElement?.querySelector(':scope > .cloned-input');
  copy?.removeAttribute('aria-label');
  copy?.setAttribute('aria-hidden', 'true');
}

/** Ionic names them "search text", in English alone. */
function nameSearches(app: Element, labels: AppLanguageValues): () => void {
  const fields = app.getElementsByClassName('searchbar-input');
  return () => {
    const name = labels.find('Search') ?? 'Search';
    for (const field of fields) if (field.ariaLabel !== name) field.ariaLabel = name;
  };
}

/** An item keeps from the button inside it whether it is open. That button is there once Ionic has given the item its classes. */
function tellOpen(app: Element): () => void {
  return () => {
    for (const item of app.querySelectorAll('ion-item[aria-expanded]')) {
      const button = item.shadowRoot?.querySelector('button');
      if (button) button.ariaExpanded = item.ariaExpanded;
    }
  };
}
