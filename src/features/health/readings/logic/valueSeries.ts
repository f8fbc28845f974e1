/*
 * Turns stored glucose and lipid readings into points for a chart. Every builder here splits its
 * readings into sections of time with a helper from `./buckets`, then hands them to `latestPoints`
 * with a grading function and the two drawing callbacks. The grading function gives a reading its
 * height, text, colour and status, or nothing if it has no usable value. The builders share no
 * state, so a chart depends on the arguments alone.
 */
import { readDate, type DateInput } from '@/base/helpers/datesLibrary';
import { categorizeBloodSugarLevel, categorizeLipidLevel } from '../../logic/vitalStatus';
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
import { hba1cLevel, lipidLevel, type Level } from './levels';

export interface ValueReading extends Dated {
  value: number;
  status?: string;
}
type Readings = readonly ValueReading[];
/** "" while it isn't known. */
type Age = number | '';

/**
 * Ignores case, so "HbA1c" matches too. A missing kind counts as another glucose reading.
 */
const isHba1c = (kind?: string) => kind?.toLowerCase() === 'hba1c';

const graded =
  (age: Age, kind?: string, levels?: readonly Level[]) =>
  ({ value, status: stored }: ValueReading): Graded | undefined => {
    // A value of 0 counts as no reading and gets no grade.
    if (!value) return undefined;
    // An HbA1c is told to the tenth, and a rounded one could lie in another band.
    const shown = isHba1c(kind) ? value : Math.round(value);
    const { status, color } = categorizeBloodSugarLevel(shown, age, kind);
    // Only the yearly chart passes `levels`. Without them an HbA1c stands at its own value. Other
    // kinds are rounded first: 99.6 is graded, drawn and labelled as 100.
    const height = levels && isHba1c(kind) ? hba1cLevel(value, levels) : shown;
    // An empty list is truthy, so the yearly default of `[]` also lets a stored status win. The
    // colour still comes from the category worked out above.
    return { value: height, level: 0, text: shown, color, status: (levels && stored) || status };
  };

export const constructDailyDataGL = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  day: DateInput,
  age: Age,
  kind?: string,
) => latestPoints(quartersOf(readings, day), graded(age, kind), drawLabel, drawMark);

export const constructWeeklyDataGL = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  window: ChartWindow,
  age: Age,
  kind?: string,
) => latestPoints(weekdaysOf(readings, window), graded(age, kind), drawLabel, drawMark);

/** It begins a day later than that of the other readings. */
export const constructMonthlyDataGL = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  [start, end]: ChartWindow,
  age: Age,
  kind?: string,
) => {
  const weeks = groupDataByDateRange(readings, [readDate(start).add(1, 'day'), end]);
  return latestPoints(weeks, graded(age, kind), drawLabel, drawMark);
};

export const constructSixMonthDataGL = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  window: ChartWindow,
  age: Age,
  kind?: string,
) => latestPoints(sixMonthsOf(readings, window), graded(age, kind), drawLabel, drawMark);

/** An HbA1c stands at its level. The status with which a reading was stored counts more than the one worked out here. */
export const constructYearlyDataGL = (
  readings: Readings,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
  window: ChartWindow,
  age: Age,
  kind?: string,
  levels: readonly Level[] = [],
) => latestPoints(groupDataByMonth(readings, window, 2), graded(age, kind, levels), drawLabel, drawMark);

interface LipidChart {
  data: Readings;
  age?: number;
  lipidLevelKeys: string;
  startDate: DateInput;
  endDate: DateInput;
  customDataPoint: DrawMark;
  focusedCustomDataPoints: DrawLabel;
  thresholdRange?: readonly Level[];
}

export function constructYearlyDataLP({ data, lipidLevelKeys, startDate, endDate, ...given }: LipidChart) {
  const grade = ({ value, status: stored }: ValueReading): Graded | undefined => {
    if (!value) return undefined;
    const { status, color } = categorizeLipidLevel(value, given.age, lipidLevelKeys);
    const level = lipidLevel(value, given.thresholdRange);
    // A level of 0 falls back to the value. With level 2, a value of 180 is drawn at height 2 but
    // still labelled 180; with level 0 it is drawn at 180.
    return { value: level || value, level, text: value, color, status: stored || status };
  };
  const months = groupDataByMonth(data, [startDate, endDate], 2);
  return latestPoints(months, grade, given.focusedCustomDataPoints, given.customDataPoint);
}
