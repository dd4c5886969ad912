/*
 * Checks how the rules in `reply` turn an `Answer` into an outcome that holds either data or a
 * text to show. The bodies are made by `ok` and `refused`, and the enciphered parts by the app's
 * own `StringEncryption`, so rules that decipher meet real cipher text. One table holds what the
 * rules accept and another what they refuse; a third covers `settled`, which also says whether a
 * failure leaves the result in doubt. The last group looks at how a text is picked out of a
 * failure's body.
 */
import type { Answer } from './base-api-provider';
import { StringEncryption } from './cipher';
import * as reply from './reply';

const { serverError } = reply;
/**
 * `as const` keeps `ok` a literal, so that the object fits one side of the `Answer` union instead
 * of having a plain boolean.
 */
const ok = (body: unknown) => ({ ok: true, body }) as const;
const refused = (body: unknown) => ({ ok: false, status: 400, body }) as const;
/**
 * Deciphers to JSON, whereas `path` below deciphers to bare text: rules that parse their result
 * need the first, rules that hand over a text the second.
 */
const r = StringEncryption('{"Id":7}');
const path = StringEncryption('docs/a.pdf');

describe('reading a reply', () => {
  // `refused` marks an envelope that could be read but gave no result. It is missing where the
  // reply itself made no sense, as with a bare text or a result that does not decipher. An empty
  // `r` hides the error text behind `serverError`, while an `r` that is absent lets 'Too late'
  // through.
  it.each([
    ['result', { e: '', r }, { ok: true, data: { Id: 7 } }],
    ['error text', { e: 'Too late', r }, { ok: false, text: 'Too late', refused: true }],
    ['empty result, whatever the error says', { e: 'Too late', r: '' }, { ok: false, text: serverError, refused: true }],
    ['error text alone', { e: 'Too late' }, { ok: false, text: 'Too late', refused: true }],
    ['nothing', undefined, { ok: false, text: serverError }],
    ['a text', 'hello', { ok: false, text: serverError }],
    ['result that does not decipher', { e: '', r: 'AAAA' }, { ok: false, text: serverError }],
    ['result that is no JSON', { e: '', r: StringEncryption('{') }, { ok: false, text: serverError }],
  ])('%s', (_, body, outcome) => expect(reply.envelope(ok(body))).toEqual(outcome));

  // Each row names a rule, a body and the data it must yield; a success can still carry bad news,
  // as `verdict` with a `Status` of 0 gives `done: false`. For `counted`, a total of 31 may come
  // plain or enciphered, '0' is a true total, and 'many' leaves the total out instead of making it
  // 0. For `passwordChange`, a `c` of '1' means waiting for a code, and `r` is not read as a
  // token. For `content`, `e` becomes the message only when `ResponseStatus` is true and `a` is
  // empty.
  it.each<[rule: keyof typeof reply, body: unknown, data: unknown]>([
    ['plain', [1], [1]],
    ['plainNumber', '12', 12],
    ['plainNumber', 'none', 0],
    ['plainText', 2, '2'],
    ['accepted', undefined, null],
    ['envelopeIfAny', { e: 'Nothing new', r: '' }, undefined],
    ['resultUnlessError', { e: null, r: null }, undefined],
    ['resultFirst', { e: 'Careful', r }, { Id: 7 }],
    ['textFirst', { e: 'Careful', r: path }, 'docs/a.pdf'],
    ['errorOrClear', { e: '', r: '{"Result":1}' }, { Result: 1 }],
    ['clearMessage', { e: '', r: '' }, ''],
    ['codeSent', { e: '', r: '123456' }, null],
    ['counted', { e: '', r, c: 31 }, { result: { Id: 7 }, total: 31 }],
    ['counted', { e: '', r, c: StringEncryption(31) }, { result: { Id: 7 }, total: 31 }],
    ['counted', { e: '', r, c: '0' }, { result: { Id: 7 }, total: 0 }],
    ['counted', { e: '', r, c: 'many' }, { result: { Id: 7 } }],
    ['counted', { e: '', r }, { result: { Id: 7 } }],
    ['verdict', { Status: 1, e: '', r: 'Saved' }, { done: true, message: 'Saved', error: '' }],
    ['verdict', { Status: 0, e: 'Full' }, { done: false, message: '', error: 'Full' }],
    ['done', { Status: 2, r: 'Saved' }, 'Saved'],
    ['granted', { Status: '1', r: 'Saved' }, 'Saved'],
    ['notice', { Status: 1, e: '', r: 'Sent' }, { done: true, message: 'Sent', error: '' }],
    ['secretNotice', { Status: 0, e: 'Late', r: path }, { done: false, message: 'docs/a.pdf', error: 'Late' }],
    ['guarded', { Status: 0, e: '', r: '' }, { passwordSet: false }],
    ['guarded', { Status: 1, e: '', r, c: '' }, { passwordSet: true, result: { Id: 7 } }],
    ['guardedIfAny', { Status: 1, e: '', r }, { passwordSet: true, result: { Id: 7 } }],
    ['guardedIfAny', { Status: 1, e: '', r: '' }, { passwordSet: true }],
    ['guardedIfAny', { Status: 0, e: 'None yet', r }, { passwordSet: false }],
    ['passwordChange', { e: '', r: '123456', c: '1' }, { waitsForCode: true, token: '' }],
    ['passwordChange', { e: '', r: StringEncryption('{"token":"new"}'), c: '0' }, { waitsForCode: false, token: 'new' }],
    ['passwordChange', { e: '', r: '', Status: 1 }, { waitsForCode: false, token: '' }],
    ['content', { ResponseStatus: 'true', a: r, e: 'Secret' }, { content: { Id: 7 }, message: '' }],
    ['content', { ResponseStatus: true, a: '', e: 'No events' }, { message: 'No events' }],
    ['content', { ResponseStatus: 'false', a: r, e: 'Secret' }, { message: '' }],
  ])('%s of %j', (rule, body, data) => expect((reply[rule] as reply.ReplyRule<unknown>)(ok(body))).toEqual({ ok: true, data }));

  // Read beside the table above, these rows show where similar rules part. `textFirst` gives the
  // path although there is an error text, `errorOrText` gives the error. `done` takes a `Status`
  // of 2, `granted` does not. `verdict` accepts 0 but refuses null. `toMatchObject` compares only
  // `ok` and `text`, so other marks on the outcome go unchecked here.
  it.each<[rule: keyof typeof reply, body: unknown, text: string]>([
    ['plain', 'x', serverError],
    ['envelopeIfAny', { e: 'Not today', r }, 'Not today'],
    ['resultUnlessError', { e: 'Not today', r: '' }, 'Not today'],
    ['textFirst', { e: 'No letter', r: '' }, 'No letter'],
    ['textFirst', { e: '', r: '' }, serverError],
    ['errorOrResult', { e: 'No links', r: '' }, 'No links'],
    ['errorOrText', { e: 'No invoice', r: path }, 'No invoice'],
    ['errorOrText', { e: 'No invoice', r: '' }, 'No invoice'],
    ['clearMessage', { e: 'Not now', r: 'Done' }, 'Not now'],
    ['codeSent', { e: 'No phone', r: '' }, 'No phone'],
    ['verdict', { Status: null, e: 'Why' }, 'Why'],
    ['done', { Status: 0, e: 'Full', r: 'Saved' }, 'Full'],
    ['granted', { Status: 2, e: 'Locked' }, 'Locked'],
    ['notice', { Status: 1, e: 'Late', r: '' }, 'Late'],
    ['guarded', { Status: 1, e: '', r: '' }, serverError],
    ['passwordChange', { '': { Errors: [{ ErrorMessage: 'Too short' }, { ErrorMessage: 'Too old' }] }, r: '' }, 'Too short Too old'],
    ['content', { ResponseStatus: true, a: 'AAAA' }, serverError],
  ])('%s refuses %j', (rule, body, text) => expect((reply[rule] as reply.ReplyRule<unknown>)(ok(body))).toMatchObject({ ok: false, text }));

  // `unsure` is expected where the request may have taken effect without the app learning of it: a
  // 500 even when it brings a text, a lost line, half a body, an empty one, or one without a
  // verdict. A `Status` of 0 or below, an error text and the 400s are clear refusals, so there it
  // stays undefined.
  it.each<[what: string, answer: Answer, text: string, unsure: true | undefined]>([
    ['a status of 0', ok({ Status: 0, e: 'Full' }), 'Full', undefined],
    ['a status below 0 without a text', ok({ Status: -3 }), serverError, undefined],
    ['an error text alone', ok({ e: 'Full' }), 'Full', undefined],
    ['an error of the 400s', refused({ errors: { server_error: ['Too much'] } }), 'Too much', undefined],
    ['an error of the 400s without a text', refused(undefined), serverError, undefined],
    ['an error of the 500s', { ok: false, status: 502, body: '<html>' }, serverError, true],
    ['the same with a text', { ok: false, status: 500, body: { errors: { LoginError: ['Time-out'] } } }, 'Time-out', true],
    ['a lost line', { ok: false, status: 0, body: undefined }, serverError, true],
    ['half an answer', { ok: false, status: 200, body: '{"Status": 1, "r' }, serverError, true],
    ['an empty one', ok(undefined), serverError, true],
    ['one that says nothing', ok({ r: '' }), serverError, true],
  ])('after %s the money may have gone or not, whatever rule reads the answer', (_, answer, text, unsure) => {
    // The rules differ in what they accept, yet none of these answers may be read differently
    // because of the rule that is passed.
    for (const rule of [reply.done, reply.envelope, reply.granted]) {
      const outcome = reply.settled(answer, rule);
      // A success is compared whole, so if one slips through, the failed test shows what it held.
      expect(outcome.ok ? outcome : [outcome.text, outcome.unsure]).toEqual([text, unsure]);
    }
  });
});

