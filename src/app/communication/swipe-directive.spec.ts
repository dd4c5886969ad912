import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SwipeDirective } from './swipe-directive';

@Component({ imports: [SwipeDirective], template: `<p appSwipe (swipeLeft)="told.push('left')" (swipeRight)="told.push('right')">Text</p>` })
class Host {
  readonly told: string[] = [];
}

it.each([
  ['61 px to the left', 200, 139, 499, ['right']],
  ['61 px to the right', 139, 200, 499, ['left']],
  ['60 px', 200, 140, 100, []],
  ['half a second', 200, 20, 500, []],
])('a swipe is quick and long enough: %s', (_, from, to, lasts, told) => {
  const fixture = TestBed.createComponent(Host);
  const touch = (type: string, x: number, at: number) => {
    const event = Object.assign(new Event(type), { touches: type === 'touchstart' ? [{ pageX: x }] : [], changedTouches: [{ pageX: x }] });
    Object.defineProperty(event, 'timeStamp', { value: at });
    (fixture.nativeElement as HTMLElement).querySelector('p')?.dispatchEvent(event);
  };
  touch('touchstart', from, 1000);
  touch('touchend', to, 1000 + lasts);
  touch('touchend', to, 1000 + lasts);
  expect(fixture.componentInstance.told).toEqual(told);
});
