/*
 * Drives the clock of `fetchJson` with fake timers, to show when a request is given up and that
 * sleep does not count.
 */
import { fetchJson } from './fetch-json';

describe('the time limit of a request', () => {
  const lost = { ok: false, status: 0, body: undefined };
  const minute = 60_000;
  const fileOf = (size: number) => {
    const form = new FormData();
    form.append('file', new File([new Uint8Array(size)], 'a.jpg'));
    return form;
  };

  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  // Limits are 60 seconds plus size / 32,000: 4 MB gives 60 + 125 = 185 seconds, about 3.1
  // minutes. The clock looks every 5 seconds, so 528.75 seconds for 15 MB end at 530.
  it.each([
    ['a question', undefined, 0.9, 1.1],
    ['a picture of 4 MB', fileOf(4e6), 3, 3.3],
    ['a document of 15 MB', fileOf(15e6), 8.7, 9],
  ])('ends %s without an answer, but not too early', async (_, body, before, after) => {
    // Headers arrive but `text()` never settles: the limit covers reading the body too.
    const send = vi.fn(async (_: string, request: RequestInit) => ({ ok: true, request, text: () => new Promise(() => undefined) }));
    vi.stubGlobal('fetch', send);
    const heard = vi.fn();
    void fetchJson('/a', { body }).then(heard);
    await vi.advanceTimersByTimeAsync(before * minute);
    expect([heard.mock.calls, send.mock.lastCall?.[1].signal?.aborted]).toEqual([[], false]);
    await vi.advanceTimersByTimeAsync((after - before) * minute);
    expect(heard).toHaveBeenCalledExactlyOnceWith(lost);
    expect(send.mock.lastCall?.[1].signal?.aborted).toBe(true);
  });

  it('does not run while the phone sleeps: what has come by then counts', async () => {
    let answer!: (response: Response) => void;
    vi.stubGlobal('fetch', () => new Promise((come) => (answer = come)));
    const reply = fetchJson('/a', {});
    await vi.advanceTimersByTimeAsync(0.95 * minute);
    // After 57 seconds 5 are left. The next look sees over an hour gone, more than 10 seconds, and
    // takes nothing off.
    vi.setSystemTime(Date.now() + 60 * minute);
    await vi.advanceTimersByTimeAsync(5000);
    answer(new Response('"there"'));
    expect(await reply).toEqual({ ok: true, body: 'there' });
  });
});
