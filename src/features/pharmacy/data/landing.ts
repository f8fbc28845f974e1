import { readPoints } from '@/features/loyalty/data/loyalty';
import { getQuery, recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, type TokenRecord } from '@/server/network/send';
import { itemAt, type Wanted } from './catalogueAddress';
import type { Brand, Category, PharmacyBanner, PharmacyProduct } from './types';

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
    id?: number | string;
    bannerId?: number | string;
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

const content = <Entry>(path: () => string) => ({
  owner: 'everyone' as const,
  send: (_: void, token: TokenRecord): Promise<{ data?: Entry[] }> => get(at(path()), token),
});

/** Products that the shop has put together. */
const collection = (path: () => string) => ({
  owner: 'everyone' as const,
  send: (
    wanted: Wanted | undefined,
    token: TokenRecord,
  ): Promise<{ data?: { productList?: PharmacyProduct[]; offerType?: string } }> =>
    get(at(path()) + getQuery(wanted), token),
});

/** A file that editors have written. The sender names its path, and encodes what else belongs into the address. */
const file = {
  owner: 'everyone',
  showsLoader: true,
  send: (
    { apiUrl, ...wanted }: { apiUrl: string; [field: string]: unknown },
    token: TokenRecord,
  ): Promise<{ data?: unknown }> => get(at(apiUrl) + getQuery(wanted), token),
} as const;

/** What the pharmacy shows on its first pages. */
export const landing = defineRequests('epharmacy', {
  getLandingPageData: {
    command: 'GET_LANDING_PAGE_DATA',
    slot: 'getLandingPageData',
    owner: 'everyone',
    send: ({ slug }: { slug: string }, token): Promise<{ data?: LandingPageRecord }> =>
      get(at(recordUrl(EndpointConst.GET_LANDING_PAGE_DATA, slug)), token),
  },
  getCrossModuleComponentData: {
    command: 'GET_CROSS_MODULE_COMPONENT_DATA',
    // What the other page is about, already encoded, and the zone.
    send: (
      wanted: Readonly<Record<string, string>>,
      token,
    ): Promise<{ body?: { data?: CrossModuleContent } }> =>
      get(EndpointConst.CROSS_MODULE_COMPONENT + getQuery(wanted), token),
  },
  getPopularCategories: {
    command: 'GET_POPULAR_CATEGORIES',
    slot: 'getPopularCategories',
    ...content<Category>(() => EndpointConst.POPULAR_CATEGORIES),
  },
  getTopDeals: {
    command: 'GET_TOP_DEALS',
    slot: 'getTopDeals',
    ...collection(() => EndpointConst.TOP_DEALS),
  },
  getEssentialProducts: {
    command: 'GET_ESSENTAIL_PRODUCTS',
    slot: 'getEssentialProducts',
    ...collection(() => EndpointConst.ESSENTIAL_PRODUCT),
  },
  getTrendingProducts: {
    command: 'GET_TRENDING_PRODUCTS',
    slot: 'getTrendingProducts',
    ...collection(() => EndpointConst.TRENDING_PRODUCTS),
  },
  getHealthConditions: {
    command: 'GET_HEALTH_CONDITIONS',
    slot: 'getHealthConditions',
    ...content<Category>(() => EndpointConst.HEALTH_CONDITIONS),
  },
  getPharmacyBanner: {
    command: 'GET_PHARMACY_BANNER',
    slot: 'getPharmacyBanner',
    ...content<PharmacyBanner>(() => EndpointConst.HOME_BANNER_TOP),
  },
  getPharmacyBannersMiddle: {
    command: 'GET_PHARMACY_BANNERS_MIDDLE',
    slot: 'getPharmacyBannersMiddle',
    ...content<PharmacyBanner>(() => EndpointConst.GET_PHARMACY_BANNERS_MIDDLE),
  },
  getPharmacyBannersBottom: {
    command: 'GET_PHARMACY_BANNERS_BOTTOM',
    slot: 'getPharmacyBannersBottom',
    ...content<PharmacyBanner>(() => EndpointConst.GET_PHARMACY_BANNERS_BOTTOM),
  },
  getPharmacyShopByBrand: {
    command: 'GET_PHARMACY_SHOP_BY_BRAND',
    slot: 'getPharmacyShopByBrand',
    ...content<Brand>(() => EndpointConst.GET_PHARMACY_SHOP_BY_BRAND),
  },
  getEpharmacyBanner: {
    command: 'GET_EPHARMACY_BANNER',
    take: 'every',
    send: ({ bannerId }: { bannerId: string }, token): Promise<{ data?: PharmacyBanner }> =>
      get(at(itemAt(EndpointConst.PHARMACY_BANNER, bannerId)), token),
  },
  getPharmacyCategoriesMenu: {
    command: 'GET_PHARMACY_CATEGORY_MENU',
    send: (_: void, token): Promise<{ data?: Category[] }> =>
      get(EndpointConst.PHARMACY_CATEGORIES_MENU, token),
  },
  getRewaridixpoints: {
    command: 'GET_REWARDIX_POINTS',
    slot: 'getRewaridixpoints',
    owner: 'patient',
    send: readPoints,
  },
  getBannerSliderJson: { command: 'GET_BANNERSLIDER_JSON', slot: 'getBannerSliderJson', ...file },
  getPopularJson: { command: 'GET_POPULAR_JSON', slot: 'getPopularJson', take: 'every', ...file },
  getTopDealsJson: { command: 'GET_TOPDEALS_JSON', slot: 'getTopDealsJson', take: 'every', ...file },
  getStaticBannerJson: {
    command: 'GET_STATICBANNER_JSON',
    slot: 'getStaticBannerJson',
    take: 'every',
    ...file,
  },
  getHealthConditionsJson: {
    command: 'GET_HEALTHCONDITIONS_JSON',
    slot: 'getHealthConditionsJson',
    ...file,
  },
  getEssentialProductsJson: {
    command: 'GET_ESSENTIALPRODUCTS_JSON',
    slot: 'getEssentialProductsJson',
    ...file,
  },
  getOffBoxJson: { command: 'GET_OFFBOX_JSON', slot: 'getOffBoxJson', take: 'every', ...file },
  getTrendingProductsJson: {
    command: 'GET_TRENDINGPRODUCTS_JSON',
    slot: 'getTrendingProductsJson',
    ...file,
  },
  getShopByBrandsJson: { command: 'GET_SHOPBYBRAND_JSON', slot: 'getShopByBrandsJson', ...file },
});

export const { getLandingPageData } = landing.commands;
