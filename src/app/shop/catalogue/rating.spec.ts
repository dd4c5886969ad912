import { rating, stars } from './rating';

describe('the rating of a product', () => {
  it.each<[sum: number | null, reviews: number, average: number, full: number, half: number]>([
    [null, 0, 0, 0, 0],
    [0, 0, 0.5, 0, 1],
    [7, 2, 3.5, 3, 1],
    [37, 10, 3.7, 3, 0],
    [10, 2, 5, 5, 0],
  ])('with a sum of %j from %i reviews is %d', (RatingSum, TotalReviews, average, full, half) => {
    expect(rating({ AllowCustomerReviews: true, RatingSum, TotalReviews })).toBe(average);
    const shown = stars(average);
    expect([shown.length, shown.filter((star) => star === 'star').length, shown.filter((star) => star === 'star-half').length]).toEqual([5, full, half]);
  });
});
