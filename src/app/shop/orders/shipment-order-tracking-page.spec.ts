/*
 * Runs the tracking page against a faked server call, from the navigation state to the list items
 * on the screen. One case has a parcel with stops, the other a server that answers with an error
 * text.
 */
import { TestBed } from '@angular/core/testing';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { fakeNavigator } from '../../core/navigation/navigator-fake';
import { enterScreen } from '../../core/screen/enter-screen';
import { BaseApiProvider } from '../../core/server/base-api-provider';
import { text } from '../../core/server/server-calls';
import { jsonText } from '../../core/state/json-text';
import { ShipmentOrderTrackingPage } from './shipment-order-tracking-page';

/**
 * Three lists come as text with single quotes and one as a real array, and the dates are one
 * short. The second step therefore has a gap where its date would be.
 */
const lists = { PinStatusList: "['Packed', 'Shipped']", PinStatusDateList: "['2 May']", MemberNameList: ['Amara', 'Dev'], MemberNoList: "['VM1','VM2']" };

it.each([
  ['', ['Packed2 May Amara (VM1)', ' ShippedDev (VM2)'], []],
  ['Unknown parcel', [], [{ ok: false, text: 'Unknown parcel', refused: true }]],
])('the way of a parcel, with the error text %j', async (e, steps, failures) => {
  // The call itself succeeds in both cases; the error text alone makes the reply a refusal.
  const postApiCall = vi.fn(async () => ({ ok: true, body: { e, r: null, ...lists } }));
  const showFailure = vi.fn();
  const state = () => ({ orderId: jsonText(7), trackingId: jsonText('ZX 1') });
  TestBed.configureTestingModule({
    providers: [
      { provide: BaseApiProvider, useValue: { postApiCall } },
      { provide: CommonUtilityService, useValue: { showFailure } },
      fakeNavigator({ state }),
    ],
  });
  const fixture = TestBed.createComponent(ShipmentOrderTrackingPage);
  enterScreen(fixture);
  await fixture.whenStable();
  expect([...fixture.nativeElement.querySelectorAll('li')].map(({ textContent }) => textContent)).toEqual(steps);
  expect(showFailure.mock.calls.flat()).toEqual(failures);
  // Exactly one call is expected, with the order number 7 sent as text.
  expect(postApiCall.mock.calls).toEqual([['Orders', 'ShipmentOrderTrackingDetails', { c: text('ZX 1'), a: text('7') }]]);
});
