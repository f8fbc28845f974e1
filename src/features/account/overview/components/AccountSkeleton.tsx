/*
 * Reserves space for a card 88 high, four equally wide tiles and four menu lines, each made of a
 * 24 by 24 circle and a bar.
 */
import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';

const line: SkeletonShape = [
  { width: 24, height: 24, borderRadius: 12 },
  { width: 200, height: 16 },
];
const tile: SkeletonShape = { flex: 1, height: 79, borderRadius: 12 };

/** Shown while the account page loads. */
export const AccountSkeleton = () => (
  <Skeleton
    gap={16}
    shapes={[{ height: 88, borderRadius: 16 }, [tile, tile, tile, tile], line, line, line, line]}
    style={{ padding: 16 }}
  />
);
