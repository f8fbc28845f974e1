/**
 * One section of the environment document: the addresses of one market in one environment.
 * A base ends with "/" unless its line says that callers' paths bring their own.
 */
export interface Bases {
  /** The gateway that nearly every service path is appended to. */
  BASE_URL: string;
  API_END_POINT: string;
  /** Identity records, guest checkout, product details. */
  API_PELLIO_URL: string;
  /** The realm of the login service: a name inside its paths, not an address. */
  AUTH_REALM: string;
  DYNAMIC_SEARCH_BASE_URL: string;
  /** Followed by a language code. */
  BOOKING_SERVICE: string;
  ELASTIC_BASE_URL_V2: string;
  SEARCH_SERVICE_BASE_URL: string;
  /** No slash at its end. */
  TELE_SEARCH: string;
  TELE_SEARCH_AUTO_SUGGESTION: string;
  HP_URL: string;
  HOMECARE_SEARCH_API: string;
  HOMECARE_BOOKING_API: string;
  HOMECARE_CART_API: string;
  HOMECARE_CAROUSEL_API: string;
  /** No slash at its end. */
  INSTORE_ORDER_BASE_URL: string;
  NPS_URL: string;
  CMS_COMMON_API: string;
  CMS_ONBOARDING_API: string;
  /** The static files, without a slash at its end. */
  CATEGORY_MENU_DATA_URL: string;
  /** The static files, with it. */
  BLOB_DATA_BASE_URL: string;
}

export const emptyBases: Bases = {
  BASE_URL: '',
  API_END_POINT: '',
  API_PELLIO_URL: '',
  AUTH_REALM: '',
  DYNAMIC_SEARCH_BASE_URL: '',
  BOOKING_SERVICE: '',
  ELASTIC_BASE_URL_V2: '',
  SEARCH_SERVICE_BASE_URL: '',
  TELE_SEARCH: '',
  TELE_SEARCH_AUTO_SUGGESTION: '',
  HP_URL: '',
  HOMECARE_SEARCH_API: '',
  HOMECARE_BOOKING_API: '',
  HOMECARE_CART_API: '',
  HOMECARE_CAROUSEL_API: '',
  INSTORE_ORDER_BASE_URL: '',
  NPS_URL: '',
  CMS_COMMON_API: '',
  CMS_ONBOARDING_API: '',
  CATEGORY_MENU_DATA_URL: '',
  BLOB_DATA_BASE_URL: '',
};
