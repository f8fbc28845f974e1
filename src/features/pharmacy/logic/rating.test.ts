/*
 * Checks which source supplies the average and the count of a rating when several have one, or
 * none does.
 */
import { ratingOf } from './rating';

const reviews = [{ id: '1', ratingReview: { ratingValue: 5 }, likesCount: 0 }];

// The percentages needn't add up to 100: (5 × 50 + 2 × 25) / 75 is 4.
test.each([
  ['the average of the answer', { ratingValue: 4.2, reviewCount: 7, ratingsPercent: { star1: 100 } }, 4.2, 7],
  ['the percentages', { ratingsPercent: { star5: 50, star2: 25 } }, 4, 12],
  ['the rating of the product', undefined, 3.5, 12],
])('a product is rated by %s', (_, aggregateRating, average, count) => {
  const rating = ratingOf(
    { aggregateRating, reviews: reviews },
    { sku: '1', avgRating: 3.5, reviewCount: 12 },
  );
  expect(rating).toMatchObject({ average, count });
});

test('without any rating the average is undefined', () =>
  expect(ratingOf({ reviews: reviews }, { sku: '1' })).toMatchObject({ average: undefined, count: 1 }));
