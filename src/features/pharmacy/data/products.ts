/*
 * Defines the requests that read products for lists, carousels, search and detail pages, and the
 * one that asks for a notice about stock. Most definitions share a few small builders, which turn
 * a function for the endpoint into a send function that takes parameters and a token. The
 * definitions differ mainly in where the parameters go: into the path, the query, a header or the
 * body. Delivery zones need the most care, since their place and encoding change from one endpoint
 * to the next. Some definitions also unwrap the data field, so that the sender gets the content
 * itself.
 */
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, getContent, post, type TokenRecord } from '@/server/network/send';
import { buildUrl, getQuery, queryWithEmptyValues } from '@/server/network/url';
import { dataOf } from './answerParts';
import {
  extraParam,
  itemUrl,
  zoneQuery,
  type ZoneListParams,
  type QueryParams,
  type ZoneParams,
} from './catalogueAddress';
import type { CatalogueAnswer } from './catalogueRecords';
import type {
  PharmacyProduct,
  ProductBucket,
  ProductCarousel,
  ProductDetails,
  ProductSearchResult,
} from './types';

/**
 * The zones come from ZoneListParams as one text, and each request below decides how to send them.
 */
interface ProductParams extends ZoneListParams {
  sku: string;
}

/** The products of one category or brand. */
interface ListParams {
  /**
   * Goes into the path, while query becomes the part after the question mark.
   */
  id: string | number;
  query?: QueryParams;
}

/** Products in a row: of a category, a brand, an offer, or as the shop recommends them. */
type CarouselParams = QueryParams & { type?: string; id?: string | number };

/** An offer on a product, as a text or a picture. */
export interface PromotionContentEntry {
  /**
   * Tells whether the entry is shown as text or as a picture. All other fields are optional, so
   * check them before use.
   */
  contentType: 'txt' | 'img';
  contentTitle?: string;
  contentDescription?: string;
  contentText?: string;
  contentUrlApp?: string;
  contentUrl?: string;
  image?: string;
}

interface StockNotice {
  /** The product's sku. */
  eventId: string;
  userId: string;
  email: string;
  /**
   * A real list here, unlike zoneIdList, which is a single text. It is sent in the body and needs
   * no encoding for a URL.
   */
  zones: (string | number)[];
}

/**
 * The envelope of many answers. data can be absent, so readers need a fallback.
 */
interface Data<Kind> {
  data?: Kind;
}

/**
 * Takes the path as a function, so the endpoint is looked up when a request is sent and not when
 * this module loads. Two commands use it with the same carousel endpoint: one fills a slot, the
 * other lets several requests run at once.
 */
const readList =
  (path: () => string) =>
  (params: QueryParams | undefined, token: TokenRecord): Promise<ProductSearchResult> =>
    get(buildUrl(path(), params), token);

/**
 * Like readList, but for an endpoint that needs an id in its path. The slash is added here, so the
 * endpoint itself must not end with one.
 */
const readListOf =
  (path: () => string) =>
  ({ id, query }: ListParams, token: TokenRecord): Promise<ProductSearchResult> =>
    get(buildUrl(itemUrl(`${path()}/`, id), query), token);

/** Reads a product list of a landing page, with the query from the page's data. The first page of products is 1. */
const readLandingPageList = (
  params: QueryParams,
  token: TokenRecord,
): Promise<Data<{ productList?: PharmacyProduct[]; metaDetails?: { id: string } }>> =>
  get(buildUrl(EndpointConst.BASE_URL + EndpointConst.PRODUCT_BY_FILTER, params), token);

/** Reads a product by its key in the website's URLs. */
const readByUrlKey = (
  { urlKey, ...query }: QueryParams & { urlKey: string },
  token: TokenRecord,
): Promise<ProductDetails> =>
  get(
    buildUrl(EndpointConst.BASE_URL + itemUrl(EndpointConst.PRODUCT_DETAILS_URL_KEY, urlKey), query),
    token,
  );

/** Products that the shop has selected. The URL already has a query. */
const collectionRequest = (path: () => string) => ({
  owner: 'everyone' as const,
  // The default value lets callers send the command without parameters, which reads the collection
  // for no particular zone or offer.
  send: (
    { zone, offerType }: ZoneParams & { offerType?: string } = {},
    token: TokenRecord,
  ): Promise<Data<PharmacyProduct[]>> => {
    // The colon has to be encoded as part of the value: an offerType of "sale" becomes
    // offerType%3Asale. Without an offerType the result stays empty, so no filter text is built.
    const offer = offerType && encodeURIComponent(`offerType:${offerType}`);
    // The parameters are appended one by one instead of with buildUrl, because a second question
    // mark would break the URL.
    return get(path() + extraParam('zone', zone) + extraParam('q', offer), token);
  },
});

