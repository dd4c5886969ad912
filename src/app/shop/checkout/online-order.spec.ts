import { TestBed } from '@angular/core/testing';
import { InAppBrowser } from '../../core/device/in-app-browser';
import { FakeInAppBrowser } from '../../core/device/in-app-browser-fake';
import { CommonUtilityService, type AlertQuestion } from '../../core/feedback/common-utility-service';
import { fakeNavigator } from '../../core/navigation/navigator-fake';
import { enterScreen } from '../../core/screen/enter-screen';
import { StringEncryption } from '../../core/server/cipher';
import { success } from '../../core/server/reply';
import { jsonText } from '../../core/state/json-text';
import { OrderService } from '../catalogue/order-service';
import { PaymentInformationPage } from './payment-information-page';

const order = { processPaymentRequest: { paymentMethodSystemName: 'Payments.Paytm' } };
const record = {
  Items: [{}],
  OrderTotals: { OrderTotal: '₹8.00' },
  OrderReviewData: { BillingAddress: { Id: 1 }, ShippingAddress: { Id: 1 } },
};

describe('an order that is paid online', () => {
  const browser = new FakeInAppBrowser();
  const root = vi.fn(async () => true);
  const chekoutMyOrder = vi.fn(async () => success({ checkoutCompletedModels: [], r: 'x' }));
  let question: AlertQuestion | undefined;

  /** The member has read the warning, and the payment page is open. */
  async function pay() {
    const fixture = TestBed.createComponent(PaymentInformationPage);
    const button = () => fixture.nativeElement.querySelector('app-order-button ion-button');
    enterScreen(fixture);
    await vi.waitUntil(() => fixture.nativeElement.querySelector('app-totals'), 5000);
    button().click();
    await vi.waitUntil(() => question, 5000);
    question?.onOk?.();
    await fixture.whenStable();
    return { canOrder: () => button()?.disabled === false, settle: () => fixture.whenStable() };
  }

  beforeEach(() => {
    vi.clearAllMocks();
    localStorage.clear();
    question = undefined;
    const service = { chekoutMyOrder, getCustomerId: () => 4100, getCheckoutData: async () => success({ shoppingCartModel: [record] }) };
    TestBed.configureTestingModule({
      providers: [
        { provide: CommonUtilityService, useValue: { populateAlert: async (asked: AlertQuestion) => (question = asked) } },
        { provide: InAppBrowser, useValue: browser },
        fakeNavigator({ root, state: () => ({ rawData: jsonText({ checkoutConfirmModel: [order] }) }) }),
        { provide: OrderService, useValue: service },
      ],
    });
  });

  it.each<[status: string, result: object]>([
    ['Success||4711||22 Dec 2025', { isOrderSuccess: true, OrderId: '"4711"' }],
    ['Pending||4711||22 Dec 2025', { isOrderSuccess: true, OrderId: '"4711"' }],
    ['Failed||Card declined', { isOrderSuccess: false, OrderFailureMessage: '"Card declined"' }],
    ['Odd||4711', { isOrderSuccess: false, OrderFailureMessage: '"Order could not be placed at this time. please try again later"' }],
  ])('ends as the payment page says: %s', async (status, result) => {
    const { canOrder } = await pay();
    expect(canOrder()).toBe(false);
    vi.useFakeTimers();
    browser.events?.onLoad();
    localStorage.setItem('reqstatus', StringEncryption(status));
    await vi.advanceTimersByTimeAsync(10_500);
    vi.useRealTimers();
    expect(root).toHaveBeenCalledExactlyOnceWith('/order-success', result);
    expect(chekoutMyOrder).toHaveBeenCalledOnce();
  });

  it('can be placed again by a member who has paid nothing', async () => {
    const { canOrder, settle } = await pay();
    browser.events?.onExit(false);
    await settle();
    expect([canOrder(), root.mock.calls]).toEqual([true, []]);
  });

  it('leads to the cart when nobody knows whether it was paid', async () => {
    await pay();
    browser.events?.onExit(true);
    await vi.waitUntil(() => question?.message.includes('may have been placed'));
    question?.onClose?.();
    await vi.waitFor(() => expect(root.mock.calls).toEqual([['/shopping-cart', undefined]]));
  });
});
