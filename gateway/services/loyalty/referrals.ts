import { Answer, type PatientCall, type Service } from '../../routers.ts';
import {
  saveFriendsCode,
  getInvitedFriends,
  getFriendCodeFault,
  isCodeUsedUp,
} from '../../pharmacy/invitations.ts';
import { notYours, refuse } from '../../refusals.ts';
import { rewards } from '../../seed/loyalty.ts';

const masked = (mobile: string) => mobile.replace(/\d(?=\d{3})/g, '*');

function holderOf({ account, pathParams, body }: PatientCall) {
  if ((pathParams.userId ?? body.userId) !== account.patientId) throw notYours();
  return account.patientId;
}

function info(call: PatientCall) {
  const referralCode = call.state.referralCodes[holderOf(call)];
  const come = getInvitedFriends(call, referralCode).map(friend => ({
    ...friend,
    mobile: masked(friend.mobile),
  }));
  const successfulReferral = come.filter(({ status }) => status !== 'PENDING').length;
  const size = Number(call.query.pageSize) || 20;
  const first = (Number(call.query.page) || 0) * size;
  return {
    body: {
      ...rewards,
      referralCode,
      limitReached: isCodeUsedUp(call, referralCode ?? ''),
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
    return { body: { ...rewards, referralCode, limitReached: isCodeUsedUp(call, referralCode ?? '') } };
  });

  // A person has one code.
  patients.post(at.NPS_URL + at.GENERATE_REFERRAL_CODE, call => {
    const id = holderOf(call);
    const { referralCodes, patients: known } = call.state;
    const name = (known[id]?.name?.[0]?.given?.[0] ?? 'PELLIO').toUpperCase().replace(/[^A-Z]/g, '');
    referralCodes[id] ??= `${name}${id.slice(-5)}`;
    return { body: { referralCode: referralCodes[id] } };
  });

  // Only the first friend's code counts for each person.
  patients.post(at.NPS_URL + at.CREATE_REFERRED_USER, call => {
    const userId = holderOf(call);
    const code = String(call.body.referralCode ?? '');
    const fault = getFriendCodeFault(call, code, '');
    if (fault) throw refuse(409, fault);
    return new Answer(201, { body: { userId, referralCode: saveFriendsCode(call, userId, code) } });
  });
};
