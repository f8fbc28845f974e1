/*
 * Opens the terms and the return policy on their screens, with addresses from the app's
 * configuration. Both functions use navigationRef and the store instead of hooks, so they can be
 * called outside a component, and they read the configuration anew at each call.
 */
import { configValue, getConfigValueByLang } from '@/base/helpers/appConfig';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { appConfigSelector } from '@/server/configuration/appConfig';

const entries = () => appConfigSelector(store.getState());

export const openTerms = () =>
  navigationRef.navigate('PrivacyPolicy', {
    title: getLocalizedText('bottomTnC.pressableTermsAndConditions'),
    screen_name: 'Terms & Conditions',
    uri: configValue(entries(), 'termsAndCondition_web'),
    pellioCategory: 'epharmacy',
  });

/** Opens the return policy: the help topic, or else the market's own page. */
export function openReturnPolicy() {
  // The template string lets an entry without a header pass through toLowerCase: it becomes
  // "undefined" and doesn't match.
  const topic = entries()?.find(
    ({ name, header }) => name === 'faq_lightmode' && `${header}`.toLowerCase() === 'returns & refunds',
  );
  navigationRef.navigate('FAQWebView', {
    title: getLocalizedText('bottomTnC.pressableReturnPolicy'),
    uri: getConfigValueByLang(topic) || configValue(entries(), 'return_policy'),
    screen_name: 'Return Policy',
    supportNumber: configValue(entries(), 'support_number'),
  });
}
