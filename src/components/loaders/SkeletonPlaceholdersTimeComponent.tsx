import { Skeleton } from './Skeleton';

// The shapes shrink if four of them don't fit.
const slot = { flexShrink: 1, width: 86, height: 21, borderRadius: 5 };

/** The skeleton of days and times: a heading, a row of times, a line of text. */
export const SkeletonPlaceholdersTimeComponent = () => (
  <Skeleton
    gap={16}
    shapes={[{ width: 185, height: 18 }, [slot, slot, slot, slot], { width: 227, height: 21 }]}
  />
);
