import type { Call, VisitorCall } from '../doors.ts';
import type { WrittenReview } from '../records.ts';
import { chance } from '../seed/pharmacy/chance.ts';
import { readyReviews, reviewers } from '../seed/pharmacy/reviews.ts';
import { currentOrdersOf } from './orders.ts';

const DAY = 24 * 60 * 60_000;

interface Review extends Omit<WrittenReview, 'patientId'> {
  patientId?: string;
  /** The likes of people without an account here. */
  likes: number;
}

/** What others have written before: always the same for the same product. */
function formerReviews({ say, now }: Call, sku: string): Review[] {
  const count = chance(`reviews ${sku}`, 7);
  return Array.from({ length: count }, (_, place) => {
    const seed = `${sku} ${place}`;
    const { stars, title, text } = readyReviews[chance(seed, readyReviews.length)]!;
    return {
      id: `${sku}-${place + 1}`,
      sku,
      nickname: say(reviewers[chance(`by ${seed}`, reviewers.length)]!),
      isAnonymous: chance(`hidden ${seed}`, 6) === 0,
      stars,
      title: say(title),
      text: text ? say(text) : null,
      writtenAt: now - (3 + chance(`day ${seed}`, 300)) * DAY,
      likes: chance(`likes ${seed}`, 14),
    };
  });
}

const reviewsOf = (call: Call, sku: string): Review[] =>
  [
    ...call.state.reviews.filter(review => review.sku === sku).map(review => ({ ...review, likes: 0 })),
    ...formerReviews(call, sku),
  ].toSorted((a, b) => b.writtenAt - a.writtenAt);

export function ratingOf(call: Call, sku: string) {
  const stars = reviewsOf(call, sku).map(review => review.stars);
  const average = stars.reduce((sum, one) => sum + one, 0) / (stars.length || 1);
  const share = (wanted: number) =>
    stars.length && Math.round((100 * stars.filter(one => one === wanted).length) / stars.length);
  return {
    ratingValue: Math.round(average * 10) / 10,
    reviewCount: stars.length,
    ratingsPercent: { star1: share(1), star2: share(2), star3: share(3), star4: share(4), star5: share(5) },
  };
}

/** Whether somebody has got this product from the pharmacy. */
const hasBought = ({ account, ...call }: VisitorCall, sku: string) =>
  !!account &&
  currentOrdersOf({ ...call, account }).some(
    ({ patientId, lines }) => patientId === account.patientId && sku in lines,
  );

/** All reviews of a product, or only one's own, which is what somebody needs who writes one. */
export function reviewsAnswer(call: VisitorCall, sku: string, isOwn: boolean) {
  const { state, account, say } = call;
  const me = account?.patientId;
  const shown = reviewsOf(call, sku).filter(({ patientId }) => !isOwn || (me && patientId === me));
  return {
    aggregateRating: ratingOf(call, sku),
    reviews: shown.map(({ id, isAnonymous, nickname, stars, title, text, writtenAt, likes }) => {
      const liked = state.reviewLikes[id] ?? [];
      return {
        id,
        anonymous: isAnonymous,
        author: { nickname: isAnonymous ? '' : nickname },
        ratingReview: { ratingValue: stars, bestRating: '5' },
        comments: { title, description: text },
        reviewDate: new Date(writtenAt).toISOString(),
        likesCount: likes + liked.length,
        currentUserlikeFlag: !!me && liked.includes(me),
      };
    }),
    bought: hasBought(call, sku),
    headOneText: say({ en: 'Have you tried it?', ar: 'هل جرّبت هذا المنتج؟' }),
    headTwoText: say({
      en: 'Only people who have bought it from us can review it.',
      ar: 'يمكن لمن اشتراه منّا فقط أن يكتب تقييمًا.',
    }),
  };
}
