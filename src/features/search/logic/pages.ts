/** Shown in place of left-out page numbers. */
export const GAP = '…';

const range = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

/** The page numbers of a long list. Shows `siblings` pages beside the current one (counted from 0), and gaps for others. */
export function getPagination(totalItems: number, pageSize: number, siblings: number, current: number) {
  const last = Math.ceil(totalItems / pageSize);
  if (last <= siblings + 3) return range(1, last);
  const [start, end] = [Math.max(current - siblings, 1), Math.min(current + siblings, last)];
  const runLength = 3 * siblings;
  if (start <= 1) return [...range(1, runLength), GAP, last];
  if (end >= last - 1) return [1, GAP, ...range(last - runLength + 1, last)];
  return [1, GAP, ...range(start + 1, end), GAP, last];
}
