import { processValues } from '@/base/store/singletons/processValues';
import { supportedCountryCodes } from './app';
import { settings } from '@/platform/settings';

/** The public website of the market, ending with "/". */
export const DYNAMIC_WEBSITE_URL = () =>
  (processValues.countryCode === supportedCountryCodes.SA ? settings.websiteSA : settings.websiteAE) ?? '';

const page = (path: string) => () => DYNAMIC_WEBSITE_URL() + path;

/** Where a patient waits for the doctor of a video visit, and speaks to them. */
export const WAITING_ROOM_URL = (appointmentId: string) =>
  `${DYNAMIC_WEBSITE_URL()}doctor-consultation/appointments/${encodeURIComponent(appointmentId)}/waitingroom?isFromMobileApp=true`;

/** The same for the weight programme, whose visits belong to a cart. `itemIds` are skus with commas between them. */
export const MOUNJARO_WAITING_ROOM_URL = (itemIds: string, cartId: string) => {
  const skus = itemIds.split(',').map(encodeURIComponent).join(',');
  return `${DYNAMIC_WEBSITE_URL()}doctor-consultation/waitingroom?itemids=${skus}&cartId=${encodeURIComponent(cartId)}&isFromMounjaro=true&isFromMobileApp=true`;
};

/**
 * What a patient of the weight programme agrees to.
 * @public
 */
export const TELECONSULT_CONSENT_FORM = page(
  'doctor-consultation/appointments/consentform?isFromMounjaro=true',
);

// Where the payment gateway sends its page after a payment, or after one that was called off.
export const CALLBACK_URL = {
  REDIRECT: page('doctor-consultation/payment/success'),
  CANCEL: page('doctor-consultation/payment/cancel'),
};
export const PACKAGES_CALLBACK_URL = {
  REDIRECT: page('packages/payment/success'),
  CANCEL: page('packages/payment/cancel'),
};
export const HOMECARE_REDIRECT_URL = {
  CONFIRM: page('home-care/payment/success'),
  CANCEL: page('home-care/payment/cancel'),
};
export const CAREVIA_CALLBACK_URL = {
  SUCCESS: page('carevia/payment/success'),
  FAILURE: page('carevia/payment/failure'),
};
export const pharmacyCallback = (outcome: 'success' | 'cancel') =>
  `${DYNAMIC_WEBSITE_URL()}online-pharmacy/payment/${outcome}`;
export const DYNAMIC_PAYMENT_CALLBACK_URL = page('managepayment/cancel');

/** The geocoding service, ending with "/". */
export const GOOGLE_GEOCODE_API_URL = settings.geocodeAddress ?? '';

/** Where received pushes are reported to. Nothing is sent while it is empty. */
export const LOGGER = { PUSH_TO_SERVER: settings.pushLogAddress ?? '' };

/** What the page of a consultation says to the application. */
export const WEBVIEW_EVENTS = {
  CALl_END: 'VIDEO_CALL_END',
  HIDE_NAVBAR: 'HIDE_NAVBAR',
  SHOW_NAVBAR: 'SHOW_NAVBR',
  HEALTH_PROFILE_PARTIAL: 'HEALTH_PROFILE_PARTIAL',
  HEALTH_PROFILE_CREATE: 'HEALTH_PROFILE_CREATE',
  ADDRESS_CLOSED: 'ADDRESS_CLOSED',
} as const;
