/**
 * One section of the environment document: the base URLs of one market in one environment. A URL ends with "/", unless
 * its comment says that the paths of the callers begin with one.
 */
export interface BaseUrls {
  /** The gateway, to which nearly every service path is appended. */
  BASE_URL: string;
  API_END_POINT: string;
  /** Identity records, guest checkout, product details. */
  API_PELLIO_URL: string;
  /** The realm of the login service: a part of its paths, not a URL. */
  AUTH_REALM: string;
  DYNAMIC_SEARCH_BASE_URL: string;
  /** A language code follows. */
  BOOKING_SERVICE: string;
  ELASTIC_BASE_URL_V2: string;
  SEARCH_SERVICE_BASE_URL: string;
  /** Without a slash at the end. */
  TELE_SEARCH: string;
  TELE_SEARCH_AUTO_SUGGESTION: string;
  HP_URL: string;
  HOMECARE_SEARCH_API: string;
  HOMECARE_BOOKING_API: string;
  HOMECARE_CART_API: string;
  HOMECARE_CAROUSEL_API: string;
  /** Without a slash at the end. */
  INSTORE_ORDER_BASE_URL: string;
  NPS_URL: string;
  CMS_COMMON_API: string;
  CMS_ONBOARDING_API: string;
  /** The static files, without a slash at the end. */
  CATEGORY_MENU_DATA_URL: string;
  /** The static files, with a slash at the end. */
  BLOB_DATA_BASE_URL: string;
}

export const emptyBaseUrls: BaseUrls = {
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

export const urlNames = Object.keys(emptyBaseUrls) as (keyof BaseUrls)[];

/** The names of the URLs that a section of the document lacks. */
export const findMissingUrls = (section?: Partial<BaseUrls>) =>
  urlNames.filter(name => !section?.[name] || typeof section[name] !== 'string');

/** The section that a build uses, unless a tester has chosen another one. */
export const getDefaultEnvironment = (environmentName: string) =>
  ['prod', 'production'].includes(environmentName.toLowerCase()) ? 'prod' : 'uat-01';
