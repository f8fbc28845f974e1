import type { SkeletonShape } from '@/components/loaders/Skeleton';

const createLine = (width: `${number}%`, height: number): SkeletonShape => ({ width, height });

/** The skeleton of a doctor's card. */
export const doctorCardShapes: readonly SkeletonShape[] = [
  [
    { width: 64, height: 64, borderRadius: 32 },
    [
      { width: 180, height: 18 },
      { width: 120, height: 14 },
    ],
  ],
  createLine('100%', 72),
];
export const clinicCardShapes: readonly SkeletonShape[] = [{ width: '100%', height: 116, borderRadius: 12 }];
