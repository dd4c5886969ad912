import type { ProductDetailsModel } from './product-types';

/** The average of all reviews. A product that nobody has reviewed gets half a star, one without a sum none. */
export function rating({ RatingSum, TotalReviews }: ProductDetailsModel['ProductReviewOverview']): number {
  if (RatingSum == null) return 0;
  const average = Number(RatingSum) / Number(TotalReviews);
  return Number.isFinite(average) && average ? average : 0.5;
}

/** With one decimal: "4.0". */
export const ratingText = (average: number): string => (Math.round(average * 10) / 10).toFixed(1);

export type Star = 'star' | 'star-half' | 'star-outline';

/** Only an exact half gives half a star. */
export const stars = (value: number): Star[] =>
  [1, 2, 3, 4, 5].map((place) => (value >= place ? 'star' : value === place - 0.5 ? 'star-half' : 'star-outline'));
