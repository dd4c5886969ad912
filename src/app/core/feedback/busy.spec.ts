/*
 * Runs a busy flag through work that succeeds and work that fails: it is held meanwhile, turns the
 * second call away with undefined, and is free afterwards.
 */
import { busy } from './busy';

it.each([
  ['is done', () => Promise.resolve('sent'), 'sent'],
  ['fails', () => Promise.reject(new Error('broken')), new Error('broken')],
])('a button whose work %s is free again, and has taken one of two taps', async (_, work, end) => {
  const sending = busy();
  const second = vi.fn();
  const first = sending.during(work).catch((error: unknown) => error);
  expect([sending(), await sending.during(second)]).toEqual([true, undefined]);
  expect([await first, sending()]).toEqual([end, false]);
  expect(second).not.toHaveBeenCalled();
});
