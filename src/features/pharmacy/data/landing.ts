import type { PointsRecord } from '@/features/loyalty/data/loyalty';
import { buildUrl, getQuery, recordAt } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, type TokenRecord } from '@/server/network/send';
import { itemAt, type Wanted } from './catalogueAddress';
import type { Brand, Category, PharmacyBanner, PharmacyProduct } from './types';

interface Banners {
  data?: PharmacyBanner[];
}
interface Collection {
  data?: { productList?: PharmacyProduct[]; offerType?: string };
}

/** Products and banners of the pharmacy for the pages of another side of the application. */
export interface CrossModuleContent {
  products?: PharmacyProduct[];
  banners?: PharmacyBanner[];
  title?: string;
  redirectionUrl?: string;
  isViewAll?: boolean;
}

/** A part of a page, and its place among the others, counted from 1. */
export interface LandingSection {
  position: number;
  visible: boolean;
  title?: string;
  viewAllRedirectNative?: string;
  items: {
    name?: string;
    title?: string;
    image?: string;
    imageUrlNative?: string;
    redirectNative?: string;
    viewAllRedirectNative?: string;
    categoryId?: string;
    brandId?: string;
    visible?: boolean;
  }[];
}

/** A page that editors have put together. */
export type LandingPageRecord = { metaDetails?: { name?: string } } & Partial<
  Record<'banners' | 'categoryList' | 'productCarousels' | 'categoryListGrid' | 'productGrid', LandingSection>
>;

const at = (path: string) => EndpointConst.BASE_URL + path;

const read =
  <Answer>(address: () => string) =>
  (_: void, token: TokenRecord): Promise<Answer> =>
    get(address(), token);

/** Values come encoded. */
const collection =
  (path: () => string) =>
  (wanted: Wanted | undefined, token: TokenRecord): Promise<Collection> =>
    get(at(path()) + getQuery(wanted), token);

/** What the pharmacy shows on its first pages. */
export const landing = requests('epharmacy', {
  getPopularCategories: {
    command: 'GET_POPULAR_CATEGORIES',
    signal: 'GET_POPULAR_CATEGORIES_API',
    slot: 'getPopularCategories',
    owner: 'everyone',
    send: read<{ data?: Category[] }>(() => at(EndpointConst.POPULAR_CATEGORIES)),
  },
  getTopDeals: {
    command: 'GET_TOP_DEALS',
    signal: 'GET_TOP_DEALS_API',
    slot: 'getTopDeals',
    owner: 'everyone',
    send: collection(() => EndpointConst.TOP_DEALS),
  },
  getEssentialProducts: {
    command: 'GET_ESSENTAIL_PRODUCTS',
    signal: 'GET_ESSENTAIL_PRODUCTS_API',
    slot: 'getEssentialProducts',
    owner: 'everyone',
    send: collection(() => EndpointConst.ESSENTIAL_PRODUCT),
  },
  getTrendingProducts: {
    command: 'GET_TRENDING_PRODUCTS',
    signal: 'GET_TRENDING_PRODUCTS_API',
    slot: 'getTrendingProducts',
    owner: 'everyone',
    send: collection(() => EndpointConst.TRENDING_PRODUCTS),
  },
  getHealthConditions: {
    command: 'GET_HEALTH_CONDITIONS',
    signal: 'GET_HEALTH_CONDITIONS_API',
    slot: 'getHealthConditions',
    owner: 'everyone',
    send: read<{ data?: Category[] }>(() => at(EndpointConst.HEALTH_CONDITIONS)),
  },
  getPharmacyBanner: {
    command: 'GET_PHARMACY_BANNER',
    signal: 'GET_PHARMACY_BANNER_API',
    slot: 'getPharmacyBanner',
    owner: 'everyone',
    send: read<Banners>(() => at(EndpointConst.HOME_BANNER_TOP)),
  },
  getRewaridixpoints: {
    command: 'GET_REWARDIX_POINTS',
    signal: 'GET_REWARDIX_POINTS_API',
    slot: 'getRewaridixpoints',
    owner: 'patient',
    send: ({ patientId }: { patientId: string }, token): Promise<{ data?: PointsRecord }> =>
      get(buildUrl(at(EndpointConst.CHECK_REWARDIX_CUSTOMER), { patientId }), token),
  },
  getPharmacyBannersMiddle: {
    command: 'GET_PHARMACY_BANNERS_MIDDLE',
    signal: 'GET_PHARMACY_BANNERS_MIDDLE_API',
    slot: 'getPharmacyBannersMiddle',
    owner: 'everyone',
    send: read<Banners>(() => at(EndpointConst.GET_PHARMACY_BANNERS_MIDDLE)),
  },
  getPharmacyBannersBottom: {
    command: 'GET_PHARMACY_BANNERS_BOTTOM',
    signal: 'GET_PHARMACY_BANNERS_BOTTOM_API',
    slot: 'getPharmacyBannersBottom',
    owner: 'everyone',
    send: read<Banners>(() => at(EndpointConst.GET_PHARMACY_BANNERS_BOTTOM)),
  },
  getPharmacyShopByBrand: {
    command: 'GET_PHARMACY_SHOP_BY_BRAND',
    signal: 'GET_PHARMACY_SHOP_BY_BRAND_API',
    slot: 'getPharmacyShopByBrand',
    owner: 'everyone',
    send: read<{ data?: Brand[] }>(() => at(EndpointConst.GET_PHARMACY_SHOP_BY_BRAND)),
  },
  getEpharmacyBanner: {
    command: 'GET_EPHARMACY_BANNER',
    signal: 'GET_EPHARMACY_BANNER_API',
    serve: 'every',
    send: ({ bannerId }: { bannerId: string }, token): Promise<{ data?: PharmacyBanner }> =>
      get(at(itemAt(EndpointConst.PHARMACY_BANNER, bannerId)), token),
  },
  getPharmacyCategoriesMenu: {
    command: 'GET_PHARMACY_CATEGORY_MENU',
    signal: 'GET_PHARMACY_CATEGORY_MENU_API',
    send: read<{ data?: Category[] }>(() => EndpointConst.PHARMACY_CATEGORIES_MENU),
  },
  getLandingPageData: {
    command: 'GET_LANDING_PAGE_DATA',
    signal: 'GET_LANDING_PAGE_DATA_API',
    slot: 'getLandingPageData',
    owner: 'everyone',
    send: ({ slug }: { slug: string }, token): Promise<{ data?: LandingPageRecord }> =>
      get(at(recordAt(EndpointConst.GET_LANDING_PAGE_DATA, slug)), token),
  },
  getCrossModuleComponentData: {
    command: 'GET_CROSS_MODULE_COMPONENT_DATA',
    signal: 'GET_CROSS_MODULE_COMPONENT_DATA_API',
    // `key` says what the other page is about. It comes encoded.
    send: (
      wanted: { key: string; zone?: string },
      token,
    ): Promise<{ body?: { data?: CrossModuleContent } }> =>
      get(EndpointConst.CROSS_MODULE_COMPONENT + getQuery(wanted), token),
  },
});

export const { getLandingPageData } = landing.commands;
