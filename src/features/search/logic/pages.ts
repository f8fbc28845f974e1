/** A gap between page numbers. */
export const GAP = '…';

const from = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

/** The numbers of a page bar, the present page (counted from 0) with `siblings` beside it, and gaps for the rest. */
export function getPagination(totalItems: number, pageSize: number, siblings: number, current: number) {
  const last = Math.ceil(totalItems / pageSize);
  if (last <= siblings + 3) return from(1, last);
  const [start, end] = [Math.max(current - siblings, 1), Math.min(current + siblings, last)];
  const run = 3 * siblings;
  if (start <= 1) return [...from(1, run), GAP, last];
  if (end >= last - 1) return [1, GAP, ...from(last - run + 1, last)];
  return [1, GAP, ...from(start + 1, end), GAP, last];
}
