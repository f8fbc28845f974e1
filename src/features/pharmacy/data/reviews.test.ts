/*
 * Sends review requests as one signed-in user and checks what the service stores and answers. The
 * session and the stored reviews are shared, so the order of the tests matters: the test for likes
 * reads the foot cream review that the first test wrote.
 */
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { addLikeToReview, addProductReview, getProductReviews } from './reviews';

const userPatientId = '9715010000070';
const footCream = '33211';

beforeAll(async () => {
  await startApplication();
  await openSession('501000007');
});

/**
 * The id stays empty even when the user already has a review, so replacing an earlier one must not
 * depend on the client sending its id.
 */
const write = (skuId: string, stars: number, title: string) =>
  sendRequest(addProductReview, {
    params: {
      name: '',
      entity: 'product',
      productId: skuId,
      anonymous: false,
      skuId,
      id: '',
      userPatientId,
      reviews: {
        ratingReview: { ratingValue: stars, bestRating: '5' },
        comments: { title, description: null },
        author: { userId: userPatientId, name: 'Khalid', emailId: '', nickname: 'Khalid' },
      },
    },
  });
/**
 * With `writeReview` the answer is narrowed to the patient's own review.
 */
const ownReviews = async (skuId: string) =>
  (await sendRequest(getProductReviews, { params: { skuId, userPatientId, writeReview: true } })).reviews!;

test('a buyer can review a product once, and sees the review among the others', async () => {
  await write(footCream, 2, 'Too greasy');
  await write(footCream, 4, 'Better by now');
  const [review, ...others] = await ownReviews(footCream);
  expect([review!.comments!.title, review!.ratingReview.ratingValue, others]).toEqual([
    'Better by now',
    4,
    [],
  ]);
  const all = await sendRequest(getProductReviews, { params: { skuId: footCream, userPatientId } });
  expect(all.reviews).toContainEqual(review);
  // The shares may be rounded, so the sum needn't be exactly 100. A precision of -1 accepts a
  // difference below 5: three shares of 33 add up to 99 and pass.
  expect(Object.values(all.aggregateRating!.ratingsPercent!).reduce((sum, share) => sum + share)).toBeCloseTo(
    100,
    -1,
  );
});

test('a user who hasn’t bought the product is told so, and the review isn’t stored', async () => {
  expect(await write('71111', 5, 'Lovely')).toMatchObject({ bought: false, headTwoText: expect.any(String) });
  expect(await ownReviews('71111')).toEqual([]);
});

test('a user can like a review once, and take it back', async () => {
  // Counts are compared with this starting value, since others may like the review too.
  const { id, likesCount = 0 } = (await ownReviews(footCream))[0]!;
  const like = (isLiked: boolean) => sendRequest(addLikeToReview, { params: { id, isLiked, userPatientId } });
  const now = async () => (await ownReviews(footCream))[0];
  await like(true);
  await like(true);
  expect(await now()).toMatchObject({ likesCount: likesCount + 1, currentUserlikeFlag: true });
  await like(false);
  expect(await now()).toMatchObject({ likesCount, currentUserlikeFlag: false });
  // The id belongs to a patient other than the signed-in user's, which must be refused.
  const forAnother = sendRequest(addLikeToReview, {
    params: { id, isLiked: true, userPatientId: '9715010000000' },
  });
  await expect(forAnother).rejects.toMatchObject({ errorCode: 403 });
});
