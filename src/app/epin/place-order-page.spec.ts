/*
 * Opens the order screen on a fake service with one voucher in the cart, fills in the form, sends
 * it, and checks the record that goes out, the fate of the receipt and what the member is told.
 * open does the preparation and returns the page, its fields and a send that waits until the page
 * is at rest. The cases go through payment methods, traders, a cart that reloads, refusals and an
 * order without an answer.
 */
import { TestBed } from '@angular/core/testing';
import type { ChosenFile } from '../core/device/chosen-file';
import { Dialogs } from '../core/dialogs/dialogs';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { enterScreen } from '../core/screen/enter-screen';
import { failure, type Outcome, refusal, success } from '../core/server/reply';
import { PopupKind } from '../core/state/enums';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelService } from '../labels/label-service';
import type { Placement } from './epin-replies';
import { EpinService } from './epin-service';
import type { OrderForm } from './order-form';
import { EpinPlaceOrderPage } from './place-order-page';

describe('placing an e-pin order', () => {
  const placed: Outcome<Placement> = success({ ResponseNo: '61', SuccessMsg: 'Thanks' });
  const place = vi.fn<(order: object) => Promise<Outcome<Placement>>>();
  const upload = vi.fn();
  const show = vi.fn(async () => undefined);
  const populateAlert = vi.fn();
  // An empty file will do, since the upload is a mock and only the fact that it is called counts.
  const receipt = new File([], 'receipt.jpeg') as ChosenFile;
  const trader = { text: 'Ann', chosen: { Id: 9, label: 'Ann' } };
  // '1' stands for the company and '2' for a trader. Unknown is a field that the page does not
  // handle but has to send back as it came.
  const settings = {
    RequestToList: ['1', '2'].map((Value) => ({ Text: Value, Value })),
    PaymodeList: ['BankTransfer', 'CheckMoneyOrder', 'EWallet'].map((name) => ({ Text: name, Value: `Payments.${name}` })),
    TraderEPinSetting: true,
    Unknown: 'stays',
  };

  beforeEach(() => {
    vi.clearAllMocks();
    // The page scrolls to its first invalid field, so the call needs something to land on.
    Element.prototype.scrollIntoView = vi.fn();
    // Both answers are set before each test, because one that a test has set would otherwise last
    // into the next.
    place.mockResolvedValue(placed);
    upload.mockResolvedValue(success({ done: true, message: '', error: '' }));
  });

  /** Opens the screen with one voucher that costs so much, and fills in the rest. */
  async function open(price: number, entries: Partial<OrderForm>) {
    // The net sum alone decides the price here, as there is no discount: 0 makes the order free,
    // 10 asks for a payment method.
    const totals = { SumTotalQuantity: 1, SumNetAmount: price, SumVoucherWiseTotalDiscount: 0, OrderTotalDiscount: 0 };
    const cart = { epinRequestModelList: { Data: [{ VoucherDetailId: 7, Quantity: 1 }], epinRequestTotalDetails: totals } };
    const epin = {
      getERequest: async () => success({ passwordSet: true, result: settings }),
      // False means that the day's limit is not reached.
      CheckNumberRequestOnSingleDay: async () => success(false),
      // The page does not open its form unless this emptying succeeds.
      DeleteAllPinVoucherInPlaceOrder: async () => success(null),
      // Only this reply has a line in its cart; the one from getERequest brings the settings
      // alone.
      GetPinVoucherInPlaceOrderList: async () => success({ passwordSet: true, result: { ...settings, ...cart } }),
      EpinRequestPlaceOrder: place,
      uploadReceipt: upload,
      getCustomerId: () => 77,
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: EpinService, useValue: epin },
        { provide: CommonUtilityService, useValue: { showErrorToast: vi.fn(), during: (_: string, work: () => unknown) => work(), populateAlert } },
        { provide: Dialogs, useValue: {} },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, getLanguageResoureString: () => '' } },
        fakeNavigator(),
        { provide: ResultPopup, useValue: { show } },
      ],
    });
    Object.assign(TestBed.inject(Values), { isEPinPasswordVerified: true, username: 'Bo' });
    const fixture = TestBed.createComponent(EpinPlaceOrderPage);
    const page = fixture.componentInstance;
    enterScreen(fixture);
    await fixture.whenStable();
    // Stands for a voucher that was added elsewhere: the page answers this event by reloading its
    // cart.
    TestBed.inject(EventService).epinVoucherFetchedSubject.publish(true);
    await vi.waitFor(() => expect(page['cart'].lines()).toHaveLength(1));
    await fixture.whenStable();
    const { fields } = page as unknown as { fields: EpinPlaceOrderPage['fields'] };
    // The entries go in last, since the first model to arrive fills the form afresh and would wipe
    // them.
    fields().value.update((form) => ({ ...form, ...entries }));
    // The page's send returns nothing to wait for, so the test waits until the fixture is stable.
    return { page, fields, send: async () => (page['send'](), fixture.whenStable()) };
  }

  // Where sent is undefined the form must hold the order back. With nothing to pay the same cheque
  // goes through: the method is sent as an empty Paymode, and neither the cheque's details nor the
  // receipt are asked for.
  it.each<[what: string, price: number, entries: Partial<OrderForm>, sent: object | undefined, hasReceipt?: boolean]>([
    ['a cheque without details', 10, { method: 'Payments.CheckMoneyOrder' }, undefined],
    ['the same with nothing to pay', 0, { method: 'Payments.CheckMoneyOrder', receipt }, { Paymode: '', HPaybleAmount: 0, Unknown: 'stays' }],
    ['a receipt for a bank transfer', 10, { method: 'Payments.BankTransfer', receipt }, { Paymode: 'Payments.BankTransfer' }, true],
    ['one taken before another method was chosen', 10, { method: 'Payments.EWallet', password: 'x', receipt }, { txtPassword: 'x' }],
    ['a trader typed, not chosen', 10, { method: 'Payments.BankTransfer', requestTo: '2', trader: { text: 'Ann' } }, undefined],
    ['a trader chosen', 10, { method: 'Payments.BankTransfer', requestTo: '2', trader }, { RequestTo: 9, TraderId: 9, TraderName: 'Ann' }],
    ['a trader chosen, and then the company', 10, { method: 'Payments.BankTransfer', trader }, { RequestTo: '1' }],
  ])('%s', async (_, price, entries, sent, hasReceipt = false) => {
    const { send } = await open(price, entries);
    await send();
    // Only the fields named in the row are compared; the rest of the record is left open.
    expect(place.mock.calls).toEqual(sent ? [[expect.objectContaining(sent)]] : []);
    // A receipt goes up under the number that the order was given, '61'. The one left over from a
    // bank transfer must not follow an e-wallet payment.
    expect(upload.mock.calls.map(([number]) => number as string)).toEqual(hasReceipt ? ['61'] : []);
  });

  it('what is typed stays while the order comes anew', async () => {
    const { page, fields } = await open(10, { method: 'Payments.EWallet', password: 'secret' });
    // The old model is kept to compare identities: a different object shows that the reload has
    // landed, and only then does it mean anything that the entries are still there.
    const before = page['cart'].model();
    page['cart'].reload();
    await vi.waitFor(() => expect(page['cart'].model()).not.toBe(before));
    expect([fields.method().value(), fields.password().value()]).toEqual(['Payments.EWallet', 'secret']);
  });

  it('a refusal keeps what was chosen', async () => {
    place.mockResolvedValue(refusal('No'));
    const { fields, send } = await open(10, { method: 'Payments.BankTransfer', requestTo: '2', trader });
    await send();
    // The form stays as it was, so the member can try again without choosing the trader once more.
    expect([fields.requestTo().value(), fields.trader().value(), show.mock.lastCall]).toEqual(['2', trader, [PopupKind.Failure, 'No', true]]);
  });

  // Without an order number there is nothing to file the receipt under, so no upload is tried; in
  // the other row one is tried and fails. The order itself stands in both, and the member hears
  // the same message.
  it.each([
    ['an order without a number', success({ ResponseNo: '', SuccessMsg: '' }), 0],
    ['a line that fails', placed, 1],
  ])('says that the receipt did not arrive: %s', async (_, answer, uploads) => {
    place.mockResolvedValue(answer);
    upload.mockResolvedValue(failure('Lost'));
    const { send } = await open(10, { method: 'Payments.BankTransfer', receipt });
    await send();
    expect([upload.mock.calls.length, show.mock.lastCall]).toEqual([uploads, [PopupKind.Failure, expect.stringContaining('receipt did not arrive')]]);
  });

  // An unanswered order empties the cart and raises the warning. A refusal surely placed nothing,
  // so its line stays and no warning comes.
  it.each<[what: string, Outcome<Placement>, left: number, alerts: number]>([
    ['without an answer may be there: it cannot go out again', { ok: false, text: 'Server Error!', unsure: true }, 0, 1],
    ['that was refused can', refusal('No'), 1, 0],
  ])('an order %s', async (_, answer, left, alerts) => {
    place.mockResolvedValue(answer);
    const { page, send } = await open(10, { method: 'Payments.BankTransfer' });
    // Two sends at once act as a double tap, and only one order may go out.
    await Promise.all([send(), send()]);
    expect([place.mock.calls.length, page['cart'].lines().length, populateAlert.mock.calls.length]).toEqual([1, left, alerts]);
  });
});
