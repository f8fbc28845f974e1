import { SENTRY_LOG } from '@/base/constants/crashReports';
import { configValue } from '@/base/helpers/appConfig';
import { customSentryLog } from '@/base/helpers/errorsLog';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { store } from '@/base/store/handle';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/wrapper';
import type { QueryParams } from '../data/catalogueAddress';
import {
  getProductsByBrand,
  getProductsByCategory,
  getProductsBySearch,
  getProductsFromCommonCarousel,
} from '../data/products';
import type { ProductSearchResult } from '../data/types';

/** What a list of products has in common, and from where it was opened. */
export interface ProductListParams extends ScreenViewParams {
  item?: {
    categoryId?: string | number;
    name?: string;
    /** The category was a suggestion of the search. Its text is searched for, not the category. */
    isFromAutoSuggestionClick?: boolean;
    matching?: string;
    /** A set that the shop has put together. */
    recommendationType?: string;
    id?: string | number;
    q?: string;
  };
  brandId?: string | number;
  search?: string;
  /** The search without characters that the shop doesn't accept. */
  searchApi?: string;
  /** The id of a kind of offers. */
  offerType?: string | number;
  /** What the list is narrowed to when it opens, as in "brand:501". */
  q?: string;
  title?: string;
  secondaryTitle?: string;
  /** The list was opened from the global search, which is still open below. */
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

/** The parameters by which lists differ. */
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
  { q, ...wanted }: QueryParams & { q: string },
): Promise<ProductSearchResult> {
  const { item = {}, brandId, offerType } = params;
  // The typed text is personal, so it isn't logged.
  if (!wanted.zone)
    customSentryLog(
      SENTRY_LOG.EPARMACY_SEARCH_LOG,
      { page: getPageId(params), ...wanted },
      configValue(appConfigSelector(store.getState()), SENTRY_LOG.SENTRY_EVENT_KEY),
    );
  const narrowed = q ? { ...wanted, q } : wanted;
  if (item.categoryId && !item.isFromAutoSuggestionClick)
    return sendRequest(getProductsByCategory, { params: { id: item.categoryId, query: narrowed } });
  if (brandId) return sendRequest(getProductsByBrand, { params: { id: brandId, query: narrowed } });
  if (item.recommendationType && item.id) {
    const set = { type: item.recommendationType, id: item.id };
    return sendRequest(getProductsFromCommonCarousel, { params: { ...narrowed, ...set } });
  }
  // If `searchApi` is empty, the text has only special characters. It finds nothing, while an empty text would find
  // everything.
  const text = params.searchApi || textOf(params);
  const terms = [offerType && `offerType:${encodeURIComponent(offerType)}`, q].filter(Boolean).join(':');
  return sendRequest(getProductsBySearch, {
    params: { ...wanted, ...(text && { text }), ...(terms && { q: terms }) },
  });
}
