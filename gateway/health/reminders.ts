import { glucoseKinds } from '../../src/features/health/logic/bands.ts';
import type { GradedReadings } from './graded.ts';

const DAY = 24 * 60 * 60_000;
/** After so many days it is time to measure again. */
const due = { fbs: 30, rbs: 30, ppbs: 30, hba1c: 90, bp: 30, bmi: 30 };

export const daysSince = (timestamp: string, now: number) => Math.floor((now - Date.parse(timestamp)) / DAY);
export const isDue = (kind: keyof typeof due, timestamp: string, now: number) =>
  daysSince(timestamp, now) > due[kind];

/** How many days ago something was last measured that is due again; -1 for everything else. */
export function offsetsOf({ glucoseLevel, bloodPressure }: GradedReadings, now: number) {
  const offset = (kind: keyof typeof due, last?: { timestamp: string }) =>
    last && isDue(kind, last.timestamp, now) ? daysSince(last.timestamp, now) : -1;
  return {
    ...Object.fromEntries(
      glucoseKinds.map(kind => [`${kind}Offset`, offset(kind, glucoseLevel[kind].at(-1))]),
    ),
    bpOffset: offset('bp', bloodPressure.at(-1)),
  };
}
