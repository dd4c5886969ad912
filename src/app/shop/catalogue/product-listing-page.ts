import { Component, computed, inject, Injector, linkedSignal, runInInjectionContext, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../../core/navigation/navigator';
import { ReportFilter } from '../../core/report/report-filter';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { entrySource, ListingLevel, priceRange, subCategorySource, type ListingSource } from './listing-level';
import { allPrices } from './product-filter';
import { ProductGridComponent } from './product-grid';
import { ProductListComponent } from './product-list';
import type { ProductListingState, SubCategory } from './product-types';

export const listingParts = [AppHeaderComponent, IonContent, ProductGridComponent, ProductListComponent];

/** The products of a category, a manufacturer or a vendor, and of the categories below. */
@Component({ selector: 'app-product-listing', imports: listingParts, templateUrl: './product-listing-page.html' })
export class ProductListingPage {
  private readonly injector = inject(Injector);
  private readonly navigator = inject(Navigator);
  protected readonly values = inject(Values);
  private readonly entry = entrySource(this.navigator.state<ProductListingState>());

  /** The way back through the listings opened here; the last one shows. */
  protected readonly levels = signal<ListingLevel[]>([]);
  protected readonly level = computed(() => this.levels().at(-1));
  /** Whether the header's arrow leads to the listing before. */
  protected readonly isBelowEntry = signal(false);
  /** Once there were different prices the button stays. */
  protected readonly toShowFilterButton = linkedSignal<boolean, boolean>({
    source: () => {
      const prices = this.level()?.prices();
      return !!prices && prices.minPrice !== prices.maxPrice;
    },
    computation: (hasPrices, before) => hasPrices || !!before?.value,
  });
  private readonly filter = new ReportFilter({
    blank: allPrices,
    dialog: () => import('./product-filter-page').then((file) => file.ProductFilterPage),
    changed: () => this.changeFilter(),
  });

  constructor() {
    if (this.entry) this.open(this.entry);
  }

  /** A browser's forward key brings the screen back without its products. */
  ionViewDidEnter(): void {
    if (!this.entry) void this.navigator.root('/home');
  }

  /** Whoever comes back from another screen leaves the listing with the next step back. */
  ionViewDidLeave(): void {
    this.levels.update((levels) => levels.slice(-1));
  }

  protected openSubCategory(category: SubCategory): void {
    this.isBelowEntry.set(true);
    this.open(subCategorySource(category));
  }

  protected backToSameCategoryList(): void {
    if (this.levels().length < 2) return void this.navigator.leave();
    this.levels.update((levels) => levels.slice(0, -1));
    if (this.levels().length === 1) this.isBelowEntry.set(false);
  }

  protected openFilter(): void {
    this.filter.model.update((model) => ({ ...model, ...this.level()?.prices(), category: this.level()?.source.id }));
    void this.filter.open();
  }

  private changeFilter(): void {
    const { isFilterApply, priceRange: prices, maxPrice } = this.filter.model();
    const level = this.level();
    if (isFilterApply && level) this.open(level.source, priceRange(Math.min(prices.lower, maxPrice), Math.min(prices.upper, maxPrice)));
    else if (level?.chosenRange && this.entry) this.open(this.entry);
  }

  private open(source: ListingSource, chosenRange?: string): void {
    const level = runInInjectionContext(this.injector, () => new ListingLevel(source, chosenRange));
    this.levels.update((levels) => [...levels, level]);
  }
}
