import { reduceZerosBetweenNonZeros } from './chartLines';
import type { ChartPoint } from './chartPoints';

/** Returns the points of the line, from the first to the last reading. The values before and after are unknown. */
export function getLinePoints(points: readonly Pick<ChartPoint, 'value' | 'hideDataPoint'>[]) {
  const isMeasured = ({ hideDataPoint }: Pick<ChartPoint, 'hideDataPoint'>) => !hideDataPoint;
  const [first, last] = [points.findIndex(isMeasured), points.findLastIndex(isMeasured)];
  return reduceZerosBetweenNonZeros(points)
    .map(({ value }, index) => ({ index, value: Number(value) }))
    .filter(({ index }) => first >= 0 && index >= first && index <= last);
}
