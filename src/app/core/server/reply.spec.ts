import { StringEncryption } from './cipher';
import { envelope, envelopeText, failureText, firstText, plain } from './reply';

const ok = (body: unknown) => ({ ok: true, body }) as const;
const r = StringEncryption('{"Id":7}');

describe('reading a reply', () => {
  it.each([
    ['result', { e: '', r }, { ok: true, data: { Id: 7 } }],
    ['error text', { e: 'Too late', r }, { ok: false, text: 'Too late' }],
    ['empty result, whatever the error says', { e: 'Too late', r: '' }, { ok: false, text: 'Server Error!' }],
    ['error text alone', { e: 'Too late' }, { ok: false, text: 'Too late' }],
    ['nothing', undefined, { ok: false, text: 'Server Error!' }],
    ['a text', 'hello', { ok: false, text: 'Server Error!' }],
    ['result that does not decipher', { e: '', r: 'AAAA' }, { ok: false, text: 'Server Error!' }],
    ['result that is no JSON', { e: '', r: StringEncryption('{') }, { ok: false, text: 'Server Error!' }],
  ])('%s', (_, body, outcome) => expect(envelope(ok(body))).toEqual(outcome));

  it('takes a text as it is', () => expect(envelopeText(ok({ e: '', r: StringEncryption('{') }))).toEqual({ ok: true, data: '{' }));

  it('takes only records and lists as plain results', () => {
    expect([plain(ok([1])).ok, plain(ok('x')).ok, plain(ok(null)).ok]).toEqual([true, false, false]);
  });
});

describe('text of a failure', () => {
  it.each([
    [{ errors: { LoginError: ['one', 'two'], server_error: ['three'] } }, 'one'],
    [{ errors: { server_error: ['three'] } }, 'three'],
    [{ errors: { LoginError: [], server_error: ['three'] } }, ''],
    [{ errors: { LoginError: [{ Message: 'inner' }] } }, 'inner'],
    [{ errors: { Product: ['other'] } }, 'otherwise'],
    [{ message: 'no list' }, ''],
    ['plain text', 'plain text'],
    ['<html>Bad Gateway</html>', 'Server Error!'],
    [undefined, ''],
  ])('%j', (body, text) => expect(failureText(body, undefined, 'otherwise')).toBe(text));

  it('never shows an object', () => expect([firstText({ a: null, b: { c: ['', 'deep'] } }), firstText({}), firstText([])]).toEqual(['deep', '', '']));
});
