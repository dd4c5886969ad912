/*
 * Draws the shop's home from lists that each keep their own state, so a slow or failed one does
 * not hold up the others. The screen's entry runs `load`, which starts every request without
 * waiting for any, and a change of language enters the screen again and so repeats it. Counts,
 * currency and the text for empty lists live in the shared `Values`. Taps leave through the
 * navigator; manufacturers and categories share one way into the product listing and differ in the
 * state they hand over.
 */
import { Component, inject } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { MenuController } from '@ionic/angular/menu-controller';
import cartOutline from 'ionicons/cart-outline.svg';
import chevronForward from 'ionicons/chevron-forward.svg';
import heartOutline from 'ionicons/heart-outline.svg';
import notificationsOutline from 'ionicons/notifications-outline.svg';
import searchOutline from 'ionicons/search-outline.svg';
import { NotificationCount } from '../../core/feedback/notification-count';
import { Navigator } from '../../core/navigation/navigator';
import { screenEntry } from '../../core/screen/screen-entry';
import { MemberMenu } from '../../core/server/member-menu';
import { EventService } from '../../core/state/event-service';
import { jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { CustomLoaderComponent } from '../../core/widgets/custom-loader';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { PictureDirective } from '../../core/widgets/picture';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { SlidesComponent } from '../../core/widgets/slides';
import { TryAgainComponent } from '../../core/widgets/try-again';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { LabelService } from '../../labels/label-service';
import { Hearts } from './hearts';
import { HomeSection } from './home-section';
import { OrderService } from './order-service';
import { PictureTileComponent } from './picture-tile';
import { ProductGridComponent } from './product-grid';
import type { CategoryRecord, ManufacturerRecord, ProductListingState } from './product-types';
import { ShopperService } from './shopper-service';

/** The shop's first screen, for guests and members. All of it is renewed at each entry. */
@Component({
  selector: 'app-home',
  imports: [
    AppHeaderComponent, CustomLoaderComponent, IonBadge, IonButton, IonContent, IonIcon, LabelNamePipe, PictureDirective, PictureTileComponent, ProductGridComponent,
    SectionTitleComponent, SlidesComponent, TryAgainComponent,
  ],
  templateUrl: './home-page.html',
  styleUrl: './home-page.scss',
})
export class HomePage {
  private readonly labels = inject(LabelService);
  private readonly menu = inject(MenuController);
  private readonly memberMenu = inject(MemberMenu);
  private readonly navigator = inject(Navigator);
  private readonly notifications = inject(NotificationCount);
  private readonly orderService = inject(OrderService);
  private readonly shopper = inject(ShopperService);
  protected readonly hearts = inject(Hearts);
  protected readonly values = inject(Values);
  protected readonly entry = screenEntry([LabelGroup.OrderAndAddress, LabelGroup.Ecommerce], { load: () => this.load() });

  protected readonly banners = new HomeSection(() => this.orderService.getHomePageBanner());
  protected readonly manufacturers = new HomeSection(() => this.orderService.getManufacturer());
  protected readonly categories = new HomeSection(() => this.orderService.getHomePageCategory());
  /**
   * The currency is read inside each request and not when the shelves are built, so every renewal
   * uses the one selected at that moment.
   */
  protected readonly shelves = [
    { title: 'products.featuredproducts', products: new HomeSection(() => this.orderService.getFutureProductList(this.currency())) },
    { title: 'bestsellers', products: new HomeSection(() => this.orderService.getBestsellerProducts(this.currency())) },
  ];

  constructor() {
    addIcons({ cartOutline, chevronForward, heartOutline, notificationsOutline, searchOutline });
    const events = inject(EventService);
    // The event carries a flag, and only a truthy one renews the menu.
    events.refreshMemberMenu.listen((isAsked) => isAsked && void this.memberMenu.renew());
    // Entering again runs `load`, so the lists and the text for empty ones are fetched for the new
    // language.
    events.selectLanguageChangeSubject.listen(() => void this.entry.enter());
  }

  /** Sign-in, which may lie behind the shopper, has switched the side menu off. */
  ionViewWillEnter(): void {
    void this.menu.enable(true);
  }

  /**
   * Joins a name with its count: "Cart" and 3 give "Cart, 3", while a count of 0 leaves just
   * "Cart".
   */
  protected counted(name: string, count: number): string {
    return count ? `${name}, ${count}` : name;
  }

  protected goToNotification(): void {
    void this.navigator.forward('notification', { showBack: true });
  }

  protected wishlist(): void {
    void this.navigator.forward('wishlist', { showBack: true });
  }

  protected goToCart(): void {
    void this.navigator.forward('/shopping-cart', { showBack: true });
  }

  protected mainSearchPage(): void {
    void this.navigator.forward('main-search-page');
  }

  protected GetManufacturerListDetails(): void {
    void this.navigator.forward('manufactures', { showBack: true });
  }

  protected categoryList(): void {
    void this.navigator.forward('category-list', { showBack: true });
  }

  protected getManufacturerItem(manufacturer: ManufacturerRecord): void {
    // The key `fromManufature` must be present under exactly this spelling: the listing looks for
    // it first and then reads `Id` and `Name` from the JSON text beside it.
    this.openListing({ fromManufature: true, manufacturer: jsonText(manufacturer) });
  }

  protected getCategoryItem(category: CategoryRecord): void {
    // The rows are read-only, so a copy is turned into text. Besides the chosen category, the
    // listing is given all those that the home has loaded so far, which may be none.
    this.openListing({ fromCategory: true, categories: jsonText([...this.categories.rows()]), selectedCategory: jsonText(category) });
  }

  /** Everything is asked for at once, and shows as soon as it comes. */
  private load(): void {
    // A label that is missing or empty leaves the earlier text in force.
    this.values.noRecordText = this.labels.getLanguageResoureString('app.common.norecord') || this.values.noRecordText;
    // Writes the selected currency back as a number: "3" becomes 3, and a missing or unreadable
    // one becomes 0.
    this.values.selectedCurrencyId = this.currency();
    // From here on nothing is awaited. `load` returns at once, and the entry does not learn how
    // the single requests end; each list shows its own failure.
    void this.memberMenu.renew();
    void this.banners.renew();
    void this.categories.renew();
    // A renewed list keeps its rows until the new ones arrive, so coming back to the home does not
    // blank the shelves.
    for (const { products } of this.shelves) void products.renew();
    void this.manufacturers.renew();
    void this.orderService.getHomeNews();
    void this.shopper.getWishlistCount();
    void this.renewCartCount();
    void this.orderService.getVideoAdvertisement();
    void this.notifications.renew();
  }

  private currency(): number {
    return Number(this.values.selectedCurrencyId) || 0;
  }

  /**
   * Deals only with a count that is missing or 0: the shared number then drops to 0, so that no
   * earlier count stays behind.
   */
  private async renewCartCount(): Promise<void> {
    if (!(await this.shopper.getCartListCount())) this.values.count = 0;
  }

  /**
   * Typing the state here lets the compiler check what both callers hand over.
   */
  private openListing(state: ProductListingState): void {
    void this.navigator.forward('product-listing', state);
  }
}
