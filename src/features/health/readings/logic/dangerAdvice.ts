import type { HealthProfileViewAll, Reading, ValueReading } from '../../data/readings';
import { dangerOf } from '../../logic/bands';
import { getLatestDate } from './chartSections';
import type { VitalKind } from './vitals';

const HOUR_MS = 60 * 60_000;
const DAY_MS = 24 * HOUR_MS;

/** These kinds count together: a patient who measures 45 while fasting often enters the next value as a random one. */
const sugarKinds = ['rbs', 'fbs', 'ppbs'] as const;

const getDanger = (reading: ValueReading) => dangerOf('rbs', reading, true);
const isLow = (reading: ValueReading) => ['low', 'veryLow'].includes(getDanger(reading)!);

/**
 * Eating sugar helps if the blood sugar is low, but harms if it's high. So the app advises this only next to a low
 * reading, and only if the latest reading is low and recent.
 */
function sugarAdvice(reading: ValueReading, history: readonly ValueReading[], now: number) {
  // Of two readings in the same minute, the first one counts.
  const sugars = [reading, ...history];
  const newest = getLatestDate(sugars)!;
  const time = Date.parse(newest.timestamp);
  const isFresh = now - time <= HOUR_MS;
  const wasLow = sugars.some(sugar => isLow(sugar) && Date.parse(sugar.timestamp) >= time - DAY_MS);

  if (!getDanger(newest)) return 'HealthProfile.ifAgain';
  if (isLow(reading) && isLow(newest) && isFresh) return 'HealthProfile.sweetNow';
  if (isLow(reading) || wasLow) return 'HealthProfile.measureNow';
  return 'HealthProfile.measureAgain';
}

/**
 * Returns the advice that is shown next to a dangerous reading. This reading may be so new that the history doesn't
 * contain it yet.
 */
export function dangerAdvice(
  kind: VitalKind,
  { glucoseLevel }: HealthProfileViewAll,
  now: number,
  reading: Reading,
) {
  if (!(sugarKinds as readonly string[]).includes(kind)) return 'HealthProfile.measureAgain';
  const history = sugarKinds.flatMap(sugarKind => glucoseLevel?.[sugarKind] ?? []);
  return sugarAdvice(reading as ValueReading, history, now);
}
