/**
 * The states of a booking for care at home.
 *
 * @public
 */
export const HC_STATUS = { CANCELLED: 'cancelled', COMPLETED: 'completed' } as const;

/** `HOMECARE` is the type of the cart. The others are names of screens in reports. */
export const HOMECARE_PAGE = {
  HOMECARE: 'HOMECARE',
  APPOINTMENT_DETAIL_PAGE: 'homecare appointment detail page',
  APPOINTMENT_LISTING_PAGE: 'homecare appointment listing page',
  PAGE_SHOPPING_LIST: 'homecare wishlist',
  UPLOADED_PRESCRIPTION_PAGE: 'homecare uploaded prescription page',
  UPLOAD_RX_SCREEN: 'homecare upload prescription',
} as const;

/** The type of the home page in the content service. */
export const CMS_DATA_PARAM = { HOMECARE: 'homecare' } as const;
