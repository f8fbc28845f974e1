import type { Reading } from '../../data/readings';
import { dangerOf, worstOf, type Measured } from '../../logic/bands';
import { getLatestDate } from './buckets';

const DAY_MS = 24 * 60 * 60_000;

/**
 * The most dangerous readings of the 24 hours before `now`: the lowest and the highest, since neither makes up for the
 * other. Of several the latest; none if all is well.
 */
export function recentDanger(
  kind: string,
  readings: readonly (Reading & Measured)[],
  now: number,
  isGrown: boolean,
) {
  const dangerIn = (reading: Measured) => dangerOf(kind, reading, isGrown);
  const recent = readings.filter(one => Date.parse(one.timestamp) >= now - DAY_MS && dangerIn(one));
  const isHigh = (reading: Measured) => dangerIn(reading) === 'veryHigh';
  return [recent.filter(one => !isHigh(one)), recent.filter(isHigh)]
    .map(those => getLatestDate(worstOf(those, dangerIn)))
    .filter(one => !!one);
}
