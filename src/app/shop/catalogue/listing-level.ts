import { computed, inject, signal } from '@angular/core';
import { currencySign } from '../../core/forms/money';
import { PagedList, type Page } from '../../core/report/paged-list';
import { type Outcome, success, toNumber } from '../../core/server/reply';
import { fromJsonText } from '../../core/state/json-text';
import { ProductService } from './product-service';
import type { ProductListingReply, ProductListingState, ProductSummary, SubCategory } from './product-types';

/** Whose products are listed. */
export interface ListingSource {
  kind: 'category' | 'manufacturer' | 'vendor';
  id: number;
  title: string;
  /** What the first page is asked for, while nobody knows the prices. */
  firstRange: string;
}

/** What a listing was opened for. */
export function entrySource(state: Partial<ProductListingState>): ListingSource | undefined {
  const source = (kind: ListingSource['kind'], text: string | undefined): ListingSource | undefined => {
    if (!text) return undefined;
    const { Id: id, Name: title } = fromJsonText<{ Id: number; Name: string }>(text);
    return { kind, id, title, firstRange: '1-100000' };
  };
  if ('fromManufature' in state) return source('manufacturer', state.manufacturer);
  if ('vendor' in state) return source('vendor', state.vendor);
  return 'selectedCategory' in state ? source('category', state.selectedCategory) : undefined;
}

export const subCategorySource = ({ Id: id, Name: title }: SubCategory): ListingSource => ({ kind: 'category', id, title, firstRange: '1-10000000' });

/** Whole numbers: fractions are cut, not rounded. */
export const priceRange = (lower: number, upper: number) => `${Math.trunc(lower)}-${Math.trunc(upper)}`;

/** One listing on the screen: all that it shows, and how it goes on. Create it where a screen's fields are. */
export class ListingLevel {
  private readonly productService = inject(ProductService);
  private range = '';

  readonly subCategories = signal<SubCategory[]>([]);
  readonly vendorInformation = signal<string | null>(null);
  /** Lowest and highest; unknown before the first reply. */
  readonly prices = signal<{ minPrice: number; maxPrice: number; symbol?: string } | undefined>(undefined);
  readonly products = new PagedList<ProductSummary>(({ page }) => this.load(page + 1));
  /** A product that new ones have pushed onto the next page shows once. */
  readonly rows = computed(() => [...new Map(this.products.pages().flatMap((page) => page.map((product) => [product.Id, product]))).values()]);

  /** `chosenRange` is the price filter in force. */
  constructor(
    readonly source: ListingSource,
    readonly chosenRange?: string,
  ) {
    void this.restart();
  }

  restart(): Promise<void> {
    this.range = this.chosenRange ?? this.source.firstRange;
    return this.products.restart();
  }

  private async load(page: number): Promise<Outcome<Page<ProductSummary>>> {
    const reply = await this.request(page);
    if (!reply.ok) return reply;
    const { Products } = reply.data;
    if (page === 1) this.introduce(reply.data);
    return success({ rows: Products, more: !!Products?.length });
  }

  /** What stands around the products comes with the first page; the others may be without it. */
  private introduce({ MinimumProductPrice, MaximumProductPrice, SubCategories, Products, AddtionalInfo }: ProductListingReply): void {
    this.subCategories.set(SubCategories ?? []);
    this.vendorInformation.set(AddtionalInfo ?? null);
    const [minPrice, maxPrice] = [MinimumProductPrice, MaximumProductPrice].map(toNumber);
    if (!Number.isFinite(minPrice) || !Number.isFinite(maxPrice)) return;
    const symbol = currencySign(Products?.[0]?.PriceString);
    this.prices.set({ minPrice, maxPrice, ...(symbol && { symbol }) });
    if (!this.chosenRange) this.range = priceRange(minPrice, maxPrice);
  }

  private request(page: number): Promise<Outcome<ProductListingReply>> {
    const { kind, id } = this.source;
    const filter = { PriceRangeFilter: this.range };
    if (kind === 'category') return this.productService.getProductByCategories(id, page, filter);
    if (kind === 'vendor') return this.productService.getProductByVendorId(filter, id, page, 0);
    return this.productService.GetProductByManufacturer(filter, id, page, 0);
  }
}
