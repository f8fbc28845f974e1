import {
  FLAG_KEY_OBJ_KEYS,
  FLAG_KEYS,
  INSIDER_PAGE_KEYS,
  FLAGSMITH_FLAGS,
  useEndFlagObject,
} from '@/base/helpers/flags';
import type { ProductDetails } from '../../data/types';
import type { CarouselRecord } from '../../logic/readCarousel';

type PageProduct = Pick<ProductDetails, 'sku' | 'brandDetails' | 'categoryPathDetail' | 'categoryDetails'>;
type Titles = { en?: string; ar?: string };

/** A substitute row shows the brand or category of the page's product. Its name replaces "{}" in the title. */
function fillSubstitute(product: PageProduct, fallBack: NonNullable<CarouselRecord['fallBack']>) {
  const category = product.categoryPathDetail?.at(-1);
  const { brandId, brandName } = product.brandDetails ?? {};
  const source =
    fallBack.type === 'brand'
      ? { id: brandId, name: brandName }
      : fallBack.type === 'category'
        ? { id: category?.id, name: category?.name }
        : undefined;
  if (!source) return fallBack;
  if (!source.id) return { ...fallBack, active: false, isFallback: true };
  const fillTitle = ([language, text]: [string, string | undefined]) => [
    language,
    // Pass a function, since `replace` would interpret a "$" in the name.
    text?.replace('{}', () => source.name ?? ''),
  ];
  const title = Object.fromEntries(Object.entries((fallBack.title ?? {}) as Titles).map(fillTitle));
  return { ...fallBack, id: source.id, title, isFallback: true };
}

/** Whether any row has an active source of products. False if the records aren't a list. */
export const hasActiveCarousels = (records?: readonly CarouselRecord[] | null) =>
  Array.isArray(records) &&
  (records as readonly CarouselRecord[]).some(({ insiderRecommendation, velmoRecommendation, fallBack }) =>
    [insiderRecommendation, velmoRecommendation, fallBack].some(source => source?.active),
  );

/**
 * The configured rows of a product's page. The first record isn't a row: if its substitute has no id, there are no
 * rows.
 */
export function constructPdpCarouselArray(configured: unknown, product: PageProduct): CarouselRecord[] {
  if (!Array.isArray(configured)) return [];
  const records = (configured as CarouselRecord[]).map((record): CarouselRecord => ({
    ...record,
    ...(record.fallBack && { fallBack: fillSubstitute(product, record.fallBack) }),
    recommendationData: record.isData
      ? {}
      : { categoryList: product.categoryDetails?.[1]?.categoryName ?? '', productIds: product.sku },
  }));
  return records[0]?.fallBack?.id && hasActiveCarousels(records) ? records.slice(1) : [];
}

const pageKeys = [FLAG_KEYS.INSIDER, FLAG_KEY_OBJ_KEYS.insider.PDP] as const;

/** The configured rows of a product's page, or undefined without a configuration. */
export function useCarouselRecords(product: PageProduct) {
  const configured = useEndFlagObject({
    flag: FLAGSMITH_FLAGS.AE_NATIVE_CONFIG,
    keys: [...pageKeys, INSIDER_PAGE_KEYS.DEFAULT],
  });
  return configured === undefined ? undefined : constructPdpCarouselArray(configured, product);
}

/** The products that a buyer is offered after adding a product to the cart. */
export const useUpselling = (): CarouselRecord | undefined =>
  useEndFlagObject({
    flag: FLAGSMITH_FLAGS.AE_NATIVE_CONFIG,
    keys: [...pageKeys, INSIDER_PAGE_KEYS.UPSELLING_BOTTOM_SHEET],
  });
