/*
 * Looks up categories and products for the text in the search bar and lists both. Each input
 * starts a search of its own, and `keyword` holds the newest text, by which late answers to older
 * ones are recognised. `state` tells apart no answer yet, an answer and a failure, which decides
 * what stands where nothing was found. Product hits are drawn page by page through `hits`, while
 * categories are drawn all at once. A tap opens the listing or the product's details.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { NextPagesComponent } from '../../core/report/next-pages';
import { PagedList } from '../../core/report/paged-list';
import { screenEntry } from '../../core/screen/screen-entry';
import { jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { CustomLoaderComponent } from '../../core/widgets/custom-loader';
import { NoRecordFoundComponent } from '../../core/widgets/no-record-found';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { TryAgainComponent } from '../../core/widgets/try-again';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { OrderService } from './order-service';
import type { NamedRecord, ProductDetailsState, ProductListingState } from './product-types';
import { ShopperService } from './shopper-service';

/** Finds categories and products while the shopper types. */
@Component({
  selector: 'app-main-search-page',
  imports: [
    AppHeaderComponent, CustomLoaderComponent, IonContent, IonItem, IonList, IonSearchbar, LabelNamePipe, NextPagesComponent, NoRecordFoundComponent,
    SectionTitleComponent, TryAgainComponent,
  ],
  template: `
    <app-app-header titleText="admin.common.search" [toShowTitle]="entry.labelled()" [backButton]="true" />
    <div class="search"><ion-searchbar placeholder="Search" (ionInput)="search($event.detail.value ?? '')" /></div>
    <ion-content>
      @if (isSearching()) {
        <app-custom-loader />
      } @else if (state() !== 'new') {
        @if (categories().length) {
          <app-section-title>{{ 'App.Product.Category' | labelname }}</app-section-title>
          <ion-list>
            @for (category of categories(); track category) {
              <ion-item button [detail]="true" (click)="openCategory(category)">{{ category.Name }}</ion-item>
            }
          </ion-list>
        }
        @if (products().length) {
          <app-section-title>{{ 'admin.catalog.categories.products' | labelname }}</app-section-title>
          <ion-list>
            @for (product of hits.drawn().flat(); track product) {
              <ion-item button [detail]="true" (click)="openProduct(product)">{{ product.Name }}</ion-item>
            }
          </ion-list>
          <app-next-pages [list]="hits" />
        }
        @if (!categories().length && !products().length) {
          @if (state() === 'failed') {
            <app-try-again (again)="search(keyword)" />
          } @else {
            <no-record-found />
          }
        }
      }
    </ion-content>
  `,
  styles: `.search { padding: 0 var(--gutter) var(--s3); background: var(--brand); }`,
})
export class MainSearchPage {
  private readonly commonService = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  private readonly shopper = inject(ShopperService);
  private readonly values = inject(Values);
  /**
   * Reading a required query before the view exists throws, so it is read only once the page has
   * been entered.
   */
  private readonly searchbar = viewChild.required(IonSearchbar);

  protected readonly entry = screenEntry([LabelGroup.Ecommerce]);
  /**
   * The text as typed, spaces included. "Try again" searches for it once more.
   */
  protected keyword = '';
  protected readonly isSearching = signal(false);
  /** What became of the last search that was answered. */
  protected readonly state = signal<'new' | 'answered' | 'failed'>('new');
  protected readonly categories = signal<NamedRecord[]>([]);
  protected readonly products = signal<NamedRecord[]>([]);
  /**
   * Pages through the same signal that `show` fills, so the hits are kept in one place only.
   */
  protected readonly hits = PagedList.of(this.products);

  constructor() {
    void this.getCartListCount();
  }

  /** Whoever comes here wants to type; whoever comes back wants to see what was found. */
  ionViewDidEnter(): void {
    if (!this.keyword) void this.searchbar().setFocus();
  }

  /** A refused search leaves what the last one has found. An answer to a text that has changed since is void. */
  protected async search(keyword: string): Promise<void> {
    this.keyword = keyword;
    // Spaces around the text do not count: "te" is searched for, " t " is not. The text itself is
    // sent untrimmed.
    const isLongEnough = keyword.trim().length > 1;
    // Set before the request, so the loader replaces the earlier hits at once. A text that is too
    // short switches it off, also when a longer one is still being searched for.
    this.isSearching.set(isLongEnough);
    if (!isLongEnough) {
      // With both lists emptied, a state of "failed" would offer to try again for a text that is
      // not searched for at all.
      if (this.state() === 'failed') this.state.set('new');
      return this.show([], []);
    }
    const reply = await this.orderService.getSearchResult(keyword);
    // If "te" is asked for and "tea" typed meanwhile, the answer to "te" ends here. It must not
    // switch off the loader either, as that now belongs to the search for "tea".
    if (keyword !== this.keyword) return;
    this.isSearching.set(false);
    // The failure shows in the page only when both lists are empty; otherwise the earlier hits
    // stay and the toast alone tells of it.
    this.state.set(reply.ok ? 'answered' : 'failed');
    if (reply.ok) this.show(reply.data.Categories, reply.data.Products);
    else this.commonService.showErrorToast(reply.text);
  }

  protected openCategory(category: NamedRecord): void {
    // The listing gets all categories that were found, with the tapped one singled out; both
    // travel as JSON text.
    const state: ProductListingState = { fromCategory: true, categories: jsonText(this.categories()), selectedCategory: jsonText(category) };
    void this.navigator.forward('/product-listing', state);
  }

  protected openProduct({ Id }: NamedRecord): void {
    // The details page is handed the id as text, not as a number.
    const state: ProductDetailsState = { productId: jsonText(Id) };
    void this.navigator.forward('/product-details', state);
  }

  /**
   * The server may send null for either list. The template asks for their length, so null becomes
   * an empty list here.
   */
  private show(categories: NamedRecord[] | null, products: NamedRecord[] | null): void {
    this.categories.set(categories ?? []);
    this.products.set(products ?? []);
    // Other hits are read from the first one on.
    void this.hits.restart();
  }

  private async getCartListCount(): Promise<void> {
    // A count that is missing or 0 sets the shared number to 0, so an earlier one does not linger.
    if (!(await this.shopper.getCartListCount())) this.values.count = 0;
  }
}
