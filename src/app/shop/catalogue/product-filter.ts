export interface ProductFilterModel {
  /** The category whose listing is narrowed. */
  category?: number;
  priceRange: { lower: number; upper: number };
  /** Lowest and highest price of the listing. */
  minPrice: number;
  maxPrice: number;
  /** Sign of the currency that the prices are in. */
  symbol?: string;
}

export const allPrices: ProductFilterModel = {
  priceRange: { lower: 0, upper: 10_000 },
  minPrice: 0,
  maxPrice: 10_000,
};
