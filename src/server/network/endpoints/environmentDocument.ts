import type { Bases } from './bases.ts';

export type EnvironmentDocument = Record<string, Record<string, Partial<Bases>>>;

/** The addresses behind a gateway that keeps each market under a path of its own. */
export const basesAt = (base: string, realm: string): Bases => ({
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
 * The document that the static host at `origin` serves, and that the application carries for a first start without
 * a network. `origin` comes without a slash at its end.
 */
export const environmentDocument = (origin: string): EnvironmentDocument => ({
  AE: {
    prod: basesAt(`${origin}/ae`, 'pellio-ae'),
    'uat-01': basesAt(`${origin}/ae-uat-01`, 'pellio-ae'),
  },
  SA: {
    prod: basesAt(`${origin}/sa`, 'pellio-sa'),
    'uat-01': basesAt(`${origin}/sa-uat-01`, 'pellio-sa'),
  },
});
