import { Skeleton, type Shape } from '@/components/loaders/Skeleton';

const row: readonly Shape[] = [
  [
    [
      { width: 140, height: 16 },
      { width: 200, height: 12 },
    ],
    { marginStart: 'auto', width: 56, height: 16 },
  ],
];

/** Keeps the place of the delivery address until it is known. */
export const DeliveryAddressShimmer = () => <Skeleton shapes={row} />;
