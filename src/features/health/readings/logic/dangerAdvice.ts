import type { HealthProfileViewAll, Reading, ValueReading } from '../../data/readings';
import { dangerOf } from '../../logic/bands';
import { getLatestDate } from './buckets';
import type { VitalKind } from './vitals';

const HOUR_MS = 60 * 60_000;
const DAY_MS = 24 * HOUR_MS;

/** Whoever measures 45 while fasting often notes the next one as taken at random. So these count together. */
const sugarKinds = ['rbs', 'fbs', 'ppbs'] as const;

const dangerIn = (reading: ValueReading) => dangerOf('rbs', reading, true);
const isLow = (reading: ValueReading) => ['low', 'veryLow'].includes(dangerIn(reading)!);

/**
 * What helps against a low sugar harms after a high one. So it is advised at once only where the newest is low, and beside
 * a low one.
 */
function sugarAdvice(beside: ValueReading, known: readonly ValueReading[], now: number) {
  // Of two in the same minute the first counts.
  const sugars = [beside, ...known];
  const newest = getLatestDate(sugars)!;
  const time = Date.parse(newest.timestamp);
  const isFresh = now - time <= HOUR_MS;
  const wasLow = sugars.some(one => isLow(one) && Date.parse(one.timestamp) >= time - DAY_MS);

  if (!dangerIn(newest)) return 'HealthProfile.ifAgain';
  if (isLow(beside) && isLow(newest) && isFresh) return 'HealthProfile.sweetNow';
  if (isLow(beside) || wasLow) return 'HealthProfile.measureNow';
  return 'HealthProfile.measureAgain';
}

/**
 * What to do where a reading of this kind is dangerous. The advice stands `beside` one, which may not be among all others
 * yet.
 */
export function dangerAdvice(
  kind: VitalKind,
  { glucoseLevel }: HealthProfileViewAll,
  now: number,
  beside: Reading,
) {
  if (!(sugarKinds as readonly string[]).includes(kind)) return 'HealthProfile.measureAgain';
  const known = sugarKinds.flatMap(each => glucoseLevel?.[each] ?? []);
  return sugarAdvice(beside as ValueReading, known, now);
}
