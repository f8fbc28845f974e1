import { SENTRY_LOG } from '@/base/constants/crashReports';
import { customSentryLog } from '@/base/helpers/errorsLog';
import type { Reported } from '@/base/navigation/routes';
import { ask } from '@/server/network/wrapper';
import type { Wanted } from '../data/catalogueAddress';
import {
  getProductsByBrand,
  getProductsByCategory,
  getProductsBySearch,
  getProductsFromCommonCarousel,
} from '../data/products';
import type { ProductSearchResult } from '../data/types';

/** What a list of products has in common, and from where it was opened. */
export interface ProductListParams extends Reported {
  item?: {
    categoryId?: string | number;
    name?: string;
    /** A category that was suggested for a text: the text is searched for. */
    isFromAutoSuggestionClick?: boolean;
    matching?: string;
    /** A set that the shop has put together. */
    recommendationType?: string;
    id?: string | number;
    q?: string;
  };
  brandId?: string | number;
  search?: string;
  /** The same without the signs that the shop's search doesn't take. */
  searchApi?: string;
  /** Offers of a kind. */
  offerType?: string | number;
  /** What the list is narrowed to when it opens, as in "brand:501". */
  q?: string;
  title?: string;
  secondaryTitle?: string;
  /** The search from which it was opened lies below. */
  fromGlobalSearch?: boolean;
  moduleType?: string;
  searchActionType?: string;
  sourceOfSearch?: string;
  referrerPage?: string;
  referrer_page?: string;
}

/** The category or the brand that is listed, if it is one. */
export const getPageId = ({ item, brandId }: ProductListParams) => {
  const id = item?.categoryId ?? brandId;
  return id === undefined ? undefined : String(id);
};

export const textOf = ({ search, item }: ProductListParams) => search ?? item?.matching ?? '';

/** What tells one list from another. */
export const listOf = ({ item, brandId, offerType, search, searchApi }: ProductListParams) => [
  item,
  brandId,
  offerType,
  search,
  searchApi,
];

/** A page of the products, counted from 0. */
export function readProducts(
  params: ProductListParams,
  { q, ...wanted }: Wanted & { q: string },
): Promise<ProductSearchResult> {
  const { item = {}, brandId, offerType } = params;
  // What somebody searches for is nobody else's business: here it isn't the text that matters.
  if (!wanted.zone) customSentryLog(SENTRY_LOG.EPARMACY_SEARCH_LOG, { page: getPageId(params), ...wanted });
  const narrowed = q ? { ...wanted, q } : wanted;
  if (item.categoryId && !item.isFromAutoSuggestionClick)
    return ask(getProductsByCategory, { params: { id: item.categoryId, query: narrowed } });
  if (brandId) return ask(getProductsByBrand, { params: { id: brandId, query: narrowed } });
  if (item.recommendationType && item.id) {
    const set = { type: item.recommendationType, id: item.id };
    return ask(getProductsFromCommonCarousel, { params: { ...narrowed, ...set } });
  }
  // Of signs alone nothing is left to search for: as they stand they find nothing, not everything.
  const text = params.searchApi || textOf(params);
  const terms = [offerType && `offerType:${encodeURIComponent(offerType)}`, q].filter(Boolean).join(':');
  return ask(getProductsBySearch, {
    params: { ...wanted, ...(text && { text }), ...(terms && { q: terms }) },
  });
}
