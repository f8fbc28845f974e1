import { buildUrl, getQuery, queryWithEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, type TokenRecord } from '@/server/network/send';
import { dataOf } from './answerParts';
import { andPair, itemAt, zoneQuery, type InZones, type Wanted, type Zoned } from './catalogueAddress';
import type {
  PharmacyProduct,
  ProductBucket,
  ProductCarousel,
  ProductDetails,
  ProductSearchResult,
} from './types';
import type { CatalogueAnswer } from './catalogueRecords';

interface One extends InZones {
  sku: string;
}

/** The things of one category or brand. */
interface Within {
  id: string | number;
  query?: Wanted;
}

/** Products in a row: of a category, a brand, an offer, or as the shop recommends them. */
type CarouselWanted = Wanted & { type?: string; id?: string | number };

/** An offer on a product, as a text or a picture. */
export interface PromotionContentEntry {
  contentType: 'txt' | 'img';
  contentTitle?: string;
  contentDescription?: string;
  contentText?: string;
  contentUrlApp?: string;
  contentUrl?: string;
  image?: string;
}

interface Notice {
  /** The product's sku. */
  eventId: string;
  userId: string;
  email: string;
  zones: (string | number)[];
}

interface Data<Kind> {
  data?: Kind;
}

const listAt =
  (path: () => string) =>
  (wanted: Wanted | undefined, token: TokenRecord): Promise<ProductSearchResult> =>
    get(buildUrl(path(), wanted), token);

const within =
  (path: () => string) =>
  ({ id, query }: Within, token: TokenRecord): Promise<ProductSearchResult> =>
    get(buildUrl(itemAt(`${path()}/`, id), query), token);

/** Reads a list of a landing page by the page's entry for it. Pages of products begin with 1. */
const ofLandingPage = (
  wanted: Wanted,
  token: TokenRecord,
): Promise<Data<{ productList?: PharmacyProduct[]; metaDetails?: { id: string } }>> =>
  get(buildUrl(EndpointConst.BASE_URL + EndpointConst.PRODUCT_BY_FILTER, wanted), token);

/** Reads a product by its name in the addresses of the website. */
const byUrlKey = (
  { urlKey, ...wanted }: Wanted & { urlKey: string },
  token: TokenRecord,
): Promise<ProductDetails> =>
  get(
    buildUrl(EndpointConst.BASE_URL + itemAt(EndpointConst.PRODUCT_DETAILS_URL_KEY, urlKey), wanted),
    token,
  );

/** Products that the shop has put together. Their address has a query already. */
const collection = (path: () => string) => ({
  owner: 'everyone' as const,
  send: (
    { zone, offerType }: Zoned & { offerType?: string } = {},
    token: TokenRecord,
  ): Promise<Data<PharmacyProduct[]>> => {
    const offer = offerType && encodeURIComponent(`offerType:${offerType}`);
    return get(path() + andPair('zone', zone) + andPair('q', offer), token);
  },
});

