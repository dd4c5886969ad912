import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Navigator } from '../navigation/navigator';
import { Dialogs } from './dialogs';
import { Modals } from './modals';

@Component({ template: '' })
class Question {}

it('a double tap opens one dialog, and the next tap another', async () => {
  const closers: ((answer: { data: string }) => void)[] = [];
  const create = vi.fn(async () => ({ present: async () => undefined, onDidDismiss: () => new Promise((close) => closers.push(close)) }));
  TestBed.configureTestingModule({
    providers: [
      { provide: Modals, useValue: { create } },
      { provide: Navigator, useValue: {} },
    ],
  });
  const dialogs = TestBed.inject(Dialogs);
  const first = dialogs.open(Question, { about: 'a' });
  expect(await dialogs.open(Question, { about: 'a' })).toBeUndefined();
  void dialogs.open(Question, { about: 'b' });
  await vi.waitUntil(() => closers.length === 2);
  closers.forEach((close) => close({ data: 'yes' }));
  expect(await first).toBe('yes');
  void dialogs.open(Question, { about: 'a' });
  await vi.waitFor(() => expect(create).toHaveBeenCalledTimes(3));
});
