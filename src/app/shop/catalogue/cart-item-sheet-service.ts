import { inject, Service } from '@angular/core';
import { Dialogs } from '../../core/dialogs/dialogs';
import type { CartLine } from './cart-types';

/** What becomes of a line that shall leave the cart. */
export type CartItemAnswer = { remove: true; product: CartLine } | { remove?: never; addwishlist: true; product: CartLine };

/** Asks whether a cart line is removed or moves to the wishlist. */
@Service()
export class CartItemSheetService {
  private readonly dialogs = inject(Dialogs);

  /** Nothing when the shopper closes the sheet: the line stays. */
  async ask(productProperties: CartLine): Promise<CartItemAnswer | undefined> {
    const sheet = import('./remove-wishlist-modal-page').then((file) => file.RemoveWishlistModalPage);
    return this.dialogs.open<CartItemAnswer>(
      sheet,
      { productProperties },
      { cssClass: 'remove-Wishlist-page', breakpoints: [1], initialBreakpoint: 1, handle: false, backdropDismiss: false },
    );
  }
}
