/*
 * Checks that touch areas cover the whole width and meet halfway between visible points.
 */
import { touchAreas } from './touchAreas';

test.each([
  ['beside each other', 'xx', [0, 0.5, 0.5, 1]],
  ['with a gap between them', 'x--x', [0, 0.5, 0.5, 1]],
  ['alone', '--x-', [0, 1]],
  ['that nothing was measured for', '--', []],
])('a touch selects the nearest point, for points %s', (_, points, edges) => {
  // For `x--x`, the border is (0 + 3 + 1) / 2 / 4 = 0.5.
  const areas = touchAreas([...points].map(point => ({ hideDataPoint: point === '-' })));
  expect(areas.flatMap(({ from, to }) => [from, to])).toEqual(edges);
});
