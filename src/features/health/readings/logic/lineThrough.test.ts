/*
 * Checks that lineThrough keeps the original indexes when it cuts off unmeasured ends, so a lone
 * 96 stays at index 4.
 */
import { lineThrough } from './lineThrough';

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
])('what nobody measured before and after %j isn’t drawn', (measured, drawn) => {
  const points = measured.map(value => ({ value, hideDataPoint: !value }));
  expect(lineThrough(points).map(({ index, value }) => [index, value])).toEqual(drawn);
});
