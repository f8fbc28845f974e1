/*
 * Checks page numbers and gaps; `pages * 10 - 3` items leave the last page partly filled, which
 * covers rounding up.
 */
import { getPagination } from './pages';

test.each([
  [10, 0, '1 2 3 … 10'],
  [10, 2, '1 2 3 … 10'],
  [10, 3, '1 … 3 4 … 10'],
  [10, 6, '1 … 6 7 … 10'],
  [10, 8, '1 … 8 9 10'],
  [5, 3, '1 … 3 4 5'],
  [4, 0, '1 2 3 4'],
  [1, 0, '1'],
])('a list with %i pages, open at index %i, shows the page numbers %s', (pages, current, numbers) =>
  expect(getPagination(pages * 10 - 3, 10, 1, current).join(' ')).toBe(numbers),
);
