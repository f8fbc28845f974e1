import { Answer, type Service } from '../../doors.ts';
import { notYours } from '../../refusals.ts';

/** Who has come with the code of a friend. One friend for each person counts, the first. */
export const referrals: Service = ({ patients }, at) => {
  patients.post(at.NPS_URL + at.CREATE_REFERRED_USER, ({ account, body, state }) => {
    const { userId, referralCode } = body;
    if (userId !== account.patientId) throw notYours();
    state.referredBy[userId] ??= referralCode;
    return new Answer(201, { body: { userId, referralCode: state.referredBy[userId] } });
  });
};
