import { inject } from '@angular/core';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { onTop } from '../../core/screen/on-top';
import { serverError } from '../../core/server/reply';
import type { CheckoutRecord } from '../catalogue/cart-types';
import { OrderService } from '../catalogue/order-service';

/**
 * While a page is built: `loadRecord = recordLoader()`. It brings the record of the checkout for a shipping address, 0 for none yet.
 * Without it the page has nothing to show: the member is told why and goes back, unless they have gone elsewhere by then.
 * An empty cart is no order, and leads back to it; a subscription needs none.
 */
export function recordLoader(): (run: AbortSignal, shippingAddressId: number, mayBeEmpty?: boolean) => Promise<CheckoutRecord | undefined> {
  const commonService = inject(CommonUtilityService);
  const isOnTop = onTop();
  const navigator = inject(Navigator);
  const orderService = inject(OrderService);
  return async (run, shippingAddressId, mayBeEmpty) => {
    const reply = await orderService.getCheckoutData(orderService.getCustomerId(), shippingAddressId);
    const record = reply.ok ? reply.data.shoppingCartModel?.[0] : undefined;
    if (run.aborted) return undefined;
    if (record?.Items?.length || (record && mayBeEmpty)) return record;
    if (!isOnTop()) return undefined;
    if (record) return void navigator.backTo('/shopping-cart');
    void commonService.showErrorToasts((!reply.ok && reply.text) || serverError);
    void navigator.leave();
    return undefined;
  };
}
