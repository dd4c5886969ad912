/*
 * Checks how raw answers of the shop become outcomes, above all where an error arrives with a good
 * status in the place of the data.
 */
import { serverError } from '../../core/server/reply';
import { plainList, recordWith } from './shop-replies';

describe('replies of the shop', () => {
  // Items: null still counts as a record, because the rule asks whether the member exists and not
  // whether it holds something.
  it.each([
    ['an empty one', { Items: null }, { ok: true, data: { Items: null } }],
    ['an error in its place', { errors: { Error: ['Not now'] } }, { ok: false, text: 'Not now', refused: true }],
    ['something else', { Message: 'Oops' }, { ok: false, text: serverError, refused: true }],
  ])('a record that must be there: %s', (_, body, outcome) => expect(recordWith<{ Items: null }>('Items')({ ok: true, body })).toEqual(outcome));

  // A missing body becomes an empty list, while an object with errors is a refusal.
  it.each([
    ['rows', [1], { ok: true, data: [1] }],
    ['nothing', undefined, { ok: true, data: [] }],
    ['an error in its place', { errors: { Error: ['Not now'] } }, { ok: false, text: 'Not now', refused: true }],
  ])('a list: %s', (_, body, outcome) => expect(plainList({ ok: true, body })).toEqual(outcome));
});
