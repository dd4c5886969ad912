/*
 * Adds a product to the wishlist or removes it, and tells the shopper how that went or leads a
 * guest to sign-in.
 */
import { inject, Service } from '@angular/core';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { ShopperService } from './shopper-service';

/** What a tap on a product's heart does, on every screen. */
@Service()
export class Hearts {
  private readonly commonService = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly shopper = inject(ShopperService);

  async fill(productId: number, message = 'Product successfully added to wishlist'): Promise<void> {
    // Taken before the request, so that it stands for the screen where the tap happened. A shopper
    // who has moved on by the time of the reply is not pulled away to sign-in.
    const isHere = this.navigator.here();
    const reply = await this.shopper.addToWishlist(productId);
    // Without a reply there is nothing to report, neither success nor error.
    if (!reply) return;
    if (!reply.ok) void this.commonService.showErrorToasts(reply.text);
    else if (!reply.data.signInFirst) this.commonService.showSuccessToast(message);
    else if (isHere()) void this.navigator.forward('/sign-in');
  }

  async empty(productId: number): Promise<void> {
    const reply = await this.shopper.removeFromWishlist(productId);
    if (reply?.ok) this.commonService.showSuccessToast('Product successfully remove from wishlist');
    else if (reply) void this.commonService.showErrorToasts(reply.text);
  }
}
