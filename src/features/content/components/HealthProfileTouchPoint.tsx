import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { hasSummary, SummaryCard } from '@/features/health/shared/SummaryCard';
import { useHealthSummary } from '@/features/health/shared/useHealthSummary';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

const touchPoints = {
  flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE,
  keys: [FLAG_KEYS.TOUCHPOINTSENABLE, 'homePage'],
};

/** A short view of the account holder's health profile. It is hidden for guests, and where it is switched off. */
export function HealthProfileTouchPoint({ data }: BlockProps) {
  const isEnabled = useEndFlagObject(touchPoints) === true;
  const { data: summary } = useHealthSummary(isEnabled);
  if (!summary || !hasSummary(summary)) return null;
  return (
    <BlockFrame data={data}>
      <SummaryCard summary={summary} />
    </BlockFrame>
  );
}
