/** The rows of the account page that hold a place for banners. */
export const ACCOUNT_KEY = { TOP_BANNER: 'TOP_BANNER', BOTTOM_BANNER: 'BOTTOM_BANNER' } as const;

/**
 * The banner of a pharmacy category.
 *
 * @public
 */
export const BANNER_TYPES = {
  EXPRESS_BANNER: 'express',
  STANDARD_BANNER: 'standard',
  NO_BANNER: 'none',
} as const;

/** @public */
export const BANNER_NAME = { FOUR_IN_ONE_BANNER: '4in1 banner' } as const;

/** Kinds of activity cards on the home page. */
export const CAROUSEL_CARD = {
  APPOINTMENT: 'appointment',
  SHIPMENT: 'shipment',
  HOMECARE: 'homecare',
  PRESCRIPTION: 'prescription',
  LAB_REPORT: 'lab report',
} as const;

/**
 * The notification that brings the carousel of another business line its products.
 *
 * @public
 */
export const GLOBAL_UPSELLING_CAROUSEL_DATA = 'GLOBAL_UPSELLING_CAROUSEL_DATA';

/** Kinds of blocks on content pages, as the content service calls them. */
export const COMPONENT_TYPE = {
  HERO_PROMO_BANNER: 'hero_promo_banner',
  HOMEPAGE_NAVIGATION: 'homepage_navigation',
  OLD_PROMO_BANNER: 'old_promo_banner',
  SAVED_PRODUCT: 'saved_product',
  SIX_IN_ONE_BANNER: 'six_in_one_banner',
} as const;

/** Where a block of categories takes them from. */
export const COMPONENT_SOURCE_TYPE = {
  CLINIC_PACKAGES: 'clinic_packages',
  FEATURED_CATEGORIES: 'featured_categories',
  HOMECARE_SERVICE_CATEGORIES: 'homecare_service_categories',
  POPULAR_CATEGORIES: 'popular_categories',
} as const;

/** Where a grid takes its tiles from. */
export const SOURCE_TYPE = {
  DOCTOR_SPECIALITIES: 'doctor_specialities',
  PHARMACY_FEATURED_CATEGORIES: 'pharmacy_featured_categories',
  PHARMACY_POPULAR_CATEGORIES: 'pharmacy_popular_categories',
} as const;
