/*
 * Opens the review screen on faked feedback, labels, navigation and subscription service, and
 * checks what the member sees and where a payment leads. The helper open takes the server's review
 * and a price, waits until the screen has settled and hands back ways to find the button, pay and
 * read the text. A test that pays first sets the answer of the shared save mock; the last alert
 * asked for is kept in question.
 */
import { TestBed } from '@angular/core/testing';
import { type AlertQuestion, CommonUtilityService } from '../core/feedback/common-utility-service';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { enterScreen } from '../core/screen/enter-screen';
import { failure, type Outcome, refusal, success } from '../core/server/reply';
import { LabelService } from '../labels/label-service';
import { SubscriptionReviewPagePage } from './subscription-review-page';
import { SubscriptionService } from './subscription-service';
import type { SubscriptionReviewInfo } from './subscription-types';
import { weekDays } from './week-days';

describe('the review of a subscription', () => {
  const cash = { SystemName: 'Payments.CashOnDelivery', FriendlyName: 'Cash' };
  const info: SubscriptionReviewInfo = { PaymentMethods: [cash], AddressModel: {}, DistanceInKms: 1, DeliveryCharges: 0, ServiceCharges: 2 };
  const [root, leave, showErrorToasts] = [vi.fn(async () => true), vi.fn(), vi.fn()];
  const save = vi.fn<() => Promise<Outcome<string>>>();
  let question: AlertQuestion | undefined;

  // An undefined price falls back to 10 here, which is why the case without a price passes NaN.
  async function open(review: Outcome<SubscriptionReviewInfo | undefined>, sale_price: number | undefined = 10) {
    const day = '2026-01-05T00:00:00';
    // The selected method is also the one that info offers, so it is chosen beforehand and paying
    // does not stop for want of a method.
    const state = {
      subscriptionPageData: { selectedDays: weekDays(), quantity: 1, StartDate: day, EndDate: day },
      productDetails: { id: 1, name: 'Tea', images: [], sale_price },
      selectedShippingAddressModal: { Id: 3 },
      totalNoOfDeliveries: 2,
      paymentMethods: [{ PaymentMethodSystemName: cash.SystemName, Selected: true }],
    };
    const feedback = { populateAlert: async (asked: AlertQuestion) => (question = asked), showErrorToast: vi.fn(), showErrorToasts, showSuccessToast: vi.fn() };
    TestBed.configureTestingModule({
      providers: [
        { provide: CommonUtilityService, useValue: feedback },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, getLanguageResoureString: (key: string) => key } },
        fakeNavigator({ state: () => state, root, leave }),
        { provide: SubscriptionService, useValue: { getReviewSubscriptionInfo: async () => review, saveSubscriptionInfo: save } },
      ],
    });
    const fixture = TestBed.createComponent(SubscriptionReviewPagePage);
    enterScreen(fixture);
    await fixture.whenStable();
    const button = () => fixture.nativeElement.querySelector('app-actions ion-button');
    const pay = async () => {
      // Both taps come before anything is awaited, so the second meets a payment that is still
      // running.
      button().click();
      button().click();
      await fixture.whenStable();
    };
    return { button, pay, text: () => fixture.nativeElement.textContent as string };
  }

  beforeEach(() => {
    // Only the recorded calls are cleared: root still resolves to true, and save keeps its last
    // answer.
    vi.clearAllMocks();
    question = undefined;
  });

  it('shows a service charge, so that the total adds up', async () => {
    const { text } = await open(success(info));
    // One piece at 10 for two deliveries gives 20.00, delivery adds nothing and the service 2.00,
    // which makes 22.00. The s flag lets the pattern run across line breaks.
    expect(text()).toMatch(/sub\.total20\.00.*service\.charges2\.00.*totalamt22\.00/s);
  });

  it.each<[what: string, Outcome<SubscriptionReviewInfo | undefined>, price: number | undefined, message: string | undefined, leaves: number]>([
    ['the server names no amounts', success(undefined), 10, 'Invalid Request.', 0],
    ['the server objects', refusal('Too far'), 10, 'Too far', 1],
    ['the shop names no price', success(info), NaN, undefined, 0],
  ])('cannot be paid when %s', async (_, review, price, message, leaves) => {
    const { button } = await open(review, price);
    // Missing amounts only raise the alert, a refusal also leaves the screen, and a missing price
    // does neither: it just keeps the button disabled.
    expect([button().disabled, question?.message, leave.mock.calls.length]).toEqual([true, message, leaves]);
  });

  it('ends well once, however often the button is tapped', async () => {
    save.mockResolvedValue(success(''));
    const { pay } = await open(success(info));
    await pay();
    expect(save).toHaveBeenCalledOnce();
    expect(root).toHaveBeenCalledExactlyOnceWith('/subscription-success-page', expect.objectContaining({ PayTmPaymentSuccess: true, successMsg: 'subscription.successfull' }));
  });

  it('opens the payment page whenever the server asks for it, whatever the method', async () => {
    // A text in the reply is what opens the payment page, although the chosen method is cash.
    save.mockResolvedValue(success('x'));
    const { pay } = await open(success(info));
    await pay();
    expect([question?.message, root.mock.calls]).toEqual([expect.stringContaining('DO NOT press'), []]);
  });

  it.each<[what: string, Outcome<string>, toasts: number, calls: unknown[]]>([
    ['a refusal stays', failure('No'), 1, []],
    ['a lost answer leads to the subscriptions', { ok: false, text: 'Server Error!', unsure: true }, 0, [['/subscription-history', undefined]]],
  ])('%s', async (_, reply, toasts, calls) => {
    save.mockResolvedValue(reply);
    const { pay } = await open(success(info));
    await pay();
    // After a lost answer, closing the alert is what leads on. The navigation may follow a little
    // later, hence the repeated check.
    question?.onClose?.();
    await vi.waitFor(() => expect([showErrorToasts.mock.calls.length, root.mock.calls]).toEqual([toasts, calls]));
  });
});
