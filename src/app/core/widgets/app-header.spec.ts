/*
 * Renders the header with a fake navigator whose moves are recorded as text, then checks titles,
 * badges, the ways back and the phone's back key. Inputs are set by name through `show`, and
 * `texts` reads the result out of the page.
 */
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { fakeNavigator } from '../navigation/navigator-fake';
import { EventService } from '../state/event-service';
import { AppHeaderComponent } from './app-header';

describe('header', () => {
  const moves: string[] = [];
  let state: object;
  // Gives the navigator method's name plus the path it was called with, such as `back to home`;
  // `leave` gets no path and stays bare.
  const move = (name: string) => async (path = '') => void moves.push(name + path);

  beforeEach(() => {
    moves.length = 0;
    state = {};
    // `state` is passed as a function, so a test can still replace the object up to the moment it
    // creates the header.
    const navigator = fakeNavigator({ state: () => state, leave: move('leave'), backTo: move('back to '), root: move('root '), forward: move('forward ') });
    TestBed.configureTestingModule({ providers: [navigator] });
  });

  const show = async (inputs: object) => {
    const fixture = TestBed.createComponent(AppHeaderComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    return fixture;
  };
  // An empty list means no such element; a list with one empty text means the element is there
  // without content. Trimming drops the space that the template puts between the two titles.
  const texts = ({ nativeElement }: ComponentFixture<unknown>, tag: string) =>
    [...(nativeElement as HTMLElement).querySelectorAll(tag)].map((element) => element.textContent.trim());

  it('shows a bar until the titles may show', async () => {
    const header = await show({ titleText: 'No.Such.Label', productCategoryTitle: 'Tea' });
    expect([texts(header, 'h1'), texts(header, 'ion-skeleton-text')]).toEqual([[], ['']]);
    header.componentRef.setInput('toShowTitle', true);
    await header.whenStable();
    expect([texts(header, 'h1'), texts(header, 'ion-skeleton-text')]).toEqual([['No.Such.Label Tea'], []]);
  });

  it.each([
    ['cart', { toShowCartButton: true, badgeCount: 0 }, []],
    ['cart', { toShowCartButton: true, badgeCount: 5 }, ['5']],
    ['cart', { toShowCartButton: true }, ['']],
    ['filter', { toShowFilterButton: true, filteredCount: 2 }, []],
    ['filter', { toShowFilterButton: true, toShowBadge: true, filteredCount: 2 }, ['2']],
    ['filter', { toShowFilterButton: true, toShowBadge: true }, ['']],
  ])('%s badge of %j', async (_, inputs, badges) => expect(texts(await show(inputs), 'ion-badge')).toEqual(badges));

  it.each([
    ['from the side menu', { pageUrl: 'menu' }, { fromPage: 'order-success' }, ['back to home']],
    ['from a placed order', {}, { fromPage: 'order-success' }, ['root /order-list']],
    ['from another screen', {}, {}, ['leave']],
  ])('leads back from a screen opened %s', async (_, opened, inputs, expected) => {
    // Must come before `show`, because the header reads the navigation state once, while it is
    // built. The first row also sets `fromPage` to show that `menu` wins.
    state = opened;
    const header = await show({ ...inputs, backButton: true });
    (header.nativeElement as HTMLElement).querySelector('ion-button')?.click();
    await header.whenStable();
    expect(moves).toEqual(expected);
  });

  it('passes the phone’s back key on from the screen in view only', async () => {
    const heard: string[] = [];
    const listen = async (name: string) => {
      const header = await show({ backButtonOnList: true });
      header.componentInstance.backToSameCategoryList.subscribe((byKey) => heard.push(`${name} ${byKey}`));
      return header.nativeElement as HTMLElement;
    };
    const [beneath, top] = [await listen('beneath'), await listen('top')];
    // Both headers hear the one event; `closest` starts at the element itself, so the class on the
    // header is enough.
    beneath.classList.add('ion-page-hidden');
    // The tap comes before the key: once the key has been used, the header reports true for taps
    // as well.
    top.querySelector('ion-button')?.click();
    TestBed.inject(EventService).isGoBack.publish(true);
    expect(heard).toEqual(['top false', 'top true']);
  });
});
