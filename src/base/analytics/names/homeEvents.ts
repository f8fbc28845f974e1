/*
 * Gathers the texts that reports use for the home page, its menus and the sources from which a
 * registration or booking begins. The objects hold fixed texts and no logic; callers pick one by
 * its key, or look up a page name by a business line's `businessMapping`. Some texts occur in
 * several objects, such as 'zeko homepage' in three of them, and must stay equal there, or one
 * page would be reported under two names.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/**
 * Event names are in snake case, while page names such as 'more menu' contain blanks.
 * `USER_SELECTED_COUNTRY` and `EVENT_SELECTED_COUNTRY` are two different names: the first
 * describes the user, the second goes with an event.
 */
export const GA_VELMO_HOME = fixedNames({
  FACILITY_CLICK: 'facility_click',
  CLINIC_CLICK: 'clinic_click',
  QUICK_LINK_CLICK: 'quick_link_click',
  UPCOMING_CARD_CLICK: 'upcoming_card_click',
  LOGIN_REGISTRATION_INITIATION: 'login_register_initiation',
  SECURE_LOGIN_REGISTER: 'secure_login_register',
  SECURE_LINK_ACCOUNT: 'secure_link_account',
  UPDATE_NOW_CLICK: 'update_now_click',
  ZEKO_HOMEPAGE: 'zeko homepage',
  VELMO_CORE_HOMEPAGE: 'velmo core homepage',
  PHARMACY_HOMEPAGE: 'epharmacy homepage',
  LOYALTY_HOMEPAGE: 'loyalty homepage',
  PROFILE_PAGE: 'profile page',
  MORE_MENU: 'more menu',
  EPharmacy_PRODUCT_DETAILS: 'epharmacy product details',
  // Properties of the user, and the values of the first property.
  USER_STATE: 'user_state',
  CUSTOMER_ID: 'customer_id',
  USER_SELECTED_COUNTRY: 'user_selected_country',
  USER_AREA: 'user_area',
  USER_PHARMACY_ZONE: 'user_pharmacy_zone',
  USER_TYPE_GUEST: 'guest',
  USER_TYPE_LOGGEDIN: 'logged in',
  /** The parameter that every event contains. */
  EVENT_SELECTED_COUNTRY: 'selected_country',
});

/**
 * The pharmacy's names include another object called `GA_LOG_EVENT_HOME` with different members,
 * so the import path decides which one a caller gets.
 */
export const GA_LOG_EVENT_HOME = fixedNames({
  SCREEN_VIEW: 'screen_view',
  VIEW_ITEM_LIST: 'view_item_list',
  CATEGORY_CLICK: 'category_click',
  VIEW_ALL_LINK_CLICK: 'view_all_link_click',
  BANNER_IMPRESSION: 'banner_impression',
  COUNTRY_SELECT: 'country_selection',
  LANGUAGE_SELECT: 'language_selection',
  INSTANT_GP_PAYMENT_INFO_ADDED: 'instantgp_payment_info_added',
  REFRESH_TOKEN_API_ERROR: 'refresh_token_api_error',
});

/** The event, the position, and the page name of each business line by the `businessMapping` of its button. */
export const GA_HOMEPAGE_NAVIGATION: Record<string, string | undefined> & {
  /**
   * The intersection makes this key and the next one plain strings. Any other key may give
   * undefined, so callers have to handle a business line without a page name.
   */
  NAVIGATION_BUTTON_CLICK: string;
  /**
   * Page names share the object with this position: 'AE' gives 'epharmacy homepage', and an
   * unlisted mapping gives undefined.
   */
  NAVIGATION_POSITION: string;
} = fixedNames({
  NAVIGATION_BUTTON_CLICK: 'navigation_button_click',
  NAVIGATION_POSITION: 'top',
  ZEKO: 'zeko homepage',
  AT: 'doctor consult homepage',
  AE: 'epharmacy homepage',
  HomeCare: 'homecare homepage',
});

export const GA_MORE = fixedNames({
  MENU_CLICK: 'menu_click',
  GLOBAL_BUTTON_CLICK: 'global_button_click',
  BOTTOM_SHEET: 'bottom sheet',
});

/**
 * Reports receive the text and not the key, so the spelling on the right is the one that counts
 * there.
 */
export const GA_EVENT_SECURE_POINTS = fixedNames({
  SECURE_POINTS_REGISTRATION_INITIATION: 'secure_points_registration_initiation',
  SECURE_POINTS_REGISTRATION_SUCCESSFULL: 'secure_points_registration_successful',
  SECURE_POINTS_REGISTRATION_ERROR: 'secure_points_registration_error',
});

/** Where the user began. The first four are the home pages of the business lines. */
export const INITIATION_SOURCES = fixedNames({
  ZEKO_HOMEPAGE: 'zeko homepage',
  DOCTOR_CONSULT_HOMEPAGE: 'doctor consult homepage',
  HOMECARE_HOMEPAGE: 'homecare homepage',
  EPHARMACY_HOMEPAGE: 'epharmacy homepage',
  DOCTOR_DETAILS_PAGE: 'doctor details page',
  HOMECARE_CART_PAGE: 'homecare cart page',
  PACKAGE_DETAILS_PAGE: 'package details page',
  CLINIC_DETAILS_PAGE: 'clinics details page',
  DOCTOR_LISTING_PAGE: 'doctor listing page',
  DOCTOR_CARD: 'doctor card',
  DOCTOR_CARD_VIEW_MORE: 'doctor card view more',
  MY_DOCTORS: 'my doctors',
  NEW_DOCTORS: 'new doctors',
  SOONEST_AVAILABLE: 'soonest available',
  INSTANT_GP_INFORMATION: 'instantgp information',
});
