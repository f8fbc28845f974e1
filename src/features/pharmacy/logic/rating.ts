import type { ProductReviews } from '../data/reviews';
import type { ReviewedProduct } from './reviewedProduct';

export const STARS = [5, 4, 3, 2, 1] as const;

type Percentages = NonNullable<ProductReviews['aggregateRating']>['ratingsPercent'];

/** The percentage of reviews with this number of stars. */
export const percentageOf = (percentages: Percentages, stars: (typeof STARS)[number]) =>
  percentages?.[`star${stars}`] ?? 0;

function averageOf(percentages: Percentages) {
  const addUp = (getWeight: (stars: number) => number) =>
    STARS.reduce((sum, stars) => sum + percentageOf(percentages, stars) * getWeight(stars), 0);
  const total = addUp(() => 1);
  return total ? addUp(stars => stars) / total : undefined;
}

/**
 * The rating of a product by all its reviews. If the answer has no average, the percentages or the product have one.
 */
export function ratingOf({ aggregateRating, reviews = [] }: ProductReviews, product: ReviewedProduct) {
  const { ratingValue, reviewCount, ratingsPercent: percentages } = aggregateRating ?? {};
  return {
    // The service returns 0 as long as it hasn't calculated an average.
    average: ratingValue || averageOf(percentages) || product.avgRating || undefined,
    count: reviewCount || product.reviewCount || reviews.length,
    percentages,
  };
}
