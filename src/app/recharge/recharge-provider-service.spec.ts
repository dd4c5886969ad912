/*
 * Runs the prepaid service against a stubbed fetch and checks both directions: the address and
 * body that go out, and the outcome made of the reply. A case first sets the reply with answer,
 * then calls a method of the service. Language and base address come from the shared Values, which
 * are filled before each case.
 */
import { TestBed } from '@angular/core/testing';
import { StringEncryption as text } from '../core/server/cipher';
import { Values } from '../core/state/values';
import { RechargeProviderService } from './recharge-provider-service';

/**
 * The value becomes JSON before it is enciphered, so secret(null) is a full r that holds the word
 * null, which is a different case from an empty r.
 */
const secret = (value: unknown) => text(JSON.stringify(value));
const busy = 'Server Error!';

describe('prepaid services', () => {
  // Nothing here clears the recorded calls between cases, which is why the address check reads
  // lastCall and not the first one.
  const send = vi.fn<typeof fetch>();
  let service: RechargeProviderService;

  beforeEach(() => {
    vi.stubGlobal('fetch', send);
    Object.assign(TestBed.inject(Values), { selectedLanguageId: 2, BaseURL: 'https://shop.example/' });
    service = TestBed.inject(RechargeProviderService);
  });
  afterEach(() => vi.unstubAllGlobals());

  // A string goes out as it is, so '"Closed"' arrives as JSON text with its quotes. The body of a
  // Response can be read just once, so a further call of the service needs a new answer.
  const answer = (body: unknown, status = 200) => send.mockResolvedValue(new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }));

  it.each<[address: string, call: (service: RechargeProviderService) => Promise<unknown>, body?: object]>([
    ['MobileRecharge/TransactionHistory?customerId=0&languageId=2&startIndex=0&length=10', (calls) => calls.getTransactionHistory(0, 10)],
    [
      `MobileRecharge/SearchAutoTermComplete?term=${encodeURIComponent(text('831'))}&typeId=${encodeURIComponent(text(13))}&customerId=${encodeURIComponent(text(0))}`,
      (calls) => calls.getAutoSearchNumber('831', 13),
    ],
    ['MobileRecharge/GetRechargeOrderDetail', (calls) => calls.GetRechargeOrderDetail('4711'), { a: text('4711') }],
    ['CommonUtility/FingerPrintSetting', (calls) => calls.fingerPrintSetting(1), { s: text('1') }],
  ])('%s', async (address, call, body) => {
    answer({});
    await call(service);
    const [url, request] = send.mock.lastCall as [string, RequestInit];
    // A GET has no body, so the second item stays undefined and matches the body left out of the
    // case.
    expect([url.split('api//')[1], request.body && JSON.parse(request.body as string)]).toEqual([address, body]);
  });

  it.each<[what: string, body: unknown, status: number, outcome: object]>([
    ['a result', { e: '', r: secret({ EwalletBalance: 5 }) }, 200, { ok: true, data: { EwalletBalance: 5 } }],
    ['an error text, whatever else there is', { e: 'No', r: secret({}) }, 200, { ok: false, text: 'No', refused: true }],
    ['nothing', { e: '', r: '' }, 200, { ok: false, text: busy }],
    ['a result that cannot be read', { e: '', r: 'AAAA' }, 200, { ok: false, text: busy }],
    ['a result that is no record', { e: '', r: secret(null) }, 200, { ok: false, text: busy }],
    ['a failure that is a text', '"Closed"', 500, { ok: false, text: 'Closed' }],
    ['a failure with texts', { errors: { Error: ['Third'], server_error: ['Second', 'More'] } }, 400, { ok: false, text: 'Second' }],
    ['a failure of the last kind', { errors: { Error: ['Third'] } }, 500, { ok: false, text: 'Third' }],
    ['a failure without a text', { title: {} }, 500, { ok: false, text: 'Server Error!' }],
  ])('read %s', async (_, body, status, outcome) => {
    // With texts under both Error and server_error, the latter wins although it comes second, and
    // the first of its list is told: 'Second'.
    answer(body, status);
    expect(await service.getPaymentMethod()).toEqual(outcome);
  });

  it('say nothing of numbers used before when there are none', async () => {
    // An empty reply and a failed request both end in an empty text, where getPaymentMethod would
    // give the busy text.
    for (const [body, status] of [[{ e: '', r: '' }, 200], [{}, 500]] as const) {
      answer(body, status);
      expect(await service.getAutoSearchNumber('831', 13)).toEqual({ ok: false, text: '' });
    }
  });

  it('take a number that nothing is said against', async () => {
    // The same reply is a failure for getPaymentMethod; here it means that the number was not
    // refused.
    answer({ e: '', r: '' });
    expect(await service.VerifyMobileNumber('831', 'K1', '1000')).toMatchObject({ ok: true });
    answer({ errors: { Error: ['Closed'] } }, 500);
    expect(await service.VerifyMobileNumber('831', 'K1', '1000')).toEqual({ ok: false, text: 'Closed' });
  });

  it('read networks whatever the error text says, and give pictures their whole address', async () => {
    // The e of 'No' would refuse other replies. A picture of null has to stay null and not become
    // an address that ends in "null".
    answer({ e: 'No', r: secret([{ Id: 1, ImageUrl: 'a.png' }, { Id: 2, ImageUrl: null }]), b: secret([{ id: 3, img: 'b.png' }]) });
    expect(await service.getRechargeOperatorsAndCategory()).toMatchObject({
      data: { operators: [{ ImageUrl: 'https://shop.example/a.png' }, { ImageUrl: null }], categories: [{ img: 'https://shop.example/b.png' }] },
    });
    // The operators can be read, but the empty b cannot, so neither list is handed on.
    answer({ e: '', r: secret([]), b: '' });
    expect(await service.getRechargeOperatorsAndCategory()).toMatchObject({ text: busy });
  });

  it('leave the text for the payment page as it came', async () => {
    // This r is no cipher text of the app's own; it has to come through with its +, / and =
    // unchanged.
    answer({ e: '', r: 'not+for/us=' });
    const model = { CustomerId: 1, PaymentMethodSystemName: 'Payments.NetCash' };
    expect(await service.confirmRechargePayment(model)).toEqual({ ok: true, data: { pageText: 'not+for/us=' } });
    answer({ e: '', r: secret({ OrderStatusId: 30 }) });
    expect(await service.confirmVoucherPayment({ ...model, PaymentMethodSystemName: 'Payments.EWallet' })).toEqual({ ok: true, data: { order: { OrderStatusId: 30 } } });
  });
});
