import type { ChartPoint } from './chartPoints';
import { reduceZerosBetweenNonZeros } from './lines';

/** Where the line passes, from the first reading to the last: nobody knows what was before, and what has come since. */
export function lineThrough(points: readonly Pick<ChartPoint, 'value' | 'hideDataPoint'>[]) {
  const isMeasured = ({ hideDataPoint }: Pick<ChartPoint, 'hideDataPoint'>) => !hideDataPoint;
  const [first, last] = [points.findIndex(isMeasured), points.findLastIndex(isMeasured)];
  return reduceZerosBetweenNonZeros(points)
    .map(({ value }, index) => ({ index, value: Number(value) }))
    .filter(({ index }) => first >= 0 && index >= first && index <= last);
}
