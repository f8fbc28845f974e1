/** The banners of the account page. */
export const ACCOUNT_KEY = { TOP_BANNER: 'TOP_BANNER', BOTTOM_BANNER: 'BOTTOM_BANNER' } as const;

/** The banner of a pharmacy category. */
export const BANNER_TYPES = {
  EXPRESS_BANNER: 'express',
  STANDARD_BANNER: 'standard',
  NO_BANNER: 'none',
} as const;

export const BANNER_NAME = { FOUR_IN_ONE_BANNER: '4in1 banner' } as const;

/** Kinds of activity cards on the home page. */
export const CAROUSEL_CARD = {
  APPOINTMENT: 'appointment',
  SHIPMENT: 'shipment',
  HOMECARE: 'homecare',
  PRESCRIPTION: 'prescription',
  LAB_REPORT: 'lab report',
} as const;

/** The notification that brings the carousel of another business line its products. */
export const GLOBAL_UPSELLING_CAROUSEL_DATA = 'GLOBAL_UPSELLING_CAROUSEL_DATA';
