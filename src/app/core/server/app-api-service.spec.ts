/*
 * Sends requests through a mocked `fetch` and compares the address and body that would go out;
 * also checks the customer number without a login.
 */
import { TestBed } from '@angular/core/testing';
import { Values } from '../state/values';
import { AppApiService } from './app-api-service';
import { StringEncryption as text } from './cipher';

const json = (value: unknown) => text(JSON.stringify(value));

describe('requests', () => {
  const send = vi.fn<typeof fetch>();
  beforeEach(() => {
    // Builds a new `Response` for each call, since a body can be read only once.
    send.mockReset().mockImplementation(() => Promise.resolve(new Response('{}')));
    vi.stubGlobal('fetch', send);
    Object.assign(TestBed.inject(Values), { customerId: 77, selectedLanguageId: null });
  });
  afterEach(() => vi.unstubAllGlobals());

  it.each<[what: string, call: (api: AppApiService) => Promise<unknown>, address: string, body: unknown]>([
    ['a query', (api) => api.getPayoutNoList('a b', 1), 'CommonUtility/LoadDropDownPayoutNo?typeId=a%20b&flag=1', undefined],
    ['an enciphered record', (api) => api.updateMemberAppCurrency(2), 'CommonUtility/UpdateMemberCurrency', { s: json(2) }],
  ])('%s', async (_, call, address, body) => {
    await call(TestBed.inject(AppApiService));
    const [url, init] = send.mock.lastCall as [string, RequestInit];
    // Compares only what follows `api//`, so the host does not matter.
    expect(url.split('api//')[1]).toBe(address);
    // For a query `body` is undefined and `&&` passes that on: nothing may be sent in the body.
    expect(init.body).toBe(body && JSON.stringify(body));
  });

  it('for nobody name the customer 0', async () => {
    TestBed.inject(Values).customerId = null as never;
    expect(TestBed.inject(AppApiService).getCustomerId()).toBe(0);
  });
});
