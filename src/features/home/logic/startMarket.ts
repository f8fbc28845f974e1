import { setUserProprtyFunc } from '@/base/analytics/user';
import { supportedLanguageCodes, type CountryCode, type LanguageCode } from '@/base/constants/app';
import { MODULE } from '@/base/helpers/businessLines';
import { saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { App_Common_Configs, fillAppCommonConfigs } from '@/base/helpers/flagsAppCommon';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { setUserZone } from '@/base/helpers/zones';
import { endSession, leaveMarket } from '@/base/store/parts';
import { processValues } from '@/base/store/singletons/processValues';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { hasTexts, updateLocaleCheck } from '@/base/texts/language';
import { currentLanguage } from '@/base/texts/text';
import { getContentBlock } from '@/features/person/data/onboarding';
import { getVendureCategoryTree } from '@/features/pharmacy/data/categories';
import { device } from '@/platform/device';
import { storeWaitingLink, openWaitingLink } from '@/server/links/outsideLinks';
import { handleAppEnvConfiguration } from '@/server/network/environment';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { endMarketSession } from '@/server/session/market';
import { updateWindowObject } from '@/server/session/windowValues';
import { openFirstScreen } from '../shared/firstScreen';

const isSignedIn = () => Boolean(store.getState().userReducer.loggedInUser.userId);

/** Starts a new guest session, since each market has its own guests and delivery zones. */
async function startGuestSession() {
  store.dispatch(endSession());
  setUserZone({});
  await ensureGuestToken({ renew: true });
  // The shop's categories are loaded early, so that they are ready when the user opens the shop.
  await sendRequest(getVendureCategoryTree, {
    params: { languageCode: currentLanguage() },
    showLoader: false,
  });
}

/**
 * Returns the business line that the market shows first. Returns undefined if the flags couldn't be loaded: the app then
 * keeps the current business line.
 */
async function getDefaultBusinessLine(country: CountryCode) {
  const areFlagsLoaded = await fetchFlagsFor(await device.id(), country);
  if (!areFlagsLoaded) return undefined;
  fillAppCommonConfigs();
  const name = App_Common_Configs.APP_CONFIG_FLAGS?.app_common.defaultLandingHomePage;
  return MODULE[name as keyof typeof MODULE];
}

/** The id of the content block with the onboarding slides. */
export const SLIDES_BLOCK_ID = 'ONBOARDING_SCREEN_ZEKO';

/** Stores the country, and sends all further requests to its services. */
export async function storeCountry(country: CountryCode) {
  store.dispatch(userPreferencesCreators.setReduxCountryCode(country));
  const isNewCountry = country !== processValues.countryCode;
  if (isSignedIn() && isNewCountry) await endMarketSession();
  await handleAppEnvConfiguration();
  if (isNewCountry) store.dispatch(leaveMarket());
  getContentBlock(SLIDES_BLOCK_ID).catch(() => {
    // The onboarding screen requests its slides again.
  });
}

/** Prepares the app for the stored country. This never fails, and waits only a short time for each service. */
export async function startMarket(country: CountryCode, changeBusinessUnit: (code: string) => void) {
  try {
    await updateWindowObject();
    if (!isSignedIn()) void startGuestSession().catch(error => console.log('getGuestToken failed:', error));
    const businessLine = await getDefaultBusinessLine(country);
    if (businessLine) changeBusinessUnit(businessLine);
  } catch (error) {
    console.log('Flagsmith error in locale', error);
  }
  setUserProprtyFunc({ selectedCountry: country });
}

/**
 * Switches the app to a language. Then opens the page that a link has requested, or else the first screen. For Arabic
 * the app restarts first.
 */
export async function startLanguage(language: LanguageCode) {
  // Nothing has changed yet, so the user can tap again to retry.
  if (!(await hasTexts(language))) return;
  store.dispatch(userPreferencesCreators.setReduxLanguageCode(language));
  await updateWindowObject();
  const isArabic = language === supportedLanguageCodes.AR;
  if (isArabic) await Promise.all([saveValueToAsyncStorage('splashHidden', 'hide'), storeWaitingLink()]);
  await updateLocaleCheck(language, isArabic);
  await acrossSessions.withTimeout(SHORT_TIMEOUT_MS, openWaitingLink()).catch(() => {});
  await openFirstScreen();
}
