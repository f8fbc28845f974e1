/*
 * Runs the requests of the points programme and of the referrals against the test application,
 * with a signed-in user. Each test follows one story in which later steps depend on earlier ones:
 * linking an account, answering the questions, and reading or creating referral codes. The order
 * of the expectations is therefore part of the test.
 */
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import {
  getLinkLoyalty,
  getLoyaltyCustomer,
  getLoyaltyOffers,
  getNewRewardix,
  getSecureAnswers,
  getSecureQuestioner,
} from './loyalty';
import {
  createReferredUser,
  generateReferralCode,
  getAllReferrals,
  getReferralCode,
  getReferralCount,
} from './referrals';

const patientId = '9715010000400';
const user = { userId: patientId, mobile: '971501000040' };

// The application has to run before a session can be opened in it. Both happen again before each
// test.
beforeEach(async () => {
  await startApplication();
  await openSession('501000040');
});

test('an account is linked with the e-mail address that the programme knows, and then has points and offers', async () => {
  // The spread adds `emailId` only if there is one, so a call without an argument sends no such
  // key at all.
  const link = (emailId?: string) =>
    sendRequest(getLinkLoyalty, { params: { patientId, ...(emailId && { emailId }) } });
  const readAvailablePoints = async () =>
    (await sendRequest(getLoyaltyCustomer, { params: { patientId } })).availablePoints;
  expect(await readAvailablePoints()).toBeUndefined();
  // The three calls go through the possible answers in order: no address gives 409 with a partly
  // hidden hint, a wrong address gives 6000, and the matching one links the account. Only after
  // that do the points change from undefined to 640.
  expect(await link()).toMatchObject({ statusCode: '409', data: { email: 'h***d@example.com' } });
  expect((await link('salma@example.com')).statusCode).toBe('6000');
  expect(await link('hamad@example.com')).toMatchObject({ statusCode: '200', data: { amount: 64 } });
  expect(await readAvailablePoints()).toBe(640);
  // Some answers contain the points directly.
  const restoreResponses = changeResponses('/customer', (answer: { data: object }) => answer.data);
  // With the changed response, the points are at the top level and `data` is missing, so `select`
  // falls back to the answer itself. The result has to be the same 640.
  expect(await readAvailablePoints()).toBe(640);
  restoreResponses();
  const { data } = await sendRequest(getLoyaltyOffers, { params: { patientId } });
  // `toMatchObject` compares the length of arrays, so two empty objects require exactly two
  // coupons, whatever they contain.
  expect(data).toMatchObject({ availablePoints: 640, couponList: [{}, {}] });
});

test('a member gets extra points once, after answering all questions', async () => {
  const isMember = async () =>
    (await sendRequest(getNewRewardix, { params: { ...user, checkUserEligibility: 'TRUE' } })).body
      ?.secureRewardsResponse?.onboarded;
  const questions = (await sendRequest(getSecureQuestioner)).body?.data ?? [];
  // Picks the first option of each question, which suits questions with one answer as well as
  // those with several. The `!` relies on each question having at least one option.
  const questionAnswers = questions.map(({ question, options }) => ({ question, answers: [options[0]!] }));
  const sendAnswers = (answersToSend: typeof questionAnswers) =>
    sendRequest(getSecureAnswers, { params: { ...user, questionAnswers: answersToSend } });
  // `slice(1)` leaves out the first question. The incomplete set is rejected with 400, and the
  // next line checks that the attempt hasn't made the user a member.
  await expect(sendAnswers(questionAnswers.slice(1))).rejects.toMatchObject({ errorCode: 400 });
  expect(await isMember()).toBe(false);
  expect((await sendAnswers(questionAnswers)).success).toBe(true);
  expect(await isMember()).toBe(true);
});

test('a user with a referral code sees its results, and others can’t create or use a code against the rules', async () => {
  const userId = patientId;
  expect((await sendRequest(getReferralCode, { params: { userId } })).body?.referralCode).toBe('HAMAD50');
  expect((await sendRequest(getReferralCount, { params: { userId } })).body).toMatchObject({
    successfulReferral: 3,
    totalEarn: 75,
  });
  // Pages count from 0. With four referrals and a page size of 3, page 0 has three entries, page 1
  // has the last one, and page 2 is an empty list and not an error.
  const readPage = async (page: number) =>
    (await sendRequest(getAllReferrals, { params: { userId, page, pageSize: 3, showUserData: true } })).body
      ?.userData;
  expect(await readPage(0)).toHaveLength(3);
  expect(await readPage(1)).toMatchObject([
    { name: 'Ravi Menon', mobile: '+971-******544', status: 'EXPIRED' },
  ]);
  expect(await readPage(2)).toEqual([]);
  const params = { userId: '9715010000000', mobile: '+971-501000000', email: 'mona@example.com' };
  // Rejections are matched by `errorCode` alone: 403 for creating a code as this user, 409 for
  // using a friend's code as the signed-in user.
  await expect(sendRequest(generateReferralCode, { params })).rejects.toMatchObject({ errorCode: 403 });
  const friend = { userId, email: '', mobile: '+971-501000040', referralCode: 'KHALID70' };
  await expect(sendRequest(createReferredUser, { params: friend })).rejects.toMatchObject({ errorCode: 409 });
});
