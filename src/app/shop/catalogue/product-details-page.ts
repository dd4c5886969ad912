import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import heart from 'ionicons/heart.svg';
import heartOutline from 'ionicons/heart-outline.svg';
import shareSocialOutline from 'ionicons/share-social-outline.svg';
import { ShareService, type ShareRecord } from '../../core/device/share-service';
import { busy } from '../../core/feedback/busy';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { currencySign, money } from '../../core/forms/money';
import { Navigator } from '../../core/navigation/navigator';
import { onTop } from '../../core/screen/on-top';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import { latest } from '../../core/server/latest';
import { found, type Outcome } from '../../core/server/reply';
import { EventService } from '../../core/state/event-service';
import { fromJsonText, jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { MarkupPipe } from '../../core/widgets/markup-pipe';
import { PictureDirective } from '../../core/widgets/picture';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { SlidesComponent } from '../../core/widgets/slides';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { LabelService } from '../../labels/label-service';
import { ownTexts } from '../../labels/own-texts';
import { FoodMarkComponent } from './food-mark';
import { Hearts } from './hearts';
import { OrderService } from './order-service';
import { ProductAttributeComponent } from './product-attribute';
import { chosen, preselected, priceText, type ProductChoice } from './product-choice';
import { productRecord, wholeProduct } from './product-record';
import { ProductReviewsComponent } from './product-reviews';
import type {
  AttributeValue,
  NamedRecord,
  ProductAttribute,
  ProductDetailsModel,
  ProductDetailsState,
  ProductListingState,
  ProductReview,
  SubscriptionProductState,
} from './product-types';
import { rating, ratingText } from './rating';
import { ShopperService } from './shopper-service';
import { StarsComponent } from './stars';

/** One product: what it is, what it costs as chosen, and what others think of it. */
@Component({
  selector: 'app-product-details',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, FoodMarkComponent, IonButton, IonContent, IonIcon,
    IonSegment, IonSegmentButton, LabelNamePipe, MarkupPipe, PictureDirective, ProductAttributeComponent, ProductReviewsComponent,
    SectionTitleComponent, SlidesComponent, StarsComponent, WaitingComponent,
  ],
  templateUrl: './product-details-page.html',
  styleUrl: './product-details-page.scss',
})
export class ProductDetailsPage {
  private readonly commonService = inject(CommonUtilityService);
  private readonly events = inject(EventService);
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  private readonly shareService = inject(ShareService);
  private readonly shopper = inject(ShopperService);
  private readonly text = ownTexts({
    'app.ecomerce.addtocart': 'The product was added to your cart.',
    'app.product.share.heading': 'Share this product',
    'app.product.share.via.email': 'Email',
    'app.product.share.via.whatsapp': 'Chat message',
    'app.product.share.via.facebook': 'Social network',
    'app.product.share.via.instagram': 'Photo network',
    'app.product.share.via.twitter': 'Short post',
    'Common.Cancel': 'Cancel',
  });
  private readonly isOnTop = onTop();
  protected readonly hearts = inject(Hearts);
  protected readonly values = inject(Values);

  private readonly opened = this.navigator.state<ProductDetailsState>();
  protected readonly productId = fromJsonText(this.opened.productId ?? '0');
  protected readonly entry = screenEntry([LabelGroup.ProductDetail], { when: () => this.productId, once: true, load: () => this.load() });

  protected readonly choice = linkedSignal<ProductChoice>(() => preselected(this.entry.data()?.ProductAttributes ?? []));
  private readonly newestReviews = latest();
  protected readonly reviews = signal<ProductReview[]>([]);
  protected readonly tab = signal<'overview' | 'reviews'>('overview');
  protected readonly isAdding = busy();
  protected readonly rating = rating;
  protected readonly ratingText = ratingText;

  /** The server may write prices in another currency than the chosen one. */
  private readonly symbol = computed(() => currencySign(this.entry.data()?.ProductPrice.Price) || (this.values.selectedCurrency.Symbol ?? ''));
  protected readonly productData = computed(() => {
    const model = this.entry.data();
    return model && productRecord(model, this.productId, priceText(model.ProductPrice, this.choice(), this.symbol()));
  });
  protected readonly isWished = computed(() => this.shopper.isProductInWishlist(this.productId));

  constructor() {
    addIcons({ heart, heartOutline, shareSocialOutline });
    // A screen that is still loading asks for its reviews anyway.
    this.events.refereshReview.listen((isNew) => isNew && this.entry.data() && void this.getReview());
  }

  /** A browser's forward key brings the screen back without its product. */
  ionViewDidEnter(): void {
    if (!this.productId) void this.navigator.root('/home');
  }

  protected salePrice({ ProductPrice }: ProductDetailsModel): string {
    return money(ProductPrice.PriceValue, this.symbol());
  }

