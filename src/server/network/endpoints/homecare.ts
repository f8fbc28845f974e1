/** Home care. The comment above each group names its base URL. */
export const homecare = () => ({
  // HOMECARE_SEARCH_API
  HOMECARE_SERVICE_CATEGORIES: 'v1/categories',
  HOMECARE_SERVICE_CATEGORIES_DETAIL: 'v1/services',
  HOMECARE_SERVICE_PRICE_URL: 'v1/prices',
  HOMECARE_SERVICES_PACKAGES: 'v1/packages',
  HOMECARE_LOCATION_SERVICE: 'v1/availability',
  HOMECARE_MAIN_SLOT_CART: 'v2/slots',
  HOMECARE_SLOT_CART: 'v1/slots',
  HOMECARE_APPOINTMENT_URL: 'v1/appointments/',
  HOMECARE_APPOINTMENT_CANCEL_URL: 'v1/appointments/cancel',
  GET_UPCOMING_ORDERS_URL: 'v1/orders/upcoming',
  GET_SERVICE_COMPLETED_ORDERS: 'v1/orders/completed',
  POST_COMMON_SERVICE_FEEDBACK: 'v1/feedback',
  // HOMECARE_BOOKING_API
  HOMECARE_BLOCK_SLOT: 'v1/slots/block',
  HOMECARE_GET_BOOKING: 'v1/bookings',
  HOMECARE_UPDATE_BOOKING: 'v1/bookings',
  HOMECARE_RESCHEDULE_BOOKING: 'v1/bookings/reschedule',
  // HOMECARE_CAROUSEL_API
  HOMECARE_SERVICE_CATEGORIES_CAROUSEL: 'v1/categories',
  // DYNAMIC_SEARCH_BASE_URL
  HOMECARE_AUTOSUGGEST_SEARCH: 'homecare/suggestions',
  // BASE_URL
  HOMECARE_CONFIRM_SLOT: 'homecare-service/v1/slots/confirm',
  HOMECARE_CONSENT_FORM: 'homecare-service/v1/consent-forms/',
  INITIATE_HOMECARE_PAYMENT_URL: 'payment-service/v1/homecare/initiate',
  GET_HOMECARE_PAYMENT_STATUS_URL: 'payment-service/v1/homecare/status',
  UPDATE_PAYMENT_URL: 'payment-service/v1/homecare/payment',
  ADD_TO_WISH_HOMECARE_LIST: 'homecare-service/v1/wishlist/',
  REMOVE_FROM_WISH_HOMECARE_LIST: 'homecare-service/v1/wishlist/',
  GET_WISH_LIST_HOMECARE_SKU_IDS: 'homecare-service/v1/wishlist',
  GET_USER_COMMON_SERVICE_FEEDBACK: 'user-common-service/v1/feedback/questions',
});
