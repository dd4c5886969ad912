import { TestBed } from '@angular/core/testing';
import { InAppBrowser } from '../device/in-app-browser';
import { FakeInAppBrowser } from '../device/in-app-browser-fake';
import { CommonUtilityService, type AlertQuestion } from '../feedback/common-utility-service';
import { fakeNavigator } from '../navigation/navigator-fake';
import { StringEncryption } from '../server/cipher';
import { StoredSession } from '../state/stored-session';
import { Values } from '../state/values';
import { Payments } from './payments';
import { onlinePayment, type PaymentRules } from './online-payment';

const purchase: PaymentRules = { goodWords: ['success'], period: 6000 };
const order: PaymentRules = { goodWords: ['Success', 'Pending'], period: 10_000, laterPeriod: 6000, alwaysClears: true, notesStatus: true };
const subscription: PaymentRules = { goodWords: ['Success', 'Pending'], period: 10_000, keepsTimer: true };

describe('online payment', () => {
  const browser = new FakeInAppBrowser();
  const onEnd = vi.fn();
  let alert: AlertQuestion;
  const asked = vi.fn(async (question: AlertQuestion) => void (alert = question));
  let isOnTop = true;

  function pay(rules: PaymentRules, confirmation = 'a+b/c=') {
    TestBed.configureTestingModule({
      providers: [
        { provide: InAppBrowser, useValue: browser },
        { provide: CommonUtilityService, useValue: { populateAlert: asked } },
        fakeNavigator({ here: () => () => isOnTop }),
      ],
    });
    Object.assign(TestBed.inject(Values), { BaseURL: 'https://shop.example/', customerId: 7 });
    void TestBed.runInInjectionContext(() => onlinePayment(rules))(confirmation).then(onEnd, () => undefined);
  }

  /** The member has read the warning and the first page is there, on a site that has kept these entries. */
  function openPage(rules: PaymentRules, marks: string[] = []) {
    pay(rules);
    alert.onOk?.();
    alert.onClose?.();
    marks.forEach((mark) => localStorage.setItem(mark, 'old'));
    load();
  }

  const load = () => browser.events?.onLoad();

  const leave = (status: string) => localStorage.setItem('reqstatus', StringEncryption(status));
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
  /** How long it takes to see whose status a look has found. */
  const sure = 500;

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    sessionStorage.clear();
    onEnd.mockReset();
    asked.mockClear();
    isOnTop = true;
    browser.isStrange = false;
  });
  afterEach(() => vi.useRealTimers());

  it('hands the text of the server to the payment page as it is', () => {
    openPage(purchase);
    expect(browser.address).toBe('https://shop.example//MobileAppPG/InitializeOnlinePayment?pgString=a+b/c=');
  });

  it('ends when the warning is closed without an answer', async () => {
    pay(purchase);
    alert.onClose?.();
    await pass(0);
    expect(onEnd).toHaveBeenCalledWith(undefined);
  });

  it.each<[string, string, PaymentRules, boolean]>([
    ['purchase', 'success', purchase, true],
    ['purchase', 'Success', purchase, false],
    ['purchase', 'Pending', purchase, false],
    ['order', 'Pending', order, true],
    ['order', 'success', order, false],
  ])('%s with the status "%s"', async (_, word, rules, isGood) => {
    openPage(rules);
    leave(`${word}||4711||2026-01-02`);
    await pass(rules.period + sure);
    expect(onEnd).toHaveBeenCalledExactlyOnceWith({ isGood, word, detail: '4711', date: '2026-01-02' });
  });

  it('is not told how the one before has ended', async () => {
    leave('success||4710');
    openPage(purchase);
    await pass(6000);
    expect(onEnd).not.toHaveBeenCalled();
    leave('failed||Declined');
    await pass(6000 + sure);
    expect([onEnd.mock.lastCall?.[0], localStorage.getItem('reqstatus')]).toEqual([expect.objectContaining({ isGood: false }), null]);
  });

  it('does not end with the status that another payment page writes just then', async () => {
    openPage(purchase);
    await pass(5999);
    leave('failed||4710');
    await pass(1);
    dispatchEvent(new StorageEvent('storage', { key: 'reqstatus', newValue: localStorage.getItem('reqstatus') }));
    await pass(5999);
    expect([onEnd.mock.calls, localStorage.getItem('reqstatus')]).toEqual([[], StringEncryption('failed||4710')]);
  });

  it('does not open for a member who has left', async () => {
    isOnTop = false;
    pay(purchase);
    await pass(0);
    expect([onEnd.mock.calls, asked.mock.calls]).toEqual([[[undefined]], []]);
  });

  it('tells a status that it cannot read by its missing word', async () => {
    openPage(purchase);
    localStorage.setItem('reqstatus', 'success');
    await pass(6000 + sure);
    expect(onEnd).toHaveBeenCalledWith({ isGood: false, word: '', detail: '', date: '' });
  });

  it('hears a status that an earlier payment ended with as well', async () => {
    for (const times of [1, 2]) {
      openPage(order);
      leave('Failed||Card declined');
      await pass(order.period + sure);
      expect(onEnd).toHaveBeenCalledTimes(times);
      TestBed.resetTestingModule();
    }
    expect(localStorage.getItem('previousreqstatus')).toBe(StringEncryption('Failed||Card declined'));
  });

  it.each<[where: string, wasLeft: boolean, end: object | undefined]>([
    ['on the first page, where nothing has been paid', false, undefined],
    ['on a later one, when it may have been paid', true, { isGood: false, word: '', detail: '', date: '' }],
  ])('ends when the member closes the window %s', async (_, wasLeft, end) => {
    openPage(purchase);
    browser.events?.onExit(wasLeft);
    leave('success||4711');
    await pass(60_000);
    expect(onEnd).toHaveBeenCalledExactlyOnceWith(end);
  });

  it.each<[whose: string, next: number, isTold: boolean]>([
    ['hears how it ends', 7, true],
    ['who is another member knows nothing of it', 8, false],
  ])('stays open at a bank when the login ends: who signs in then %s', async (_, next, isTold) => {
    openPage(purchase);
    browser.isStrange = true;
    TestBed.inject(StoredSession).startAnew();
    TestBed.inject(Values).customerId = next;
    await pass(60_000);
    expect([TestBed.inject(Payments).untold(), onEnd.mock.calls]).toEqual([isTold, []]);
    browser.isStrange = false;
    leave('success||4711');
    await pass(6000 + sure);
    expect(onEnd).toHaveBeenCalledTimes(isTold ? 1 : 0);
  });

  it('stays known to its member at a bank, also when the next one has opened another', () => {
    openPage(purchase);
    browser.isStrange = true;
    TestBed.inject(StoredSession).startAnew();
    const values = TestBed.inject(Values);
    values.customerId = 8;
    void TestBed.runInInjectionContext(() => onlinePayment(purchase))('d');
    alert.onOk?.();
    values.customerId = 7;
    expect(TestBed.inject(Payments).untold()).toBe(true);
  });

  it.each<[string, string[], PaymentRules, string | null]>([
    ['purchase', ['reqstatus'], purchase, 'old'],
    ['purchase', ['reqstatus', 'prereqstatus'], purchase, null],
    ['order', ['reqstatus'], order, null],
    ['subscription', ['reqstatus'], subscription, 'old'],
  ])('%s: a page loads that has %j', (_, marks, rules, left) => {
    openPage(rules, marks);
    expect(localStorage.getItem('reqstatus')).toBe(left);
  });

  /** A second page loads after 4 s, a third one 1 s after the first look. */
  it.each<[string, number[], PaymentRules]>([
    ['purchase', [10, 17], purchase],
    ['order', [14, 21], order],
    ['subscription', [10, 20], subscription],
  ])('%s: looks after %j seconds', async (_, seconds, rules) => {
    const looks: number[] = [];
    vi.spyOn(Storage.prototype, 'getItem').mockImplementation((key) => {
      if (key === 'reqstatus') looks.push(Date.now());
      return null;
    });
    const start = Date.now();
    openPage(rules);
    await pass(4000);
    load();
    await pass(seconds[0] * 1000 - 4000 + 1000);
    load();
    await pass(seconds[1] * 1000 - seconds[0] * 1000 - 1000);
    expect(looks.map((at) => (at - start) / 1000)).toEqual(seconds);
    vi.restoreAllMocks();
  });
});
