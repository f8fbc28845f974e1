/*
 * Describes the requests that fill the first pages of the pharmacy, and the shapes of their
 * answers. Most entries combine a command and a slot with one of three shared patterns: a plain
 * list, a selection of products that accepts query parameters, or a file whose path the caller
 * supplies. The sends written here build a URL from `EndpointConst`, pass it to `get` with the
 * token and return the promise as it is, so a failure is left to their caller. The points are the
 * exception, since the loyalty feature reads them.
 */
import { readPoints } from '@/features/loyalty/data/loyalty';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, type TokenRecord } from '@/server/network/send';
import { getQuery, recordUrl } from '@/server/network/url';
import { itemUrl, type QueryParams } from './catalogueAddress';
import type { Brand, Category, PharmacyBanner, PharmacyProduct } from './types';

/** Products and banners of the pharmacy for the pages of other features. */
export interface CrossModuleContent {
  /**
   * Each field can be missing, and so can the `body` and `data` around them in the answer, so a
   * page has to cope with having nothing to show.
   */
  products?: PharmacyProduct[];
  banners?: PharmacyBanner[];
  title?: string;
  redirectionUrl?: string;
  isViewAll?: boolean;
}

/** A section of a page, and its position among the others, counted from 1. */
export interface LandingSection {
  position: number;
  visible: boolean;
  title?: string;
  viewAllRedirectNative?: string;
  items: {
    /**
     * Ids come as numbers or as strings, so a strict comparison of 7 with '7' fails. Convert both
     * sides before comparing ids of different origin.
     */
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
    /**
     * Unlike the flag of the section, this one may be absent, and a simple truth test treats an
     * absent flag like false.
     */
    visible?: boolean;
  }[];
}

/** A page that editors have composed. */
export type LandingPageRecord = { metaDetails?: { name?: string } } & Partial<
  Record<'banners' | 'categoryList' | 'productCarousels' | 'categoryListGrid' | 'productGrid', LandingSection>
>;

/**
 * Joins the two parts without adding a slash, so one of them has to bring it. The requests for
 * other features' pages and for the categories menu bypass this and pass their constant to `get`
 * without the base.
 */
const getUrl = (path: string) => EndpointConst.BASE_URL + path;

/**
 * The path is a function, so the constant and the base are read at each send and not once when the
 * module loads. `Entry` only types the answer: nothing checks at run time that `data` is a list of
 * that kind. The `as const` keeps `owner` a literal type instead of widening it to a string.
 */
const contentRequest = <Entry>(path: () => string) => ({
  owner: 'everyone' as const,
  send: (_: void, token: TokenRecord): Promise<{ data?: Entry[] }> => get(getUrl(path()), token),
});

/** Products that the shop has selected. */
const collectionRequest = (path: () => string) => ({
  owner: 'everyone' as const,
  // The parameters may be undefined, and `getQuery` receives them either way. The list sits one
  // level deeper than in `contentRequest`, at `data.productList`, next to the `offerType`.
  send: (
    params: QueryParams | undefined,
    token: TokenRecord,
  ): Promise<{ data?: { productList?: PharmacyProduct[]; offerType?: string } }> =>
    get(getUrl(path()) + getQuery(params), token),
});

/** A file that editors have written. The sender passes its path, and the encoded parameters of its URL. */
const fileRequest = {
  owner: 'everyone',
  showsLoader: true,
  // Taking `apiUrl` out first keeps it from appearing again in the query: { apiUrl: '/deals.json',
  // page: 2 } requests that path with only `page` as a parameter. The content is typed as unknown,
  // so readers have to check its form before they use it.
  send: (
    { apiUrl, ...query }: { apiUrl: string; [field: string]: unknown },
    token: TokenRecord,
  ): Promise<{ data?: unknown }> => get(getUrl(apiUrl) + getQuery(query), token),
} as const;

