import { maskEmail, patientIdsOf } from '../../accounts.ts';
import { isPaid } from '../../bookings/payments.ts';
import { getShopPoints } from '../../pharmacy/points.ts';
import { currencyOf } from '../../pharmacy/records.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type Call, type PatientCall, type Service } from '../../routers.ts';
import {
  benefits,
  collectedPoints,
  coupons,
  invitedMembers,
  memberEmails,
  POINTS_FOR_ANSWERS,
  secureQuestions,
} from '../../seed/loyalty.ts';
import type { BannerName } from '../../seed/pages/banners.ts';

const DAY = 24 * 60 * 60_000;

/**
 * The available points of these people. They get one point for every ten dirhams that they have paid for visits, for
 * any patient, and for orders. Spent points are subtracted. Ten points are worth one dirham.
 */
export function pointsOf({ state, now }: Pick<Call, 'state' | 'now'>, patientIds: string[]) {
  const paidOrders = Object.values(state.orders).filter(isPaid);
  const points = patientIds.map(id => {
    const visits = paidOrders.filter(
      ({ userId, appointmentId }) => userId === id && Object.hasOwn(state.appointments, appointmentId),
    );
    const secured = state.secureAnswers[id] ? POINTS_FOR_ANSWERS : 0;
    const otherPoints = (collectedPoints[id] ?? 0) + secured + getShopPoints(state, id, now);
    const remaining = visits.reduce((sum, { amount }) => sum + Math.floor(amount / 1000), otherPoints);
    // Points may have been spent before the payment that earned them is refunded.
    return Math.max(0, remaining);
  });
  const availablePoints = points.reduce((sum, patientPoints) => sum + patientPoints, 0);
  return { availablePoints, amount: availablePoints / 10 };
}

function getMemberId({ account, query, body }: PatientCall) {
  const patientId = query.patientId ?? String(body.patientId ?? '');
  if (!patientIdsOf(account).includes(patientId)) throw notYours();
  return patientId;
}

/** The patient id of the account holder. The request has to contain this id and the account's phone number. */
function getAccountHolderId({ account, query, body }: PatientCall) {
  const { userId, mobile } = { ...query, ...body };
  if (userId !== account.patientId || mobile !== account.mobile.replace(/\D/g, '')) throw notYours();
  return account.patientId;
}

/** A membership has to be linked to the account before anyone can see or spend its points. */
export const isMembershipLinked = ({ state }: Pick<Call, 'state'>, id: string) =>
  !memberEmails[id] || state.linkedMembers.includes(id);
const getBalance = (call: PatientCall, id: string) => ({
  ...pointsOf(call, [id]),
  currency: currencyOf(call),
});

/**
 * Links a membership to the account. Status "409" asks for the e-mail address under which the programme knows the
 * member. "6000" means that the sent address is a different one.
 */
function link(call: PatientCall) {
  if (call.country !== 'AE')
    throw refuse(404, {
      en: 'The points programme runs in the Emirates only.',
      ar: 'برنامج النقاط متاح في الإمارات فقط.',
    });
  const id = getMemberId(call);
  const { emailId } = call.body;
  const email = memberEmails[id];
  if (email && emailId !== email) {
    if (!emailId) return { statusCode: '409', data: { email: maskEmail(email) } };
    const data = call.translate({
      en: 'The programme knows you by another e-mail address.',
      ar: 'بريدك المسجّل في البرنامج مختلف.',
    });
    return { statusCode: '6000', data };
  }
  if (!isMembershipLinked(call, id)) call.state.linkedMembers.push(id);
  return { statusCode: '200', data: getBalance(call, id) };
}

function getOffers(call: PatientCall) {
  const { translate, now, url } = call;
  const id = getMemberId(call);
  if (call.country !== 'AE' || !isMembershipLinked(call, id)) {
    const data = translate({ en: 'This account isn’t linked yet.', ar: 'هذا الحساب غير مرتبط بعد.' });
    return { statusCode: '404', data };
  }
  const couponList = coupons.map(({ name, text, icon, days }) => ({
    campaignName: translate(name),
    campaignDesc: translate(text),
    imageUrl: `${url.origin}/static/tiles/${icon}.svg`,
    validTo: new Date(now + days * DAY).toISOString(),
  }));
  const card = { cardNumber: `6279${id.slice(-12)}`, cdid: id.slice(-8) };
  return { statusCode: '200', data: { couponList, ...card, ...getBalance(call, id) } };
}

