/*
 * Opens the configured privacy policy on the app's own screen if that route exists, and otherwise
 * hands its address to openWebAddress.
 */
import { configValue } from '@/base/helpers/appConfig';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { appConfigSelector } from '@/server/configuration/appConfig';

export function onShowPrivacyPolicy() {
  const uri = configValue(appConfigSelector(store.getState()), 'patient_privacyPolicy_lightmode');
  if (!isRoute('PrivacyPolicy')) return void openWebAddress(uri);
  // Read before navigating, while the current route is still the one the user came from. A
  // category in dynamic_props wins over the top-level one.
  const params = navigationRef.getCurrentRoute()?.params as ScreenViewParams | undefined;
  navigationRef.navigate('PrivacyPolicy', {
    title: getLocalizedText('Menu.policy'),
    screen_name: 'Privacy Policy',
    uri,
    pellioCategory: params?.dynamic_props?.pellio_category ?? params?.pellio_category,
  });
}
