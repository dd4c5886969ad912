import { TestBed } from '@angular/core/testing';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { failure, refusal, success } from '../core/server/reply';
import { LabelService } from '../labels/label-service';
import type { CartLine } from './epin-records';
import { EpinService } from './epin-service';
import { OrderCart } from './order-cart';

describe('order cart', () => {
  /** What the server has of the one voucher in the cart. */
  let quantity: number;
  const calls: string[] = [];
  const showErrorToast = vi.fn();
  const line = () => ({ VoucherDetailId: 7, Quantity: quantity }) as CartLine;
  const epin = {
    GetTotalQuantityOfRequest: vi.fn(async () => success(5)),
    UpdateQuntityPinVoucherInPlaceOrder: vi.fn(async (_: number, wanted: number) => {
      calls.push(`set ${wanted}`);
      quantity = wanted;
      return success('');
    }),
    GetPinVoucherInPlaceOrderList: vi.fn(async () => {
      calls.push('load');
      return success({ passwordSet: true, result: { epinRequestModelList: { Data: [line()] } } });
    }),
  };
  let cart: OrderCart;
  const type = (text: string, key = '') => {
    cart.type(line(), text);
    cart.releaseKey(line(), key);
  };
  const settled = () => vi.waitFor(() => expect(cart.isBusy()).toBe(false));
  const shown = () => cart.quantityOf(cart.lines()[0]);

  beforeEach(async () => {
    quantity = 2;
    TestBed.configureTestingModule({
      providers: [
        { provide: EpinService, useValue: epin },
        { provide: CommonUtilityService, useValue: { showErrorToast } },
        { provide: LabelService, useValue: { getLanguageResoureString: () => '' } },
      ],
    });
    cart = TestBed.runInInjectionContext(() => new OrderCart());
    cart.open({ MaxRequestAllowed: 20 });
    cart.reload();
    await settled();
    calls.length = 0;
    showErrorToast.mockClear();
  });

  it('sends digits but 0 as they are typed, and what the field holds when it is left', async () => {
    type('1', '1');
    await settled();
    type('10', '0');
    expect([cart.isBusy(), shown()]).toEqual([false, '10']);
    cart.leave(line());
    await settled();
    expect([calls, shown()]).toEqual([['set 1', 'load', 'set 10', 'load'], '10']);
  });

  it('phone keyboards name no keys: leaving the field, or sending the order, is enough', async () => {
    type('12', 'Unidentified');
    expect([cart.settle(), calls]).toEqual([false, []]);
    await settled();
    expect([cart.settle(), quantity]).toEqual([true, 12]);
  });

  it('the last quantity counts, and no answer overwrites what is being typed', async () => {
    type('3', '3');
    type('34', 'Unidentified');
    await settled();
    expect([quantity, shown()]).toEqual([3, '34']);
    type('4', '4');
    type('5', '5');
    await settled();
    expect([calls, shown()]).toEqual([['set 3', 'load', 'set 5', 'load'], '5']);
  });

  it.each([
    ['', ''],
    ['0', 'Enter a quantity greater than zero.'],
    ['-3', 'Enter a quantity greater than zero.'],
    ['2.5', 'Enter a quantity greater than zero.'],
    ['16', 'This is more than you may order of this voucher.'],
  ])('"%s" brings the quantity of the server back', async (text, message) => {
    type(text);
    cart.leave(line());
    await settled();
    expect([calls, shown(), showErrorToast.mock.lastCall]).toEqual([['load'], '2', [message]]);
  });

  it('a refused quantity leaves the order as it is; one without an answer is looked up', async () => {
    epin.UpdateQuntityPinVoucherInPlaceOrder.mockResolvedValueOnce(refusal('No')).mockResolvedValueOnce(failure('Lost'));
    type('3', '3');
    await settled();
    expect([calls, shown()]).toEqual([[], '2']);
    type('4', '4');
    await settled();
    expect([calls, shown()]).toEqual([['load'], '2']);
  });

  it('no order goes out while the cart could not be loaded', async () => {
    epin.GetPinVoucherInPlaceOrderList.mockResolvedValueOnce(failure('Lost'));
    type('3', '3');
    await settled();
    expect(cart.settle()).toBe(false);
    await settled();
    expect([cart.settle(), shown()]).toEqual([true, '3']);
  });
});
