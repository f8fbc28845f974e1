import type { HealthProfileViewAll, Reading, ValueReading } from '../../data/readings';
import { dangerOf } from '../../logic/bands';
import { getLatestDate } from './buckets';
import type { VitalKind } from './vitals';

const HOUR_MS = 60 * 60_000;

/** Whoever measures 45 while fasting often notes the next one as taken at random. So these count together. */
const sugarKinds = ['rbs', 'fbs', 'ppbs'] as const;

const dangerIn = (reading: ValueReading) => dangerOf('rbs', reading, true);
const isLow = (reading: ValueReading) => ['low', 'veryLow'].includes(dangerIn(reading)!);

/** The newest one decides, whichever was dangerous: what helps against a low sugar harms after a high one. */
function sugarAdvice(sugars: readonly ValueReading[], now: number) {
  const newest = getLatestDate(sugars)!;
  const time = Date.parse(newest.timestamp);
  if (isLow(newest)) return now - time <= HOUR_MS ? 'HealthProfile.sweetNow' : 'HealthProfile.measureNow';
  if (dangerIn(newest) !== 'veryHigh') return 'HealthProfile.ifAgain';
  const wasLow = sugars.some(one => isLow(one) && Date.parse(one.timestamp) >= time - 24 * HOUR_MS);
  return wasLow ? 'HealthProfile.measureNow' : 'HealthProfile.measureAgain';
}

/** What to do where a reading of this kind is dangerous. One that was just `added` may not be among all others yet. */
export function dangerAdvice(
  kind: VitalKind,
  { glucoseLevel }: HealthProfileViewAll,
  now: number,
  ...added: readonly Reading[]
) {
  if (!(sugarKinds as readonly string[]).includes(kind)) return 'HealthProfile.measureAgain';
  const known = sugarKinds.flatMap(each => glucoseLevel?.[each] ?? []);
  return sugarAdvice([...(added as readonly ValueReading[]), ...known], now);
}
