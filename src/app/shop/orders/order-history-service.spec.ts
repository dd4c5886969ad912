/*
 * Pins down how an address reply is read: an encrypted message wins over an error text, an error
 * text alone is a refusal, and neither is an empty success.
 */
import { StringEncryption } from '../../core/server/cipher';
import { messageIfAny } from './order-history-service';

it.each([
  ['a message beside an error text', { e: 'Careful', r: StringEncryption('Saved') }, { ok: true, data: 'Saved' }],
  ['nothing', { e: '', r: '' }, { ok: true, data: '' }],
  ['an error text alone', { e: 'No street', r: '' }, { ok: false, text: 'No street', refused: true }],
])('what becomes of an address: %s', (_, body, outcome) => expect(messageIfAny({ ok: true, body })).toEqual(outcome));
