import { isPaid } from '../../bookings/payments.ts';
import { maskEmail, patientIdsOf } from '../../accounts.ts';
import { getBody, type Call, type PatientCall, type Service } from '../../routers.ts';
import { getShopPoints } from '../../pharmacy/points.ts';
import { currencyOf } from '../../pharmacy/records.ts';
import { notYours, refuse } from '../../refusals.ts';
import {
  benefits,
  collected,
  coupons,
  invited,
  knownEmails,
  POINTS_FOR_ANSWERS,
  secureQuestions,
} from '../../seed/loyalty.ts';
import type { BannerName } from '../../seed/pages/banners.ts';

const DAY = 24 * 60 * 60_000;

/**
 * A point for every ten dirhams that these people have paid for visits, whoever was seen, and for orders, less the
 * points that they have spent. Ten points are worth one dirham.
 */
export function pointsOf({ state, now }: Pick<Call, 'state' | 'now'>, patientIds: string[]) {
  const paid = Object.values(state.orders).filter(isPaid);
  const points = patientIds.map(id => {
    const visits = paid.filter(
      ({ userId, appointmentId }) => userId === id && Object.hasOwn(state.appointments, appointmentId),
    );
    const secured = state.secureAnswers[id] ? POINTS_FOR_ANSWERS : 0;
    const before = (collected[id] ?? 0) + secured + getShopPoints(state, id, now);
    const left = visits.reduce((sum, { amount }) => sum + Math.floor(amount / 1000), before);
    // Points can be spent before what has earned them goes back.
    return Math.max(0, left);
  });
  const availablePoints = points.reduce((sum, more) => sum + more, 0);
  return { availablePoints, amount: availablePoints / 10 };
}

function memberOf({ account, query, body }: PatientCall) {
  const patientId = query.patientId ?? String(body.patientId ?? '');
  if (!patientIdsOf(account).includes(patientId)) throw notYours();
  return patientId;
}

/** The patient id of the account holder, whom the request has to name by id and mobile number. */
function holderOf({ account, query, body }: PatientCall) {
  const { userId, mobile } = { ...query, ...body };
  if (userId !== account.patientId || mobile !== account.mobile.replace(/\D/g, '')) throw notYours();
  return account.patientId;
}

/** Nobody sees or spends the points of a membership before it is linked to their account. */
export const isLinked = ({ state }: Pick<Call, 'state'>, id: string) =>
  !knownEmails[id] || state.linkedMembers.includes(id);
const balanceOf = (call: PatientCall, id: string) => ({
  ...pointsOf(call, [id]),
  currency: currencyOf(call),
});

/** "409" asks for the e-mail address under which the programme knows somebody, "6000" says that it is another. */
function link(call: PatientCall) {
  if (call.country !== 'AE')
    throw refuse(404, {
      en: 'The points programme runs in the Emirates only.',
      ar: 'برنامج النقاط متاح في الإمارات فقط.',
    });
  const id = memberOf(call);
  const { emailId } = call.body;
  const email = knownEmails[id];
  if (email && emailId !== email) {
    if (!emailId) return { statusCode: '409', data: { email: maskEmail(email) } };
    const data = call.translate({
      en: 'The programme knows you by another e-mail address.',
      ar: 'بريدك المسجّل في البرنامج مختلف.',
    });
    return { statusCode: '6000', data };
  }
  if (!isLinked(call, id)) call.state.linkedMembers.push(id);
  return { statusCode: '200', data: balanceOf(call, id) };
}

function offers(call: PatientCall) {
  const { translate, now, url } = call;
  const id = memberOf(call);
  if (call.country !== 'AE' || !isLinked(call, id)) {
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
  return { statusCode: '200', data: { couponList, ...card, ...balanceOf(call, id) } };
}

/** A picture as wide as the screen, for the language of who asks. */
const bannerAt = ({ translate, url }: Pick<Call, 'translate' | 'url'>, name: BannerName) =>
  `${url.origin}/static/banners/${name}.${translate({ en: 'en', ar: 'ar' })}.svg`;

function customer(call: PatientCall) {
  const id = holderOf(call);
  const { translate, state, country } = call;
  // The programme runs in the Emirates only.
  if (country !== 'AE') return { body: { userEligibility: false } };
  return {
    body: {
      userEligibility: true,
      secureRewardsResponse: {
        onboarded: Boolean(state.secureAnswers[id]),
        bannerImageNative: bannerAt(call, 'points'),
        extraPointBanner: bannerAt(call, 'morePoints'),
        defaultTitle: translate({ en: 'What you get', ar: 'مزايا العضوية' }),
        templates: benefits.map(translate),
        message: translate({ en: 'Points stay valid for a year.', ar: 'النقاط صالحة لمدة سنة.' }),
      },
    },
  };
}

/** Every question has to be answered, in words that were offered, in either language. */
function answerQuestions(call: PatientCall) {
  const id = holderOf(call);
  const { questionAnswers: given = [] } = getBody<{
    questionAnswers?: { question: string; answers: string[] }[];
  }>(call);
  const isAnswered = secureQuestions.every(({ question, options, type }) => {
    const { answers = [] } = given.find(one => Object.values(question).includes(one.question)) ?? {};
    const offered = options.flatMap(option => Object.values(option));
    const isEnough = type === 'radio' ? answers.length === 1 : answers.length > 0;
    return isEnough && answers.every(answer => offered.includes(answer));
  });
  if (!isAnswered)
    throw refuse(400, { en: 'Please answer every question.', ar: 'يرجى الإجابة عن جميع الأسئلة.' });
  call.state.secureAnswers[id] ??= given;
  return { success: true };
}

/** The points programme, which runs in the Emirates. */
export const loyalty: Service = ({ patients }, at) => {
  patients.get(at.BASE_URL + at.GET_USER_ELIGIBILITY, call => {
    const id = holderOf(call);
    return invited.includes(id) && !call.state.secureAnswers[id] ? { body: { userEligibility: true } } : {};
  });
  patients.get(at.BASE_URL + at.CHECK_REWARDIX_CUSTOMER, call => {
    const id = memberOf(call);
    return call.country === 'AE' && isLinked(call, id) ? { data: balanceOf(call, id) } : {};
  });
  patients.post(at.BASE_URL + at.LINK_REWARDIX_ACCOUNT, link);
  patients.get(at.BASE_URL + at.GET_COUPON_DETAILS, offers);
  patients.get(at.BASE_URL + at.NEW_REWARDIX_CUSTOMER, customer);

  patients.get(at.BASE_URL + at.GET_SECURE_QUESTIONER, ({ translate, url }) => ({
    body: {
      bannerImage: bannerAt({ translate, url }, 'morePoints'),
      data: secureQuestions.map(({ question, message, type, options }) => ({
        question: translate(question),
        message: message && translate(message),
        type,
        options: options.map(translate),
        validationText: translate({ en: 'Please choose an answer', ar: 'يرجى اختيار إجابة' }),
      })),
    },
  }));
  patients.post(at.BASE_URL + at.POST_SECURE_ANSWERS, answerQuestions);

  patients.post(at.BASE_URL + at.LOYALTY_REQUEST_HELP_API, ({ state, account, body }) => {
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
