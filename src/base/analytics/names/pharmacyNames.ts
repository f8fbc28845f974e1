import { fixedNames } from '@/platform/analytics/fixedNames';

// Names and values in the reports of the pharmacy, care at home and the search.

export const GA_EVENT_SCREEN_NAMES_EPHARMACY = fixedNames({
  ADDRESS_DETAILS: 'address details',
  VELMO_HOME: 'velmo_home_page',
  BRAND_LISTING: 'brand listing',
  CATEGORY_SCREEN: 'categories',
  MORE_MENU: 'more menu',
  MY_CART_DETAILS: 'my cart',
  MY_ORDER_LIST: 'my orders',
  ORDER_FAILED_SCREEN: 'order failed',
  ORDER_SUCCESS_SCREEN: 'order success',
  OUT_OF_STOCK: 'out of stock',
  PHARMACY_HOME_PAGE: 'pharmacy_home_page',
  PHARMACY_LANDING_PAGE: 'pharmacy landing page',
  PHARMA_SEARCH_RESULT: 'pharmacy search result',
  REORDER_POP_UP: 'reorder pop-up',
  RETURN_ORDER_STATUS: 'return order status',
  RETURN_REFUND_POLICY_SCREEN: 'return and refund policy',
  RX_UPLOAD: 'rx upload',
});

export const GA_EVENT_PAGE_TYPE_EPHARMACY = fixedNames({
  ADDRESS_DETAILS: 'address details page',
  OUT_OF_STOCK: 'out of stock page',
  REORDER_POP_UP: 'reorder page',
  RETURN_REFUND_POLICY_SCREEN: 'return and refund policy page',
  RX_PAGE: 'rx page',
});

/** The page on which the user puts together a prescription. */
export const RX_PAGE = fixedNames({
  screen_name: 'rx upload',
  page_type: 'rx page',
  pellio_category: 'epharmacy',
});

/** The business lines. */
export const GA_LOG_EVENT_VELMO_CATEGORY = fixedNames({
  CATEGORY_ZEKO: 'zeko',
  DOCTOR_CONSULT: 'doctor consult',
  HOMECARE: 'homecare',
  EPHARMACY: 'epharmacy',
});

/** How and where the user has started a search or a scan. */
export const GA_SEARCH_EVENTS_PARAMS_VALUES = fixedNames({
  VELMO_LENS_MANUAL_SCAN: 'velmo lens manual scan',
  VELMO_LENS_PAGE: 'velmo lens page',
  VELMO_LENS_SCREEN: 'velmo lens screen',
  ENTER_KEY: 'enter key',
  KEYSTROKE: 'keystroke',
  SEARCH_BAR_HIT_ENTER: 'search bar hit enter',
  SEARCH_BAR_RECENT_SEARCH: 'search bar recent search',
  SEARCH_BAR_TRENDING_SEARCH: 'search bar trending search',
  SEARCH_BAR_VIEW_ALL: 'search bar view all',
  VIEW_ALL_LINK: 'view all link',
});

/** The fields that select the products of a carousel. */
export const DEFINED_NAME = fixedNames({
  BRAND: 'brand',
  BRAND_ID: 'brandId',
  CATEGORY: 'category',
  CATEGORY_ID: 'categoryId',
});

export const BANNER_NAME = fixedNames({ HERO_BANNER: 'hero banner' });

export const CATEGORIES = fixedNames({ POPULAR: 'popular' });
