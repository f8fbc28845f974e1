import { Skeleton } from './Skeleton';

// Narrower where four don't fit.
const slot = { flexShrink: 1, width: 86, height: 21, borderRadius: 5 };

/** Stands in for the choice of a time while the slots load: a heading, a row of slots, a line of text. */
export const SkeletonPlaceholdersTimeComponent = () => (
  <Skeleton
    gap={5}
    shapes={[
      { width: 185, height: 18, marginTop: 25, marginBottom: 16 },
      [slot, slot, slot, slot],
      { width: 227, height: 21, marginVertical: 16 },
    ]}
    style={{ paddingHorizontal: 16 }}
  />
);
