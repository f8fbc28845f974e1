import { DEFINED_NAME } from '@/base/analytics/names/pharmacyNames';
import { store } from '@/base/store/store';
import { isRTL } from '@/base/texts/language';
import { sendRequest } from '@/server/network/sendRequest';
import { cartInfoSelector } from '../data/localCart';
import { getProductsFromCommonCarousel } from '../data/products';
import type { PharmacyProduct } from '../data/types';
import type { ProductListParams } from './productSource';

/** Where the products of a row come from: a category, a brand, or a collection of the shop. */
interface Source {
  id?: string | number;
  sourceId?: string | number;
  type?: string;
  source?: string;
  title?: string | { en?: string; ar?: string } | null;
  active?: boolean;
  isFallback?: boolean;
}

/** A row as an editor has configured it. */
export interface CarouselRecord extends Source {
  secondaryTitle?: string;
  bgColor?: string;
  /** The link to all products, if it isn't the list that the row belongs to. */
  linkMobileViewAll?: string;
  /** The products themselves, if they don't have to be read. */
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

/** The products of a row, with the row's title and the route parameters for the whole list. */
export interface ProductRowData {
  title?: string;
  products: PharmacyProduct[];
  /** The route parameters for the list that the row belongs to. */
  listParams?: ProductListParams;
  /** Whether the shop wants a link to the whole list. Rows of editors have a setting of their own. */
  showViewAll?: boolean;
}

/** A substitute row is shown only with at least this many products. */
const MIN_SUBSTITUTE_PRODUCTS = 5;

const isReady = (source?: Source) => Boolean(source?.id && source.active);

function sourceOf(record: CarouselRecord): Source {
  const { velmoRecommendation, insiderRecommendation, fallBack, source_id, source_type } = record;
  if (isReady(velmoRecommendation)) return velmoRecommendation!;
  if (isReady(fallBack)) return fallBack!;
  if (source_id) return { id: source_id, type: source_type };
  return insiderRecommendation?.id ? insiderRecommendation : record;
}

const localizeTitle = (title: Source['title']) =>
  typeof title === 'object' ? title?.[isRTL() ? 'ar' : 'en'] : title;

/** The title that an editor has given to a row. */
export const titleOf = ({ title }: CarouselRecord) => localizeTitle(title);

const typesOfIds: Record<string, string> = {
  [DEFINED_NAME.CATEGORY_ID]: DEFINED_NAME.CATEGORY,
  [DEFINED_NAME.BRAND_ID]: DEFINED_NAME.BRAND,
};

/** The route parameters for the whole list of a row. */
const getListParams = (type: string | undefined, id: string | number): ProductListParams =>
  type === DEFINED_NAME.CATEGORY
    ? { item: { categoryId: id } }
    : type === DEFINED_NAME.BRAND
      ? { brandId: id }
      : { offerType: id };

/** Leaves out products that are in the cart, and the product on whose page the row is. */
function notInCart(products: readonly PharmacyProduct[], openSku?: string) {
  const skus = new Set([...cartInfoSelector(store.getState()).map(({ sku }) => sku), openSku]);
  return products.filter(({ sku }) => !skus.has(sku));
}

async function readSource(source: Source, { recommendationData }: CarouselRecord, zone: string) {
  const id = source.sourceId ?? source.id;
  const type = source.source ?? source.type ?? '';
  if (!id) return undefined;
  const extraParams = type === DEFINED_NAME.CATEGORY ? recommendationData : undefined;
  const params = { type: typesOfIds[type] ?? type, page: 0, pageSize: 10, id, ...extraParams, zone };
  const list = await sendRequest(getProductsFromCommonCarousel, { params });
  return {
    products: notInCart(list.data ?? [], recommendationData?.productIds),
    title: localizeTitle(source.title) ?? list.metaData?.name ?? list.title,
    listParams: getListParams(list.type ?? params.type, list.id ?? id),
    showViewAll: list.showViewAll,
  };
}

/** Reads the products of a row, or of its substitute if the row has none. */
export async function readCarousel(record: CarouselRecord, zone: string): Promise<ProductRowData> {
  const ownTitle = titleOf(record);
  if (record.data) return { title: ownTitle, products: notInCart(record.data) };
  const source = sourceOf(record);
  let readError: unknown;
  const row = await readSource(source, record, zone).catch(error => void (readError = error));
  if (row && row.products.length >= (source.isFallback ? MIN_SUBSTITUTE_PRODUCTS : 1))
    return { ...row, title: ownTitle || row.title };
  if (source.isFallback || !record.fallBack || source === record.fallBack) {
    // An error isn't an empty row: the products on the screen stay.
    if (readError) throw readError;
    return { products: [] };
  }
  const substitute = await readSource(record.fallBack, record, zone);
  if (!substitute || substitute.products.length < MIN_SUBSTITUTE_PRODUCTS) return { products: [] };
  return { ...substitute, title: localizeTitle(record.fallBack.title) || ownTitle || substitute.title };
}
