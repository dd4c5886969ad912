/*
 * Searches a list of three names and reads the rows that are drawn, along with the notice that
 * stands in for an empty result. Case does not count, and a match may lie inside a name: `AN`
 * finds Andorra, `dia` finds India.
 */
import { TestBed } from '@angular/core/testing';
import { fakeNavigator } from '../navigation/navigator-fake';
import { Modals } from './modals';
import { SearchSelectComponent } from './search-select';

it.each([
  ['', ['India', 'Nepal', 'Andorra']],
  ['AN', ['Andorra']],
  ['dia', ['India']],
  ['x', []],
])('the list searched for "%s" shows %j', async (value, names) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: Modals, useValue: {} },
      fakeNavigator(),
    ],
  });
  const fixture = TestBed.createComponent(SearchSelectComponent);
  const list = ['India', 'Nepal', 'Andorra'].map((name) => ({ name }));
  fixture.componentRef.setInput('list', () => list);
  // Until this is called the list is not read, and only the skeleton would be drawn.
  fixture.componentInstance.ionViewDidEnter();
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  page.querySelector('ion-searchbar')?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
  await fixture.whenStable();
  expect([...page.querySelectorAll('li')].map((row) => row.textContent)).toEqual(names);
  expect(!!page.querySelector('no-record-found')).toBe(!names.length);
});
