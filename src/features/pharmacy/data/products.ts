import { buildUrl, getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, post, type TokenRecord } from '@/server/network/send';
import { itemAt, zoneQuery, type InZones, type Wanted, type Zoned } from './catalogueAddress';
import type { PharmacyProduct, ProductCarousel, ProductSearchResult } from './types';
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
const dataOf = <Kind>({ data }: Data<Kind>) => data ?? ({} as Partial<Kind>);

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

/** Requests for products, and for the notice that one is back in stock. */
export const products = requests('epharmacy', {
  getProductDetailsPDPVendure: {
    command: 'GET_PRODUCT_DETAILS_PDP_VENDURE',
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
  getRecommendedProducts: {
    command: 'GET_RECOMMENDED_PRODUCTS',
    slot: 'getRecommendedProducts',
    send: listAt(() => EndpointConst.RE_PRODUCTS_FOR_CAROUSEL),
  },
  /** A landing page reads several lists at the same time. */
  getProductByFilterLanding: {
    command: 'GET_PRODUCT_BY_FILTER_LANDING',
    serve: 'every',
    send: ofLandingPage,
  },
  getProductsBySearch: {
    command: 'GET_PRODUCTS_BY_SEARCH',
    send: listAt(() => EndpointConst.PRODUCTS_BY_SEARCH),
  },
  getProductsByCategory: {
    command: 'GET_PRODUCTS_BY_CATEGORY',
    serve: 'every',
    send: within(() => EndpointConst.PRODUCTS_BY_CATEGORY),
  },
  getProductsByBrand: {
    command: 'GET_PRODUCTS_BY_BRAND',
    serve: 'every',
    send: within(() => EndpointConst.PRODUCTS_BY_BRAND),
  },
  getProductPromotionRules: {
    command: 'GET_PRODUCT_PROMOTION_RULES',
    send: (wanted: One, token): Promise<Data<{ content?: PromotionContentEntry[] }>> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.PRODUCT_PROMOTION_RULES, { ...wanted }), token),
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
  getProductPromotionRules,
  getProductsByBrand,
  getProductsByCategory,
  getProductsBySearch,
  getProductsFromCommonCarousel,
  getRecommendedProducts,
  hitNotifyForStock,
} = products.commands;
