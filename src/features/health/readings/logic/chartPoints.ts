import type { ReactNode } from 'react';
import { getLatestDate, type Bucket, type Dated } from './buckets';

/** A point of a chart, as the chart reads it. */
export interface ChartPoint {
  /** Its height; "" where nothing was ever measured. */
  value: number | '';
  /** The second value of the same reading. */
  lower?: number;
  label: string;
  /** Nothing was measured then: the line passes through it without a mark. */
  hideDataPoint: boolean;
  status?: string;
  /** In words, for those who don't see it. */
  told?: string;
  /** How many readings it stands for. */
  count: number;
  customDataPoint: () => ReactNode;
  focusedDataPointLabelComponent: () => ReactNode;
}

/** What draws the mark of a point, and what is told of the one that somebody touches. */
export type DrawMark = (colourOrValue?: unknown) => ReactNode;
export type DrawLabel = (...told: unknown[]) => ReactNode;

/** What a reading means on a chart. */
export interface Graded {
  /** Its height. */
  value: number;
  lower?: number;
  /** The first thing told of it, by which its label finds room. */
  level: number;
  text: string | number;
  status: string;
  color: string;
}

const nothing = () => null;

/** A point for each piece of time, from the latest reading in it. What doesn't grade isn't a reading. */
export const latestPoints = <Reading extends Dated>(
  buckets: readonly Bucket<Reading>[],
  grade: (reading: Reading) => Graded | undefined,
  drawLabel: DrawLabel,
  drawMark: DrawMark,
): ChartPoint[] =>
  buckets.map(({ label, readings, when, isAtEdge }) => {
    const reading = getLatestDate(readings);
    const graded = reading && grade(reading);
    if (!graded) {
      const empty = { value: 0, label, status: 'No Data', hideDataPoint: true, count: 0 };
      return { ...empty, customDataPoint: nothing, focusedDataPointLabelComponent: nothing };
    }
    const { value, lower, level, text, status, color } = graded;
    return {
      value,
      lower,
      label,
      status,
      hideDataPoint: false,
      told: `${when(reading.date)}: ${text}`,
      count: readings.filter(grade).length,
      customDataPoint: () => drawMark(color),
      focusedDataPointLabelComponent: () => drawLabel(level, text, when(reading.date), color, isAtEdge),
    };
  });
