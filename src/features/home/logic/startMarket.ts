import { handleAppEnvConfiguration } from '@/server/network/environment';
import { storeWaitingLink, openWaitingLink } from '@/server/links/outsideLinks';
import { sendRequest } from '@/server/network/wrapper';
import { getVendureCategoryTree } from '@/features/pharmacy/data/categories';
import { ensureGuestToken } from '@/server/session/guestToken';
import { endMarketSession } from '@/server/session/market';
import { updateWindowObject } from '@/server/session/windowValues';
import { store } from '@/base/store/handle';
import { endSession, leaveMarket } from '@/base/store/parts';
import { processValues } from '@/base/store/singletons/processValues';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { setUserProprtyFunc } from '@/base/analytics/user';
import { supportedLanguageCodes, type CountryCode, type LanguageCode } from '@/base/constants/app';
import { MODULE } from '@/base/helpers/businessLines';
import { saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { App_Common_Configs, fillAppCommonConfigs } from '@/base/helpers/flagsAppCommon';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { setUserZone } from '@/base/helpers/zones';
import { hasTexts, updateLocaleCheck } from '@/base/texts/language';
import { currentLanguage } from '@/base/texts/text';
import { device } from '@/platform/device';
import { getContentBlock } from '@/features/person/data/onboarding';
import { openFirstScreen } from '../shared/firstScreen';

const isSignedIn = () => Boolean(store.getState().userReducer.loggedInUser.userId);

/** Each market has guests of its own: what another market knows of this one, such as the zone, isn't known here. */
async function beginGuestSession() {
  store.dispatch(endSession());
  setUserZone({});
  await ensureGuestToken({ renew: true });
  // The shop's categories are there when somebody looks for them.
  await sendRequest(getVendureCategoryTree, {
    params: { languageCode: currentLanguage() },
    showLoader: false,
  });
}

/** The business line that the market shows first. Nothing when its flags haven't come: what was there stays. */
async function firstBusinessLine(country: CountryCode) {
  const haveCome = await fetchFlagsFor(await device.id(), country);
  if (!haveCome) return undefined;
  fillAppCommonConfigs();
  const name = App_Common_Configs.APP_CONFIG_FLAGS?.app_common.defaultLandingHomePage;
  return MODULE[name as keyof typeof MODULE];
}

/** The content of the first slides. */
export const SLIDES = 'ONBOARDING_SCREEN_ZEKO';

/** Points every address at the country's services. */
export async function storeCountry(country: CountryCode) {
  store.dispatch(userPreferencesCreators.setReduxCountryCode(country));
  const isOther = country !== processValues.countryCode;
  if (isSignedIn() && isOther) await endMarketSession();
  await handleAppEnvConfiguration();
  if (isOther) store.dispatch(leaveMarket());
  getContentBlock(SLIDES).catch(() => {
    // The slides ask again.
  });
}

/** Brings the application up for the stored country. Never fails, and waits for no service longer than a moment. */
export async function startMarket(country: CountryCode, changeBusinessUnit: (code: string) => void) {
  try {
    await updateWindowObject();
    if (!isSignedIn()) void beginGuestSession().catch(error => console.log('getGuestToken failed:', error));
    const line = await firstBusinessLine(country);
    if (line) changeBusinessUnit(line);
  } catch (error) {
    console.log('Flagsmith error in locale', error);
  }
  setUserProprtyFunc({ selectedCountry: country });
}

/**
 * Turns the application to a language and goes on to what was asked for, else to the first slides. Arabic gets there
 * through a restart.
 */
export async function startLanguage(language: LanguageCode) {
  // Nothing has changed yet, so a tap tries again.
  if (!(await hasTexts(language))) return;
  store.dispatch(userPreferencesCreators.setReduxLanguageCode(language));
  await updateWindowObject();
  const isArabic = language === supportedLanguageCodes.AR;
  if (isArabic) await Promise.all([saveValueToAsyncStorage('splashHidden', 'hide'), storeWaitingLink()]);
  await updateLocaleCheck(language, isArabic);
  await acrossSessions.withTimeout(SHORT_TIMEOUT_MS, openWaitingLink()).catch(() => {});
  await openFirstScreen();
}
