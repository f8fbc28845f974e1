/*
 * Turns blood pressure readings into the points of a chart, for periods from a day to a year. Each
 * exported function sorts the readings into the sections of its period, then hands them to
 * `latestPoints` with a grader, which checks a single reading and works out its height, text,
 * colour and status. The two drawing callbacks are passed on untouched.
 */
import type { DateInput } from '@/base/helpers/datesLibrary';
import { isPressure } from '../../logic/bands';
import { categorizeBloodPressure } from '../../logic/vitalStatus';
import {
  groupDataByMonth,
  quartersOf,
  sixMonthsOf,
  weekdaysOf,
  groupDataByDateRange,
  type ChartWindow,
  type Dated,
} from './buckets';
import { latestPoints, type DrawLabel, type DrawMark, type Graded } from './chartPoints';
import { categorizeValue, type PressureLevel } from './levels';

export interface PressureReading extends Dated {
  systolic: number | string;
  diastolic: number | string;
  status?: string;
}
type Readings = readonly PressureReading[];
type Levels = readonly PressureLevel[];

const graded =
  (levels: Levels, keepsStatus = false) =>
  (reading: PressureReading): Graded | undefined => {
    // Either number may be stored as text. Both are converted once, so that the check, the level
    // and the text use the same numbers.
    const [systolic, diastolic] = [Number(reading.systolic), Number(reading.diastolic)];
    // A mistyped one isn't a reading either.
    if (!isPressure(systolic, diastolic)) return undefined;
    const level = categorizeValue(systolic, diastolic, levels);
    const { status, color } = categorizeBloodPressure(systolic, diastolic);
    const text = `${Math.round(systolic)} / ${Math.round(diastolic)}`;
    // Without levels, 150/95 gives the value 150 and the lower end 95. With them, the height is
    // the level, and there is no `lower`.
    const height = levels.length ? { value: level } : { value: systolic, lower: diastolic };
    // A stored status that is empty or absent gives way to the computed one. The colour follows
    // the numbers in either case.
    return { ...height, level, text, color, status: (keepsStatus && reading.status) || status };
  };

export const constructDailyDataBP = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  day: DateInput,
  levels: Levels,
) => latestPoints(quartersOf(readings, day), graded(levels), drawLabel, drawMark);

export const constructWeeklyDataBP = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  window: ChartWindow,
  levels: Levels,
) => latestPoints(weekdaysOf(readings, window), graded(levels), drawLabel, drawMark);

export const constructMonthlyDataBP = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  window: ChartWindow,
  levels: Levels,
) => latestPoints(groupDataByDateRange(readings, window), graded(levels), drawLabel, drawMark);

export const constructSixMonthDataBP = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  window: ChartWindow,
  levels: Levels,
) => latestPoints(sixMonthsOf(readings, window), graded(levels), drawLabel, drawMark);

/** The status with which a reading was stored counts more than the one worked out here. */
export const constructYearlyDataBP = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  window: ChartWindow,
  levels: Levels,
) => latestPoints(groupDataByMonth(readings, window, 2), graded(levels, true), drawLabel, drawMark);
