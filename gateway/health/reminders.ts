import { glucoseKinds } from '../../src/features/health/logic/bands.ts';
import type { GradedReadings } from './gradeReadings.ts';

const DAY = 24 * 60 * 60_000;
/** The number of days after which it is time to measure again. */
const reminderDays = { fbs: 30, rbs: 30, ppbs: 30, hba1c: 90, bp: 30, bmi: 30 };

export const daysSince = (timestamp: string, now: number) => Math.floor((now - Date.parse(timestamp)) / DAY);
export const isDue = (kind: keyof typeof reminderDays, timestamp: string, now: number) =>
  daysSince(timestamp, now) > reminderDays[kind];

/** For each kind of reading that is due again, the days since the last one; -1 for all others. */
export function getReminderOffsets({ glucoseLevel, bloodPressure }: GradedReadings, now: number) {
  const toOffset = (kind: keyof typeof reminderDays, last?: { timestamp: string }) =>
    last && isDue(kind, last.timestamp, now) ? daysSince(last.timestamp, now) : -1;
  return {
    ...Object.fromEntries(
      glucoseKinds.map(kind => [`${kind}Offset`, toOffset(kind, glucoseLevel[kind].at(-1))]),
    ),
    bpOffset: toOffset('bp', bloodPressure.at(-1)),
  };
}
