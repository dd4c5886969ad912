/*
 * Runs `renew` against a prepared server answer. Only the transport and the messages are replaced,
 * so the answer passes through the real `AppApiService` on its way to the count.
 */
import { TestBed } from '@angular/core/testing';
import { BaseApiProvider, type Answer } from '../server/base-api-provider';
import { StringEncryption } from '../server/cipher';
import { Values } from '../state/values';
import { CommonUtilityService } from './common-utility-service';
import { NotificationCount } from './notification-count';

const r = StringEncryption('{"notificationCount":4}');

// The count starts at 1, so 1 in the third column means that it was left alone, and 4 that it was
// taken from the answer.
it.each<[what: string, answer: Answer, count: number, said: unknown[]]>([
  ['a count', { ok: true, body: { e: '', r } }, 4, []],
  ['no result', { ok: true, body: { e: 'Too busy', r: '' } }, 1, []],
  ['an error beside the result', { ok: true, body: { e: 'Too busy', r } }, 1, ['Too busy']],
  ['a failed request', { ok: false, status: 500, body: { errors: { server_error: ['Out of order'] } } }, 1, ['Out of order']],
])('unread news after %s', async (_, answer, count, said) => {
  const heard: unknown[] = [];
  TestBed.configureTestingModule({
    providers: [
      { provide: BaseApiProvider, useValue: { getApiCall: () => Promise.resolve(answer) } },
      { provide: CommonUtilityService, useValue: { showFailure: ({ text }: { text: string }) => heard.push(text) } },
    ],
  });
  // Without the login `renew` returns before it asks, and each row would keep its 1.
  const values = Object.assign(TestBed.inject(Values), { isLoggedIn: true, notifyCount: 1 });
  await TestBed.inject(NotificationCount).renew();
  expect([values.notifyCount, heard]).toEqual([count, said]);
});
