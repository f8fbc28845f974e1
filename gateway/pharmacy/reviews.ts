/*
 * Builds the reviews and the rating of a product from two sources: reviews stored in the state and
 * generated ones that depend on the product's sku. getReviews merges both, newest first, and the
 * rating and the full answer both start from that list. Likes by patients are kept apart in
 * state.reviewLikes, under the id of the review.
 */
import type { WrittenReview } from '../records.ts';
import type { Call, VisitorCall } from '../routers.ts';
import { sampleReviews, reviewers } from '../seed/pharmacy/reviews.ts';
import { stableRandom } from '../seed/pharmacy/stableRandom.ts';
import { getPlacedOrdersOf } from './orders.ts';

const DAY = 24 * 60 * 60_000;

/**
 * Generated reviews have no patientId, which is why it is optional here.
 */
interface Review extends Omit<WrittenReview, 'patientId'> {
  patientId?: string;
  /** The number of likes from people without an account in this gateway. */
  likes: number;
}

/** Earlier reviews: always the same for the same product. */
function getSeedReviews({ translate, now }: Call, sku: string): Review[] {
  const count = stableRandom(`reviews ${sku}`, 7);
  return Array.from({ length: count }, (_, index) => {
    // Each property draws with its own prefix before this seed, so that, for example, the likes
    // don't follow from the stars. Changing a prefix or the seed changes the generated reviews.
    const seed = `${sku} ${index}`;
    const { stars, title, text } = sampleReviews[stableRandom(seed, sampleReviews.length)]!;
    // The id has to stay the same between requests, because likes are stored under it. The date is
    // counted back from the current time instead: a draw of 10 means 13 days ago.
    return {
      id: `${sku}-${index + 1}`,
      sku,
      nickname: translate(reviewers[stableRandom(`by ${seed}`, reviewers.length)]!),
      isAnonymous: stableRandom(`hidden ${seed}`, 6) === 0,
      stars,
      title: translate(title),
      text: text ? translate(text) : null,
      writtenAt: now - (3 + stableRandom(`day ${seed}`, 300)) * DAY,
      likes: stableRandom(`likes ${seed}`, 14),
    };
  });
}

/**
 * Stored reviews start at 0 likes, since theirs come from state.reviewLikes alone. They are
 * copied, so the state stays as it is.
 */
const getReviews = (call: Call, sku: string): Review[] =>
  [
    ...call.state.reviews.filter(review => review.sku === sku).map(review => ({ ...review, likes: 0 })),
    ...getSeedReviews(call, sku),
  ].toSorted((a, b) => b.writtenAt - a.writtenAt);

export function getRating(call: Call, sku: string) {
  const stars = getReviews(call, sku).map(review => review.stars);
  // Dividing by 1 when there are no reviews gives an average of 0 instead of NaN.
  const average = stars.reduce((sum, rating) => sum + rating, 0) / (stars.length || 1);
  const share = (rating: number) =>
    stars.length && Math.round((100 * stars.filter(value => value === rating).length) / stars.length);
  // Ratings of 5, 4 and 4 give 4.3, with 67 percent for four stars and 33 for five. Each share is
  // rounded by itself, so the sum can miss 100: three different ratings give 33 each.
  return {
    ratingValue: Math.round(average * 10) / 10,
    reviewCount: stars.length,
    ratingsPercent: { star1: share(1), star2: share(2), star3: share(3), star4: share(4), star5: share(5) },
  };
}

/** Whether the patient has ordered this product from the pharmacy. */
const hasBought = ({ account, ...call }: VisitorCall, sku: string) =>
  !!account &&
  getPlacedOrdersOf({ ...call, account }).some(
    ({ patientId, lines }) => patientId === account.patientId && sku in lines,
  );

/** All reviews of a product, or only the patient's own, which the form for reviews needs. */
export function getReviewsAnswer(call: VisitorCall, sku: string, isOwn: boolean) {
  const { state, account, translate } = call;
  const ownId = account?.patientId;
  // Without the check of ownId, a visitor who isn't signed in would get the generated reviews as
  // their own, because both ids are undefined.
  const visibleReviews = getReviews(call, sku).filter(
    ({ patientId }) => !isOwn || (ownId && patientId === ownId),
  );
  // The rating covers all reviews of the product, even when only the patient's own are listed.
  return {
    aggregateRating: getRating(call, sku),
    reviews: visibleReviews.map(({ id, isAnonymous, nickname, stars, title, text, writtenAt, likes }) => {
      // A generated review with 9 likes that 2 patients have liked shows 11.
      const likedBy = state.reviewLikes[id] ?? [];
      return {
        id,
        anonymous: isAnonymous,
        author: { nickname: isAnonymous ? '' : nickname },
        ratingReview: { ratingValue: stars, bestRating: '5' },
        comments: { title, description: text },
        reviewDate: new Date(writtenAt).toISOString(),
        likesCount: likes + likedBy.length,
        currentUserlikeFlag: !!ownId && likedBy.includes(ownId),
      };
    }),
    bought: hasBought(call, sku),
    headOneText: translate({ en: 'Have you tried it?', ar: 'هل جرّبت هذا المنتج؟' }),
    headTwoText: translate({
      en: 'Only people who have bought it from us can review it.',
      ar: 'يمكن لمن اشتراه منّا فقط أن يكتب تقييمًا.',
    }),
  };
}
