import { randomUUID } from 'node:crypto';
import { getBody, type Service } from '../../routers.ts';
import { getReviewsAnswer } from '../../pharmacy/reviews.ts';
import { notYours, refuse } from '../../refusals.ts';
import { wareCalled } from '../../seed/pharmacy/catalogue.ts';

/** A review as the application sends it. */
interface Sent {
  skuId?: string;
  anonymous?: boolean;
  userPatientId?: string;
  reviews?: {
    ratingReview?: { ratingValue?: number | string };
    comments?: { title?: string; description?: string };
    author?: { nickname?: string };
  };
}

export const productReviews: Service = ({ visitors, patients }, at) => {
  visitors.get(`${at.GET_ALL_PRODUCT_REVIEWS}/:sku`, call =>
    getReviewsAnswer(call, call.pathParams.sku!, call.query.writeReview === 'true'),
  );

  // One review for each person and product: a second one takes the place of the first.
  patients.post(at.POST_PRODUCT_REVIEWS, call => {
    const { state, account, now, translate } = call;
    const { skuId = '', anonymous = false, userPatientId, reviews = {} } = getBody<Sent>(call);
    if (userPatientId !== account.patientId) throw notYours();
    const stars = Number(reviews.ratingReview?.ratingValue);
    const title = `${reviews.comments?.title ?? ''}`.trim();
    if (!wareCalled(skuId) || !Number.isInteger(stars) || stars < 1 || stars > 5 || !title)
      throw refuse(400, {
        en: 'Some stars and a title, please.',
        ar: 'يرجى اختيار عدد النجوم وكتابة عنوان للتقييم.',
      });
    const { bought, headOneText, headTwoText } = getReviewsAnswer(call, skuId, true);
    if (!bought) return { bought, headOneText, headTwoText };
    const known = state.reviews.find(
      review => review.sku === skuId && review.patientId === account.patientId,
    );
    const review = {
      id: known?.id ?? randomUUID(),
      sku: skuId,
      patientId: account.patientId,
      nickname: `${reviews.author?.nickname ?? ''}`,
      isAnonymous: !!anonymous,
      stars,
      title,
      text: reviews.comments?.description ?? null,
      writtenAt: now,
    };
    state.reviews = [...state.reviews.filter(other => other !== known), review];
    return { bought, id: review.id, message: translate({ en: 'Thank you.', ar: 'شكرًا لك.' }) };
  });

  patients.get(`${at.ADD_LIKE_TO_PRODUCT_REVIEW}/:id/:isLiked`, ({ state, account, pathParams, query }) => {
    if (query.userPatientId !== account.patientId) throw notYours();
    const others = (state.reviewLikes[pathParams.id!] ?? []).filter(id => id !== account.patientId);
    state.reviewLikes[pathParams.id!] =
      pathParams.isLiked === 'true' ? [...others, account.patientId] : others;
    return { data: {} };
  });
};
