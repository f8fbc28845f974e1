import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';

const title = { borderRadius: 6 };
const alignEnd = { marginStart: 'auto' } as const;

/** The parts that the data of the product's card fills: the picture with its dots, the name and the price. */
const cardShapes: readonly SkeletonShape[] = [
  { height: 280, borderRadius: 12 },
  [
    { ...alignEnd, width: 25, height: 4 },
    { width: 10, height: 4 },
    { marginEnd: 'auto', width: 10, height: 4 },
  ],
  { ...title, width: 76, height: 12 },
  { ...title, height: 50 },
  [
    { width: 110, height: 28 },
    { width: 60, height: 15 },
    { ...title, ...alignEnd, width: 110, height: 36 },
  ],
];

/** The parts around the price. */
const priceShapes: readonly SkeletonShape[] = [
  { width: 150, height: 16 },
  [
    { width: 140, height: 24 },
    { ...alignEnd, width: 120, height: 16 },
  ],
];

const sections: readonly SkeletonShape[] = [44, 104, 100, 56, 78].map(height => ({ height }));

/** The placeholder of a product's page. With `hasCardData`, only of the parts below the data of the card. */
export const ProductSkeleton = ({ hasCardData = false }) => (
  <Skeleton gap={12} shapes={hasCardData ? sections : [...cardShapes, ...priceShapes, ...sections]} />
);
