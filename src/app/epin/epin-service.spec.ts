import { TestBed } from '@angular/core/testing';
import { StringEncryption } from '../core/server/cipher';
import { Values } from '../core/state/values';
import { ResultPopup } from '../core/widgets/result-popup';
import { epinGate } from './epin-gate';
import { EpinService } from './epin-service';

const secret = (value: unknown) => StringEncryption(JSON.stringify(value));

describe('e-pin service', () => {
  const send = vi.fn<typeof fetch>();
  const answer = (body: unknown, status = 200) => send.mockImplementation(() => Promise.resolve(new Response(JSON.stringify(body), { status })));
  const show = vi.fn(async () => undefined);
  beforeEach(() => {
    vi.stubGlobal('fetch', send);
    TestBed.configureTestingModule({ providers: [{ provide: ResultPopup, useValue: { show } }] });
    TestBed.inject(Values).customerId = 77;
    show.mockClear();
  });
  afterEach(() => vi.unstubAllGlobals());

  it.each<[call: (epin: EpinService) => Promise<unknown>, query: string]>([
    [(epin) => epin.getERequest(), 'EPin/GetEpinRequest'],
    [
      (epin) => epin.GetPinVoucherInPlaceOrderList(),
      'EpinRequest/GetPinVoucherInPlaceOrderList?pageIndex=0&pageSize=10&RequestByCustomerId=77&RequestBy=Member&IsAdminTransaction=false&WebApiFlag=true',
    ],
    [
      (epin) => epin.UpdateQuntityPinVoucherInPlaceOrder(5, 3),
      'EpinRequest/UpdateQuntityPinVoucherInPlaceOrder?VoucherId=5&Quantity=3&RequestBy=Member&RequestByCustomerId=77&IsAdminTrasaction=false&WebApiFlag=true',
    ],
  ])('%s', async (call, address) => {
    answer({});
    await call(TestBed.inject(EpinService));
    const [url] = send.mock.lastCall as [string];
    expect(url.split('api//')[1]).toBe(address);
  });

  it.each([
    ['placed', { Status: 1, e: '', r: secret({ ResponseNo: 61, SuccessMsg: 'Thanks' }) }, { ResponseNo: '61', SuccessMsg: 'Thanks' }],
    ['placed without a word', { Status: 1, e: '', r: '' }, { ResponseNo: '', SuccessMsg: '' }],
    ['not placed', { Status: 0, e: 'Wrong password', r: '' }, undefined],
    ['refused in spite of its status', { Status: 1, e: 'Discount updated from administrator', r: '' }, undefined],
  ])('an order is %s', async (_, reply, data) => {
    answer(reply);
    const outcome = await TestBed.inject(EpinService).EpinRequestPlaceOrder({});
    expect(outcome).toMatchObject(data ? { ok: true, data } : { ok: false, text: reply.e });
  });

  it.each([
    [1, 1],
    [2, 0],
  ])('after a new password with status %i the screen loads %i times', async (Status, times) => {
    const load = vi.fn();
    answer({ Status, e: '', r: '' });
    const gate = TestBed.runInInjectionContext(() => epinGate(load));
    await gate.set({ NewPassword: '1234', ConfirmPassword: '1234' });
    expect([show.mock.calls.length, load.mock.calls.length]).toEqual([1, times]);
  });
});
