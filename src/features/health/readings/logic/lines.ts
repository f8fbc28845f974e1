import { chartLine } from '@/base/theme/vitals';
import type { Danger } from '../../logic/bands';
import { bandOf, dangerShown, type ShownBand } from '../../logic/bandsShown';
import { weekdayOf } from './buckets';
import type { ChartPoint } from './chartPoints';
import type { Period } from './periods';

type Height = Pick<ChartPoint, 'value'>;
const isThere = ({ value }: Height) => value !== 0;

/** Gives points without a reading the height at which the line passes them. */
export function reduceZerosBetweenNonZeros<Point extends Height>(points: readonly Point[]): Point[] {
  return points.map((point, index) => {
    if (isThere(point)) return point;
    const before = points.slice(0, index).findLastIndex(isThere);
    const after = points.findIndex((other, at) => at > index && isThere(other));
    const [from, to] = [points[before]?.value, points[after]?.value];
    if (from === undefined || to === undefined) return { ...point, value: from ?? to ?? '' };
    const share = (index - before) / (after - before);
    return { ...point, value: Number(from) + share * (Number(to) - Number(from)) };
  });
}

type Drawn = Pick<ChartPoint, 'value' | 'hideDataPoint'>;
const isAlone = (points: readonly Drawn[]) =>
  points.filter(point => isThere(point) && !point.hideDataPoint).length === 1;

/** Count the points before their gaps are filled: a single reading is drawn without a line. */
export const lineColour = (points: readonly Drawn[]) => chartLine[isAlone(points) ? 'hidden' : 'shown'];

const levels = { veryLow: 'Low', low: 'Low', veryHigh: 'High' } satisfies Record<Danger, string>;

/** The colour of a point is that of its band in the legend, or else what is low looks high. Dangers without one are red. */
export const pointColour = (bands: readonly ShownBand[], { status, danger }: Partial<ChartPoint>) =>
  bandOf(bands, danger ? levels[danger] : status)?.color ?? (danger && dangerShown(danger).color);

/**
 * The point that a chart keeps in sight at its end, by its label.
 * @public
 */
export function identifyMargin(points: readonly Pick<ChartPoint, 'label'>[], period: Period) {
  if (period === 'Monthly') return points.at(-1)?.label;
  const wanted = period === 'Daily' ? 'Night' : weekdayOf(new Date());
  return points.find(({ label }) => label === wanted)?.label;
}

interface Wanted {
  start?: number;
  end?: number;
  /** Asks for the colour of the line in place of points. */
  isColor?: boolean;
}

/**
 * The points between two heights, or the colour of the line through all.
 * @public
 */
export const constructDataSets = (
  points: readonly ChartPoint[],
  { start = 0, end = 0, isColor = false }: Wanted,
) =>
  isColor
    ? chartLine[isAlone(points) ? 'white' : 'shown']
    : points.filter(({ value }) => Number(value) >= start && Number(value) <= end);
