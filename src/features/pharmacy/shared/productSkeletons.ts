import type { SkeletonShape } from '@/components/loaders/Skeleton';

/** The placeholders for a product's card: its picture, texts and button. */
const card = (width: number, pictureHeight: number): SkeletonShape => [
  { width, height: pictureHeight, borderRadius: 12 },
  { width, height: 14 },
  { width: width / 2, height: 14 },
  { width: width / 3, height: 16 },
  { width, height: 46, borderRadius: 23 },
];

/** The placeholders for the cards in a row, by size. */
export const productSkeletons = {
  large: card(176, 208),
  small: card(152, 176),
  micro: [
    { width: 104, height: 104, borderRadius: 12 },
    { width: 60, height: 20 },
  ],
};
