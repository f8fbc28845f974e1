import { Skeleton } from '@/components/loaders/Skeleton';

/** The outlines of a product's page: its picture, its name, its price and what follows. */
export const ProductSkeleton = () => (
  <Skeleton
    gap={12}
    shapes={[
      { height: 280, borderRadius: 12 },
      { width: 76, height: 12 },
      { height: 44 },
      [
        { width: 110, height: 28 },
        { width: 60, height: 16 },
      ],
      { height: 44 },
      { height: 104 },
      { height: 100 },
    ]}
  />
);
