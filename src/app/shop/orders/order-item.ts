/*
 * Draws one product of an order with its attributes, if it has any, its unit price and quantity,
 * and the subtotal. The attributes arrive as formatted text, so they pass through the markup pipe
 * into the inner HTML. Content from the parent follows below the price.
 */
import { Component, input } from '@angular/core';
import { MarkupPipe } from '../../core/widgets/markup-pipe';
import type { OrderItem } from './order-history-types';

/** A product of an order, what was chosen of it, and its price. */
@Component({
  selector: 'app-order-item',
  host: { class: 'band' },
  imports: [MarkupPipe],
  template: `
    <p class="name">{{ item().ProductName }}</p>
    @if (item().AttributeInfo) {
      <div class="small" [innerHTML]="item().AttributeInfo | markup"></div>
    }
    <p class="price">
      <span class="money small">{{ item().UnitPrice }}&nbsp;&nbsp;x&nbsp;&nbsp;{{ item().Quantity }}</span>
      <b class="money">{{ item().SubTotal }}</b>
    </p>
    <ng-content />
  `,
  styles: `
    :host { display: block; }
    .name { overflow-wrap: anywhere; }
    .small { font: var(--t-small); color: var(--soft); }
    .price { display: flex; flex-wrap: wrap; align-items: baseline; justify-content: space-between; gap: 0 var(--s3); margin-top: var(--s1); }
    b { margin-inline-start: auto; }
  `,
})
export class OrderItemComponent {
  /**
   * The prices are ready-made texts, so nothing is calculated here.
   */
  readonly item = input.required<OrderItem>();
}
