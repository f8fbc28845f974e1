import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getReferralCode } from '../data/referrals';

/** Somebody's code for friends, as far as there is one, and what it brings to both. */
export function useInvitation() {
  const { userId } = useSelector(signedInAccount);
  return useOptionalQuery(userId ? { userId } : null, async params => {
    const { body } = await sendRequest(getReferralCode, { params, showLoader: false });
    return body;
  });
}
