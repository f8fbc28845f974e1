import { attribution, type AttributionEvent } from '@/platform/analytics/attribution';
import { settings } from '@/platform/settings';
import { catchAndLog } from './guard';

// The service's account has a token for each event. The setting lists them as "NAME:token", separated by commas. An
// event without a token isn't reported.
const tokens = new Map(
  (settings.attributionTokens ?? '').split(',').map(pair => pair.trim().split(':') as [string, string]),
);
const token = (name: string) => tokens.get(name) ?? name;

/** The attribution events, by the tokens that the service expects. */
export const eventKey = {
  ADD_PAYMENT_INFO: token('ADD_PAYMENT_INFO'),
  ADD_TO_CART_PHARMACY: token('ADD_TO_CART_PHARMACY'),
  ADDED_PAYMENTINFO_PHARMACY: token('ADDED_PAYMENTINFO_PHARMACY'),
  COMPLETE_REGISTRATION: token('COMPLETE_REGISTRATION'),
  CONFIRM_APPOINMENT: token('CONFIRM_APPOINMENT'),
  INITIATE_CHECKOUT: token('INITIATE_CHECKOUT'),
  INITIATE_CHECKOUT_PHARMACY: token('INITIATE_CHECKOUT_PHARMACY'),
  PROFILE_COMPLETED: token('PROFILE_COMPLETED'),
  PURCHASE_PHARMACY: token('PURCHASE_PHARMACY'),
  VIEW_CONTENT: token('VIEW_CONTENT'),
  VIEW_CONTENT_PHARMACY: token('VIEW_CONTENT_PHARMACY'),
  FOLLOWUP_INPERSON: token('FOLLOWUP_INPERSON'),
  FOLLOWUP_TELECONSILT: token('FOLLOWUP_TELECONSILT'),
  BASIC_REGISTRATION_SUCCESS: token('BASIC_REGISTRATION_SUCCESS'),
  FIRST_ORDER: token('FIRST_ORDER'),
};

/** The clinics whose follow-up bookings are reported. The setting has one name per line. */
export const clinicListForAdjustEvent = (settings.followUpClinics ?? '').split('\n').filter(Boolean);

/** Only a pharmacy purchase counts as revenue. */
function revenueOf(key: string, params: Record<string, unknown>): AttributionEvent['revenue'] {
  const amount = key === eventKey.PURCHASE_PHARMACY ? Number(params.valueToSum ?? NaN) : NaN;
  return amount >= 0 ? { amount, currency: String(params.currency ?? '') } : undefined;
}

/** Reports a conversion to the attribution service. `key` is an entry of `eventKey`. */
export const createAdjustEvent = (key: string, params: Record<string, unknown> = {}): Promise<void> =>
  catchAndLog(() =>
    attribution.trackEvent({
      token: key,
      callbackParameters: { ...params },
      partnerParameters: { ...params },
      revenue: revenueOf(key, params),
    }),
  );

/**
 * Tells the service the push token of this phone, so that the service notices when the app is removed.
 * @public
 */
export const setAdjustId = (pushToken: string): Promise<void> =>
  catchAndLog(() => attribution.setPushToken(pushToken));
