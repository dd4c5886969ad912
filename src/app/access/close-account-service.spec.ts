/*
 * Hands made-up answers to the two readers of close-account-service and checks what they make of
 * encrypted, empty and refused content.
 */
import { StringEncryption } from '../core/server/cipher';
import { accountClosure, topic } from './close-account-service';

const ok = (body: unknown) => ({ ok: true, body }) as const;
/**
 * Stands for the reasons in one answer and the open request in the other, where the error text
 * must win.
 */
const r = StringEncryption('{"Id":7}');

it('closing an account: its terms, and an open request or the reasons', () => {
  expect(topic(ok({ Status: true, r: StringEncryption('{"Body":"Think twice."}') }))).toEqual({ ok: true, data: 'Think twice.' });
  expect(topic(ok({ Status: false, r: '' }))).toEqual({ ok: true, data: '' });
  expect(accountClosure(ok({ r: '', g: 30, h: r }))).toEqual({ ok: true, data: { request: undefined, reasons: { Id: 7 }, days: '30' } });
  expect(accountClosure(ok({ e: 'Not now', r }))).toMatchObject({ ok: false, text: 'Not now' });
});