/** Requests for the first pages of the pharmacy. */
export const landing = defineRequests('epharmacy', {
  getLandingPageData: {
    command: 'GET_LANDING_PAGE_DATA',
    slot: 'getLandingPageData',
    owner: 'everyone',
    // `recordUrl` combines the constant with the slug before the base goes in front, so the
    // constant must not contain the base already. Every section of the returned page is optional.
    send: ({ slug }: { slug: string }, token): Promise<{ data?: LandingPageRecord }> =>
      get(getUrl(recordUrl(EndpointConst.GET_LANDING_PAGE_DATA, slug)), token),
  },
  getCrossModuleComponentData: {
    command: 'GET_CROSS_MODULE_COMPONENT_DATA',
    // The parameters are the subject of the other page, which is already encoded, and the delivery zone.
    send: (
      params: Readonly<Record<string, string>>,
      token,
    ): Promise<{ body?: { data?: CrossModuleContent } }> =>
      get(EndpointConst.CROSS_MODULE_COMPONENT + getQuery(params), token),
  },
  getPopularCategories: {
    command: 'GET_POPULAR_CATEGORIES',
    slot: 'getPopularCategories',
    ...contentRequest<Category>(() => EndpointConst.POPULAR_CATEGORIES),
  },
  getTopDeals: {
    command: 'GET_TOP_DEALS',
    slot: 'getTopDeals',
    ...collectionRequest(() => EndpointConst.TOP_DEALS),
  },
  getEssentialProducts: {
    command: 'GET_ESSENTAIL_PRODUCTS',
    slot: 'getEssentialProducts',
    ...collectionRequest(() => EndpointConst.ESSENTIAL_PRODUCT),
  },
  getTrendingProducts: {
    command: 'GET_TRENDING_PRODUCTS',
    slot: 'getTrendingProducts',
    ...collectionRequest(() => EndpointConst.TRENDING_PRODUCTS),
  },
  getHealthConditions: {
    command: 'GET_HEALTH_CONDITIONS',
    slot: 'getHealthConditions',
    ...contentRequest<Category>(() => EndpointConst.HEALTH_CONDITIONS),
  },
  getPharmacyBanner: {
    command: 'GET_PHARMACY_BANNER',
    slot: 'getPharmacyBanner',
    ...contentRequest<PharmacyBanner>(() => EndpointConst.HOME_BANNER_TOP),
  },
  getPharmacyBannersMiddle: {
    command: 'GET_PHARMACY_BANNERS_MIDDLE',
    slot: 'getPharmacyBannersMiddle',
    ...contentRequest<PharmacyBanner>(() => EndpointConst.GET_PHARMACY_BANNERS_MIDDLE),
  },
  getPharmacyBannersBottom: {
    command: 'GET_PHARMACY_BANNERS_BOTTOM',
    slot: 'getPharmacyBannersBottom',
    ...contentRequest<PharmacyBanner>(() => EndpointConst.GET_PHARMACY_BANNERS_BOTTOM),
  },
  getPharmacyShopByBrand: {
    command: 'GET_PHARMACY_SHOP_BY_BRAND',
    slot: 'getPharmacyShopByBrand',
    ...contentRequest<Brand>(() => EndpointConst.GET_PHARMACY_SHOP_BY_BRAND),
  },
  getEpharmacyBanner: {
    command: 'GET_EPHARMACY_BANNER',
    take: 'every',
    // This entry names no slot, unlike the lists of banners above, and its answer holds a single
    // banner instead of a list.
    send: ({ bannerId }: { bannerId: string }, token): Promise<{ data?: PharmacyBanner }> =>
      get(getUrl(itemUrl(EndpointConst.PHARMACY_BANNER, bannerId)), token),
  },
  getPharmacyCategoriesMenu: {
    command: 'GET_PHARMACY_CATEGORY_MENU',
    // The constant goes to `get` without the base in front. Wrapping it in `getUrl`, as the other
    // lists of categories do, would change the address.
    send: (_: void, token): Promise<{ data?: Category[] }> =>
      get(EndpointConst.PHARMACY_CATEGORIES_MENU, token),
  },
  getRewaridixpoints: {
    command: 'GET_REWARDIX_POINTS',
    slot: 'getRewaridixpoints',
    owner: 'patient',
    send: readPoints,
  },
  getBannerSliderJson: { command: 'GET_BANNERSLIDER_JSON', slot: 'getBannerSliderJson', ...fileRequest },
  getPopularJson: { command: 'GET_POPULAR_JSON', slot: 'getPopularJson', take: 'every', ...fileRequest },
  getTopDealsJson: { command: 'GET_TOPDEALS_JSON', slot: 'getTopDealsJson', take: 'every', ...fileRequest },
  getStaticBannerJson: {
    command: 'GET_STATICBANNER_JSON',
    slot: 'getStaticBannerJson',
    take: 'every',
    ...fileRequest,
  },
  getHealthConditionsJson: {
    command: 'GET_HEALTHCONDITIONS_JSON',
    slot: 'getHealthConditionsJson',
    ...fileRequest,
  },
  getEssentialProductsJson: {
    command: 'GET_ESSENTIALPRODUCTS_JSON',
    slot: 'getEssentialProductsJson',
    ...fileRequest,
  },
  getOffBoxJson: { command: 'GET_OFFBOX_JSON', slot: 'getOffBoxJson', take: 'every', ...fileRequest },
  getTrendingProductsJson: {
    command: 'GET_TRENDINGPRODUCTS_JSON',
    slot: 'getTrendingProductsJson',
    ...fileRequest,
  },
  getShopByBrandsJson: { command: 'GET_SHOPBYBRAND_JSON', slot: 'getShopByBrandsJson', ...fileRequest },
});

/**
 * Only this command is exported by its own name. The others are reached through
 * `landing.commands`, under the keys of the definitions above.
 */
export const { getLandingPageData } = landing.commands;
