/*
 * Makes sure that two taps on the button of EncashRequestPage send a single withdrawal, even while
 * the way back to the list never finishes.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { enterScreen } from '../core/screen/enter-screen';
import { success } from '../core/server/reply';
import { LabelService } from '../labels/label-service';
import { EWalletService } from './e-wallet-service';
import { EncashRequestPage } from './encash-request-page';

it('one withdrawal is asked for once, however long its list takes to open', async () => {
  // Test DOMs such as jsdom lack this method, and a tap on an invalid form makes the page scroll
  // to its first error.
  Element.prototype.scrollIntoView = vi.fn();
  const ask = vi.fn(async () => success(''));
  // The smallest amount is 5, so 500 passes, and `backTo` returns a promise that never resolves.
  TestBed.configureTestingModule({
    providers: [
      { provide: ActivatedRoute, useValue: { snapshot: { queryParamMap: convertToParamMap({}) } } },
      { provide: EWalletService, useValue: { getEWalletEncashTransaction: async () => success({ MinimumEncashAmt: 5 }), eWalletEncashAmountRequest: ask } },
      { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, getLanguageResoureString: () => '' } },
      fakeNavigator({ backTo: () => new Promise(() => undefined) }),
    ],
  });
  const fixture = TestBed.createComponent(EncashRequestPage);
  const page = fixture.componentInstance;
  enterScreen(fixture);
  await fixture.whenStable();
  // Brackets reach the protected members. Both values are valid, so the first tap gets through.
  page['fields']().value.set({ txtha: 'Rent', txtuname: '500' });
  for (let tap = 0; tap < 2; tap++) {
    page['encashAmountRequest']();
    await fixture.whenStable();
  }
  // Checks the values as well as the count, so emptying the fields must not change what was sent.
  expect(ask).toHaveBeenCalledExactlyOnceWith({ txtha: 'Rent', txtuname: '500' });
});
