import { settings } from '@/platform/settings';
import { getMarket } from './markets';

/** The group's public website for the market. It ends with "/". */
export const DYNAMIC_WEBSITE_URL = () => getMarket().website;

const createPageUrl = (path: string) => () => DYNAMIC_WEBSITE_URL() + path;

/** The page on which a patient waits for the doctor of a video appointment, and then has the call. */
export const WAITING_ROOM_URL = (appointmentId: string) =>
  `${DYNAMIC_WEBSITE_URL()}doctor-consultation/appointments/${encodeURIComponent(appointmentId)}/waitingroom?isFromMobileApp=true`;

/**
 * The waiting room of the weight programme, whose appointments belong to a cart. `itemIds` are SKUs joined with commas.
 */
export const MOUNJARO_WAITING_ROOM_URL = (itemIds: string, cartId: string) => {
  const skus = itemIds.split(',').map(encodeURIComponent).join(',');
  return `${DYNAMIC_WEBSITE_URL()}doctor-consultation/waitingroom?itemids=${skus}&cartId=${encodeURIComponent(cartId)}&isFromMounjaro=true&isFromMobileApp=true`;
};

/**
 * The consent form of the weight programme.
 * @public
 */
export const TELECONSULT_CONSENT_FORM = createPageUrl(
  'doctor-consultation/appointments/consentform?isFromMounjaro=true',
);

// The payment service redirects its page to these URLs after a payment, or after a cancelled one.
export const CALLBACK_URL = {
  REDIRECT: createPageUrl('doctor-consultation/payment/success'),
  CANCEL: createPageUrl('doctor-consultation/payment/cancel'),
};
export const PACKAGES_CALLBACK_URL = {
  REDIRECT: createPageUrl('packages/payment/success'),
  CANCEL: createPageUrl('packages/payment/cancel'),
};
export const HOMECARE_REDIRECT_URL = {
  CONFIRM: createPageUrl('home-care/payment/success'),
  CANCEL: createPageUrl('home-care/payment/cancel'),
};
export const CAREVIA_CALLBACK_URL = {
  SUCCESS: createPageUrl('carevia/payment/success'),
  FAILURE: createPageUrl('carevia/payment/failure'),
};
export const pharmacyCallback = (outcome: 'success' | 'cancel') =>
  `${DYNAMIC_WEBSITE_URL()}online-pharmacy/payment/${outcome}`;
export const DYNAMIC_PAYMENT_CALLBACK_URL = createPageUrl('managepayment/cancel');

/** The URL of the geocoding service. It ends with "/". */
export const GOOGLE_GEOCODE_API_URL = settings.geocodeAddress ?? '';

/** Received push messages are reported to this URL. If it is empty, nothing is reported. */
export const LOGGER = { PUSH_TO_SERVER: settings.pushLogAddress ?? '' };

/** The messages that the web page of a consultation sends to the app. */
export const WEBVIEW_EVENTS = {
  CALl_END: 'VIDEO_CALL_END',
  HIDE_NAVBAR: 'HIDE_NAVBAR',
  SHOW_NAVBAR: 'SHOW_NAVBR',
  HEALTH_PROFILE_PARTIAL: 'HEALTH_PROFILE_PARTIAL',
  HEALTH_PROFILE_CREATE: 'HEALTH_PROFILE_CREATE',
  ADDRESS_CLOSED: 'ADDRESS_CLOSED',
} as const;
