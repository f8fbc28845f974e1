/*
 * Serves the pharmacy's invitation codes: it reads a user's own code with the friends it brought,
 * creates that code, and redeems the code of a friend. The handlers first establish that the
 * request names the account holder, then work with `state.referralCodes`, which is keyed by
 * patient id. What makes a friend's code acceptable or used up is decided in the invitations
 * module.
 */
import {
  saveFriendsCode,
  getInvitedFriends,
  getFriendCodeFault,
  isCodeUsedUp,
} from '../../pharmacy/invitations.ts';
import { notYours, refuse } from '../../refusals.ts';
import { Answer, type PatientCall, type Service } from '../../routers.ts';
import { rewards } from '../../seed/loyalty.ts';

/**
 * Stars every digit that has three more digits directly after it, so 0501234567 becomes
 * *******567.
 */
const maskMobile = (mobile: string) => mobile.replace(/\d(?=\d{3})/g, '*');

/**
 * The GET routes carry the id in the path and the POST routes in the body; the path wins if both
 * are there.
 */
function getAccountHolderId({ account, pathParams, body }: PatientCall) {
  if ((pathParams.userId ?? body.userId) !== account.patientId) throw notYours();
  return account.patientId;
}

function getReferrals(call: PatientCall) {
  // Undefined until a code has been generated, because reading does not create one.
  const referralCode = call.state.referralCodes[getAccountHolderId(call)];
  const invitedFriends = getInvitedFriends(call, referralCode).map(friend => ({
    ...friend,
    mobile: maskMobile(friend.mobile),
  }));
  // Counted before the list is cut into pages, so the totals cover all invited friends whichever
  // page is requested.
  const successfulReferral = invitedFriends.filter(({ status }) => status !== 'PENDING').length;
  const size = Number(call.query.pageSize) || 20;
  // Pages count from 0: page 2 with 20 entries starts at index 40.
  const first = (Number(call.query.page) || 0) * size;
  return {
    body: {
      ...rewards,
      referralCode,
      limitReached: isCodeUsedUp(call, referralCode ?? ''),
      successfulReferral,
      totalEarn: successfulReferral * rewards.referrerAmount,
      ...(call.query.showUserData === 'true' && { userData: invitedFriends.slice(first, first + size) }),
    },
  };
}

/** Users invite their friends to the pharmacy with a code. */
export const referrals: Service = ({ patients }, endpoints) => {
  patients.get(`${endpoints.NPS_URL}${endpoints.GET_REFERRAL_COUNT}:userId`, getReferrals);
  patients.get(`${endpoints.NPS_URL}${endpoints.GET_REFERRAL_CODE}:userId`, call => {
    const referralCode = call.state.referralCodes[getAccountHolderId(call)];
    return { body: { ...rewards, referralCode, limitReached: isCodeUsedUp(call, referralCode ?? '') } };
  });

  // Each user has one code.
  patients.post(endpoints.NPS_URL + endpoints.GENERATE_REFERRAL_CODE, call => {
    const id = getAccountHolderId(call);
    const { referralCodes, patients: storedPatients } = call.state;
    const name = (storedPatients[id]?.name?.[0]?.given?.[0] ?? 'PELLIO').toUpperCase().replace(/[^A-Z]/g, '');
    // An existing code is kept, so repeated requests return the same one even after the name has
    // changed. A given name `Sara` and an id ending in 00070 make SARA00070.
    referralCodes[id] ??= `${name}${id.slice(-5)}`;
    return { body: { referralCode: referralCodes[id] } };
  });

  // Each user can use only one friend's code: the first one counts.
  patients.post(endpoints.NPS_URL + endpoints.CREATE_REFERRED_USER, call => {
    const userId = getAccountHolderId(call);
    const code = String(call.body.referralCode ?? '');
    // Has to come before `saveFriendsCode`, so that a refused code is not saved.
    const fault = getFriendCodeFault(call, code, '');
    if (fault) throw refuse(409, fault);
    return new Answer(201, { body: { userId, referralCode: saveFriendsCode(call, userId, code) } });
  });
};
