/*
 * Holds the retries to both bounds: calls fall at 0, 1, 3, 6 and 10 seconds, and about 90 after
 * the further hour.
 */
import { arrival } from './inject-later';

it('news asks for its file soon on a weak line, and seldom once that has gone for good', async () => {
  vi.useFakeTimers();
  const load = vi.fn(async () => Promise.reject(new TypeError()));
  void arrival(load);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(load.mock.calls.length).toBeGreaterThan(4);
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(load.mock.calls.length).toBeLessThan(120);
  vi.useRealTimers();
});
