import type { BaseUrls } from './baseUrls.ts';

export type EnvironmentDocument = Record<string, Record<string, Partial<BaseUrls>>>;

/** The URLs behind a gateway that has a path for each market. */
export const buildBaseUrls = (base: string, realm: string): BaseUrls => ({
  BASE_URL: `${base}/api/`,
  API_END_POINT: `${base}/api/`,
  API_PELLIO_URL: `${base}/pellio/`,
  AUTH_REALM: realm,
  DYNAMIC_SEARCH_BASE_URL: `${base}/search/`,
  BOOKING_SERVICE: `${base}/packages/`,
  ELASTIC_BASE_URL_V2: `${base}/lists/`,
  SEARCH_SERVICE_BASE_URL: `${base}/catalogue/`,
  TELE_SEARCH: `${base}/consultation`,
  TELE_SEARCH_AUTO_SUGGESTION: `${base}/consultation-suggestions/`,
  HP_URL: `${base}/health-profile/`,
  HOMECARE_SEARCH_API: `${base}/homecare/search/`,
  HOMECARE_BOOKING_API: `${base}/homecare/booking/`,
  HOMECARE_CART_API: `${base}/homecare/cart/`,
  HOMECARE_CAROUSEL_API: `${base}/homecare/carousel/`,
  INSTORE_ORDER_BASE_URL: `${base}/instore`,
  NPS_URL: `${base}/surveys/`,
  CMS_COMMON_API: `${base}/content/pages/`,
  CMS_ONBOARDING_API: `${base}/content/onboarding/`,
  CATEGORY_MENU_DATA_URL: base,
  BLOB_DATA_BASE_URL: `${base}/`,
});

/**
 * The document that the local gateway at `origin` serves, and that a first start uses without a network, unless the
 * build contains that of a real backend. `origin` has no slash at the end.
 */
export const environmentDocument = (origin: string): EnvironmentDocument => ({
  AE: {
    prod: buildBaseUrls(`${origin}/ae`, 'pellio-ae'),
    'uat-01': buildBaseUrls(`${origin}/ae-uat-01`, 'pellio-ae'),
  },
  SA: {
    prod: buildBaseUrls(`${origin}/sa`, 'pellio-sa'),
    'uat-01': buildBaseUrls(`${origin}/sa-uat-01`, 'pellio-sa'),
  },
});
