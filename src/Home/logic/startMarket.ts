import { clearAccessToken } from '@/App/network/account';
import { handleAppEnvConfiguration } from '@/App/network/environment';
import { navigationRef } from '@/App/navigation/ref';
import { ensureGuestToken } from '@/App/session/guestToken';
import { updateWindowObject } from '@/App/session/windowValues';
import { store } from '@/App/store/handle';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { setUserProprtyFunc } from '@/common/analytics/user';
import { supportedLanguageCodes, type CountryCode, type LanguageCode } from '@/common/constants/app';
import { MODULE } from '@/common/helpers/businessLines';
import { saveValueToAsyncStorage } from '@/common/helpers/deviceStorage';
import { fetchFlagsFor } from '@/common/helpers/flags';
import { App_Common_Configs, fillAppCommonConfigs } from '@/common/helpers/flagsAppCommon';
import { hasTexts, updateLocaleCheck } from '@/common/texts/language';
import { device } from '@/platform/device';
import { readBlock } from '@/Velmocore/data/onboarding';

/** Each market has guests of its own. */
async function renewGuestToken() {
  store.dispatch(clearAccessToken());
  await ensureGuestToken({ renew: true });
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
  await handleAppEnvConfiguration();
  readBlock(SLIDES).catch(() => {
    // The slides ask again.
  });
}

/** Brings the application up for the stored country. Never fails, and waits for no service longer than a moment. */
export async function startMarket(country: CountryCode, changeBusinessUnit: (code: string) => void) {
  try {
    await updateWindowObject();
    void renewGuestToken().catch(error => console.log('getGuestToken failed:', error));
    const line = await firstBusinessLine(country);
    if (line) changeBusinessUnit(line);
  } catch (error) {
    console.log('Flagsmith error in locale', error);
  }
  setUserProprtyFunc({ selectedCountry: country });
}

/** Turns the application to a language and goes on to the first slides. Arabic gets there through a restart. */
export async function startLanguage(language: LanguageCode) {
  // The choice stays open: a tap tries again.
  if (!(await hasTexts(language))) return;
  store.dispatch(userPreferencesCreators.setReduxLanguageCode(language));
  await updateWindowObject();
  const isArabic = language === supportedLanguageCodes.AR;
  if (isArabic) await saveValueToAsyncStorage('splashHidden', 'hide');
  await updateLocaleCheck(language, isArabic);
  navigationRef.reset({ index: 0, routes: [{ name: 'OnBoarding' }] });
}
