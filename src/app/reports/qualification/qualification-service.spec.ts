/*
 * Checks that yesOrNo reads status 1 as true, 0 as false, and 2 as a refusal with its text.
 */
import { yesOrNo } from './qualification-service';

it.each([
  ['claimed', { Status: 1 }, { ok: true, data: true }],
  ['rejected', { Status: 0, e: 'Rejected' }, { ok: true, data: false }],
  ['neither', { Status: 2, e: 'Too late' }, { ok: false, text: 'Too late', refused: true }],
])('an award: %s', (_, body, outcome) => expect(yesOrNo({ ok: true, body })).toEqual(outcome));
