import { TestBed } from '@angular/core/testing';
import { success } from '../../core/server/reply';
import { jsonText } from '../../core/state/json-text';
import { entrySource, ListingLevel, subCategorySource, type ListingSource } from './listing-level';
import { ProductService } from './product-service';
import type { ProductListingState } from './product-types';

const record = { Id: 12, Name: 'Tea' };
const byCategory: ProductListingState = { fromCategory: true, categories: jsonText([record]), selectedCategory: jsonText(record) };

describe('a listing', () => {
  const requests: unknown[][] = [];
  const reply = { MinimumProductPrice: 12.75, MaximumProductPrice: 980.5, SubCategories: [record] };
  const answer =
    (name: string) =>
    (...request: unknown[]) => {
      requests.push([name, ...request]);
      // Request 1 brings the ids 2, 3 and 4, request 2 brings 4, 5 and 6, and from the third on
      // the reply is empty.
      const page = requests.length;
      // The last of a page comes again as the first of the next.
      const Products = [0, 1, 2].map((at) => ({ Id: page * 2 + at, PriceString: '₹12.75' }));
      return Promise.resolve(success(page > 2 ? {} : { ...reply, Products }));
    };

  beforeEach(() => {
    requests.length = 0;
    const service = {
      getProductByCategories: answer('category'),
      GetProductByManufacturer: answer('manufacturer'),
      getProductByVendorId: answer('vendor'),
    };
    TestBed.configureTestingModule({ providers: [{ provide: ProductService, useValue: service }] });
  });

  const ranged = (range: string) => ({ PriceRangeFilter: range });

  it.each<[state: ProductListingState, pages: (page: number, range: string) => unknown[]]>([
    [byCategory, (page, range) => ['category', 12, page, ranged(range)]],
    [{ fromManufature: true, manufacturer: jsonText(record) }, (page, range) => ['manufacturer', ranged(range), 12, page, 0]],
    [{ isVendor: true, vendor: jsonText(record) }, (page, range) => ['vendor', ranged(range), 12, page, 0]],
  ])('goes on as it began, until a page is empty: %j', async (state, request) => {
    // `ListingLevel` injects its service in a field, which works only inside an injection context.
    const level = TestBed.runInInjectionContext(() => new ListingLevel(entrySource(state) as ListingSource));
    // Three rows after the first page, five after the second because id 4 comes twice, and still
    // five after the empty third. The remaining calls of `next` must not send a fourth request.
    for (const rows of [3, 5, 5, 5]) {
      await vi.waitFor(() => expect(level.rows().length).toBe(rows));
      await level.products.next();
    }
    // The first page goes out with the wide starting range. Its reply names 12.75 and 980.5, so
    // the later pages ask for 12-980.
    expect(requests).toEqual([request(1, '1-100000'), request(2, '12-980'), request(3, '12-980')]);
    expect([level.prices(), level.subCategories()]).toEqual([{ minPrice: 12.75, maxPrice: 980.5, symbol: '₹' }, [record]]);
  });

  it('below another starts with its own range; a chosen one stays, also when it starts afresh', async () => {
    for (const chosenRange of [undefined, '500-1000']) {
      requests.length = 0;
      const level = TestBed.runInInjectionContext(() => new ListingLevel(subCategorySource({ ...record, ImageUrl: null }), chosenRange));
      await vi.waitFor(() => expect(level.rows().length).toBe(3));
      await level.restart();
      // Creating the level sends one request and `restart` another, both for page 1. Without a
      // chosen range the second goes back to the starting range, although the first reply has
      // narrowed it.
      expect(requests).toEqual([1, 1].map((page) => ['category', 12, page, ranged(chosenRange ?? '1-10000000')]));
    }
  });
});
