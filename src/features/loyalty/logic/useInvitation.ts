import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getReferralCode } from '../data/referrals';

/** Somebody's code for friends, as far as there is one, and what it brings to both. */
export function useInvitation() {
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.userId);
  return useRead(userId ? { userId } : null, async params => {
    const { body } = await ask(getReferralCode, { params, showLoader: false });
    return body;
  });
}
