/*
 * Draws four identical rows of a circle and two bars; the circle is 32 wide, like the picture in
 * `SuggestionRow`.
 */
import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';

const row: SkeletonShape = [
  { width: 32, height: 32, borderRadius: 16 },
  [
    { width: 200, height: 16 },
    { width: 120, height: 12 },
  ],
];

/** Placeholders for suggestions that are loading. */
export const SuggestionsSkeleton = () => (
  <Skeleton shapes={[row, row, row, row]} gap={12} style={{ padding: 16 }} />
);
