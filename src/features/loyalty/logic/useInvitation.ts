import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { useReadAside } from '@/server/network/useReadAside';
import { ask } from '@/server/network/wrapper';
import { getReferralCode } from '../data/referrals';

/** Somebody's code for friends, as far as there is one, and what it brings to both. */
export function useInvitation() {
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.userId);
  return useReadAside(userId ? { userId } : null, async params => {
    const { body } = await ask(getReferralCode, { params, showLoader: false });
    return body;
  });
}
