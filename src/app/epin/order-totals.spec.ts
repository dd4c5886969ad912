/*
 * Checks the price arithmetic of an order: each table row is one cart, with the discount as the
 * member sees it and the amount left to pay. The vouchers come off first and the order's discount
 * is taken from the rest, so 1000 less 100 at 10% is 900 less 90, which is 810. A second test
 * covers figures that arrive as texts or not at all.
 */
import { orderTotals } from './order-totals';

describe('order totals', () => {
  it.each<[what: string, net: number, vouchers: number, discount: number, percent: boolean, most: number, shown: string, payable: number]>([
    ['per cent of what the vouchers leave', 1000, 100, 10, true, 0, '10%', 810],
    ['a limit below the percentage', 1000, 100, 10, true, 50, '50', 850],
    ['a limit that the percentage just reaches', 1000, 100, 10, true, 90, '90', 810],
    ['a limit far away', 1000, 100, 10, true, 500, '10%', 810],
    ['a limit as high as the price', 200, 0, 100, true, 200, '0', 200],
    ['all of it, below a limit', 200, 0, 100, true, 300, '0%', 200],
    ['all of it, without a limit', 200, 0, 100, true, 0, '100%', 0],
    ['more than all of it', 200, 0, 150, true, 0, '0%', 200],
    ['an amount', 900, 0, 899, false, 0, '899', 1],
    ['an amount as high as the price', 900, 0, 900, false, 0, '0', 900],
    ['nothing to pay from the start', 0, 0, 0, false, 0, '0', 0],
    ['no binary leftovers', 100.1, 33.37, 0, false, 0, '0', 66.73],
    ['all decimals', 33.35, 0, 2.5, true, 0, '2.5%', 32.51625],
  ])('%s', (_, SumNetAmount, SumVoucherWiseTotalDiscount, OrderTotalDiscount, UsePercentage, MaximumDiscountAmount, shown, payable) => {
    const cart = { SumTotalQuantity: 3, SumNetAmount, SumVoucherWiseTotalDiscount, OrderTotalDiscount, UsePercentage, MaximumDiscountAmount };
    const { totals, inPercent } = orderTotals(cart);
    // The sign is joined to the figure, so that one text checks both the number and inPercent: a
    // limit of 50 against 10% of 900 shows as '50', without a sign.
    expect([`${totals.HOrderTotalDiscount}${inPercent ? '%' : ''}`, totals.HPaybleAmount]).toEqual([shown, payable]);
  });

  it('reads numbers written as texts, and takes no order for free whose sum is missing', () => {
    const cart = { SumNetAmount: '1,200.50', SumVoucherWiseTotalDiscount: null, OrderTotalDiscount: '10', UsePercentage: true, MaximumDiscountAmount: '0' };
    const payable = (given: object) => orderTotals(given as Parameters<typeof orderTotals>[0]).totals.HPaybleAmount;
    // toEqual counts NaN as equal to NaN, so the missing sum fits into the same list.
    expect([payable(cart), payable({ ...cart, SumNetAmount: null })]).toEqual([1080.45, NaN]);
  });
});
