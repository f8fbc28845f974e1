import { processValues } from '@/base/store/singletons/processValues';
import { buildUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, type TokenRecord } from '@/server/network/send';
import { itemAt, type Wanted } from './catalogueAddress';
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

const search = (path: string) => EndpointConst.SEARCH_SERVICE_BASE_URL + path;
const at = (path: string) => EndpointConst.BASE_URL + path;

const below = ({ parentId }: { parentId: string | number }, token: TokenRecord): Promise<Categories> =>
  get(buildUrl(at(EndpointConst.CATEGORY_BY_PARENTID), { parentId }), token);

const promotionsOf =
  (path: () => string) =>
  ({ id, ...wanted }: Wanted & { id: string | number }, token: TokenRecord): Promise<Promotions> =>
    get(buildUrl(at(itemAt(path(), id)), wanted), token);

/** How the catalogue is ordered: by categories, and by who makes its products. */
export const categories = requests('epharmacy', {
  getCategoryByLevel: {
    command: 'GET_CATEGORY_BY_LEVEL',
    signal: 'GET_CATEGORY_BY_LEVEL_API',
    slot: 'getCategoryByLevel',
    owner: 'everyone',
    send: ({ level }: { level: string | number }, token): Promise<Categories> =>
      get(buildUrl(at(EndpointConst.CATEGORY_BY_LEVEL), { level }), token),
  },
  getCategoryByParentId: {
    command: 'GET_CATEGORY_BY_PARENTID',
    signal: 'GET_CATEGORY_BY_PARENTID_API',
    slot: 'getCategoryByParentId',
    owner: 'everyone',
    send: below,
  },
  getThirdCategoryByParentId: {
    command: 'GET_THIRD_CATEGORY_BY_PARENTID',
    signal: 'GET_THIRD_CATEGORY_BY_PARENTID_API',
    send: below,
  },
  getCategoryBanner: {
    command: 'GET_CATEGORY_BANNER',
    signal: 'GET_CATEGORY_BANNER_API',
    slot: 'getCategoryBanner',
    owner: 'everyone',
    send: (
      { categoryId }: { categoryId: string | number },
      token,
    ): Promise<{ data?: { imageItems?: PharmacyBanner[] } }> =>
      get(at(itemAt(`${EndpointConst.CATEGORY_BANNER}-`, categoryId)), token),
  },
  getAllBrands: {
    command: 'GET_ALL_BRANDS',
    signal: 'GET_ALL_BRANDS_API',
    slot: 'getAllBrands',
    owner: 'everyone',
    serve: 'every',
    send: (wanted: Wanted | undefined, token): Promise<Brands> =>
      get(buildUrl(search(EndpointConst.NEW_BRANDS_API), wanted), token),
  },
  getBrandsPromotions: {
    command: 'GET_BRANDS_PROMOTIONS',
    signal: 'GET_BRANDS_PROMOTION_API',
    send: promotionsOf(() => EndpointConst.COMMERCE_BRAND),
  },
  getAllCategory: {
    command: 'GET_ALL_CATEGORY',
    signal: 'GET_ALL_CATEGORY_API',
    slot: 'getAllCategory',
    owner: 'everyone',
    send: (wanted: Wanted | undefined, token): Promise<Categories> =>
      get(buildUrl(search(EndpointConst.NEW_CATEGORY_API), wanted), token),
  },
  getCategoryPromotions: {
    command: 'GET_CATEGORY_PROMOTIONS',
    signal: 'GET_CATEGORY_PROMOTIONS_API',
    send: promotionsOf(() => EndpointConst.COMMERCE_CATEGORY),
  },
  getBrandsByCategory: {
    command: 'GET_BRANDS_BY_CATEGORY',
    signal: 'GET_BRANDS_BY_CATEGORY_API',
    slot: 'getBrandsByCategory',
    owner: 'everyone',
    send: (wanted: Wanted | undefined, token): Promise<Brands> =>
      get(buildUrl(search(EndpointConst.BRAND_BY_CATEGORY), wanted), token),
  },
  getCategoryTree: {
    command: 'GET_CATEGORY_TREE',
    signal: 'GET_CATEGORY_TREE_API',
    slot: 'getCategoryTree',
    owner: 'everyone',
    send: (
      { level, subCategoryLevel }: { level: number; subCategoryLevel: number },
      token,
    ): Promise<Categories> => get(search(EndpointConst.CATEGORY_TREE(level, subCategoryLevel)), token),
  },
  /** A list whose first entry is the root. It is one market's, with names in one language: both are kept with it. */
  getVendureCategoryTree: {
    command: 'GET_VENDURE_CATEGORY_TREE',
    signal: 'GET_VENDURE_CATEGORY_TREE_API',
    slot: 'getVendureCategoryTree',
    owner: 'everyone',
    send: async (
      wanted: { languageCode?: string } | undefined,
      token,
    ): Promise<{ children?: CategoryNode[]; languageCode?: string; countryCode?: string }[]> => {
      const { countryCode } = processValues;
      const [root] = await get<CategoryNode[]>(
        buildUrl(at(EndpointConst.VENDURE_CATEGORY_TREE), wanted),
        token,
      );
      return [{ ...root, ...wanted, countryCode }];
    },
  },
});

export const { getAllBrands, getBrandsPromotions, getCategoryPromotions, getVendureCategoryTree } =
  categories.commands;
