/*
 * Runs `BaseApiProvider` with the real `Values` and `StoredSession`, but with a fake navigator and
 * a stubbed `fetch`. The tests look at what goes out (address, headers, credentials) and at what
 * an answer does to the stored login, the values in memory and the screen. `localStorage`, the
 * mocks and `nextPath` are shared by the tests, so they are put back before each one. The nested
 * group holds answers back, so that a login can change between a request and its reply.
 */
import { TestBed } from '@angular/core/testing';
import { fakeNavigator } from '../navigation/navigator-fake';
import { HttpMethod } from '../state/enums';
import { LoginEnded, StoredSession, type LoginReply } from '../state/stored-session';
import { Values } from '../state/values';
import { BaseApiProvider } from './base-api-provider';

const member = { FullName: 'Amara', CustomerId: 7, MemNo: 'VM1', Token: 'secret', SelectedLanguageId: 2, SelectedCurrencyId: 1 } as LoginReply;

describe('transport', () => {
  const instead = vi.fn();
  // Moves `nextPath` as well as recording the call, since `send` and `handleError` compare it with
  // '/sign-in' to know whether sign-in is open already.
  const root = vi.fn((path: string) => void (navigator.nextPath = path));
  const isHere = vi.fn(() => true);
  const navigator = { instead, root, here: () => isHere, nextPath: '' };
  const send = vi.fn<typeof fetch>();
  let api: BaseApiProvider;
  let values: Values;

  beforeEach(() => {
    localStorage.clear();
    instead.mockClear();
    root.mockClear();
    // Must differ from '/sign-in', or `handleError` would return before it opens anything.
    navigator.nextPath = '/inbox';
    send.mockReset();
    vi.stubGlobal('fetch', send);
    TestBed.configureTestingModule({ providers: [fakeNavigator(navigator)] });
    api = TestBed.inject(BaseApiProvider);
    values = TestBed.inject(Values);
  });
  afterEach(() => vi.unstubAllGlobals());

  // Reads storage directly, under the prefix that `Values` gives, so that a test sees what would
  // survive a restart and not only what memory holds.
  const stored = (name: string) => localStorage.getItem(values.appIdToUse + name);

  it('builds addresses the way the server knows them', () => {
    const base = values.getBaseUrl() + 'api//';
    expect(api.generateFullURL(HttpMethod.GET, 'Dashboard', 'DashboardDetail')).toBe(base + 'Dashboard/DashboardDetail');
    // Pairs keep their order and are escaped one by one: the space turns into %20 and the
    // ampersand into %26, so 'x y&z' stays a single value.
    expect(api.generateFullURL(HttpMethod.GET, 'A', 'B', [['typeId', 2], ['flag', 'x y&z']])).toBe(base + 'A/B?typeId=2&flag=x%20y%26z');
    // A POST leaves the pairs out of the address.
    expect(api.generateFullURL(HttpMethod.POST, 'A', 'B', [['typeId', 2]])).toBe(base + 'A/B');
  });

  it('sends the login only while a member is signed in, and as it was when the call was made', async () => {
    const authorization = () => (send.mock.lastCall?.[1]?.headers as Record<string, string>)['Authorization'];
    send.mockResolvedValue(new Response('1'));
    void api.getApiCall('A', 'B');
    expect(authorization()).toBe('');
    TestBed.inject(StoredSession).keep(member);
    const call = api.postApiCall('A', 'B', { s: 'x' });
    // The token goes after the call but before its reply. The header must still carry 'secret',
    // because `send` works out its headers before it first waits.
    values.loginToken = '';
    await call;
    expect(authorization()).toBe('Basic secret');
    expect(send.mock.lastCall?.[1]?.body).toBe('{"s":"x"}');
  });

  // A guest's cart is known by a cookie, so for that row `connection` returns an empty object and
  // `credentials` stays undefined. The other two rows get 'omit': the member because of being
  // signed in, the newcomer because 'Customers' is no cart controller.
  it.each([
    ['a member', true, 'ShoppingCartItems', 'omit'],
    ['a newcomer', false, 'Customers', 'omit'],
    ['a guest with a cart', false, 'ShoppingCartItems', undefined],
  ])('what must not come twice takes a connection of its own for %s, unless a cookie is needed', async (_, isMember, controller, credentials) => {
    if (isMember) TestBed.inject(StoredSession).keep(member);
    // Two calls follow, and each needs a `Response` of its own: a body that has been read cannot
    // be read again.
    send.mockImplementation(async () => new Response('1'));
    await api.postApiCall(controller, 'B', {}, true);
    await api.getApiCall(controller, 'B', [], true);
    expect(send.mock.calls.map(([, request]) => request?.credentials)).toEqual([credentials, credentials]);
  });

  // The columns are the status, whether the login survives, whether the member's stored details
  // survive, and what sign-in is told. With 401 and 403 the login goes and the name stays; 410
  // also runs `removeForGood`, which takes the name and the language. 400 and 500 touch nothing
  // and open no screen.
  it.each([
    [400, true, true, undefined],
    [401, false, true, { errorMessage: { m: 1 } }],
    [403, false, true, { isLogOutRequired: true, errorMessage: { m: 1 } }],
    [410, false, false, { isLogOutRequired: true, errorMessage: { m: 1 } }],
    [500, true, true, undefined],
  ])('on %i ends as much of the login as the server does', async (status, keepsLogin, keepsMember, state) => {
    TestBed.inject(StoredSession).keep(member);
    // Gives the session something to lose, so that the zeros and flags expected below cannot
    // merely be starting values.
    Object.assign(values, { isEwalletPasswordVerified: true, usersWishList: [{}], count: 3 });
    send.mockResolvedValue(new Response('{"m":1}', { status }));
    expect(await api.getApiCall('A', 'B')).toEqual({ ok: false, status, body: { m: 1 } });
    expect(['_isLogin', '_customerId', '_loginToken'].map((name) => !!stored(name))).toEqual([keepsLogin, keepsLogin, keepsLogin]);
    const { isLoggedIn, isEwalletPasswordVerified, customerId, usersWishList, count } = values;
    expect([isLoggedIn, isEwalletPasswordVerified, customerId, usersWishList.length, count]).toEqual(keepsLogin ? [true, true, 7, 1, 3] : [false, false, 0, 0, 0]);
    expect(api.getHeaderRequestOptions()['Authorization']).toBe(keepsLogin ? 'Basic secret' : '');
    expect(!!stored('_memFullName')).toBe(keepsMember);
    expect(values.selectedLanguageId).toBe(keepsMember ? 2 : null);
    if (state) expect(root).toHaveBeenCalledExactlyOnceWith('/sign-in', state);
    else expect(root).not.toHaveBeenCalled();
  });

  it('puts sign-in in the place of a screen that refuses a guest, unless they have left it', async () => {
    send.mockImplementation(async () => new Response('{"m":1}', { status: 401 }));
    await api.getApiCall('A', 'B');
    // Holds for one question only: the first request found the guest still on the screen, the
    // second finds them gone. `instead` does not move `nextPath` here, so the second 401 does get
    // as far as asking `isHere`.
    isHere.mockReturnValueOnce(false);
    await api.getApiCall('A', 'B');
    expect(instead).toHaveBeenCalledExactlyOnceWith('/sign-in', { errorMessage: { m: 1 } });
    expect(root).not.toHaveBeenCalled();
  });

  it('sends nothing more for the screens whose place sign-in takes, but the next login', async () => {
    TestBed.inject(StoredSession).keep(member);
    send.mockImplementation(async () => new Response('{}', { status: 401 }));
    await api.getApiCall('A', 'B');
    // The 401 has shut the session out and `root` has set `nextPath` to '/sign-in'. With both
    // true, `send` throws before it reaches `fetch`, hence the single call counted next.
    await expect(api.getApiCall('A', 'Rest')).rejects.toBeInstanceOf(LoginEnded);
    expect(send).toHaveBeenCalledOnce();
    // Without this the request for a token would be refused like the one before it.
    TestBed.inject(StoredSession).welcome();
    void api.postApiCall('Login', 'Token', { s: 'x' });
    expect(send).toHaveBeenCalledTimes(2);
  });

  describe('an answer that comes late', () => {
    // Resolvers of the open requests, oldest first: `answer` settles them in the order in which
    // they were sent.
    const answers: ((response: Response) => void)[] = [];
    const heard = vi.fn();
    const ended = vi.fn();
    const ask = () => void api.getApiCall('A', 'B').then(heard, ended);
    const answer = async (status: number) => {
      answers.shift()?.(new Response('1', { status }));
      // Lets a timer pass, so that the promise steps behind the reply have run before anything is
      // expected.
      await new Promise((done) => setTimeout(done));
    };
    let session: StoredSession;

    beforeEach(() => {
      // The array outlives a test; a resolver left over from an earlier one would otherwise take
      // the next answer.
      answers.length = 0;
      [heard, ended].forEach((mock) => mock.mockClear());
      send.mockImplementation(() => new Promise((come) => answers.push(come)));
      session = TestBed.inject(StoredSession);
    });

    it.each([200, 401, 410])('to a member who has signed out is nothing to the next, and nobody waits for it (%i)', async (status) => {
      session.keep(member);
      ask();
      session.startAnew();
      session.removeAtLogOut();
      // Comes before any answer is given: the caller is released by the log-out itself, not by the
      // reply.
      await vi.waitFor(() => expect(ended).toHaveBeenCalledExactlyOnceWith(expect.any(LoginEnded)));
      session.keep({ ...member, FullName: 'Bela', Token: 'next' });
      await answer(status);
      // Even a 401 or 410 must leave Bela signed in, since it speaks of the login before hers.
      expect([heard.mock.calls.length, root.mock.calls.length, values.fullName, !!stored('_loginToken')]).toEqual([0, 0, 'Bela', true]);
    });

    it('to a member whom the server has shut out comes until somebody signs in; sign-in opens once', async () => {
      session.keep(member);
      // All three leave with the same login. The two 401s are both heard but open sign-in once;
      // the third answer comes after a new login and is dropped, so the count stays at 2.
      [ask, ask, ask].forEach((call) => call());
      await answer(401);
      await answer(401);
      expect([heard.mock.calls.length, root.mock.calls.length]).toEqual([2, 1]);
      session.keep({ ...member, Token: 'next' });
      await answer(200);
      expect(heard).toHaveBeenCalledTimes(2);
    });

    it('to a guest comes even when they have signed in, and to a member with a new password', async () => {
      ask();
      session.keep(member);
      ask();
      // The second request went out with 'secret'. Once the token is 'new', its 401 no longer
      // matches the current login, so `send` skips `handleError` and the member stays signed in.
      session.renewToken('new');
      await answer(200);
      await answer(401);
      expect([heard.mock.calls.length, root.mock.calls.length, values.isLoggedIn]).toEqual([2, 0, true]);
    });
  });

  it('answers nonsense and a lost connection as failures', async () => {
    send.mockResolvedValueOnce(new Response('<html>'));
    // The server said 200, but a body that is no JSON makes it a failure; the raw text is kept as
    // the body.
    expect(await api.getApiCall('A', 'B')).toEqual({ ok: false, status: 200, body: '<html>' });
    send.mockRejectedValueOnce(new TypeError('offline'));
    expect(await api.getApiCall('A', 'B')).toEqual({ ok: false, status: 0, body: undefined });
  });
});
