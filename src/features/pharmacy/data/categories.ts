import { processValues } from '@/base/store/singletons/processValues';
import { buildUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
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

const listAt = <Answer>(path: () => string) => ({
  owner: 'everyone' as const,
  send: (wanted: Wanted | undefined, token: TokenRecord): Promise<Answer> =>
    get(buildUrl(search(path()), wanted), token),
});

const promotionsOf =
  (path: () => string) =>
  ({ id, ...wanted }: Wanted & { id: string | number }, token: TokenRecord): Promise<Promotions> =>
    get(buildUrl(at(itemAt(path(), id)), wanted), token);

const below = ({ parentId }: { parentId: string | number }, token: TokenRecord): Promise<Categories> =>
  get(buildUrl(at(EndpointConst.CATEGORY_BY_PARENTID), { parentId }), token);

/** How the catalogue is ordered: by categories, and by who makes its products. */
export const categories = defineRequests('epharmacy', {
  getAllBrands: {
    command: 'GET_ALL_BRANDS',
    slot: 'getAllBrands',
    showsLoader: false,
    take: 'every',
    ...listAt<Brands>(() => EndpointConst.NEW_BRANDS_API),
  },
  getBrandsPromotions: {
    command: 'GET_BRANDS_PROMOTIONS',
    signal: 'GET_BRANDS_PROMOTION_API',
    send: promotionsOf(() => EndpointConst.COMMERCE_BRAND),
  },
  getCategoryPromotions: {
    command: 'GET_CATEGORY_PROMOTIONS',
    send: promotionsOf(() => EndpointConst.COMMERCE_CATEGORY),
  },
  /** A list whose first entry is the root. It is one market's, with names in one language: both are kept with it. */
  getVendureCategoryTree: {
    command: 'GET_VENDURE_CATEGORY_TREE',
    slot: 'getVendureCategoryTree',
    showsLoader: false,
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
  getCategoryByLevel: {
    command: 'GET_CATEGORY_BY_LEVEL',
    slot: 'getCategoryByLevel',
    owner: 'everyone',
    send: ({ level }: { level: string | number }, token): Promise<Categories> =>
      get(buildUrl(at(EndpointConst.CATEGORY_BY_LEVEL), { level }), token),
  },
  getCategoryByParentId: {
    command: 'GET_CATEGORY_BY_PARENTID',
    slot: 'getCategoryByParentId',
    owner: 'everyone',
    send: below,
  },
  getThirdCategoryByParentId: { command: 'GET_THIRD_CATEGORY_BY_PARENTID', send: below },
  getCategoryBanner: {
    command: 'GET_CATEGORY_BANNER',
    slot: 'getCategoryBanner',
    showsLoader: false,
    owner: 'everyone',
    send: (
      { categoryId }: { categoryId: string | number },
      token,
    ): Promise<{ data?: { imageItems?: PharmacyBanner[] } }> =>
      get(at(itemAt(`${EndpointConst.CATEGORY_BANNER}-`, categoryId)), token),
  },
  getAllCategory: {
    command: 'GET_ALL_CATEGORY',
    slot: 'getAllCategory',
    showsLoader: false,
    ...listAt<Categories>(() => EndpointConst.NEW_CATEGORY_API),
  },
  getBrandsByCategory: {
    command: 'GET_BRANDS_BY_CATEGORY',
    slot: 'getBrandsByCategory',
    showsLoader: false,
    ...listAt<Brands>(() => EndpointConst.BRAND_BY_CATEGORY),
  },
  getCategoryTree: {
    command: 'GET_CATEGORY_TREE',
    slot: 'getCategoryTree',
    showsLoader: false,
    owner: 'everyone',
    send: (
      { level, subCategoryLevel }: { level: number; subCategoryLevel: number },
      token,
    ): Promise<Categories> => get(search(EndpointConst.CATEGORY_TREE(level, subCategoryLevel)), token),
  },
});

export const { getAllBrands, getBrandsPromotions, getCategoryPromotions, getVendureCategoryTree } =
  categories.commands;
