import { dateFomatMonthDate } from '@/base/helpers/dates';
import type { BodyReading, Reading } from '../../data/readings';
import { selectMostDangerous, type Danger } from '../../logic/bands';
import { getLatestDate, sectionsOf, type ChartWindow } from './chartSections';
import type { Period } from './periods';

/** A point of a chart. */
export interface ChartPoint {
  /** The height of the point, or "" if nothing was ever measured. */
  value: number | '';
  /** The second value of the same reading. */
  lower?: number;
  label: string;
  /** Nothing was measured at this time: the line continues, but the point isn't drawn. */
  hideDataPoint: boolean;
  status?: string;
  color?: string;
  danger?: Danger;
  /** The measured value and its time. An average has no time. */
  text?: string;
  when?: string;
  /** The number of readings that the point represents. */
  count: number;
}

/** A reading with its meaning, as the chart shows it. */
export interface GradedReading {
  /** The height of the point. */
  value: number;
  lower?: number;
  text: string | number;
  status: string;
  color: string;
  danger?: Danger;
}

/**
 * Returns a point for each section of the chart, from its latest reading. With `dangersFirst`, only the most dangerous
 * readings of the section count. Readings without a grade are left out.
 */
export const latestPoints = <ReadingType extends Reading>(
  readings: readonly ReadingType[],
  period: Period,
  window: ChartWindow,
  grade: (reading: ReadingType) => GradedReading | undefined,
  dangersFirst = false,
): ChartPoint[] =>
  sectionsOf(readings, period, window).map(({ label, formatTime, ...section }) => {
    // Readings without a grade, such as impossible ones, don't hide the others.
    const readings = section.readings.filter(grade);
    const candidates = dangersFirst
      ? selectMostDangerous(readings, candidate => grade(candidate)?.danger)
      : readings;
    const reading = getLatestDate(candidates);
    const graded = reading && grade(reading);
    if (!graded) return { value: 0, label, status: 'No Data', hideDataPoint: true, count: 0 };
    return {
      ...graded,
      label,
      // Only the yearly chart uses the stored status of a reading.
      status: (period === 'Yearly' && reading.status) || graded.status,
      hideDataPoint: false,
      text: String(graded.text),
      when: formatTime(reading.timestamp),
      count: readings.length,
    };
  });

/** Returns a point for each section, with its average weight. It keeps 100 grams, because they matter for a baby. */
export const averagePoints = (
  readings: readonly BodyReading[],
  period: Period,
  window: ChartWindow,
): ChartPoint[] =>
  sectionsOf(readings, period, window).map(({ label, lastDay, readings: measurements }) => {
    const count = measurements.length;
    const sum = measurements.reduce((total, { weight }) => total + Number(weight), 0);
    const value = count && Math.round((sum / count) * 10) / 10;
    return {
      value,
      label: lastDay ? dateFomatMonthDate(lastDay) : label,
      hideDataPoint: !count,
      text: count ? String(value) : undefined,
      count,
    };
  });
