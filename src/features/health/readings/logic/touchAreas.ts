/**
 * Returns where a touch selects which point, as parts of the chart's width from 0 to 1. The border between two visible
 * points is halfway between them.
 */
export function touchAreas(points: readonly { hideDataPoint: boolean }[]) {
  const visibleIndexes = points.flatMap(({ hideDataPoint }, index) => (hideDataPoint ? [] : [index]));
  return visibleIndexes.map((index, position) => {
    const edge = (next: number | undefined, end: number) =>
      next === undefined ? end : (index + next + 1) / 2 / points.length;
    return { index, from: edge(visibleIndexes[position - 1], 0), to: edge(visibleIndexes[position + 1], 1) };
  });
}
