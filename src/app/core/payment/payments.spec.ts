import { TestBed } from '@angular/core/testing';
import { BaseApiProvider } from '../server/base-api-provider';
import { done } from '../server/reply';
import { ServerCalls } from '../server/server-calls';
import { StoredSession } from '../state/stored-session';
import { Payments } from './payments';

class Shop extends ServerCalls {
  readonly buy = this.pay('Shop', 'Buy', done, (what: string) => ({ what }));
  readonly sell = this.payWithFile(done, () => ({ address: '/Shop/Sell', file: new File([], 'a') }));
}

describe('what moves money', () => {
  const answers: ((body: object) => void)[] = [];
  const send = vi.fn(() => new Promise((come) => answers.push((body) => come({ ok: true, body }))));

  beforeEach(() => {
    send.mockClear();
    TestBed.configureTestingModule({ providers: [{ provide: BaseApiProvider, useValue: { postApiCall: send, uploadCall: send } }] });
  });

  it('goes one at a time, whatever it is', async () => {
    const shop = TestBed.runInInjectionContext(() => new Shop());
    const first = shop.buy('tea');
    expect([await shop.buy('tea'), await shop.sell()]).toMatchObject([{ ok: false, text: expect.stringContaining('on its way') }, { ok: false }]);
    answers.shift()?.({ Status: 1 });
    expect((await first).ok).toBe(true);
    void shop.sell();
    expect(send).toHaveBeenCalledTimes(2);
  });

  it('waits until the tab has followed another one, whose currency may be another', async () => {
    const shop = TestBed.runInInjectionContext(() => new Shop());
    const isOutdated = vi.spyOn(TestBed.inject(StoredSession), 'isOutdated').mockReturnValue(true);
    expect(await shop.buy('tea')).toMatchObject({ ok: false, text: expect.stringContaining('in another window') });
    isOutdated.mockReturnValue(false);
    void shop.buy('tea');
    expect(send).toHaveBeenCalledOnce();
  });

  it('does not hold up the next member', async () => {
    const shop = TestBed.runInInjectionContext(() => new Shop());
    const payments = TestBed.inject(Payments);
    void shop.buy('tea');
    TestBed.inject(StoredSession).startAnew();
    expect(payments.isUnderWay()).toBe(false);
    void shop.buy('milk');
    answers.shift()?.({ Status: 1 });
    await Promise.resolve();
    expect(payments.isUnderWay()).toBe(true);
  });
});
