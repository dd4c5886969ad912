import { Component, input } from '@angular/core';
import { PictureDirective } from '../../core/widgets/picture';
import { MarkupPipe } from '../../core/widgets/markup-pipe';
import type { CartLine } from '../catalogue/cart-types';

/** A product of the cart or of the order, what is chosen of it, and its price. */
@Component({
  selector: 'app-cart-line',
  imports: [MarkupPipe, PictureDirective],
  template: `
    <img [appPicture]="line().Picture?.ImageUrl" instead="assets/image-placeholder.svg" width="72" height="72" alt="" />
    <div>
      <h2><ng-content select="[name]" /></h2>
      @if (toShowAttributes() && line().AttributeInfo) {
        <div class="small" [innerHTML]="line().AttributeInfo | markup"></div>
      }
      <ng-content select="[points]" />
      <p class="price">
        <span class="soft"><span class="money">{{ line().UnitPrice }}</span>&nbsp; x&nbsp;&nbsp;{{ line().Quantity }}</span>
        <b class="money">{{ line().SubTotal }}</b>
      </p>
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      gap: var(--s3);
      padding: var(--s4) var(--gutter);
      background: var(--surface);
      border-block: 1px solid var(--line);
    }
    :host(:not(:first-of-type)) { margin-top: -1px; }
    img { flex: none; border-radius: var(--r-tag); background: var(--picture); object-fit: contain; }
    img + div { flex: 1; min-width: 0; }
    h2 { font: var(--t-body); overflow-wrap: anywhere; }
    .small { font: var(--t-small); color: var(--soft); overflow-wrap: anywhere; }
    .price { display: flex; flex-wrap: wrap; gap: 0 var(--s3); margin-top: var(--s1); }
    b { margin-inline-start: auto; }
  `,
})
export class CartLineComponent {
  readonly line = input.required<CartLine>();
  readonly toShowAttributes = input(true);
}
