import { Skeleton, type Shape } from '@/components/loaders/Skeleton';

const repeat = (count: number, shape: Shape): Shape[] => Array.from({ length: count }, () => shape);

const title = { width: 140, height: 18, borderRadius: 6 };
const circle = { width: 82, height: 82, marginHorizontal: 5, borderRadius: 41 };
const name = { alignSelf: 'center', width: 64, height: 14 } as const;
const card = { width: 176, height: 322, borderRadius: 12 };
const inset = { paddingHorizontal: 16 };

/** The outlines of products beside each other, with their title. */
export const ProductRowSkeleton = () => (
  <Skeleton gap={8} shapes={[{ ...title, marginTop: 13, marginBottom: 5 }, repeat(3, card)]} style={inset} />
);

/** Those of a page of offers: what turns above, and parts of the shop below. */
export const LandingPageSkeleton = () => (
  <Skeleton
    gap={16}
    shapes={[
      { aspectRatio: 2.2, borderRadius: 8 },
      { ...title, marginTop: 24 },
      ...repeat(2, repeat(3, [circle, name])),
    ]}
    style={inset}
  />
);

/** Those of brands. */
export const BrandsSkeleton = () => (
  <Skeleton
    gap={12}
    shapes={repeat(5, repeat(3, { flex: 1, height: 72, marginBottom: 4, borderRadius: 8 }))}
  />
);

/** Those of all categories: the parts of the shop, and what is in the first one. */
export const CategoriesSkeleton = () => (
  <Skeleton
    gap={16}
    shapes={[
      [
        repeat(9, { width: 92, height: 20, marginVertical: 14, borderRadius: 6 }),
        [title, ...repeat(2, repeat(2, [circle, name])), title, ...repeat(2, repeat(2, [circle, name]))],
      ],
    ]}
    style={{ padding: 16 }}
  />
);