  protected selectProductAttribute(attribute: ProductAttribute, values: AttributeValue[]): void {
    this.choice.update((choice) => chosen(choice, attribute, values));
  }

  protected openVendor(vendor: NamedRecord): void {
    this.openListing({ isVendor: true, vendor: jsonText(vendor) });
  }

  protected openManufacturer(manufacturer: NamedRecord): void {
    this.openListing({ fromManufature: true, manufacturer: jsonText(manufacturer) });
  }

  protected async addtocart(): Promise<void> {
    const isAdded = await this.isAdding.during(() => (this.productData()?.attributes.length ? this.addWithAttributes() : this.addPlain()));
    if (!isAdded) return;
    void this.shopper.getCartListCount();
    // Whoever has gone elsewhere in the meantime stays there.
    if (this.isOnTop()) await this.navigator.forward('shopping-cart', { showBack: true });
  }

  protected addToWishlist(): void {
    void this.hearts.fill(this.productId, this.labels.getLanguageResoureString('app.ecomerce.addtowishlist') || undefined);
  }

  protected async presentActionSheetForShareProduct({ Name, SeName, permalink, DefaultPictureModel }: ProductDetailsModel): Promise<void> {
    const record: ShareRecord = {
      message: `Hey check this product \n${this.values.getBaseUrl()}${SeName}`,
      subject: Name,
      url: permalink,
      recipient: '',
      image: DefaultPictureModel?.ImageUrl,
    };
    await this.commonService.askInSheet({
      header: this.text('app.product.share.heading'),
      buttons: [
        { text: this.text('app.product.share.via.email'), handler: () => this.shareService.shareViaEmail(record) },
        { text: this.text('app.product.share.via.whatsapp'), handler: () => this.shareService.shareviaWhatsapp(record) },
        { text: this.text('app.product.share.via.facebook'), handler: () => this.shareService.shareviaFacebook(record) },
        { text: this.text('app.product.share.via.instagram'), handler: () => void this.shareService.shareviaInstagram(record) },
        { text: this.text('app.product.share.via.twitter'), handler: () => this.shareService.shareviaTwitter(record) },
        { text: this.text('Common.Cancel'), role: 'cancel' },
      ],
    });
  }

  protected subscribeProduct(productDetails: SubscriptionProductState['productDetails']): void {
    const state: SubscriptionProductState = { productDetails };
    void this.navigator.forward('subscription-page', state);
  }

  protected submitReview(): void {
    void this.navigator.forward('add-rating-review', { productItemId: this.productId });
  }

  /** The product shows as soon as it is there, whatever becomes of the rest. */
  private load(): Promise<Outcome<ProductDetailsModel>> {
    const product = this.getProduct();
    void this.tellAlsoBoughtRefusal();
    void this.getReview();
    return product;
  }

  private async getProduct(): Promise<Outcome<ProductDetailsModel>> {
    const reply = await this.orderService.getProductbyId(this.productId);
    if (!reply.ok) return reply;
    const product = reply.data.productDetailsModel?.[0];
    return found(product && wholeProduct(product));
  }

  /** A failure leaves the reviews as they were. */
  private async getReview(): Promise<void> {
    const reply = await this.newestReviews(this.orderService.getReviewbyId(this.productId));
    if (reply?.ok) this.reviews.set(reply.data.Items ?? []);
  }

  private async tellAlsoBoughtRefusal(): Promise<void> {
    const reply = await this.orderService.getAlsoBoughtProducts(this.productId);
    if (!reply.ok && reply.refused) this.commonService.showErrorToast(reply.text);
  }

  private async addWithAttributes(): Promise<boolean> {
    const reply = await this.shopper.addToCartAsChosen(this.productId, this.choice().selections);
    if (!reply.ok) {
      this.commonService.showErrorToast(reply.text);
      return false;
    }
    const { message, result } = reply.data;
    const product = this.productData();
    if (this.opened.fromPage && product) this.events.deleteFromWishlist.publish({ productId: this.productId, product, isDelete: true });
    const warning = (result?.ShowMinimumOrderNotAcceptMessage && result.MinimumOrderNotAcceptMessage) || '';
    void this.commonService.showInTurn([warning, 'warning'], [message, 'success']);
    return true;
  }

  private async addPlain(): Promise<boolean> {
    const reply = await this.shopper.addToCart(this.productId);
    if (!reply.ok) {
      void this.commonService.showErrorToasts(reply.text);
      return false;
    }
    this.commonService.showSuccessToast(this.text('app.ecomerce.addtocart'));
    return true;
  }

  private openListing(state: ProductListingState): void {
    void this.navigator.forward('/vendor-product-listing', state);
  }
}
