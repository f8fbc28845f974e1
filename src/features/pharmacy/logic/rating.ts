import type { ProductReviews } from '../data/reviews';
import type { ReviewedProduct } from './reviewed';

export const STARS = [5, 4, 3, 2, 1] as const;

type Shares = NonNullable<ProductReviews['aggregateRating']>['ratingsPercent'];

/** In percent. */
export const shareOf = (shares: Shares, stars: (typeof STARS)[number]) => shares?.[`star${stars}`] ?? 0;

function averageOf(shares: Shares) {
  const sum = (weigh: (stars: number) => number) =>
    STARS.reduce((all, stars) => all + shareOf(shares, stars) * weigh(stars), 0);
  const whole = sum(() => 1);
  return whole ? sum(stars => stars) / whole : undefined;
}

/** What people give a product on the whole. Not every answer tells it, but the shares do, and so does the product. */
export function ratingOf({ aggregateRating, reviews = [] }: ProductReviews, product: ReviewedProduct) {
  const { ratingValue, reviewCount, ratingsPercent: shares } = aggregateRating ?? {};
  return {
    // None and 0 are the same to a service that hasn't counted yet.
    average: ratingValue || averageOf(shares) || product.avgRating || undefined,
    count: reviewCount || product.reviewCount || reviews.length,
    shares,
  };
}
