import {
  FLAG_KEY_OBJ_KEYS,
  FLAG_KEYS,
  INSIDER_PAGE_KEYS,
  FLAGSMITH_FLAGS,
  useEndFlagObject,
} from '@/base/helpers/flags';
import type { ProductDetails } from '../../data/types';
import type { CarouselRecord } from '../../logic/readCarousel';

type Shown = Pick<ProductDetails, 'sku' | 'brandDetails' | 'categoryPathDetail' | 'categoryDetails'>;
type Titles = { en?: string; ar?: string };

/** A substitute shows more of the product's own brand or category, which takes the place of "{}" in its title. */
function substituteFor(product: Shown, fallBack: NonNullable<CarouselRecord['fallBack']>) {
  const category = product.categoryPathDetail?.at(-1);
  const { brandId, brandName } = product.brandDetails ?? {};
  const own =
    fallBack.type === 'brand'
      ? { id: brandId, name: brandName }
      : fallBack.type === 'category'
        ? { id: category?.id, name: category?.name }
        : undefined;
  if (!own) return fallBack;
  if (!own.id) return { ...fallBack, active: false, isFallback: true };
  const titled = ([language, words]: [string, string | undefined]) => [
    language,
    // A function, since `replace` would interpret a "$" in the name.
    words?.replace('{}', () => own.name ?? ''),
  ];
  const title = Object.fromEntries(Object.entries((fallBack.title ?? {}) as Titles).map(titled));
  return { ...fallBack, id: own.id, title, isFallback: true };
}

/** Whether any row has somewhere to take its products from. What is no list has none. */
export const hasActiveCarousels = (records?: readonly CarouselRecord[] | null) =>
  Array.isArray(records) &&
  (records as readonly CarouselRecord[]).some(({ insiderRecommendation, velmoRecommendation, fallBack }) =>
    [insiderRecommendation, velmoRecommendation, fallBack].some(source => source?.active),
  );

/**
 * The configured rows below a product. The first record isn't a row: if its substitute has no id, no rows are shown.
 */
export function constructPdpCarouselArray(configured: unknown, product: Shown): CarouselRecord[] {
  if (!Array.isArray(configured)) return [];
  const records = (configured as CarouselRecord[]).map((record): CarouselRecord => ({
    ...record,
    ...(record.fallBack && { fallBack: substituteFor(product, record.fallBack) }),
    recommendationData: record.isData
      ? {}
      : { categoryList: product.categoryDetails?.[1]?.categoryName ?? '', productIds: product.sku },
  }));
  return records[0]?.fallBack?.id && hasActiveCarousels(records) ? records.slice(1) : [];
}

const pageKeys = [FLAG_KEYS.INSIDER, FLAG_KEY_OBJ_KEYS.insider.PDP] as const;

/** Nothing where editors have set no rows. */
export function useCarouselRecords(product: Shown) {
  const configured = useEndFlagObject({
    flag: FLAGSMITH_FLAGS.AE_NATIVE_CONFIG,
    keys: [...pageKeys, INSIDER_PAGE_KEYS.DEFAULT],
  });
  return configured === undefined ? undefined : constructPdpCarouselArray(configured, product);
}

/** What is offered to somebody who has just put a product into the cart. */
export const useUpselling = (): CarouselRecord | undefined =>
  useEndFlagObject({
    flag: FLAGSMITH_FLAGS.AE_NATIVE_CONFIG,
    keys: [...pageKeys, INSIDER_PAGE_KEYS.UPSELLING_BOTTOM_SHEET],
  });
