/*
 * Puts `Dialogs` through awkward timing: two taps in a row, `close` called while a dialog is
 * already closing, and a navigation that overtakes a component's import. Where a dialog does open,
 * the fake's `onDidDismiss` stays pending until the test settles it. That moment matters, because
 * `open` keeps its entry in `shown` until then.
 */
import { Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationStart, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { fakeNavigator } from '../navigation/navigator-fake';
import { Dialogs } from './dialogs';
import { Layers } from './layers';
import { Modals } from './modals';

@Component({ template: '' })
class Question {}

it('a double tap opens one dialog, and the next tap another', async () => {
  const closers: ((answer: { data: string }) => void)[] = [];
  const create = vi.fn(async () => ({ present: async () => undefined, onDidDismiss: () => new Promise((close) => closers.push(close)) }));
  TestBed.configureTestingModule({
    providers: [
      { provide: Modals, useValue: { create } },
      fakeNavigator(),
    ],
  });
  const dialogs = TestBed.inject(Dialogs);
  const first = dialogs.open(Question, { about: 'a' });
  // Both calls wait in `unlessLeft`; the first goes on first and notes Question with its inputs,
  // so this one finds the same text and gives up.
  expect(await dialogs.open(Question, { about: 'a' })).toBeUndefined();
  void dialogs.open(Question, { about: 'b' });
  await vi.waitUntil(() => closers.length === 2);
  closers.forEach((close) => close({ data: 'yes' }));
  expect(await first).toBe('yes');
  // The entry was deleted when the dialogs closed, so inputs that were refused before open a third
  // one.
  void dialogs.open(Question, { about: 'a' });
  await vi.waitFor(() => expect(create).toHaveBeenCalledTimes(3));
});

it('a dialog that went with its screen does not take the next screen along; one that is a screen goes back', async () => {
  let gone!: (answer: object) => void;
  const dialog = { present: async () => undefined, onDidDismiss: () => new Promise((close) => (gone = close)) };
  const leave = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: Modals, useValue: { create: async () => dialog, getTop: async () => undefined } },
      fakeNavigator({ leave }),
    ],
  });
  const dialogs = TestBed.inject(Dialogs);
  const answer = dialogs.open(Question);
  await vi.waitUntil(() => gone);
  // `shown` still holds the dialog while `getTop` finds none: it is closing, so nothing may go
  // back.
  await dialogs.close();
  expect(leave).not.toHaveBeenCalled();
  gone({});
  await answer;
  // Now `shown` is empty, which `close` takes for a dialog opened by its path.
  await dialogs.close();
  expect(leave).toHaveBeenCalledOnce();
});

it('a dialog whose file comes when its screen has gone does not open', async () => {
  const events = new Subject<object>();
  const create = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: Modals, useValue: { create } },
      fakeNavigator(),
      { provide: Router, useValue: { events } },
    ],
  });
  // Subscribes to the router; without it `moves` would stay 0 and the late component would open.
  TestBed.inject(Layers).watch();
  let arrive!: (file: Type<unknown>) => void;
  const answer = TestBed.inject(Dialogs).open(new Promise((file) => (arrive = file)));
  // Raises `moves` from 0 to 1 after `open` has noted 0, so `unlessLeft` drops the component that
  // arrives next.
  events.next(new NavigationStart(1, '/home'));
  arrive(Question);
  expect([await answer, create.mock.calls.length]).toEqual([undefined, 0]);
});
