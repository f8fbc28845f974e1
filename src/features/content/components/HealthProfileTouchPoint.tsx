import { useSelector } from 'react-redux';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import type { RootState } from '@/base/store/state';
import { getHpSummary } from '@/features/health/data/healthProfile';
import { hasSummary, SummaryCard } from '@/features/health/shared/SummaryCard';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

const touchPoints = {
  flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE,
  keys: [FLAG_KEYS.TOUCHPOINTSENABLE, 'homePage'],
};

/** The account holder's health profile in short. Guests, and where it is switched off everybody, see nothing of it. */
export function HealthProfileTouchPoint({ data }: BlockProps) {
  const isOn = useEndFlagObject(touchPoints) === true;
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.primaryUserId);
  const { data: summary } = useRead(isOn && userId ? { userId } : null, params =>
    ask(getHpSummary, { params, showLoader: false }),
  );
  if (!summary || !hasSummary(summary)) return null;
  return (
    <BlockFrame data={data}>
      <SummaryCard summary={summary} />
    </BlockFrame>
  );
}
