import { processValues } from '@/base/store/singletons/processValues';
import { buildUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, type TokenRecord } from '@/server/network/send';
import { itemAt, type Wanted } from './catalogueAddress';
import type { Brand, CategoryNode, PharmacyBanner } from './types';

interface Brands {
  data?: Brand[];
}
interface Promotions {
  data?: PharmacyBanner[];
}

const search = (path: string) => EndpointConst.SEARCH_SERVICE_BASE_URL + path;
const at = (path: string) => EndpointConst.BASE_URL + path;

const promotionsOf =
  (path: () => string) =>
  ({ id, ...wanted }: Wanted & { id: string | number }, token: TokenRecord): Promise<Promotions> =>
    get(buildUrl(at(itemAt(path(), id)), wanted), token);

/** How the catalogue is ordered: by categories, and by who makes its products. */
export const categories = requests('epharmacy', {
  getAllBrands: {
    command: 'GET_ALL_BRANDS',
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
  getCategoryPromotions: {
    command: 'GET_CATEGORY_PROMOTIONS',
    send: promotionsOf(() => EndpointConst.COMMERCE_CATEGORY),
  },
  /** A list whose first entry is the root. It is one market's, with names in one language: both are kept with it. */
  getVendureCategoryTree: {
    command: 'GET_VENDURE_CATEGORY_TREE',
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
