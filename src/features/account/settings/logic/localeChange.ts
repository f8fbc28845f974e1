import { analyticsCountryChange, analyticsLanguageChange } from '@/base/analytics/events/locale';
import { setUserProprtyFunc } from '@/base/analytics/user';
import {
  supportedCountryCodes,
  supportedLanguageCodes,
  type CountryCode,
  type LanguageCode,
} from '@/base/constants/app';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { leaveMarket } from '@/base/store/parts';
import { hideLoader, showLoader } from '@/base/store/slices/commonUI';
import { contentCacheCreators } from '@/base/store/slices/contentCache';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { hasTexts, updateLocaleCheck } from '@/base/texts/language';
import { connectivity } from '@/platform/connectivity';
import { device } from '@/platform/device';
import { updateLocaleData } from '@/server/network/commonService';
import { handleAppEnvConfiguration } from '@/server/network/environment';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { SESSION_EXPIRED } from '@/server/network/tokenCheck';
import { endMarketSession } from '@/server/session/market';
import { LANGUAGE_CHANGED, updateWindowObject } from '@/server/session/windowValues';

/** The country or the language that the user has selected. */
export type LocaleChoice = { country: CountryCode } | { language: LanguageCode };

const { AE } = supportedCountryCodes;
const { EN } = supportedLanguageCodes;
const preferences = () => store.getState().userReducer;

/** The country and the language that result from a choice. The Emirates' pages are in English only. */
function getLocale(choice: LocaleChoice): { countryCode?: CountryCode; languageCode?: LanguageCode } {
  if ('language' in choice) return { languageCode: choice.language };
  const { country } = choice;
  return country === AE ? { languageCode: EN, countryCode: AE } : { countryCode: country };
}

const networkError = { errorCode: ERROR_ANALYTICS.NETWORK_ERR };

/**
 * Tells the server about the new locale, since its messages use it. The server may refuse, but it has to answer:
 * without a network, the user would lose the session, and a browser couldn't reload the app.
 */
async function updateServerLocale(data: ReturnType<typeof getLocale>) {
  const { userId } = preferences().loggedInUser;
  if (!userId && connectivity.isConnected() === false) throw networkError;
  if (!userId) return;
  try {
    await sendRequest(updateLocaleData, { params: { userId, data }, timeoutMs: SHORT_TIMEOUT_MS });
  } catch (error) {
    const { errorCode } = error as ApiError;
    if (typeof errorCode !== 'number' || errorCode === SESSION_EXPIRED) throw error;
  }
}

async function changeCountry(country: CountryCode) {
  const userOrDeviceId = preferences().loggedInUser.userId || (await device.id());
  // The URLs still lead to the previous market, whose server has to end the session.
  store.dispatch(userPreferencesCreators.setReduxCountryCode(country));
  setUserProprtyFunc({ selectedCountry: country });
  await Promise.all([fetchFlagsFor(userOrDeviceId, country), endMarketSession()]);

  await handleAppEnvConfiguration();
  await updateWindowObject();
  // Deletes the answers of the previous market's server, and its guest token.
  store.dispatch(leaveMarket());
}

/** Finish everything before the app restarts, since nothing is sure to run afterwards. */
async function applyChoice(choice: LocaleChoice, language: string) {
  store.dispatch(contentCacheCreators.clearHomeCMSData());
  await saveValueToAsyncStorage(LANGUAGE_CHANGED, 'true');
  if ('country' in choice) await changeCountry(choice.country);
  else {
    // The splash screen isn't shown again after a change of language. The app looks for the position again, since the
    // addresses depend on the language.
    await saveValueToAsyncStorage('splashHidden', 'hide');
    store.dispatch(userPreferencesCreators.setIsLocationPermissionRequired(true));
  }
  store.dispatch(userPreferencesCreators.setReduxLanguageCode(language));
  await updateLocaleCheck(language, true);
}

/** Changes the country or the language, and restarts the app. If the server can't be reached, nothing changes. */
export async function updateLanguageCode(choice: LocaleChoice, category: string) {
  const locale = getLocale(choice);
  const language = locale.languageCode ?? (preferences().storedLanguageCode || EN);
  store.dispatch(showLoader());
  try {
    if (!(await hasTexts(language))) throw networkError;
    await updateServerLocale(locale);
    if ('country' in choice) analyticsCountryChange(choice.country, category);
    else analyticsLanguageChange(choice.language, category);
    await applyChoice(choice, language);
  } catch (error) {
    errorToast(error);
  } finally {
    store.dispatch(hideLoader());
  }
}
