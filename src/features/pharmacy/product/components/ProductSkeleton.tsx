import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';

const title = { borderRadius: 6 };
const atEnd = { marginStart: 'auto' } as const;

/** The parts that the product's card would fill: the picture with its dots, the name and the price. */
const known: readonly SkeletonShape[] = [
  { height: 280, borderRadius: 12 },
  [
    { ...atEnd, width: 25, height: 4 },
    { width: 10, height: 4 },
    { marginEnd: 'auto', width: 10, height: 4 },
  ],
  { ...title, width: 76, height: 12 },
  { ...title, height: 50 },
  [
    { width: 110, height: 28 },
    { width: 60, height: 15 },
    { ...title, ...atEnd, width: 110, height: 36 },
  ],
];

/** The parts around the price. */
const marks: readonly SkeletonShape[] = [
  { width: 150, height: 16 },
  [
    { width: 140, height: 24 },
    { ...atEnd, width: 120, height: 16 },
  ],
];

const sections: readonly SkeletonShape[] = [44, 104, 100, 56, 78].map(height => ({ height }));

/** The outlines of a product's page, or with `isBegun` only those of the parts below the card's data. */
export const ProductSkeleton = ({ isBegun = false }) => (
  <Skeleton gap={12} shapes={isBegun ? sections : [...known, ...marks, ...sections]} />
);
