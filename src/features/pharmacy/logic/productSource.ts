import { SENTRY_LOG } from '@/base/constants/crashReports';
import { configValue } from '@/base/helpers/appConfig';
import { customSentryLog } from '@/base/helpers/errorsLog';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { store } from '@/base/store/store';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import type { QueryParams } from '../data/catalogueAddress';
import {
  getProductsByBrand,
  getProductsByCategory,
  getProductsBySearch,
  getProductsFromCommonCarousel,
} from '../data/products';
import type { ProductSearchResult } from '../data/types';

/** What a list of products contains, and from where it was opened. */
export interface ProductListParams extends ScreenViewParams {
  item?: {
    categoryId?: string | number;
    name?: string;
    /** The category was a suggestion of the search: the app searches for its text, and doesn't list the category. */
    isFromAutoSuggestionClick?: boolean;
    matching?: string;
    /** The type of a collection that the shop has put together. */
    recommendationType?: string;
    id?: string | number;
    q?: string;
  };
  brandId?: string | number;
  search?: string;
  /** The search without characters that the shop doesn't accept. */
  searchApi?: string;
  /** The id of a type of offers. */
  offerType?: string | number;
  /** The filters that are set when the list opens, such as "brand:501". */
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

/** The id of the listed category or brand, if there is one. */
export const getPageId = ({ item, brandId }: ProductListParams) => {
  const id = item?.categoryId ?? brandId;
  return id === undefined ? undefined : String(id);
};

export const getSearchText = ({ search, item }: ProductListParams) => search ?? item?.matching ?? '';

/** The parameters that identify a list. */
export const getListKey = ({ item, brandId, offerType, search, searchApi }: ProductListParams) => [
  item,
  brandId,
  offerType,
  search,
  searchApi,
];

/** Reads one page of the products. The first page is 0. */
export function readProducts(
  params: ProductListParams,
  { q, ...query }: QueryParams & { q: string },
): Promise<ProductSearchResult> {
  const { item = {}, brandId, offerType } = params;
  // The log doesn't contain the search text, which is personal.
  if (!query.zone)
    customSentryLog(
      SENTRY_LOG.EPARMACY_SEARCH_LOG,
      { page: getPageId(params), ...query },
      configValue(appConfigSelector(store.getState()), SENTRY_LOG.SENTRY_EVENT_KEY),
    );
  const filteredQuery = q ? { ...query, q } : query;
  if (item.categoryId && !item.isFromAutoSuggestionClick)
    return sendRequest(getProductsByCategory, { params: { id: item.categoryId, query: filteredQuery } });
  if (brandId) return sendRequest(getProductsByBrand, { params: { id: brandId, query: filteredQuery } });
  if (item.recommendationType && item.id) {
    const collection = { type: item.recommendationType, id: item.id };
    return sendRequest(getProductsFromCommonCarousel, { params: { ...filteredQuery, ...collection } });
  }
  // If `searchApi` is empty, the text has only special characters, which the shop doesn't accept. Search for them
  // anyway: they match no product, while an empty text would match all of them.
  const text = params.searchApi || getSearchText(params);
  const terms = [offerType && `offerType:${offerType}`, q].filter(Boolean).join(':');
  return sendRequest(getProductsBySearch, {
    params: { ...query, ...(text && { text }), ...(terms && { q: terms }) },
  });
}