/** Requests for products, and for a notice when a product is back in stock. */
export const products = defineRequests('epharmacy', {
  getProductDetailsPDPVendure: {
    command: 'GET_PRODUCT_DETAILS_PDP_VENDURE',
    take: 'every',
    // Takes zoneIdList out of the query and sends it as the header x-zones. Without zones the
    // header is left out altogether, not sent empty. The sku goes into the path, and whatever
    // remains becomes the query.
    send: (
      { sku, zoneIdList, ...query }: ProductParams & { languageCode?: string; pageType?: string },
      token,
    ): Promise<CatalogueAnswer> =>
      get(
        EndpointConst.BASE_URL + itemUrl(EndpointConst.PRODUCT_DETAILS_VENDURE, sku) + getQuery(query),
        token,
        undefined,
        zoneIdList ? { 'x-zones': zoneIdList } : {},
      ),
  },
  getRecommendedProducts: {
    command: 'GET_RECOMMENDED_PRODUCTS',
    slot: 'getRecommendedProducts',
    send: readList(() => EndpointConst.RE_PRODUCTS_FOR_CAROUSEL),
  },
  /** A landing page reads several lists at the same time. */
  getProductByFilterLanding: {
    command: 'GET_PRODUCT_BY_FILTER_LANDING',
    signal: 'GET_PRODUCT_BY_FILTER_API',
    take: 'every',
    send: readLandingPageList,
  },
  getProductsBySearch: {
    command: 'GET_PRODUCTS_BY_SEARCH',
    send: readList(() => EndpointConst.PRODUCTS_BY_SEARCH),
  },
  getProductsByCategory: {
    command: 'GET_PRODUCTS_BY_CATEGORY',
    take: 'every',
    send: readListOf(() => EndpointConst.PRODUCTS_BY_CATEGORY),
  },
  getProductsByBrand: {
    command: 'GET_PRODUCTS_BY_BRAND',
    take: 'every',
    send: readListOf(() => EndpointConst.PRODUCTS_BY_BRAND),
  },
  getProductPromotionRules: {
    command: 'GET_PRODUCT_PROMOTION_RULES',
    // Here sku and zones both travel in the query, while the requests for product details put the
    // sku into the path.
    send: (params: ProductParams, token): Promise<Data<{ content?: PromotionContentEntry[] }>> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.PRODUCT_PROMOTION_RULES, { ...params }), token),
  },
  getProductsFromCommonCarousel: {
    command: 'GET_PRODUCTS_FROM_COMMON_CAROUSEL',
    take: 'every',
    // Uses getContent where the other reading requests use get, and is typed to give the carousel
    // itself.
    send: (params: CarouselParams, token): Promise<ProductCarousel> =>
      getContent(buildUrl(EndpointConst.RE_COMMON_CAROUSEL_PRODUCTS, params), token),
  },
  getFBTProductsBySearch: {
    command: 'FBT_PRODUCTS_BY_SEARCH',
    signal: 'GET_FBT_BY_SEARCH_API',
    slot: 'getFBTProductsBySearch',
    showsLoader: false,
    owner: 'everyone',
    take: 'every',
    // The skus are the body, as a plain array, and the zone goes into the query. It is a POST
    // although it only reads.
    send: ({ skuIds, zone }: ZoneParams & { skuIds: string[] }, token): Promise<Data<PharmacyProduct[]>> =>
      post(EndpointConst.FBT_PRODUCTS_BY_SEARCH + zoneQuery(zone), token, skuIds),
    selectForSender: dataOf,
    // Gives an empty list if the answer has no data, so that readers of the slot can go through it
    // without a check. The sender's own result is unwrapped separately by dataOf.
    select: ({ data }: Data<PharmacyProduct[]>) => data ?? [],
  },
  hitNotifyForStock: {
    command: 'HIT_NOTIFY_ME',
    take: 'every',
    // The whole notice is the body. The sender receives the content of data, with the message if
    // there is one, and nothing is kept in a slot.
    send: (notice: StockNotice, token): Promise<Data<{ message?: string }>> =>
      post(EndpointConst.BASE_URL + EndpointConst.NOTIFY_ME, token, notice),
    selectForSender: dataOf<{ message?: string }>,
  },
  getProductDetails: {
    command: 'GET_PRODUCT_DETAILS',
    slot: 'getProductDetails',
    owner: 'everyone',
    // Passes the zones on as they are, so the caller must supply them in a form that fits a URL.
    // getProductDetailsPDP prepares them itself.
    send: ({ sku, zoneIdList }: ProductParams, token): Promise<ProductDetails> =>
      get(
        EndpointConst.API_PELLIO_URL + itemUrl(EndpointConst.PRODUCT_DETAILS, sku) + zoneQuery(zoneIdList),
        token,
      ),
  },
  getProductDetailsPDP: {
    command: 'GET_PRODUCT_DETAILS_PDP',
    slot: 'getProductDetailsPDP',
    owner: 'everyone',
    // The zones are required here, because replace would fail on undefined.
    send: ({ sku, zoneIdList }: Required<ProductParams>, token): Promise<ProductDetails> => {
      // Spaces are removed before encoding, or they would end up in the URL as %20: "1, 2" becomes
      // "1,2" and then "1%2C2".
      const zone = encodeURIComponent(zoneIdList.replace(/\s/g, ''));
      return get(
        EndpointConst.API_PELLIO_URL + itemUrl(EndpointConst.PRODUCT_DETAILS_PDP, sku) + zoneQuery(zone),
        token,
      );
    },
  },
  getProductDetailsWeb: {
    command: 'GET_PRODUCT_DETAILS_WEB',
    signal: 'GET_PRODUCT_DETAILS_API_WEB',
    slot: 'getProductDetailsWeb',
    owner: 'everyone',
    send: (params: QueryParams = {}, token): Promise<ProductDetails> => {
      // With no parameters the query is an empty text, so the endpoint is called without a
      // trailing question mark. Otherwise the helper for empty values is used here, not buildUrl
      // as in the lists.
      const query = Object.keys(params).length ? queryWithEmptyValues(params) : '';
      return get(EndpointConst.BASE_URL + EndpointConst.PRODUCT_DETAILS + query, token);
    },
  },
  getProductDetailsWebUrlKey: { command: 'PRODUCT_DETAILS_WEB_URL_KEY', send: readByUrlKey },
  getProductDetailsWebUrlKeyOnly: { command: 'GET_PRODUCT_DETAILS_WEB_URL_KEY', send: readByUrlKey },
  getProductByFilter: {
    command: 'GET_PRODUCT_BY_FILTER',
    slot: 'getProductByFilter',
    owner: 'everyone',
    send: readLandingPageList,
  },
  getQuickFilter: {
    command: 'GET_QUICK_FILTER',
    slot: 'getQuickFilter',
    owner: 'everyone',
    // The parameters may be undefined, which asks for the filters without any restriction from the
    // caller.
    send: (params: QueryParams | undefined, token): Promise<Data<ProductBucket[]>> =>
      get(buildUrl(EndpointConst.QUICK_FILTER, params), token),
  },
  getProductFilter: {
    command: 'GET_PRODUCT_FILTER',
    slot: 'getProductFilter',
    owner: 'everyone',
    send: readList(() => EndpointConst.PRODUCT_FILTER),
  },
  getProductsByAutoSuggest: {
    command: 'GET_PRODUCTS_BY_AUTOSUGGEST',
    slot: 'getProductsByAutoSuggest',
    owner: 'everyone',
    send: readList(() => EndpointConst.PRODUCTS_BY_AUTOSUGGEST),
  },
  getREProductsForCarousel: {
    command: 'RE_PRODUCTS_FOR_CAROUSEL',
    take: 'every',
    send: readList(() => EndpointConst.RE_PRODUCTS_FOR_CAROUSEL),
  },
  getTrendingProductsBySearch: {
    command: 'GET_TRENDING_PRODUCTS_BY_SEARCH',
    slot: 'getTrendingProductsBySearch',
    ...collectionRequest(() => EndpointConst.TRENDING_PRODUCTS_BY_SEARCH),
  },
  getCommonProductCarouselApiBySearch: {
    command: 'GET_COMMON_PRODUCT_CAROUSEL_BY_SEARCH',
    slot: 'getCommonProductCarouselBySearch',
    take: 'every',
    ...collectionRequest(() => EndpointConst.TOP_DEALS_PRODUCTS_BY_SEARCH),
  },
  getEssentialProductsBySearch: {
    command: 'ESSENTIAL_PRODUCTS_BY_SEARCH',
    signal: 'GET_ESSENTIAL_PRODUCTS_BY_SEARCH_API',
    slot: 'getEssentialProductsBySearch',
    ...collectionRequest(() => EndpointConst.ESSENTIAL_PRODUCTS_BY_SEARCH),
  },
  getNewArrivalsProductsBySearch: {
    command: 'NEW_ARRIVALS_PRODUCTS_BY_SEARCH',
    signal: 'GET_NEW_ARRIVALS_PRODUCTS_BY_SEARCH_API',
    slot: 'getNewArrivalsProductsBySearch',
    ...collectionRequest(() => EndpointConst.NEW_ARRIVALS_PRODUCTS_BY_SEARCH),
  },
  getBestSellerProductsBySearch: {
    command: 'BEST_SELLER_PRODUCTS_BY_SEARCH',
    signal: 'GET_BEST_SELLER_PRODUCTS_BY_SEARCH_API',
    slot: 'getBestSellerProductsBySearch',
    ...collectionRequest(() => EndpointConst.BEST_SELLER_PRODUCTS_BY_SEARCH),
  },
});

/**
 * Only these commands are exported by name. The remaining ones are reached through
 * products.commands.
 */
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
