import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '../../core/device/local-storage-service';
import { fakeNavigator } from '../../core/navigation/navigator-fake';
import { enterScreen } from '../../core/screen/enter-screen';
import { localstorageKeys } from '../../core/server/app-constants';
import { failure, success } from '../../core/server/reply';
import { jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { OrderService } from '../catalogue/order-service';
import { PaymentInformationPage } from './payment-information-page';
import { SponsorSearchComponent } from './sponsor-search';

const order = { processPaymentRequest: { paymentMethodSystemName: 'Payments.CashOnDelivery' } };
const record = {
  Items: [{}],
  OrderTotals: { OrderTotal: '₹8' },
  OrderReviewData: { BillingAddress: { Id: 1 }, ShippingAddress: { Id: 1 } },
};

const newMember = { searchId: 'VM9', MJD_Adjusted: 'VM1' };
const completed = success(newMember);

const refusal = (text: string) => ({ ok: false, text, refused: true }) as const;

describe('the order of a guest', () => {
  const root = vi.fn(async () => true);
  const service = {
    getCustomerId: () => 90001,
    getCheckoutData: async () => success({ shoppingCartModel: [record] }),
    chekoutMyOrder: vi.fn(async () => success({ checkoutCompletedModels: [{ OrderId: 7 }] })),
    checkOutAsGuestOrderCompleted: vi.fn(),
    getSponserId: vi.fn(),
  };

  beforeEach(() => {
    vi.clearAllMocks();
    Element.prototype.scrollIntoView = vi.fn();
    const state = () => ({ rawData: jsonText({ checkoutConfirmModel: [order] }) });
    TestBed.configureTestingModule({
      providers: [
        { provide: OrderService, useValue: service },
        fakeNavigator({ state, root }),
      ],
    });
    TestBed.inject(LocalStorageService).setLocalstorage(localstorageKeys.checkoutAsGuest, true);
    TestBed.inject(Values).customerId = 90001;
  });

  it.each([
    ['completed', [completed], newMember, 0],
    ['completed at the second try', [failure(''), completed], newMember, 0],
    ['placed but not completed', [failure(''), failure('')], {}, 90001],
  ])('is %s', async (_, completions, guestOrder, customerId) => {
    completions.forEach((completion) => service.checkOutAsGuestOrderCompleted.mockResolvedValueOnce(completion));
    const fixture = TestBed.createComponent(PaymentInformationPage);
    const press = () => fixture.nativeElement.querySelector('app-order-button ion-button').click();
    enterScreen(fixture);
    await vi.waitFor(() => expect(fixture.nativeElement.querySelector('app-sponsor-search')).toBeTruthy(), 5000);
    press();
    await fixture.whenStable();
    expect(service.chekoutMyOrder).not.toHaveBeenCalled();
    fixture.componentInstance['chooseSponsor'](12);
    await fixture.whenStable();
    press();
    press();
    await vi.waitFor(() => expect(root).toHaveBeenCalledWith('/order-success', { isOrderSuccess: true, OrderId: '7', ...guestOrder }), 5000);
    expect(service.chekoutMyOrder.mock.calls).toEqual([[expect.objectContaining({ searchId: 12, CustomerId: 90001 })]]);
    expect(TestBed.inject(Values).customerId).toBe(customerId);
  });

  it('knows its sponsor only while one is chosen', async () => {
    service.getSponserId.mockResolvedValueOnce(refusal('Blocked')).mockResolvedValue(success([{ label: 'Amara', MJD_MemID: 2 }]));
    const fixture = TestBed.createComponent(SponsorSearchComponent);
    const element: HTMLElement = fixture.nativeElement;
    const chosen: unknown[] = [];
    fixture.componentInstance.choose.subscribe((id) => chosen.push(id));
    await fixture.whenStable();
    const type = (value: string) => element.querySelector('ion-input')?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    type('VM1');
    type('VM10');
    await vi.waitFor(() => expect(element.querySelector('.matches')?.textContent).toContain('Blocked'));
    type('VM102');
    await vi.waitFor(() => expect(element.querySelector('.matches button')?.textContent).toBe('Amara'));
    element.querySelector<HTMLElement>('.matches button')?.click();
    type('Amar');
    expect(service.getSponserId.mock.calls).toEqual([['VM10'], ['VM102'], ['Amar']]);
    expect(chosen).toEqual(['', '', '', 2, '']);
  });
});
