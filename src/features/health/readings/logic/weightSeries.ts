/*
 * Builds the points of the weight charts, one for each section of the chosen window. The builders
 * differ only in how they divide the time and label the sections; `points` then averages each
 * section. They take `drawMark` before `drawLabel`, the reverse of the glucose builders.
 */
import { dateFomatMonthDate } from '@/base/helpers/dates';
import { sixMonthsOf, weekdaysOf, groupDataByDateRange, type ChartWindow, type Dated } from './buckets';
import type { ChartPoint, DrawLabel, DrawMark } from './chartPoints';

export interface WeightReading extends Dated {
  weight: number;
}
type Readings = readonly WeightReading[];

/** To the whole kilogram; 0 without a reading. */
const averageOf = (readings: Readings) =>
  readings.length && Math.round(readings.reduce((sum, { weight }) => sum + weight, 0) / readings.length);

const points = (
  pieces: readonly { label: string; readings: Readings }[],
  drawMark: DrawMark,
  drawLabel: DrawLabel,
): ChartPoint[] =>
  pieces.map(({ label, readings }) => {
    // Weights of 70, 71 and 71 add up to 212 and give 71.
    const value = averageOf(readings);
    // An empty section keeps its place on the axis with the value 0, but its mark is hidden and it
    // has no `told` text.
    return {
      value,
      label,
      hideDataPoint: value === 0,
      told: value ? `${label}: ${value}` : undefined,
      count: readings.length,
      customDataPoint: () => drawMark(value),
      focusedDataPointLabelComponent: () => drawLabel(value),
    };
  });

export const constructWeeklyDataBM = (
  readings: Readings,
  drawMark: DrawMark,
  drawLabel: DrawLabel,
  window: ChartWindow,
) => points(weekdaysOf(readings, window), drawMark, drawLabel);

/**
 * Each week is labelled with the date of its end, in place of any label from the grouping.
 */
export const constructMonthlyDataBM = (
  readings: Readings,
  drawMark: DrawMark,
  drawLabel: DrawLabel,
  window: ChartWindow,
) =>
  points(
    groupDataByDateRange(readings, window).map(week => ({ ...week, label: dateFomatMonthDate(week.end) })),
    drawMark,
    drawLabel,
  );

export const construct6MonthDataBM = (
  readings: Readings,
  drawMark: DrawMark,
  drawLabel: DrawLabel,
  window: ChartWindow,
) => points(sixMonthsOf(readings, window), drawMark, drawLabel);
