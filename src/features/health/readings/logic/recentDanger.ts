import type { Reading } from '../../data/readings';
import { dangerOf, selectMostDangerous, type MeasuredValue } from '../../logic/bands';
import { getLatestDate } from './chartSections';

const DAY_MS = 24 * 60 * 60_000;

/**
 * Returns the most dangerous readings of the 24 hours before `now`: a low one and a high one, because one doesn't make
 * up for the other. If several are equally dangerous, the latest counts. Empty if no reading is dangerous.
 */
export function recentDanger(
  kind: string,
  readings: readonly (Reading & MeasuredValue)[],
  now: number,
  isAdult: boolean,
) {
  const getDanger = (reading: MeasuredValue) => dangerOf(kind, reading, isAdult);
  const recent = readings.filter(
    reading => Date.parse(reading.timestamp) >= now - DAY_MS && getDanger(reading),
  );
  const isHigh = (reading: MeasuredValue) => getDanger(reading) === 'veryHigh';
  return [recent.filter(reading => !isHigh(reading)), recent.filter(isHigh)]
    .map(group => getLatestDate(selectMostDangerous(group, getDanger)))
    .filter(reading => !!reading);
}
