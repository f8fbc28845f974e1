/*
 * Reads a product's reviews for visitors, and stores reviews and likes for patients. Reviews live
 * in state.reviews, and likes in state.reviewLikes as lists of patient ids under a review's id.
 * Both patient routes first compare the patient id in the request with the account's. Posting also
 * asks getReviewsAnswer, which answers the reading route too, whether the product was bought.
 */
import { randomUUID } from 'node:crypto';
import { getReviewsAnswer } from '../../pharmacy/reviews.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type Service } from '../../routers.ts';
import { getProductBySku } from '../../seed/pharmacy/catalogue.ts';

/** A review in the format of the app. */
interface SentReview {
  skuId?: string;
  anonymous?: boolean;
  userPatientId?: string;
  reviews?: {
    ratingReview?: { ratingValue?: number | string };
    comments?: { title?: string; description?: string };
    author?: { nickname?: string };
  };
}

export const productReviews: Service = ({ visitors, patients }, endpoints) => {
  visitors.get(`${endpoints.GET_ALL_PRODUCT_REVIEWS}/:sku`, call =>
    getReviewsAnswer(call, call.pathParams.sku!, call.query.writeReview === 'true'),
  );

  // Each user has one review for a product. A new one replaces it.
  patients.post(endpoints.POST_PRODUCT_REVIEWS, call => {
    const { state, account, now, translate } = call;
    const { skuId = '', anonymous = false, userPatientId, reviews = {} } = getBody<SentReview>(call);
    if (userPatientId !== account.patientId) throw notYours();
    // The string "4" becomes 4. A missing rating becomes NaN, which Number.isInteger rejects
    // below, as it does 4.5.
    const stars = Number(reviews.ratingReview?.ratingValue);
    const title = `${reviews.comments?.title ?? ''}`.trim();
    if (!getProductBySku(skuId) || !Number.isInteger(stars) || stars < 1 || stars > 5 || !title)
      throw refuse(400, {
        en: 'Some stars and a title, please.',
        ar: 'يرجى اختيار عدد النجوم وكتابة عنوان للتقييم.',
      });
    // Without a purchase nothing is stored, and the two headings go back as a normal answer
    // instead of an error.
    const { bought, headOneText, headTwoText } = getReviewsAnswer(call, skuId, true);
    if (!bought) return { bought, headOneText, headTwoText };
    const existing = state.reviews.find(
      review => review.sku === skuId && review.patientId === account.patientId,
    );
    // An earlier review passes on its id, so the likes stored under that id stay attached to the
    // new text.
    const review = {
      id: existing?.id ?? randomUUID(),
      sku: skuId,
      patientId: account.patientId,
      nickname: `${reviews.author?.nickname ?? ''}`,
      isAnonymous: !!anonymous,
      stars,
      title,
      text: reviews.comments?.description ?? null,
      writtenAt: now,
    };
    state.reviews = [...state.reviews.filter(other => other !== existing), review];
    return { bought, id: review.id, message: translate({ en: 'Thank you.', ar: 'شكرًا لك.' }) };
  });

  patients.get(
    `${endpoints.ADD_LIKE_TO_PRODUCT_REVIEW}/:id/:isLiked`,
    ({ state, account, pathParams, query }) => {
      if (query.userPatientId !== account.patientId) throw notYours();
      // Taking out the patient's own id first means that liking twice still counts once.
      const otherLikes = (state.reviewLikes[pathParams.id!] ?? []).filter(id => id !== account.patientId);
      state.reviewLikes[pathParams.id!] =
        pathParams.isLiked === 'true' ? [...otherLikes, account.patientId] : otherLikes;
      return { data: {} };
    },
  );
};
