import { chartLine } from '@/base/theme/vitals';
import type { Danger } from '../../logic/bands';
import { getBandDisplay, getDangerDisplay, type BandConfig } from '../../logic/readingDisplay';
import type { ChartPoint } from './chartPoints';
import { weekdayOf } from './chartSections';
import type { Period } from './periods';

type PointHeight = Pick<ChartPoint, 'value'>;
const hasValue = ({ value }: PointHeight) => value !== 0;

/** Gives points without a reading the height of the line at this place. */
export function reduceZerosBetweenNonZeros<Point extends PointHeight>(points: readonly Point[]): Point[] {
  return points.map((point, index) => {
    if (hasValue(point)) return point;
    const previousIndex = points.slice(0, index).findLastIndex(hasValue);
    const nextIndex = points.findIndex(
      (candidate, candidateIndex) => candidateIndex > index && hasValue(candidate),
    );
    const [from, to] = [points[previousIndex]?.value, points[nextIndex]?.value];
    if (from === undefined || to === undefined) return { ...point, value: from ?? to ?? '' };
    const share = (index - previousIndex) / (nextIndex - previousIndex);
    return { ...point, value: Number(from) + share * (Number(to) - Number(from)) };
  });
}

type DrawnPoint = Pick<ChartPoint, 'value' | 'hideDataPoint'>;
const hasSingleReading = (points: readonly DrawnPoint[]) =>
  points.filter(point => hasValue(point) && !point.hideDataPoint).length === 1;

/** Pass the points before their gaps are filled: a single reading is drawn without a line. */
export const lineColour = (points: readonly DrawnPoint[]) =>
  chartLine[hasSingleReading(points) ? 'hidden' : 'shown'];

const legendStatuses = { veryLow: 'Low', low: 'Low', veryHigh: 'High' } satisfies Record<Danger, string>;

/**
 * Returns the colour of a point's band in the legend. A dangerous reading counts as "Low" or "High" there, so that a
 * low one doesn't look high. If the legend has no such band, the point is red.
 */
export const pointColour = (bands: readonly BandConfig[], { status, danger }: Partial<ChartPoint>) =>
  getBandDisplay(bands, danger ? legendStatuses[danger] : status)?.color ??
  (danger && getDangerDisplay(danger).color);

/**
 * Returns the label of the point that stays visible at the end of the chart.
 * @public
 */
export function identifyMargin(points: readonly Pick<ChartPoint, 'label'>[], period: Period) {
  if (period === 'Monthly') return points.at(-1)?.label;
  const lastLabel = period === 'Daily' ? 'Night' : weekdayOf(new Date());
  return points.find(({ label }) => label === lastLabel)?.label;
}

interface DataSetOptions {
  start?: number;
  end?: number;
  /** Returns the colour of the line instead of the points. */
  isColor?: boolean;
}

/**
 * Returns the points between two heights, or the colour of the line through all points.
 * @public
 */
export const constructDataSets = (
  points: readonly ChartPoint[],
  { start = 0, end = 0, isColor = false }: DataSetOptions,
) =>
  isColor
    ? chartLine[hasSingleReading(points) ? 'white' : 'shown']
    : points.filter(({ value }) => Number(value) >= start && Number(value) <= end);
