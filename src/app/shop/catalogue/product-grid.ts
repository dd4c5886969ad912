import { Component, input, output } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { ProductListItemComponent } from './product-list-item';
import type { ProductSummary } from './product-types';

/** Products side by side; until they come, places as large as theirs. */
@Component({
  selector: 'app-product-grid',
  imports: [IonSkeletonText, ProductListItemComponent],
  template: `
    @for (product of products(); track product.Id) {
      <app-product-list-item
        [productItem]="product"
        (addToWishList)="addToWishList.emit($event)"
        (removeFromWishList)="removeFromWishList.emit($event)"
      />
    }
    @for (place of [].constructor(places()); track $index) {
      <div>
        <ion-skeleton-text class="picture" />
        <ion-skeleton-text [animated]="true" />
        <ion-skeleton-text [animated]="true" style="width: 40%" />
      </div>
    }
  `,
  styles: `
    /* Two side by side; large letters on a small phone need the whole width. */
    :host { display: grid; grid-template-columns: repeat(auto-fill, minmax(max(50% - var(--s2), 7rem), 1fr)); gap: var(--s2); padding: 0 var(--gutter) var(--s2); }
    div { padding-bottom: 72px; border: 1px solid var(--line); border-radius: var(--r-card); background: var(--surface); overflow: hidden; }
    ion-skeleton-text { width: auto; height: 14px; margin: var(--s3); }
    .picture { --border-radius: 0; height: auto; margin: 0; aspect-ratio: 1; }
  `,
})
export class ProductGridComponent {
  readonly products = input<readonly ProductSummary[]>([]);
  readonly places = input(0);
  readonly addToWishList = output<ProductSummary>();
  readonly removeFromWishList = output<ProductSummary>();
}
