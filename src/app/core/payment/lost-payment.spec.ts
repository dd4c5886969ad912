import { TestBed } from '@angular/core/testing';
import { FakeInAppBrowser } from '../device/in-app-browser-fake';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { Values } from '../state/values';
import { LostPayment } from './lost-payment';
import { Payments } from './payments';

it('a lost payment is told to the member who has sent it until they have read it, and to no other', async () => {
  const told = vi.fn<(alert: { onClose(): void }) => Promise<void>>(async () => undefined);
  TestBed.configureTestingModule({ providers: [{ provide: CommonUtilityService, useValue: { populateAlert: told } }] });
  const lost = TestBed.inject(LostPayment);
  const values = TestBed.inject(Values);
  values.customerId = 7;
  lost.keep({ header: 'Transfer money', outcome: '/statement' });
  // The next one pays, too, and hears of it.
  values.customerId = 8;
  lost.keep({ header: 'Airtime', outcome: '/history' });
  lost.drop();
  const times = [];
  // Whoever reads it on the sign-in, where the login has ended meanwhile, has read it. While its page is open, it is told anew.
  const payments = TestBed.inject(Payments);
  for (const [member, reader, isOpen] of [[8], [7], [7, 7, 1], [7, 0], [7]]) {
    payments.pages.set({ 7: isOpen ? new FakeInAppBrowser().open('', { onLoad: () => undefined, onExit: () => undefined }) : undefined });
    values.customerId = member;
    await lost.tell();
    times.push(told.mock.calls.length);
    if (reader === undefined) continue;
    values.customerId = reader;
    told.mock.lastCall?.[0].onClose();
  }
  expect(times).toEqual([0, 1, 2, 3, 3]);
});
