/** The rows of the account page that contain banners. */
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

/** The kinds of activity cards on the home screen. */
export const CAROUSEL_CARD = {
  APPOINTMENT: 'appointment',
  SHIPMENT: 'shipment',
  HOMECARE: 'homecare',
  PRESCRIPTION: 'prescription',
  LAB_REPORT: 'lab report',
} as const;

/**
 * The event that carries the products for the carousel of another business line.
 *
 * @public
 */
export const GLOBAL_UPSELLING_CAROUSEL_DATA = 'GLOBAL_UPSELLING_CAROUSEL_DATA';

/** The kinds of blocks on content pages, by their names in the content service. */
export const COMPONENT_TYPE = {
  HERO_PROMO_BANNER: 'hero_promo_banner',
  HOMEPAGE_NAVIGATION: 'homepage_navigation',
  OLD_PROMO_BANNER: 'old_promo_banner',
  SAVED_PRODUCT: 'saved_product',
  SIX_IN_ONE_BANNER: 'six_in_one_banner',
} as const;

/** The sources from which a block loads its categories. */
export const COMPONENT_SOURCE_TYPE = {
  CLINIC_PACKAGES: 'clinic_packages',
  FEATURED_CATEGORIES: 'featured_categories',
  HOMECARE_SERVICE_CATEGORIES: 'homecare_service_categories',
  POPULAR_CATEGORIES: 'popular_categories',
} as const;

/** The sources from which a grid loads its tiles. */
export const SOURCE_TYPE = {
  DOCTOR_SPECIALITIES: 'doctor_specialities',
  PHARMACY_FEATURED_CATEGORIES: 'pharmacy_featured_categories',
  PHARMACY_POPULAR_CATEGORIES: 'pharmacy_popular_categories',
} as const;
