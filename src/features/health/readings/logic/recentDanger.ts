import type { Reading } from '../../data/readings';
import { dangerOf, worstOf, type Measured } from '../../logic/bands';
import { getLatestDate } from './buckets';

const DAY_MS = 24 * 60 * 60_000;

/** The most dangerous reading of the 24 hours before `now`. Of several the latest; none if all is well. */
export function recentDanger(
  kind: string,
  readings: readonly (Reading & Measured)[],
  now: number,
  isGrown: boolean,
) {
  const dangerIn = (reading: Measured) => dangerOf(kind, reading, isGrown);
  const recent = readings.filter(({ timestamp }) => Date.parse(timestamp) >= now - DAY_MS);
  return getLatestDate(worstOf(recent.filter(dangerIn), dangerIn));
}
