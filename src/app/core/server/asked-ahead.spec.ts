/*
 * Checks how `fetchJson` uses a request that was made before the app ran. `asked` puts a promise
 * on `window.askedAhead`, `ask` then requests the same address, and the body, "ahead" or "anew",
 * tells which source answered.
 */
import { fetchJson } from './fetch-json';

describe('what the page has asked ahead', () => {
  const address = 'https://site.example/api//CommonUtility/GetAppLoadInformation';
  // Builds a new `Response` on each call, because a body can be read only once.
  const send = vi.fn(async () => new Response('"anew"'));
  const ask = () => fetchJson(address, { method: 'GET' });
  // `seconds` moves the asking into the past: 61 gives an age just over the 60,000 ms that
  // `askedAhead` accepts.
  const asked = (answer: Promise<Response>, seconds = 0, to = address) => (window.askedAhead = { address: to, at: Date.now() - seconds * 1000, answer });

  beforeEach(() => {
    send.mockClear();
    vi.stubGlobal('fetch', send);
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    delete window.askedAhead;
  });

  it('is the answer to the first request, and to no other', async () => {
    asked(Promise.resolve(new Response('"ahead"')));
    expect([await ask(), await ask()]).toEqual([{ ok: true, body: 'ahead' }, { ok: true, body: 'anew' }]);
  });

  it.each([
    ['old', 61, address],
    ['to another server', 0, 'https://other.example/'],
  ])('counts no more when it is %s', async (_, seconds, to) => {
    asked(Promise.resolve(new Response('"ahead"')), seconds, to);
    expect(await ask()).toEqual({ ok: true, body: 'anew' });
  });

  it.each([
    ['is refused', () => Promise.resolve(new Response('"no"', { status: 500 })), { ok: false, status: 500, body: 'no' }],
    ['breaks off while the app waits', () => Promise.reject(new TypeError()), { ok: false, status: 0, body: undefined }],
  ])('ends like any request when it %s', async (_, answer, outcome) => {
    asked(answer());
    expect(await ask()).toEqual(outcome);
    // A failed early answer is final: `fetchJson` must not send the request again.
    expect(send).not.toHaveBeenCalled();
  });
});
