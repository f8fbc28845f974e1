/*
 * Checks that getLinePoints drops the unmeasured ends of a line and fills inner gaps evenly, such
 * as 8 between 5 and 11.
 */
import { getLinePoints } from './getLinePoints';

test.each([
  [
    [0, 0, 5, 0, 11, 0],
    [
      [2, 5],
      [3, 8],
      [4, 11],
    ],
  ],
  [[0, 0, 0, 0, 96, 0, 0], [[4, 96]]],
  [[0, 0], []],
])('the line through %j starts at the first reading and ends at the last one', (measured, drawn) => {
  const points = measured.map(value => ({ value, hideDataPoint: !value }));
  expect(getLinePoints(points).map(({ index, value }) => [index, value])).toEqual(drawn);
});
