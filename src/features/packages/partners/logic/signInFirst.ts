import { createEvent } from '@/base/analytics/events';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { navigationRef } from '@/base/navigation/ref';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import type { PartnerCheckoutParams } from '../../params';

/** Guests sign in before they book. What they have chosen waits meanwhile. */
export function signInFirst(page: ScreenViewParams, chosen: PartnerCheckoutParams) {
  void createEvent(GA_VELMO_HOME.LOGIN_REGISTRATION_INITIATION, { ...page });
  const payload = { ...chosen, isFromLoginFlow: true };
  store.dispatch(
    userPreferencesCreators.setPackageCheckoutRedirection({ page: 'CareviaPackageCheckout', payload }),
  );
  navigationRef.navigate('LoginSSO');
}
