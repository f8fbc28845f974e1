import { Skeleton } from './Skeleton';

// Narrower where four don't fit.
const slot = { flexShrink: 1, width: 86, height: 21, borderRadius: 5 };

/** Stands in for days and times while they load: a heading, a row of times, a line of text. */
export const SkeletonPlaceholdersTimeComponent = () => (
  <Skeleton
    gap={16}
    shapes={[{ width: 185, height: 18 }, [slot, slot, slot, slot], { width: 227, height: 21 }]}
  />
);
