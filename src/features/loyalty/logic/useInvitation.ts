import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { getReferralCode } from '../data/referrals';

/** The account holder's referral code, if there is one, and the amounts that both people get. */
export function useInvitation() {
  const { userId } = useSelector(signedInAccount);
  return useOptionalQuery(userId ? { userId } : null, async params => {
    const { body } = await sendRequest(getReferralCode, { params, showLoader: false });
    return body;
  });
}
