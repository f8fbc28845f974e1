import { dateFomatMonthDate } from '@/base/helpers/dates';
import type { BodyReading, Reading } from '../../data/readings';
import { worstOf, type Danger } from '../../logic/bands';
import { getLatestDate, piecesOf, type ChartWindow } from './buckets';
import type { Period } from './periods';

/** A point of a chart. */
export interface ChartPoint {
  /** Its height; "" where nothing was ever measured. */
  value: number | '';
  /** The second value of the same reading. */
  lower?: number;
  label: string;
  /** Nothing was measured then: the line passes through it without a mark. */
  hideDataPoint: boolean;
  status?: string;
  color?: string;
  danger?: Danger;
  /** What was measured, and when that was, unless it is an average. */
  text?: string;
  when?: string;
  /** How many readings it stands for. */
  count: number;
}

/** What a reading means on a chart. */
export interface Graded {
  /** Its height. */
  value: number;
  lower?: number;
  text: string | number;
  status: string;
  color: string;
  danger?: Danger;
}

/**
 * A point for each piece of the time, from the latest reading in it, or from the latest of the most dangerous ones.
 * Readings without a grade are left out.
 */
export const latestPoints = <One extends Reading>(
  readings: readonly One[],
  period: Period,
  window: ChartWindow,
  grade: (reading: One) => Graded | undefined,
  dangersFirst = false,
): ChartPoint[] =>
  piecesOf(readings, period, window).map(({ label, when, ...piece }) => {
    // One that can't be true doesn't hide the others.
    const readings = piece.readings.filter(grade);
    const shown = dangersFirst ? worstOf(readings, one => grade(one)?.danger) : readings;
    const reading = getLatestDate(shown);
    const graded = reading && grade(reading);
    if (!graded) return { value: 0, label, status: 'No Data', hideDataPoint: true, count: 0 };
    return {
      ...graded,
      label,
      // Only the yearly chart uses the status with which a reading was stored.
      status: (period === 'Yearly' && reading.status) || graded.status,
      hideDataPoint: false,
      text: String(graded.text),
      when: when(reading.timestamp),
      count: readings.length,
    };
  });

/** A point for each piece of the time, from the average of its weights: of a baby, 100 grams matter. */
export const averagePoints = (
  readings: readonly BodyReading[],
  period: Period,
  window: ChartWindow,
): ChartPoint[] =>
  piecesOf(readings, period, window).map(({ label, end, readings: weighed }) => {
    const count = weighed.length;
    const sum = weighed.reduce((all, { weight }) => all + Number(weight), 0);
    const value = count && Math.round((sum / count) * 10) / 10;
    return {
      value,
      label: end ? dateFomatMonthDate(end) : label,
      hideDataPoint: !count,
      text: count ? String(value) : undefined,
      count,
    };
  });
