/*
 * Checks how SubscriptionService turns raw answers into outcomes, for the history and for a
 * subscription that is sent. The provider beneath the service is replaced, so a row of a table
 * gives the answer and the outcome expected of it, while the real readers run in between.
 */
import { TestBed } from '@angular/core/testing';
import { type Answer, BaseApiProvider } from '../core/server/base-api-provider';
import { StringEncryption } from '../core/server/cipher';
import { SubscriptionService } from './subscription-service';

const ok = (body: object): Answer => ({ ok: true, body });
const failed = (status: number, text: string): Answer => ({ ok: false, status, body: { errors: { LoginError: [text] } } });
/**
 * Turned into JSON twice before it is encrypted, because the reader deciphers to a string and
 * parses that string again. Called without rows it still gives an encrypted, empty list, which
 * differs from an empty r.
 */
const list = (...rows: object[]) => StringEncryption(JSON.stringify(JSON.stringify({ CustomerSubscriptionModelList: rows })));

describe('how the answers about subscriptions are read', () => {
  const postApiCall = vi.fn<() => Promise<Answer>>();

  beforeEach(() => TestBed.configureTestingModule({ providers: [{ provide: BaseApiProvider, useValue: { postApiCall } }] }));

  // An error text counts just where there are no rows: 'x' beside one row still gives the row, and
  // 'x' beside an empty list becomes the refusal.
  it.each<[what: string, Answer, object]>([
    ['rows', ok({ e: '', r: list({ Id: 1 }) }), { ok: true, data: { CustomerSubscriptionModelList: [{ Id: 1 }] } }],
    ['rows beside an error text', ok({ e: 'x', r: list({ Id: 1 }) }), { ok: true, data: { CustomerSubscriptionModelList: [{ Id: 1 }] } }],
    ['nothing at all', ok({ e: '', r: '' }), { ok: true, data: undefined }],
    ['an error text alone', ok({ e: 'x', r: '' }), { ok: false, text: 'x', refused: true }],
    ['an error text beside no rows', ok({ e: 'x', r: list() }), { ok: false, text: 'x', refused: true }],
  ])('the history: %s', async (_, answer, outcome) => {
    postApiCall.mockResolvedValue(answer);
    expect(await TestBed.inject(SubscriptionService).getSubscriptionHistory(0, 10)).toEqual(outcome);
  });

  // Status 400 is a plain no, while 502 leaves open whether the subscription was placed and is
  // therefore marked unsure.
  it.each<[what: string, Answer, object]>([
    ['done', ok({ e: '', r: '' }), { ok: true, data: '' }],
    ['to be paid online', ok({ e: '', r: 'x+/=' }), { ok: true, data: 'x+/=' }],
    ['refused', ok({ e: 'No money', r: '' }), { ok: false, text: 'No money' }],
    ['refused as a request', failed(400, 'No'), { ok: false, text: 'No' }],
    ['nobody knows', failed(502, 'Later'), { ok: false, text: 'Later.', unsure: true }],
  ])('a subscription that is sent: %s', async (_, answer, outcome) => {
    postApiCall.mockResolvedValue(answer);
    expect(await TestBed.inject(SubscriptionService).saveSubscriptionInfo({} as never)).toEqual(outcome);
  });
});
