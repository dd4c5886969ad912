/*
 * Asks whether a cart line should be removed or moved to the wishlist, and hands the choice back
 * as the result of the dialog. It changes neither the cart nor the wishlist itself: both choices
 * go through one method that closes the dialog with the choice and the line in a single object.
 * The cross in the corner closes the dialog without a value, so whoever opened it can tell a
 * dismissal from a choice.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import close from 'ionicons/close.svg';
import { Dialogs } from '../../core/dialogs/dialogs';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { PictureDirective } from '../../core/widgets/picture';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { CartItemAnswer } from './cart-item-sheet-service';
import type { CartLine } from './cart-types';

/** Two ways out of the cart for a line. Open it with `CartItemSheetService`. */
@Component({
  selector: 'app-remove-wishlist-modal',
  imports: [IonButton, IonIcon, LabelNamePipe, PictureDirective],
  template: `
    <div class="item">
      <img [appPicture]="productProperties()?.Picture?.ImageUrl" instead="assets/image-placeholder.svg" width="72" height="72" alt="" />
      <div>
        <h2>Move from cart</h2>
        <p>Are you sure you want to move this item from cart?</p>
      </div>
      <button type="button" class="icon-button" [attr.aria-label]="'Close' | labelname" (click)="dialogs.close()"><ion-icon name="close" aria-hidden="true" /></button>
    </div>
    <div class="ways">
      <ion-button fill="outline" (click)="answer({ remove: true })">Remove</ion-button>
      <ion-button (click)="answer({ addwishlist: true })">Move To Wishlist</ion-button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      max-height: 88dvh;
      padding: var(--s4) var(--gutter) calc(var(--s4) + var(--ion-safe-area-bottom, 0px));
      overflow-y: auto;
      background: var(--surface);
    }
    .item { display: flex; gap: var(--s3); }
    .item div { flex: 1; min-width: 0; }
    img { flex: none; border-radius: var(--r-tag); background: var(--picture); }
    h2 { font: var(--t-title); }
    p { margin-top: var(--s1); color: var(--soft); }
    button { align-self: start; margin: -12px -12px 0 0; color: var(--soft); }
    .ways { display: grid; grid-template-columns: repeat(auto-fit, minmax(min(100%, 9rem), 1fr)); gap: var(--s2); margin-top: var(--s4); }
  `,
})
export class RemoveWishlistModalPage {
  protected readonly dialogs = inject(Dialogs);
  readonly productProperties = input<CartLine>();

  constructor() {
    // The template asks for the icon by the name "close", so the key given here has to stay the
    // same as that name.
    addIcons({ close });
  }

  protected answer(way: { remove: true } | { addwishlist: true }): void {
    const product = this.productProperties();
    // The chosen flag and the line travel together: Remove on a line L closes with { remove: true,
    // product: L }. Without a line the expression is undefined, and the button then ends the
    // dialog just as the cross does.
    void this.dialogs.close(product && ({ ...way, product } satisfies CartItemAnswer));
  }
}
