import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';
import { productSkeletons } from '../../shared/productSkeletons';

const repeat = (count: number, shape: SkeletonShape): SkeletonShape[] =>
  Array.from({ length: count }, () => shape);

const title = { width: 140, height: 18, borderRadius: 6 };
const circle = { width: 82, height: 82, marginHorizontal: 5, borderRadius: 41 };
const name = { alignSelf: 'center', width: 64, height: 14 } as const;
const inset = { paddingHorizontal: 16 };

/** The placeholder of a product row with its title. */
export const ProductRowSkeleton = () => (
  <Skeleton
    gap={8}
    shapes={[{ ...title, marginTop: 13, marginBottom: 5 }, repeat(3, productSkeletons.large)]}
    style={inset}
  />
);

/** The width of the banners on a page with offers, divided by their height. */
export const LANDING_BANNER_RATIO = 1.78;

/** The placeholder of a page with offers: the carousel, and the categories below it. */
export const LandingPageSkeleton = () => (
  <Skeleton
    gap={16}
    shapes={[
      { aspectRatio: LANDING_BANNER_RATIO, borderRadius: 8 },
      { ...title, marginTop: 24 },
      ...repeat(2, repeat(3, [circle, name])),
    ]}
    style={inset}
  />
);

/** The placeholder of the brands. */
export const BrandsSkeleton = () => (
  <Skeleton
    gap={12}
    shapes={repeat(5, repeat(3, { flex: 1, height: 72, marginBottom: 4, borderRadius: 8 }))}
  />
);

/** The placeholder of the page with all categories: the menu at the side, and the content of the first category. */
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
