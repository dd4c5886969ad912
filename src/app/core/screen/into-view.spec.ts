/*
 * Tests that scrolling waits for the drawing that a signal sets off, and that a destroyed page
 * causes no error.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { intoView } from './into-view';

@Component({ selector: 'app-page', template: `@if (isOpen()) {<p>News</p>}` })
class Page {
  readonly isOpen = signal(false);
  readonly bringIntoView = intoView();
}

it('scrolls to what is only just drawn; a page that has been left stays quiet', async () => {
  const shown: (string | null)[] = [];
  Element.prototype.scrollIntoView = function () {
    shown.push(this.textContent);
  };
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  await fixture.whenStable();
  page.isOpen.set(true);
  // The paragraph is not drawn yet: a search made at once would find nothing and leave `shown`
  // empty.
  page.bringIntoView('p');
  await fixture.whenStable();
  expect(shown).toEqual(['News']);
  fixture.destroy();
  expect(() => page.bringIntoView('p')).not.toThrow();
});
