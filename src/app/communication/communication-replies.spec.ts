/*
 * Runs the four reply rules against sample bodies and compares the complete outcome. Each answer
 * is ok as such, so the body alone decides. The first table holds bodies that are accepted, the
 * second those that are refused.
 */
import { StringEncryption } from '../core/server/cipher';
import { type ReplyRule, serverError } from '../core/server/reply';
import { countedIfAny, flagged, secretMessage, taken } from './communication-replies';

/**
 * Encrypted with the app's own cipher, so a rule passes only if it also decrypts; this one must be
 * parsed into an object as well.
 */
const record = StringEncryption('{"Id":7}');
const thanks = StringEncryption('Thank you');

describe('replies about messages and tickets', () => {
  // toEqual ignores undefined properties, so { total: 0 } also matches an outcome whose `result`
  // is undefined.
  it.each<[what: string, rule: ReplyRule<unknown>, body: object, data: unknown]>([
    ['a message', secretMessage, { r: thanks }, 'Thank you'],
    ['no message', secretMessage, { e: '', r: '' }, ''],
    ['no rows', countedIfAny, { e: 'Nothing new', r: '', c: 0 }, { total: 0 }],
    ['rows', countedIfAny, { e: '', r: record, c: 31 }, { result: { Id: 7 }, total: 31 }],
    ['a ticket', flagged, { ResponseStatus: true, a: record }, { Id: 7 }],
    ['an empty one', flagged, { ResponseStatus: 'true', a: '' }, undefined],
    ['a new ticket', taken, { ResponseStatus: true, a: 'Thank you' }, true],
    ['nothing came of it', taken, { ResponseStatus: 'true', a: '' }, false],
  ])('%s', (_, rule, body, data) => expect(rule({ ok: true, body })).toEqual({ ok: true, data }));

  // For `flagged`, the general error is expected although `e` holds a text: 'Secret' must not
  // reach the member.
  it.each<[what: string, rule: ReplyRule<unknown>, body: object, text: string]>([
    ['a message beside an error text', secretMessage, { e: 'Not now', r: thanks }, 'Not now'],
    ['rows beside an error text', countedIfAny, { e: 'Not today', r: record }, 'Not today'],
    ['a ticket that must not be seen', flagged, { ResponseStatus: 'false', a: record, e: 'Secret' }, serverError],
    ['a new ticket all the same', taken, { ResponseStatus: false, a: record }, serverError],
  ])('refused: %s', (_, rule, body, text) => expect(rule({ ok: true, body })).toEqual({ ok: false, text, refused: true }));
});
