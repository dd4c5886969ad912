/*
 * Draws the picture, name and prices of a product, and puts whatever the parent places inside it
 * below them. The numeric prices only decide whether a price is shown; the text beside them is
 * what appears. A product with an empty list of images gets the placeholder picture.
 */
import { Component, input } from '@angular/core';
import { PictureDirective } from '../core/widgets/picture';
import type { SubscribedProduct } from './subscription-types';

/** What is delivered again and again, and its price. */
@Component({
  selector: 'app-subscribed-product',
  imports: [PictureDirective],
  host: { class: 'band' },
  template: `
    @let product = this.product();
    <img [appPicture]="product.images[0]?.ImageUrl" instead="assets/image-placeholder.svg" width="72" height="72" alt="" />
    <div>
      <h2>{{ product.name }}</h2>
      @if (product.price) {
        <b class="money">{{ product.PriceString }}</b>
      }
      @if (product.regular_price) {
        <s class="money soft">{{ product.OldPriceString }}</s>
      }
      <ng-content />
    </div>
  `,
  styles: `
    :host { display: flex; gap: var(--s3); }
    img { flex: none; border-radius: var(--r-tag); background: var(--picture); object-fit: contain; }
    div { flex: 1; min-width: 0; overflow-wrap: anywhere; }
    h2 { font: var(--t-body); }
    s { margin-inline-start: var(--s2); }
  `,
})
export class SubscribedProductComponent {
  /**
   * Required, so a template that leaves the product out does not compile.
   */
  readonly product = input.required<SubscribedProduct>();
}
