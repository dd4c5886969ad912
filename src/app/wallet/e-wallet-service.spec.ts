/*
 * Checks that `carriedOut` tells success, refusal and failure apart by Status, and that a failure
 * without a text gets the general server error.
 */
import { serverError } from '../core/server/reply';
import { carriedOut } from './e-wallet-service';

it.each([
  ['done', { Status: 1, r: 'Sent' }, { ok: true, data: 'Sent' }],
  ['refused, which is an alert', { Status: 0, e: 'Too much' }, { ok: false, text: 'Too much', refused: true }],
  ['failed, which is a toast', { Status: -1, e: '' }, { ok: false, text: serverError }],
])('money that was to move: %s', (_, body, outcome) => expect(carriedOut({ ok: true, body })).toEqual(outcome));
