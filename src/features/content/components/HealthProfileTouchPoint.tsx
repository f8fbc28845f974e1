import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { hasSummary, SummaryCard } from '@/features/health/shared/SummaryCard';
import { useHealthSummary } from '@/features/health/shared/useHealthSummary';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

const touchPoints = {
  flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE,
  keys: [FLAG_KEYS.TOUCHPOINTSENABLE, 'homePage'],
};

/** The account holder's health profile in short. Guests, and where it is switched off everybody, see nothing of it. */
export function HealthProfileTouchPoint({ data }: BlockProps) {
  const isOn = useEndFlagObject(touchPoints) === true;
  const { data: summary } = useHealthSummary(isOn);
  if (!summary || !hasSummary(summary)) return null;
  return (
    <BlockFrame data={data}>
      <SummaryCard summary={summary} />
    </BlockFrame>
  );
}
