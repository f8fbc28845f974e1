import { Answer, type PatientCall, type Service } from '../../doors.ts';
import { notYours, refuse } from '../../refusals.ts';
import { friends, MOST_FRIENDS, rewards } from '../../seed/loyalty.ts';

const DAY = 24 * 60 * 60_000;
/** A reward can be used for so long. */
const VALID = 90 * DAY;

const PENDING = 'PENDING';
const masked = (mobile: string) => mobile.replace(/\d(?=\d{3})/g, '*');

function holderOf({ account, path, body }: PatientCall) {
  if ((path.userId ?? body.userId) !== account.patientId) throw notYours();
  return account.patientId;
}

/** Who has come with the code of a person, the last first. A friend's first order brings the reward. */
function comeWith({ state, now }: PatientCall, code?: string) {
  if (!code) return [];
  const lately = Object.entries(state.referredBy)
    .filter(([, used]) => used === code)
    .map(([id]) => {
      const patient = state.patients[id];
      const hasOrdered = state.placedOrders.some(({ patientId }) => patientId === id);
      return {
        name: patient?.name?.[0]?.text ?? '',
        mobile: patient?.telecom?.find(({ system }) => system === 'phone')?.value ?? '',
        status: hasOrdered ? 'SUCCESSFUL' : PENDING,
        days: 0,
      };
    });
  return [...lately, ...(friends[code] ?? [])].map(({ name, mobile, status, days }, index) => ({
    name,
    mobile: masked(mobile),
    status,
    ...(status !== PENDING && {
      couponCode: `${code}-${index + 1}`,
      expiryDate: new Date(now - days * DAY + VALID).toISOString(),
    }),
  }));
}

const isFull = (call: PatientCall, code?: string) => comeWith(call, code).length >= MOST_FRIENDS;

function info(call: PatientCall) {
  const referralCode = call.state.referralCodes[holderOf(call)];
  const come = comeWith(call, referralCode);
  const successfulReferral = come.filter(({ status }) => status !== PENDING).length;
  const size = Number(call.query.pageSize) || 20;
  const first = (Number(call.query.page) || 0) * size;
  return {
    body: {
      ...rewards,
      referralCode,
      limitReached: isFull(call, referralCode),
      successfulReferral,
      totalEarn: successfulReferral * rewards.referrerAmount,
      ...(call.query.showUserData === 'true' && { userData: come.slice(first, first + size) }),
    },
  };
}

/** Friends who invite each other to the pharmacy. */
export const referrals: Service = ({ patients }, at) => {
  patients.get(`${at.NPS_URL}${at.GET_REFERRAL_COUNT}:userId`, info);
  patients.get(`${at.NPS_URL}${at.GET_REFERRAL_CODE}:userId`, call => {
    const referralCode = call.state.referralCodes[holderOf(call)];
    return { body: { ...rewards, referralCode, limitReached: isFull(call, referralCode) } };
  });

  // A person has one code.
  patients.post(at.NPS_URL + at.GENERATE_REFERRAL_CODE, call => {
    const id = holderOf(call);
    const { referralCodes, patients: known } = call.state;
    const name = (known[id]?.name?.[0]?.given?.[0] ?? 'PELLIO').toUpperCase().replace(/[^A-Z]/g, '');
    referralCodes[id] ??= `${name}${id.slice(-5)}`;
    return { body: { referralCode: referralCodes[id] } };
  });

  // One friend for each person counts, the first.
  patients.post(at.NPS_URL + at.CREATE_REFERRED_USER, call => {
    const { body, state } = call;
    const userId = holderOf(call);
    if (body.referralCode && body.referralCode === state.referralCodes[userId])
      throw refuse(400, { en: 'This is your own code.', ar: 'هذا رمزك أنت.' });
    if (!state.referredBy[userId] && isFull(call, String(body.referralCode)))
      throw refuse(409, { en: 'This code can’t be used any more.', ar: 'لم يعد هذا الرمز صالحًا.' });
    state.referredBy[userId] ??= String(body.referralCode);
    return new Answer(201, { body: { userId, referralCode: state.referredBy[userId] } });
  });
};
