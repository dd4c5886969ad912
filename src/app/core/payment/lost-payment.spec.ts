import { TestBed } from '@angular/core/testing';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { Values } from '../state/values';
import { LostPayment } from './lost-payment';

it('a lost payment is told to the member who has sent it, once, and to no other', async () => {
  const told = vi.fn(async () => undefined);
  TestBed.configureTestingModule({ providers: [{ provide: CommonUtilityService, useValue: { populateAlert: told } }] });
  const lost = TestBed.inject(LostPayment);
  const values = TestBed.inject(Values);
  values.customerId = 7;
  lost.keep({ header: 'Transfer money', outcome: '/statement' });
  const times = [];
  for (values.customerId of [8, 7, 7]) {
    await lost.tell();
    times.push(told.mock.calls.length);
  }
  expect(times).toEqual([0, 1, 1]);
});
