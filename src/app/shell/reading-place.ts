/** What takes over from the screens while it is there. */
export const dialogs = 'ion-modal, ion-alert, ion-action-sheet, ion-popover, ion-loading';

const screens = 'ion-router-outlet > .ion-page';
const keyboardFields = 'ion-input, ion-textarea, ion-searchbar';

/**
 * Where screen readers and the next Tab go on. A new screen starts at its heading, which names the window too; one that is come back to
 * goes on where it was left. What had the focus and has gone hands it to what is left around it. Nothing scrolls, no keyboard opens.
 */
export function keepReadingPlace(app: Element): void {
  const name = document.title;
  /** What had the focus last in each screen, and what is around it. */
  const places = new WeakMap<Element, HTMLElement[]>();
  let screen: HTMLElement | undefined;

  function look(): void {
    const heading = screen?.querySelector('h1');
    const title = heading?.textContent.trim();
    const named = title && title !== name ? `${title} – ${name}` : name;
    if (document.title !== named) document.title = named;
    // A hub that could not be loaded has no heading.
    const start = title ? heading : screen?.querySelector<HTMLElement>('app-try-again');
    if (screen && start && !isElsewhere(screen)) rest(places.get(screen)?.find(isShown) ?? start);
  }

  /** Where it is measured before it is drawn, a screen forgets how far it was scrolled. */
  let isDue = false;
  const lookSoon = () => {
    if (isDue) return;
    isDue = true;
    requestAnimationFrame(() =>
      setTimeout(() => {
        isDue = false;
        look();
      }),
    );
  };

  const watch = new MutationObserver(lookSoon);
  new MutationObserver(lookSoon).observe(app, { childList: true });
  const on = (event: string, react: (target: HTMLElement) => void) => document.addEventListener(event, ({ target }) => react(target as HTMLElement), { capture: true });
  const enter = (entered: HTMLElement) => {
    if (!entered.matches(screens)) return;
    screen = entered;
    watch.disconnect();
    // A button that is disabled while it works loses the focus.
    watch.observe(screen, { childList: true, characterData: true, subtree: true, attributeFilter: ['disabled'] });
    look();
  };
  on('ionViewDidEnter', enter);
  app.querySelectorAll<HTMLElement>(`${screens}:not(.ion-page-hidden)`).forEach(enter);
  // The menu holds the focus until it has told of its end.
  on('ionDidClose', () => setTimeout(look));
  on('focusin', (target) => {
    const own = target.closest(screens);
    if (own) places.set(own, pathWithin(own, target));
  });
}

/** From the element outwards. Beyond what scrolls there is only the screen itself, which its heading stands for. */
function pathWithin(screen: Element, element: HTMLElement): HTMLElement[] {
  const path: HTMLElement[] = [];
  for (let each: HTMLElement | null = element; each && each !== screen && !each.matches('ion-content'); each = each.parentElement) path.push(each);
  return path;
}

const isShown = (element: Element): boolean => element.getClientRects().length > 0;

/** The member is in the screen already, or in what lies on top of it. */
function isElsewhere(screen: Element): boolean {
  const { activeElement } = document;
  if (document.querySelector(dialogs) || screen.contains(activeElement)) return true;
  return !!activeElement && activeElement !== document.body && isShown(activeElement) && !activeElement.closest(screens);
}

/** What takes the focus only for reading to go on there shows no ring. */
function rest(place: HTMLElement): void {
  const target = place.closest<HTMLElement>(keyboardFields)?.parentElement ?? place;
  const control = target.shadowRoot?.querySelector<HTMLElement>('button, a') ?? target;
  if (control.tabIndex < 0) {
    control.tabIndex = -1;
    control.style.outline = '0';
  }
  control.focus({ preventScroll: true });
}
