import { TestBed } from '@angular/core/testing';
import { Navigator } from '../navigation/navigator';
import { HttpMethod } from '../state/enums';
import { StoredSession, type LoginReply } from '../state/stored-session';
import { Values } from '../state/values';
import { BaseApiProvider } from './base-api-provider';

const member = { FullName: 'Amara', CustomerId: 7, MemNo: 'VM1', Token: 'secret', SelectedLanguageId: 2, SelectedCurrencyId: 1 } as LoginReply;

describe('transport', () => {
  const forward = vi.fn();
  const send = vi.fn<typeof fetch>();
  let api: BaseApiProvider;
  let values: Values;

  beforeEach(() => {
    localStorage.clear();
    forward.mockClear();
    send.mockReset();
    vi.stubGlobal('fetch', send);
    TestBed.configureTestingModule({ providers: [{ provide: Navigator, useValue: { forward } }] });
    api = TestBed.inject(BaseApiProvider);
    values = TestBed.inject(Values);
  });
  afterEach(() => vi.unstubAllGlobals());

  const stored = (name: string) => localStorage.getItem(values.appIdToUse + name);

  it('builds addresses the way the server knows them', () => {
    const base = values.getBaseUrl() + 'api//';
    expect(api.generateFullURL(HttpMethod.GET, 'Dashboard', 'DashboardDetail')).toBe(base + 'Dashboard/DashboardDetail');
    expect(api.generateFullURL(HttpMethod.GET, 'A', 'B', [['typeId', 2], ['flag', 'x y&z']])).toBe(base + 'A/B?typeId=2&flag=x%20y%26z');
    expect(api.generateFullURL(HttpMethod.POST, 'A', 'B', [['typeId', 2]])).toBe(base + 'A/B');
  });

  it('sends the login only while a member is signed in, and as it was when the call was made', async () => {
    const authorization = () => (send.mock.lastCall?.[1]?.headers as Record<string, string>)['Authorization'];
    send.mockResolvedValue(new Response('1'));
    void api.getApiCall('A', 'B');
    expect(authorization()).toBe('');
    TestBed.inject(StoredSession).keep(member);
    const call = api.postApiCall('A', 'B', { s: 'x' });
    values.loginToken = '';
    await call;
    expect(authorization()).toBe('Basic secret');
    expect(send.mock.lastCall?.[1]?.body).toBe('{"s":"x"}');
  });

  it.each([
    [400, true, true, undefined],
    [401, false, true, { errorMessage: { m: 1 } }],
    [403, false, true, { isLogOutRequired: true, errorMessage: { m: 1 } }],
    [410, false, false, { isLogOutRequired: true, errorMessage: { m: 1 } }],
    [500, true, true, undefined],
  ])('on %i ends as much of the login as the server does', async (status, keepsLogin, keepsMember, state) => {
    TestBed.inject(StoredSession).keep(member);
    values.isEwalletPasswordVerified = true;
    send.mockResolvedValue(new Response('{"m":1}', { status }));
    expect(await api.getApiCall('A', 'B')).toEqual({ ok: false, status, body: { m: 1 } });
    expect(!!stored('_isLogin')).toBe(keepsLogin);
    expect(values.isEwalletPasswordVerified).toBe(keepsLogin);
    expect(!!stored('_memFullName')).toBe(keepsMember);
    expect(values.isLoggedIn).toBe(keepsMember);
    expect(values.selectedLanguageId).toBe(keepsMember ? 2 : null);
    if (state) expect(forward).toHaveBeenCalledExactlyOnceWith('/sign-in', state);
    else expect(forward).not.toHaveBeenCalled();
  });

  it('answers nonsense and a lost connection as failures', async () => {
    send.mockResolvedValueOnce(new Response('<html>'));
    expect(await api.getApiCall('A', 'B')).toEqual({ ok: false, status: 200, body: '<html>' });
    send.mockRejectedValueOnce(new TypeError('offline'));
    expect(await api.getApiCall('A', 'B')).toEqual({ ok: false, status: 0, body: undefined });
  });
});
