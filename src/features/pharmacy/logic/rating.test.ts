import { ratingOf } from './rating';

const written = [{ id: '1', ratingReview: { ratingValue: 5 }, likesCount: 0 }];

test.each([
  ['the answer itself', { ratingValue: 4.2, reviewCount: 7, ratingsPercent: { star1: 100 } }, 4.2, 7],
  ['the shares', { ratingsPercent: { star5: 50, star2: 25 } }, 4, 12],
  ['the product', undefined, 3.5, 12],
])('%s tells what people give a product', (_, aggregateRating, average, count) => {
  const told = ratingOf({ aggregateRating, reviews: written }, { sku: '1', avgRating: 3.5, reviewCount: 12 });
  expect(told).toMatchObject({ average, count });
});

test('where nothing tells it, no rating is made up', () =>
  expect(ratingOf({ reviews: written }, { sku: '1' })).toMatchObject({ average: undefined, count: 1 }));
