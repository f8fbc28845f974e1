/*
 * Reports that a sign-in begins, keeps the guest's checkout choices in the store and then opens
 * the sign-in screen.
 */
import { createEvent } from '@/base/analytics/events';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { navigationRef } from '@/base/navigation/ref';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import type { PartnerCheckoutParams } from '../../params';

/** Sends guests to the sign-in before they book, and stores their choices for afterwards. */
export function signInFirst(page: ScreenViewParams, params: PartnerCheckoutParams) {
  // Not awaited, so the sign-in opens without waiting for the report.
  void createEvent(GA_VELMO_HOME.LOGIN_REGISTRATION_INITIATION, { ...page });
  const payload = { ...params, isFromLoginFlow: true };
  // Dispatched before the navigation, so the choices are already stored when the sign-in screen
  // opens.
  store.dispatch(
    userPreferencesCreators.setPackageCheckoutRedirection({ page: 'CareviaPackageCheckout', payload }),
  );
  navigationRef.navigate('LoginSSO');
}
