import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';

const row: readonly SkeletonShape[] = [
  [
    [
      { width: 140, height: 16 },
      { width: 200, height: 12 },
    ],
    { marginStart: 'auto', width: 56, height: 16 },
  ],
];

/** The placeholder for the delivery address until the address is known. */
export const DeliveryAddressShimmer = () => <Skeleton shapes={row} />;
