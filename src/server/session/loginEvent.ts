/*
 * Builds shared analytics parameters from the focused screen and the store, and sends them under
 * one of two event names. The route open at the moment of the call decides, so a call after the
 * registration form has closed counts as a sign-in.
 */
import { createEvent } from '@/base/analytics/events';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { DEFAULT_SELECTED_COUNTRY_DATA } from '@/base/constants/markets';
import { focusedScreen, navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';

/** Reports a sign-in, or a registration if the current screen is the registration form. */
export function eventLoginSuccess(option = 'manual', callingCode?: string) {
  const source = store.getState().userReducer.gaInitiationSource;
  const params = {
    ...focusedScreen(),
    pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
    option,
    initiation_source: source ? source.initiationSource : '',
  };
  // Until the navigation is ready there is no route to ask for, and the event counts as a sign-in.
  const isRegistration =
    navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === 'RegisterScreen';
  if (isRegistration) return createEvent(GA_KEYCLOAK_LOGIN.BASIC_REGISTER_SUCCESS, params);
  // Only a sign-in carries the country code; an empty calling code also gives the default.
  return createEvent(GA_KEYCLOAK_LOGIN.LOGIN_SUCCESS, {
    ...params,
    country_code: callingCode || DEFAULT_SELECTED_COUNTRY_DATA.COUNTRY_CODE,
  });
}