/** Requests for products, and for the notice that one is back in stock. */
export const products = defineRequests('epharmacy', {
  getProductDetailsPDPVendure: {
    command: 'GET_PRODUCT_DETAILS_PDP_VENDURE',
    take: 'every',
    send: (
      { sku, zoneIdList, ...wanted }: One & { languageCode?: string; pageType?: string },
      token,
    ): Promise<CatalogueAnswer> =>
      get(
        EndpointConst.BASE_URL + itemAt(EndpointConst.PRODUCT_DETAILS_VENDURE, sku) + getQuery(wanted),
        token,
        undefined,
        zoneIdList ? { 'x-zones': zoneIdList } : {},
      ),
  },
  getRecommendedProducts: {
    command: 'GET_RECOMMENDED_PRODUCTS',
    slot: 'getRecommendedProducts',
    send: listAt(() => EndpointConst.RE_PRODUCTS_FOR_CAROUSEL),
  },
  /** A landing page reads several lists at the same time. */
  getProductByFilterLanding: {
    command: 'GET_PRODUCT_BY_FILTER_LANDING',
    signal: 'GET_PRODUCT_BY_FILTER_API',
    take: 'every',
    send: ofLandingPage,
  },
  getProductsBySearch: {
    command: 'GET_PRODUCTS_BY_SEARCH',
    send: listAt(() => EndpointConst.PRODUCTS_BY_SEARCH),
  },
  getProductsByCategory: {
    command: 'GET_PRODUCTS_BY_CATEGORY',
    take: 'every',
    send: within(() => EndpointConst.PRODUCTS_BY_CATEGORY),
  },
  getProductsByBrand: {
    command: 'GET_PRODUCTS_BY_BRAND',
    take: 'every',
    send: within(() => EndpointConst.PRODUCTS_BY_BRAND),
  },
  getProductPromotionRules: {
    command: 'GET_PRODUCT_PROMOTION_RULES',
    send: (wanted: One, token): Promise<Data<{ content?: PromotionContentEntry[] }>> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.PRODUCT_PROMOTION_RULES, { ...wanted }), token),
  },
  getProductsFromCommonCarousel: {
    command: 'GET_PRODUCTS_FROM_COMMON_CAROUSEL',
    take: 'every',
    send: (wanted: CarouselWanted, token): Promise<ProductCarousel> =>
      get(buildUrl(EndpointConst.RE_COMMON_CAROUSEL_PRODUCTS, wanted), token),
  },
  getFBTProductsBySearch: {
    command: 'FBT_PRODUCTS_BY_SEARCH',
    signal: 'GET_FBT_BY_SEARCH_API',
    slot: 'getFBTProductsBySearch',
    showsLoader: false,
    owner: 'everyone',
    take: 'every',
    send: ({ skuIds, zone }: Zoned & { skuIds: string[] }, token): Promise<Data<PharmacyProduct[]>> =>
      post(EndpointConst.FBT_PRODUCTS_BY_SEARCH + zoneQuery(zone), token, skuIds),
    selectForSender: dataOf,
    select: ({ data }: Data<PharmacyProduct[]>) => data ?? [],
  },
  hitNotifyForStock: {
    command: 'HIT_NOTIFY_ME',
    take: 'every',
    send: (notice: Notice, token): Promise<Data<{ message?: string }>> =>
      post(EndpointConst.BASE_URL + EndpointConst.NOTIFY_ME, token, notice),
    selectForSender: dataOf<{ message?: string }>,
  },
  getProductDetails: {
    command: 'GET_PRODUCT_DETAILS',
    slot: 'getProductDetails',
    owner: 'everyone',
    send: ({ sku, zoneIdList }: One, token): Promise<ProductDetails> =>
      get(
        EndpointConst.API_PELLIO_URL + itemAt(EndpointConst.PRODUCT_DETAILS, sku) + zoneQuery(zoneIdList),
        token,
      ),
  },
  getProductDetailsPDP: {
    command: 'GET_PRODUCT_DETAILS_PDP',
    slot: 'getProductDetailsPDP',
    owner: 'everyone',
    send: ({ sku, zoneIdList }: Required<One>, token): Promise<ProductDetails> => {
      const zone = encodeURIComponent(zoneIdList.replace(/\s/g, ''));
      return get(
        EndpointConst.API_PELLIO_URL + itemAt(EndpointConst.PRODUCT_DETAILS_PDP, sku) + zoneQuery(zone),
        token,
      );
    },
  },
  getProductDetailsWeb: {
    command: 'GET_PRODUCT_DETAILS_WEB',
    signal: 'GET_PRODUCT_DETAILS_API_WEB',
    slot: 'getProductDetailsWeb',
    owner: 'everyone',
    send: (wanted: Wanted = {}, token): Promise<ProductDetails> => {
      const query = Object.keys(wanted).length ? queryWithEmptyValues(wanted) : '';
      return get(EndpointConst.BASE_URL + EndpointConst.PRODUCT_DETAILS + query, token);
    },
  },
  getProductDetailsWebUrlKey: { command: 'PRODUCT_DETAILS_WEB_URL_KEY', send: byUrlKey },
  getProductDetailsWebUrlKeyOnly: { command: 'GET_PRODUCT_DETAILS_WEB_URL_KEY', send: byUrlKey },
  getProductByFilter: {
    command: 'GET_PRODUCT_BY_FILTER',
    slot: 'getProductByFilter',
    owner: 'everyone',
    send: ofLandingPage,
  },
  getQuickFilter: {
    command: 'GET_QUICK_FILTER',
    slot: 'getQuickFilter',
    owner: 'everyone',
    send: (wanted: Wanted | undefined, token): Promise<Data<ProductBucket[]>> =>
      get(buildUrl(EndpointConst.QUICK_FILTER, wanted), token),
  },
  getProductFilter: {
    command: 'GET_PRODUCT_FILTER',
    slot: 'getProductFilter',
    owner: 'everyone',
    send: listAt(() => EndpointConst.PRODUCT_FILTER),
  },
  getProductsByAutoSuggest: {
    command: 'GET_PRODUCTS_BY_AUTOSUGGEST',
    slot: 'getProductsByAutoSuggest',
    owner: 'everyone',
    send: listAt(() => EndpointConst.PRODUCTS_BY_AUTOSUGGEST),
  },
  getREProductsForCarousel: {
    command: 'RE_PRODUCTS_FOR_CAROUSEL',
    take: 'every',
    send: listAt(() => EndpointConst.RE_PRODUCTS_FOR_CAROUSEL),
  },
  getTrendingProductsBySearch: {
    command: 'GET_TRENDING_PRODUCTS_BY_SEARCH',
    slot: 'getTrendingProductsBySearch',
    ...collection(() => EndpointConst.TRENDING_PRODUCTS_BY_SEARCH),
  },
  getCommonProductCarouselApiBySearch: {
    command: 'GET_COMMON_PRODUCT_CAROUSEL_BY_SEARCH',
    slot: 'getCommonProductCarouselBySearch',
    take: 'every',
    ...collection(() => EndpointConst.TOP_DEALS_PRODUCTS_BY_SEARCH),
  },
  getEssentialProductsBySearch: {
    command: 'ESSENTIAL_PRODUCTS_BY_SEARCH',
    signal: 'GET_ESSENTIAL_PRODUCTS_BY_SEARCH_API',
    slot: 'getEssentialProductsBySearch',
    ...collection(() => EndpointConst.ESSENTIAL_PRODUCTS_BY_SEARCH),
  },
  getNewArrivalsProductsBySearch: {
    command: 'NEW_ARRIVALS_PRODUCTS_BY_SEARCH',
    signal: 'GET_NEW_ARRIVALS_PRODUCTS_BY_SEARCH_API',
    slot: 'getNewArrivalsProductsBySearch',
    ...collection(() => EndpointConst.NEW_ARRIVALS_PRODUCTS_BY_SEARCH),
  },
  getBestSellerProductsBySearch: {
    command: 'BEST_SELLER_PRODUCTS_BY_SEARCH',
    signal: 'GET_BEST_SELLER_PRODUCTS_BY_SEARCH_API',
    slot: 'getBestSellerProductsBySearch',
    ...collection(() => EndpointConst.BEST_SELLER_PRODUCTS_BY_SEARCH),
  },
});

export const {
  getFBTProductsBySearch,
  getProductByFilterLanding,
  getProductDetailsPDPVendure,
  getProductPromotionRules,
  getProductsByBrand,
  getProductsByCategory,
  getProductsBySearch,
  getProductsFromCommonCarousel,
  getRecommendedProducts,
  hitNotifyForStock,
} = products.commands;
