import { DEFINED_NAME } from '@/base/analytics/names/pharmacyNames';
import { store } from '@/base/store/handle';
import { isRTL } from '@/base/texts/language';
import { sendRequest } from '@/server/network/wrapper';
import { cartInfoSelector } from '../data/localCart';
import { getProductsFromCommonCarousel } from '../data/products';
import type { PharmacyProduct } from '../data/types';
import type { ProductListParams } from './productSource';

/** Where the products of a row come from: a category, a brand, or a set that the shop has put together. */
interface Source {
  id?: string | number;
  sourceId?: string | number;
  type?: string;
  source?: string;
  title?: string | { en?: string; ar?: string } | null;
  active?: boolean;
  isFallback?: boolean;
}

/** A row as an editor has put it on a page. */
export interface CarouselRecord extends Source {
  secondaryTitle?: string;
  bgColor?: string;
  /** The link to all products, if it isn't the list from which the row comes. */
  linkMobileViewAll?: string;
  /** The products themselves, if they needn't be read. */
  data?: PharmacyProduct[];
  velmoRecommendation?: Source;
  insiderRecommendation?: Source;
  fallBack?: Source;
  source_id?: string | number;
  source_type?: string;
  /** Further parameters for a recommended category. */
  recommendationData?: Record<string, string>;
  /** The source doesn't depend on the product below which the row is shown. */
  isData?: boolean;
}

export interface ProductRow {
  title?: string;
  products: PharmacyProduct[];
  /** The list whose first products are in the row. */
  whole?: ProductListParams;
  /** The shop wants a link to the whole list. Rows of editors have their own setting. */
  showViewAll?: boolean;
}

/** A substitute row is shown only with at least this many products. */
const LEAST = 5;

const isReady = (source?: Source) => Boolean(source?.id && source.active);

function sourceOf(record: CarouselRecord): Source {
  const { velmoRecommendation, insiderRecommendation, fallBack, source_id, source_type } = record;
  if (isReady(velmoRecommendation)) return velmoRecommendation!;
  if (isReady(fallBack)) return fallBack!;
  if (source_id) return { id: source_id, type: source_type };
  return insiderRecommendation?.id ? insiderRecommendation : record;
}

const wordsOf = (title: Source['title']) =>
  typeof title === 'object' ? title?.[isRTL() ? 'ar' : 'en'] : title;

/** What an editor has called a row. */
export const titleOf = ({ title }: CarouselRecord) => wordsOf(title);

const types: Record<string, string> = {
  [DEFINED_NAME.CATEGORY_ID]: DEFINED_NAME.CATEGORY,
  [DEFINED_NAME.BRAND_ID]: DEFINED_NAME.BRAND,
};

/** The route parameters for the whole list of a row. */
const wholeOf = (type: string | undefined, id: string | number): ProductListParams =>
  type === DEFINED_NAME.CATEGORY
    ? { item: { categoryId: id } }
    : type === DEFINED_NAME.BRAND
      ? { brandId: id }
      : { offerType: id };

/** Leaves out products that are in the cart, and the one on whose page the row is. */
function notInCart(products: readonly PharmacyProduct[], own?: string) {
  const skus = new Set([...cartInfoSelector(store.getState()).map(({ sku }) => sku), own]);
  return products.filter(({ sku }) => !skus.has(sku));
}

async function read(source: Source, { recommendationData }: CarouselRecord, zone: string) {
  const id = source.sourceId ?? source.id;
  const type = source.source ?? source.type ?? '';
  if (!id) return undefined;
  const more = type === DEFINED_NAME.CATEGORY ? recommendationData : undefined;
  const params = { type: types[type] ?? type, page: 0, pageSize: 10, id, ...more, zone };
  const list = await sendRequest(getProductsFromCommonCarousel, { params });
  return {
    products: notInCart(list.data ?? [], recommendationData?.productIds),
    title: wordsOf(source.title) ?? list.metaData?.name ?? list.title,
    whole: wholeOf(list.type ?? params.type, list.id ?? id),
    showViewAll: list.showViewAll,
  };
}

/** The products of a row, or those of its substitute when it has none. */
export async function readCarousel(record: CarouselRecord, zone: string): Promise<ProductRow> {
  const own = titleOf(record);
  if (record.data) return { title: own, products: notInCart(record.data) };
  const source = sourceOf(record);
  let fault: unknown;
  const found = await read(source, record, zone).catch(error => void (fault = error));
  if (found && found.products.length >= (source.isFallback ? LEAST : 1))
    return { ...found, title: own || found.title };
  if (source.isFallback || !record.fallBack || source === record.fallBack) {
    // An error isn't an empty row: what is on the screen stays.
    if (fault) throw fault;
    return { products: [] };
  }
  const substitute = await read(record.fallBack, record, zone);
  if (!substitute || substitute.products.length < LEAST) return { products: [] };
  return { ...substitute, title: wordsOf(record.fallBack.title) || own || substitute.title };
}