describe('text of a failure', () => {
  // `LoginError` goes before `server_error`, and an empty `LoginError` list ends the search with
  // an empty text instead of moving on to 'three'. Errors under another key give the third
  // argument, 'otherwise'. A page of HTML is replaced by `serverError`, and a body that is
  // undefined gives no text at all.
  it.each([
    [{ errors: { LoginError: ['one', 'two'], server_error: ['three'] } }, 'one'],
    [{ errors: { server_error: ['three'] } }, 'three'],
    [{ errors: { LoginError: [], server_error: ['three'] } }, ''],
    [{ errors: { LoginError: [{ Message: 'inner' }] } }, 'inner'],
    [{ errors: { Product: ['other'] } }, 'otherwise'],
    [{ server_error: ['three'] }, 'three'],
    [{ server_error: 'three' }, 'three'],
    [{ message: 'no list' }, ''],
    ['plain text', 'plain text'],
    ['<html>Bad Gateway</html>', serverError],
    [undefined, ''],
  ])('%j', (body, text) => expect(reply.failureText(body, undefined, 'otherwise')).toBe(text));

  it('never shows an object', () => {
    // The search passes over null and empty texts and goes down through objects and lists until it
    // finds 'deep'; with nothing to find it returns an empty text.
    expect([reply.firstText({ a: null, b: { c: ['', 'deep'] } }), reply.firstText({}), reply.firstText([])]).toEqual(['deep', '', '']);
  });

  it('says something when a code was not sent, even without an answer', () => {
    // The same undefined body gives an empty text in the table above; here the user waits for a
    // code, so `serverError` must fill the gap.
    expect(reply.codeSent(refused(undefined))).toEqual({ ok: false, text: serverError });
  });

  it('gives all texts of a list where a screen wants them', () => {
    // Wraps another rule: `accepted` still handles successes, as the last expectation shows, and
    // the wrapper changes the text of failures.
    const rule = reply.everyText(reply.accepted, '', 'Error');
    // Both texts under 'Error' are joined by a line break, and the one under `server_error` is
    // left out.
    expect(rule(refused({ errors: { Error: ['one', 'two'], server_error: ['three'] } }))).toEqual({ ok: false, text: 'one\ntwo', refused: true });
    // Without the key 'Error' the general text appears, not 'three'.
    expect(rule(refused({ errors: { server_error: ['three'] } }))).toMatchObject({ text: serverError });
    expect(rule(ok(1)).ok).toBe(true);
  });
});
