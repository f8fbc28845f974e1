import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';

const banner = (height: number): SkeletonShape => ({ height, borderRadius: 8 });
const avatar: SkeletonShape = { width: 56, height: 56, borderRadius: 28 };
const lines: SkeletonShape = [
  { width: 101, height: 13 },
  { width: 223, height: 18 },
  { width: 101, height: 16 },
];

/** Placeholder shapes for a page that is loading. */
export const HomepageSkeleton = () => (
  <Skeleton
    gap={16}
    shapes={[banner(186), [avatar, lines], banner(186), banner(154), banner(186)]}
    style={{ flex: 1, padding: 16 }}
  />
);
