import { Component, computed, inject, input, output } from '@angular/core';
import heart from 'ionicons/heart.svg';
import heartOutline from 'ionicons/heart-outline.svg';
import { Navigator } from '../../core/navigation/navigator';
import { jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { PictureDirective } from '../../core/widgets/picture';
import { TitleCasePipe } from '../../core/widgets/title-case-pipe';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { FoodMarkComponent } from './food-mark';
import type { ProductDetailsState, ProductSummary } from './product-types';
import { ShopperService } from './shopper-service';

/** A product as a small card. What its heart does is up to the screen. */
@Component({
  selector: 'app-product-list-item',
  imports: [FoodMarkComponent, IonIcon, LabelNamePipe, PictureDirective, TitleCasePipe],
  template: `
    @let product = productItem();
    <button type="button" class="open" (click)="productDetails()">
      <span class="picture">
        <img [appPicture]="product.ProductImageUrl" instead="assets/image-placeholder.svg" width="180" height="180" loading="lazy" alt="" />
        @if ((product.Cashbackpercentage ?? 0) > 0) {
          <span class="cashback">{{ product.Cashbackpercentage }}% {{ 'cashback.cb' | labelname }}</span>
        }
      </span>
      <span class="name"><app-food-mark [ProductSubTypeId]="product.ProductSubTypeId" />{{ product.Name | titlecase }}</span>
      <span class="price">
        <b class="money">{{ values.isLoggedIn ? product.MemberPriceString : product.PriceString }}</b>
        @if (product.OldPriceString) {
          <s class="money">{{ product.OldPriceString }}</s>
        }
      </span>
      @if (values.isLoggedIn && (+product.ShowPV === 1 || +product.ShowBV === 1)) {
        <span class="points">
          @if (+product.ShowPV === 1) {
            <span>{{ 'admin.configuration.settings.dashboard.pv' | labelname }} : {{ product.PVPoint }}</span>
          }
          @if (+product.ShowBV === 1) {
            <span>{{ 'admin.configuration.settings.dashboard.bv' | labelname }} : {{ product.BVPoint }}</span>
          }
        </span>
      }
      @if (product.IsOutOfStock) {
        <span class="unavailable">{{ 'currently.unavailable' | labelname }}</span>
      }
    </button>
    @if (!product.DisableWishListButton) {
      @if (isWished()) {
        <button type="button" class="heart wished" attr.aria-label="{{ 'Remove from wishlist' | labelname }}: {{ product.Name }}" (click)="removeFromWishList.emit(product)">
          <ion-icon name="heart" aria-hidden="true" />
        </button>
      } @else {
        <button type="button" class="heart" attr.aria-label="{{ 'Add to wishlist' | labelname }}: {{ product.Name }}" (click)="addToWishList.emit(product)">
          <ion-icon name="heart-outline" aria-hidden="true" />
        </button>
      }
    }
  `,
  styleUrl: './product-list-item.scss',
})
export class ProductListItemComponent {
  private readonly navigator = inject(Navigator);
  private readonly shopper = inject(ShopperService);
  protected readonly values = inject(Values);

  readonly productItem = input.required<ProductSummary>();
  readonly addToWishList = output<ProductSummary>();
  readonly removeFromWishList = output<ProductSummary>();

  protected readonly isWished = computed(() => this.shopper.isProductInWishlist(this.productItem().Id));

  constructor() {
    addIcons({ heart, heartOutline });
  }

  protected productDetails(): void {
    const state: ProductDetailsState = { productId: jsonText(this.productItem().Id), isVendor: true };
    void this.navigator.forward('/product-details', state);
  }
}
