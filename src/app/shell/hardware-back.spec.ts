import { TestBed } from '@angular/core/testing';
import type { IonRouterOutlet } from '@ionic/angular';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { HardwareBack } from './hardware-back';

it.each([
  ['/recharge-successful', false, '/recharge-home'],
  ['/order-success', false, '/order-list'],
  ['/recharge-home', false, 'asks'],
  ['/recharge-make-payment', true, 'back'],
])('the back key on %s leads on', async (path, canGoBack, way) => {
  const ways: string[] = [];
  const navigator = fakeNavigator({ path, back: async () => ways.push('back'), root: async (to: string) => ways.push(to) });
  const feedback = { populateAlert: async () => ways.push('asks') };
  TestBed.configureTestingModule({ providers: [navigator, { provide: CommonUtilityService, useValue: feedback }] });
  await TestBed.inject(HardwareBack).press({ canGoBack: () => canGoBack } as IonRouterOutlet);
  expect(ways).toEqual([way]);
});