/** The URL of a wide banner in the user's language. */
const getBannerUrl = ({ translate, url }: Pick<Call, 'translate' | 'url'>, name: BannerName) =>
  `${url.origin}/static/banners/${name}.${translate({ en: 'en', ar: 'ar' })}.svg`;

function getCustomer(call: PatientCall) {
  const id = getAccountHolderId(call);
  const { translate, state, country } = call;
  // The points programme exists only in the Emirates.
  if (country !== 'AE') return { body: { userEligibility: false } };
  return {
    body: {
      userEligibility: true,
      secureRewardsResponse: {
        onboarded: Boolean(state.secureAnswers[id]),
        bannerImageNative: getBannerUrl(call, 'points'),
        extraPointBanner: getBannerUrl(call, 'morePoints'),
        defaultTitle: translate({ en: 'What you get', ar: 'مزايا العضوية' }),
        templates: benefits.map(translate),
        message: translate({ en: 'Points stay valid for a year.', ar: 'النقاط صالحة لمدة سنة.' }),
      },
    },
  };
}

/** Saves the answers. Every question needs an answer, and only the offered options are accepted, in either language. */
function saveAnswers(call: PatientCall) {
  const id = getAccountHolderId(call);
  const { questionAnswers: sentAnswers = [] } = getBody<{
    questionAnswers?: { question: string; answers: string[] }[];
  }>(call);
  const isAnswered = secureQuestions.every(({ question, options, type }) => {
    const { answers = [] } =
      sentAnswers.find(sentAnswer => Object.values(question).includes(sentAnswer.question)) ?? {};
    const offeredAnswers = options.flatMap(option => Object.values(option));
    const isEnough = type === 'radio' ? answers.length === 1 : answers.length > 0;
    return isEnough && answers.every(answer => offeredAnswers.includes(answer));
  });
  if (!isAnswered)
    throw refuse(400, { en: 'Please answer every question.', ar: 'يرجى الإجابة عن جميع الأسئلة.' });
  call.state.secureAnswers[id] ??= sentAnswers;
  return { success: true };
}

/** The points programme, which exists only in the Emirates. */
export const loyalty: Service = ({ patients }, endpoints) => {
  patients.get(endpoints.BASE_URL + endpoints.GET_USER_ELIGIBILITY, call => {
    const id = getAccountHolderId(call);
    return invitedMembers.includes(id) && !call.state.secureAnswers[id]
      ? { body: { userEligibility: true } }
      : {};
  });
  patients.get(endpoints.BASE_URL + endpoints.CHECK_REWARDIX_CUSTOMER, call => {
    const id = getMemberId(call);
    return call.country === 'AE' && isMembershipLinked(call, id) ? { data: getBalance(call, id) } : {};
  });
  patients.post(endpoints.BASE_URL + endpoints.LINK_REWARDIX_ACCOUNT, link);
  patients.get(endpoints.BASE_URL + endpoints.GET_COUPON_DETAILS, getOffers);
  patients.get(endpoints.BASE_URL + endpoints.NEW_REWARDIX_CUSTOMER, getCustomer);

  patients.get(endpoints.BASE_URL + endpoints.GET_SECURE_QUESTIONER, ({ translate, url }) => ({
    body: {
      bannerImage: getBannerUrl({ translate, url }, 'morePoints'),
      data: secureQuestions.map(({ question, message, type, options }) => ({
        question: translate(question),
        message: message && translate(message),
        type,
        options: options.map(translate),
        validationText: translate({ en: 'Please choose an answer', ar: 'يرجى اختيار إجابة' }),
      })),
    },
  }));
  patients.post(endpoints.BASE_URL + endpoints.POST_SECURE_ANSWERS, saveAnswers);

  patients.post(endpoints.BASE_URL + endpoints.LOYALTY_REQUEST_HELP_API, ({ state, account, body }) => {
    const {
      subject = '',
      description = '',
      userId = '',
    } = getBody<Partial<Record<string, string>>>({ body });
    if (userId !== account.patientId) throw notYours();
    const id = `P${state.supportTickets.length + 1}`;
    state.supportTickets.push({ id, userId, subject, description });
    return { id };
  });
};
