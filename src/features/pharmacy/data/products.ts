import { buildUrl, getQuery, wholeQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, post, type TokenRecord } from '@/server/network/send';
import { andPair, itemAt, zoneQuery, type InZones, type Wanted, type Zoned } from './catalogueAddress';
import type {
  PharmacyProduct,
  ProductCarousel,
  ProductDetails,
  FilterFacet,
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

/** What holds for a product: words, or a picture. */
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
const dataOf = <Kind>({ data }: Data<Kind>) => data ?? ({} as Partial<Kind>);

const listAt =
  (path: () => string) =>
  (wanted: Wanted | undefined, token: TokenRecord): Promise<ProductSearchResult> =>
    get(buildUrl(path(), wanted), token);

const within =
  (path: () => string) =>
  ({ id, query }: Within, token: TokenRecord): Promise<ProductSearchResult> =>
    get(buildUrl(itemAt(`${path()}/`, id), query), token);

/** A list of a landing page, by what the page says of it. Its pages are counted from 1. */
const ofLandingPage = (
  wanted: Wanted,
  token: TokenRecord,
): Promise<Data<{ productList?: PharmacyProduct[]; metaDetails?: { id: string } }>> =>
  get(buildUrl(EndpointConst.BASE_URL + EndpointConst.PRODUCT_BY_FILTER, wanted), token);

/** A collection that the shop has put together. */
const collection =
  (path: () => string) =>
  ({ zone }: Zoned = {}, token: TokenRecord): Promise<Data<PharmacyProduct[]>> =>
    get(path() + andPair('zone', zone), token);

/** One product, lists of them, and the word that one is back. */
export const products = requests('epharmacy', {
  getProductDetails: {
    command: 'GET_PRODUCT_DETAILS',
    signal: 'GET_PRODUCT_DETAILS_API',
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
    signal: 'GET_PRODUCT_DETAILS_PDP_API',
    slot: 'getProductDetailsPDP',
    owner: 'everyone',
    send: ({ sku, zoneIdList }: Required<One>, token): Promise<ProductDetails> =>
      get(
        EndpointConst.API_PELLIO_URL +
          itemAt(EndpointConst.PRODUCT_DETAILS_PDP, sku) +
          zoneQuery(encodeURIComponent(zoneIdList.replace(/\s/g, ''))),
        token,
      ),
  },
  getProductDetailsPDPVendure: {
    command: 'GET_PRODUCT_DETAILS_PDP_VENDURE',
    signal: 'GET_PRODUCT_DETAILS_PDP_VENDURE_API',
    serve: 'every',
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
  getProductDetailsWeb: {
    command: 'GET_PRODUCT_DETAILS_WEB',
    signal: 'GET_PRODUCT_DETAILS_API_WEB',
    slot: 'getProductDetailsWeb',
    owner: 'everyone',
    send: (wanted: Wanted = {}, token): Promise<ProductDetails> =>
      get(
        EndpointConst.BASE_URL +
          EndpointConst.PRODUCT_DETAILS +
          (Object.keys(wanted).length ? wholeQuery(wanted) : ''),
        token,
      ),
  },
  getProductDetailsWebUrlKey: {
    command: 'PRODUCT_DETAILS_WEB_URL_KEY',
    signal: 'PRODUCT_DETAILS_WEB_URL_KEY_API',
    send: (
      { urlKey, categoryId }: { urlKey: string; categoryId: string | number },
      token,
    ): Promise<ProductDetails> =>
      get(
        buildUrl(EndpointConst.BASE_URL + itemAt(EndpointConst.PRODUCT_DETAILS_URL_KEY, urlKey), {
          categoryId,
        }),
        token,
      ),
  },
  getProductDetailsWebUrlKeyOnly: {
    command: 'GET_PRODUCT_DETAILS_WEB_URL_KEY',
    signal: 'GET_PRODUCT_DETAILS_WEB_URL_KEY_API',
    send: ({ urlKey }: { urlKey: string }, token): Promise<ProductDetails> =>
      get(EndpointConst.BASE_URL + itemAt(EndpointConst.PRODUCT_DETAILS_URL_KEY, urlKey), token),
  },
  getRecommendedProducts: {
    command: 'GET_RECOMMENDED_PRODUCTS',
    signal: 'GET_RECOMMENDED_PRODUCTS_API',
    slot: 'getRecommendedProducts',
    send: listAt(() => EndpointConst.RE_PRODUCTS_FOR_CAROUSEL),
  },
  getProductByFilter: {
    command: 'GET_PRODUCT_BY_FILTER',
    signal: 'GET_PRODUCT_BY_FILTER_API',
    slot: 'getProductByFilter',
    owner: 'everyone',
    send: ofLandingPage,
  },
  /** A landing page has several lists, and each counts. */
  getProductByFilterLanding: {
    command: 'GET_PRODUCT_BY_FILTER_LANDING',
    serve: 'every',
    send: ofLandingPage,
  },
  getQuickFilter: {
    command: 'GET_QUICK_FILTER',
    signal: 'GET_QUICK_FILTER_API',
    slot: 'getQuickFilter',
    owner: 'everyone',
    send: (wanted: Wanted | undefined, token): Promise<Data<FilterFacet['facetBuckets']>> =>
      get(buildUrl(EndpointConst.QUICK_FILTER, wanted), token),
  },
  getProductFilter: {
    command: 'GET_PRODUCT_FILTER',
    signal: 'GET_PRODUCT_FILTER_API',
    slot: 'getProductFilter',
    owner: 'everyone',
    send: (
      wanted: Wanted | undefined,
      token,
    ): Promise<Pick<ProductSearchResult, 'facetList' | 'totalItems'>> =>
      get(buildUrl(EndpointConst.PRODUCT_FILTER, wanted), token),
  },
  getProductsBySearch: {
    command: 'GET_PRODUCTS_BY_SEARCH',
    signal: 'GET_PRODUCTS_BY_SEARCH_API',
    send: listAt(() => EndpointConst.PRODUCTS_BY_SEARCH),
  },
  getProductsByCategory: {
    command: 'GET_PRODUCTS_BY_CATEGORY',
    signal: 'GET_PRODUCTS_BY_CATEGORY_API',
    serve: 'every',
    send: within(() => EndpointConst.PRODUCTS_BY_CATEGORY),
  },
  getProductsByBrand: {
    command: 'GET_PRODUCTS_BY_BRAND',
    signal: 'GET_PRODUCTS_BY_BRAND_API',
    serve: 'every',
    send: within(() => EndpointConst.PRODUCTS_BY_BRAND),
  },
  getProductPromotionRules: {
    command: 'GET_PRODUCT_PROMOTION_RULES',
    signal: 'GET_PRODUCT_PROMOTION_RULES_API',
    send: (wanted: One, token): Promise<Data<{ content?: PromotionContentEntry[] }>> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.PRODUCT_PROMOTION_RULES, { ...wanted }), token),
  },
  getProductsByAutoSuggest: {
    command: 'GET_PRODUCTS_BY_AUTOSUGGEST',
    signal: 'GET_PRODUCTS_BY_AUTOSUGGEST_API',
    slot: 'getProductsByAutoSuggest',
    owner: 'everyone',
    send: listAt(() => EndpointConst.PRODUCTS_BY_AUTOSUGGEST),
  },
  getTrendingProductsBySearch: {
    command: 'GET_TRENDING_PRODUCTS_BY_SEARCH',
    signal: 'GET_TRENDING_PRODUCTS_BY_SEARCH_API',
    slot: 'getTrendingProductsBySearch',
    owner: 'everyone',
    send: collection(() => EndpointConst.TRENDING_PRODUCTS_BY_SEARCH),
  },
  getCommonProductCarouselApiBySearch: {
    command: 'GET_COMMON_PRODUCT_CAROUSEL_BY_SEARCH',
    signal: 'GET_COMMON_PRODUCT_CAROUSEL_BY_SEARCH_API',
    slot: 'getCommonProductCarouselBySearch',
    owner: 'everyone',
    serve: 'every',
    send: (
      { zone, offerType }: Zoned & { offerType?: string } = {},
      token,
    ): Promise<Data<PharmacyProduct[]>> =>
      get(
        EndpointConst.TOP_DEALS_PRODUCTS_BY_SEARCH +
          andPair('zone', zone) +
          andPair('q', offerType && encodeURIComponent(`offerType:${offerType}`)),
        token,
      ),
  },
  getEssentialProductsBySearch: {
    command: 'ESSENTIAL_PRODUCTS_BY_SEARCH',
    signal: 'GET_ESSENTIAL_PRODUCTS_BY_SEARCH_API',
    slot: 'getEssentialProductsBySearch',
    owner: 'everyone',
    send: collection(() => EndpointConst.ESSENTIAL_PRODUCTS_BY_SEARCH),
  },
  getNewArrivalsProductsBySearch: {
    command: 'NEW_ARRIVALS_PRODUCTS_BY_SEARCH',
    signal: 'GET_NEW_ARRIVALS_PRODUCTS_BY_SEARCH_API',
    slot: 'getNewArrivalsProductsBySearch',
    owner: 'everyone',
    send: collection(() => EndpointConst.NEW_ARRIVALS_PRODUCTS_BY_SEARCH),
  },
  getBestSellerProductsBySearch: {
    command: 'BEST_SELLER_PRODUCTS_BY_SEARCH',
    signal: 'GET_BEST_SELLER_PRODUCTS_BY_SEARCH_API',
    slot: 'getBestSellerProductsBySearch',
    owner: 'everyone',
    send: collection(() => EndpointConst.BEST_SELLER_PRODUCTS_BY_SEARCH),
  },
  getREProductsForCarousel: {
    command: 'RE_PRODUCTS_FOR_CAROUSEL',
    serve: 'every',
    send: listAt(() => EndpointConst.RE_PRODUCTS_FOR_CAROUSEL),
  },
  getProductsFromCommonCarousel: {
    command: 'GET_PRODUCTS_FROM_COMMON_CAROUSEL',
    serve: 'every',
    send: (wanted: CarouselWanted, token): Promise<ProductCarousel> =>
      get(buildUrl(EndpointConst.RE_COMMON_CAROUSEL_PRODUCTS, wanted), token),
  },
  getFBTProductsBySearch: {
    command: 'FBT_PRODUCTS_BY_SEARCH',
    signal: 'GET_FBT_BY_SEARCH_API',
    slot: 'getFBTProductsBySearch',
    owner: 'everyone',
    serve: 'every',
    send: ({ skuIds, zone }: Zoned & { skuIds: string[] }, token): Promise<Data<PharmacyProduct[]>> =>
      post(EndpointConst.FBT_PRODUCTS_BY_SEARCH + zoneQuery(zone), token, skuIds),
    gives: ({ data = [] }: Data<PharmacyProduct[]>) => data,
  },
  hitNotifyForStock: {
    command: 'HIT_NOTIFY_ME',
    serve: 'every',
    send: (notice: Notice, token): Promise<Data<{ message?: string }>> =>
      post(EndpointConst.BASE_URL + EndpointConst.NOTIFY_ME, token, notice),
    gives: dataOf<{ message?: string }>,
  },
});

export const {
  getFBTProductsBySearch,
  getProductByFilterLanding,
  getProductDetailsPDPVendure,
  getProductFilter,
  getProductPromotionRules,
  getProductsByBrand,
  getProductsByCategory,
  getProductsBySearch,
  getProductsFromCommonCarousel,
  getRecommendedProducts,
  hitNotifyForStock,
} = products.commands;
