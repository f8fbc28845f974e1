/*
 * Defines the requests that read the catalogue's categories, its brands and their banners. Each
 * entry joins a command with a `send` function that builds a URL and fetches it with the token,
 * and `defineRequests` makes commands from them. Small factories supply the `send` functions that
 * several entries share. Endpoints reach these factories as functions, so they are looked up when
 * a request is sent and not when the module loads.
 */
import { processValues } from '@/base/store/singletons/processValues';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, type TokenRecord } from '@/server/network/send';
import { buildUrl } from '@/server/network/url';
import { itemUrl, type QueryParams } from './catalogueAddress';
import type { Brand, Category, CategoryNode, PharmacyBanner } from './types';

interface Categories {
  data?: Category[];
}
interface Brands {
  data?: Brand[];
}
interface Promotions {
  data?: PharmacyBanner[];
}

/**
 * The plain lists and `getCategoryTree` use the search service, and the other requests use the
 * main address.
 */
const getSearchUrl = (path: string) => EndpointConst.SEARCH_SERVICE_BASE_URL + path;
const getUrl = (path: string) => EndpointConst.BASE_URL + path;

/**
 * Supplies both `owner` and `send` to the entry that spreads it. Without `as const`, `owner` would
 * widen to any string and no longer be the literal 'everyone'.
 */
const listRequest = <Answer>(path: () => string) => ({
  owner: 'everyone' as const,
  send: (params: QueryParams | undefined, token: TokenRecord): Promise<Answer> =>
    get(buildUrl(getSearchUrl(path()), params), token),
});

/**
 * The id goes into the path and everything else into the query: with { id: 5, page: 2 }, 5 ends
 * the path and page=2 is the query. An id such as "a/b" throws in `itemUrl`, before anything is
 * sent.
 */
const readPromotions =
  (path: () => string) =>
  ({ id, ...query }: QueryParams & { id: string | number }, token: TokenRecord): Promise<Promotions> =>
    get(buildUrl(getUrl(itemUrl(path(), id)), query), token);

/**
 * Two requests share this function, and only one of them has a slot. The parent's id is a query
 * value here, so it doesn't pass through `encodePathId`.
 */
const readSubcategories = (
  { parentId }: { parentId: string | number },
  token: TokenRecord,
): Promise<Categories> => get(buildUrl(getUrl(EndpointConst.CATEGORY_BY_PARENTID), { parentId }), token);

/** Requests for the categories and brands of the catalogue. */
export const categories = defineRequests('epharmacy', {
  getAllBrands: {
    command: 'GET_ALL_BRANDS',
    slot: 'getAllBrands',
    showsLoader: false,
    take: 'every',
    ...listRequest<Brands>(() => EndpointConst.NEW_BRANDS_API),
  },
  getBrandsPromotions: {
    command: 'GET_BRANDS_PROMOTIONS',
    signal: 'GET_BRANDS_PROMOTION_API',
    send: readPromotions(() => EndpointConst.COMMERCE_BRAND),
  },
  getCategoryPromotions: {
    command: 'GET_CATEGORY_PROMOTIONS',
    send: readPromotions(() => EndpointConst.COMMERCE_CATEGORY),
  },
  /** A list whose first entry is the root. The tree is for one market and one language, so both are stored with it. */
  getVendureCategoryTree: {
    command: 'GET_VENDURE_CATEGORY_TREE',
    slot: 'getVendureCategoryTree',
    showsLoader: false,
    keepsDataOnFailure: true,
    owner: 'everyone',
    send: async (
      params: { languageCode?: string } | undefined,
      token,
    ): Promise<{ children?: CategoryNode[]; languageCode?: string; countryCode?: string }[]> => {
      // Read before waiting for the answer, so the tree is labelled with the market in which it
      // was requested, even if the market changes in the meantime.
      const { countryCode } = processValues;
      const [root] = await get<CategoryNode[]>(
        buildUrl(getUrl(EndpointConst.VENDURE_CATEGORY_TREE), params),
        token,
      );
      // Only the first entry of the answer is kept. The later spreads win, so the requested
      // language and the market replace fields of the same name in the root. If the answer is an
      // empty list, `root` is undefined and adds nothing: the result is still one entry, but
      // without `children`.
      return [{ ...root, ...params, countryCode }];
    },
  },
  getCategoryByLevel: {
    command: 'GET_CATEGORY_BY_LEVEL',
    slot: 'getCategoryByLevel',
    owner: 'everyone',
    send: ({ level }: { level: string | number }, token): Promise<Categories> =>
      get(buildUrl(getUrl(EndpointConst.CATEGORY_BY_LEVEL), { level }), token),
  },
  getCategoryByParentId: {
    command: 'GET_CATEGORY_BY_PARENTID',
    slot: 'getCategoryByParentId',
    owner: 'everyone',
    send: readSubcategories,
  },
  getThirdCategoryByParentId: { command: 'GET_THIRD_CATEGORY_BY_PARENTID', send: readSubcategories },
  getCategoryBanner: {
    command: 'GET_CATEGORY_BANNER',
    slot: 'getCategoryBanner',
    showsLoader: false,
    owner: 'everyone',
    // The id continues the last part of the path after a hyphen, so category 12 gives an address
    // that ends in "-12".
    send: (
      { categoryId }: { categoryId: string | number },
      token,
    ): Promise<{ data?: { imageItems?: PharmacyBanner[] } }> =>
      get(getUrl(itemUrl(`${EndpointConst.CATEGORY_BANNER}-`, categoryId)), token),
  },
  getAllCategory: {
    command: 'GET_ALL_CATEGORY',
    slot: 'getAllCategory',
    showsLoader: false,
    ...listRequest<Categories>(() => EndpointConst.NEW_CATEGORY_API),
  },
  getBrandsByCategory: {
    command: 'GET_BRANDS_BY_CATEGORY',
    slot: 'getBrandsByCategory',
    showsLoader: false,
    ...listRequest<Brands>(() => EndpointConst.BRAND_BY_CATEGORY),
  },
  getCategoryTree: {
    command: 'GET_CATEGORY_TREE',
    slot: 'getCategoryTree',
    showsLoader: false,
    owner: 'everyone',
    // The endpoint itself puts both levels into the address, so no query is built here.
    send: (
      { level, subCategoryLevel }: { level: number; subCategoryLevel: number },
      token,
    ): Promise<Categories> => get(getSearchUrl(EndpointConst.CATEGORY_TREE(level, subCategoryLevel)), token),
  },
});

export const { getAllBrands, getBrandsPromotions, getCategoryPromotions, getVendureCategoryTree } =
  categories.commands;
