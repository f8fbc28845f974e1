/*
 * Fetches the editors' JSON files for the pharmacy's home, one request for each part of the page.
 * The entries differ in their command, signal and slot, and some also set `serve`. They share the
 * way of fetching, which takes the file's path from the caller.
 */
import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, type TokenRecord } from '@/server/network/send';

/** The path of the file, and for products what narrows them, encoded. */
type Wanted = { apiUrl: string; [field: string]: unknown };

/**
 * Spread at the end of each entry, so these fields win over an entry's own. An entry that needs
 * another value must set it after the spread.
 */
const file = {
  owner: 'everyone',
  showsLoader: true,
  // `apiUrl` is appended as it is, and all other fields become the query: { apiUrl: '/deals.json',
  // zone: 'z1' } fetches /deals.json for zone z1. The type promises nothing about `data`, so
  // readers must check its shape.
  send: ({ apiUrl, ...wanted }: Wanted, token: TokenRecord): Promise<{ data?: unknown }> =>
    get(EndpointConst.BASE_URL + apiUrl + getQuery(wanted), token),
} as const;

/** What editors have written for the parts of the pharmacy's home. Whoever asks names the file. */
export const contentFiles = requests('epharmacy', {
  getBannerSliderJson: {
    command: 'GET_BANNERSLIDER_JSON',
    signal: 'GET_BANNERSLIDER_JSON_API',
    slot: 'getBannerSliderJson',
    ...file,
  },
  getPopularJson: {
    command: 'GET_POPULAR_JSON',
    signal: 'GET_POPULAR_JSON_API',
    slot: 'getPopularJson',
    serve: 'every',
    ...file,
  },
  getTopDealsJson: {
    command: 'GET_TOPDEALS_JSON',
    signal: 'GET_TOPDEALS_JSON_API',
    slot: 'getTopDealsJson',
    serve: 'every',
    ...file,
  },
  getStaticBannerJson: {
    command: 'GET_STATICBANNER_JSON',
    signal: 'GET_STATICBANNER_JSON_API',
    slot: 'getStaticBannerJson',
    serve: 'every',
    ...file,
  },
  getHealthConditionsJson: {
    command: 'GET_HEALTHCONDITIONS_JSON',
    signal: 'GET_HEALTHCONDITIONS_JSON_API',
    slot: 'getHealthConditionsJson',
    ...file,
  },
  getEssentialProductsJson: {
    command: 'GET_ESSENTIALPRODUCTS_JSON',
    signal: 'GET_ESSENTIALPRODUCTS_JSON_API',
    slot: 'getEssentialProductsJson',
    ...file,
  },
  getOffBoxJson: {
    command: 'GET_OFFBOX_JSON',
    signal: 'GET_OFFBOX_JSON_API',
    slot: 'getOffBoxJson',
    serve: 'every',
    ...file,
  },
  getTrendingProductsJson: {
    command: 'GET_TRENDINGPRODUCTS_JSON',
    signal: 'GET_TRENDINGPRODUCTS_JSON_API',
    slot: 'getTrendingProductsJson',
    ...file,
  },
  getShopByBrandsJson: {
    command: 'GET_SHOPBYBRAND_JSON',
    signal: 'GET_SHOPBYBRAND_JSON_API',
    slot: 'getShopByBrandsJson',
    ...file,
  },
});
