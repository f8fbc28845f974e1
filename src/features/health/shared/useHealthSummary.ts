import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { deviceEvents } from '@/platform/events';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getHpSummary } from '../data/healthProfile';
import { HEALTH_BANNERS_CHANGED } from '../logic/changes';

/** What the account holder has told of their health, read anew whenever they tell more. Guests have told nothing. */
export function useHealthSummary(isWanted = true) {
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.primaryUserId);
  const { data, readAgain } = useRead(isWanted && userId ? { userId } : null, params =>
    ask(getHpSummary, { params, showLoader: false }),
  );
  useEffect(() => deviceEvents.on(HEALTH_BANNERS_CHANGED, readAgain), []);
  return data;
}
