/** From where to where across a chart, from 0 to 1, a finger finds a point: halfway to the next one that is drawn. */
export function touchAreas(points: readonly { hideDataPoint: boolean }[]) {
  const drawn = points.flatMap(({ hideDataPoint }, index) => (hideDataPoint ? [] : [index]));
  return drawn.map((index, place) => {
    const edge = (next: number | undefined, end: number) =>
      next === undefined ? end : (index + next + 1) / 2 / points.length;
    return { index, from: edge(drawn[place - 1], 0), to: edge(drawn[place + 1], 1) };
  });
}
