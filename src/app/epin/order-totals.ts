import { less, times } from '../core/forms/exact';
import { toNumber } from '../core/server/reply';
import type { CartTotals } from './epin-records';

/** What the member is shown, and what the server has said of its discount, by the names under which both go back with the order. */
export interface OrderTotals {
  HTotalQuantity: number;
  HNetAmount: number;
  HVoucherwiseTotalDiscount: number;
  HOrderTotalDiscount: number;
  HPaybleAmount: number;
  HActualOrderTotalUsePercentage: boolean;
  HActualOrderTotalQuantity: number;
  HActualOrderTotalDiscountAmount: number;
  HActualOrderTotalDiscountPercentage: number;
  HActualOrderTotalMaximumDiscountAmount: number;
  UsePercentage: boolean;
}

const emptyCart: CartTotals = {
  SumTotalQuantity: 0, SumNetAmount: 0, SumVoucherWiseTotalDiscount: 0, OrderTotalDiscount: 0, UsePercentage: false, MaximumDiscountAmount: 0,
};

const share = (percent: number, amount: number) => times(percent, amount, 0.01);

interface Discount {
  /** In per cent, or the amount itself. */
  shown: number;
  inPercent: boolean;
  amount: number;
}

/** A discount that takes all there is to pay counts as none; only a percentage without a limit may. */
function discountOf(base: number, { OrderTotalDiscount: given, UsePercentage, MaximumDiscountAmount: most }: Omit<CartTotals, `Sum${string}`>): Discount {
  const fixed = (amount: number, inPercent = false): Discount => {
    const counted = amount < base ? amount : 0;
    return { shown: counted, inPercent, amount: counted };
  };
  if (!UsePercentage) return fixed(given);
  const percent = share(given, base) > base ? 0 : given;
  const amount = share(percent, base);
  if (most && most <= amount) return fixed(most);
  return most && amount >= base ? fixed(0, true) : { shown: percent, inPercent: true, amount };
}

/** Whether the order's discount shows in per cent depends on its limit. */
export function orderTotals(cart: CartTotals | null = null): { totals: OrderTotals; inPercent: boolean } {
  const { UsePercentage, SumNetAmount: net, ...others } = { ...emptyCart, ...cart };
  // Without its sum an order is not free.
  const SumNetAmount = toNumber(net);
  const [SumTotalQuantity, SumVoucherWiseTotalDiscount, OrderTotalDiscount, MaximumDiscountAmount] = [
    others.SumTotalQuantity, others.SumVoucherWiseTotalDiscount, others.OrderTotalDiscount, others.MaximumDiscountAmount,
  ].map((figure) => toNumber(figure) || 0);
  const base = less(SumNetAmount, SumVoucherWiseTotalDiscount);
  const { shown, inPercent, amount } = discountOf(base, { OrderTotalDiscount, UsePercentage, MaximumDiscountAmount });
  const totals = {
    HTotalQuantity: SumTotalQuantity,
    HNetAmount: SumNetAmount,
    HVoucherwiseTotalDiscount: SumVoucherWiseTotalDiscount,
    HOrderTotalDiscount: shown,
    HPaybleAmount: less(base, amount),
    HActualOrderTotalUsePercentage: UsePercentage,
    HActualOrderTotalQuantity: SumTotalQuantity,
    HActualOrderTotalDiscountAmount: UsePercentage ? 0 : OrderTotalDiscount,
    HActualOrderTotalDiscountPercentage: UsePercentage ? OrderTotalDiscount : 0,
    HActualOrderTotalMaximumDiscountAmount: MaximumDiscountAmount,
    UsePercentage,
  };
  return { totals, inPercent };
}
