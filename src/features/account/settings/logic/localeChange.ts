import { updateLocaleData } from '@/server/network/commonService';
import { handleAppEnvConfiguration } from '@/server/network/environment';
import type { ApiError } from '@/server/network/send';
import { SESSION_EXPIRED } from '@/server/network/tokenCheck';
import { errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { endMarketSession } from '@/server/session/market';
import { LANGUAGE_CHANGED, updateWindowObject } from '@/server/session/windowValues';
import { store } from '@/base/store/handle';
import { leaveMarket } from '@/base/store/parts';
import { hideLoader, showLoader } from '@/base/store/slices/commonUI';
import { contentCacheCreators } from '@/base/store/slices/contentCache';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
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
import { hasTexts, updateLocaleCheck } from '@/base/texts/language';
import { connectivity } from '@/platform/connectivity';
import { device } from '@/platform/device';

/** What somebody has chosen: another country or another language. */
export type Choice = { country: CountryCode } | { language: LanguageCode };

const { AE } = supportedCountryCodes;
const { EN } = supportedLanguageCodes;
const preferences = () => store.getState().userReducer;

/** What a choice means for country and language. The Emirates' pages are English only. */
function localeOf(choice: Choice): { countryCode?: CountryCode; languageCode?: LanguageCode } {
  if ('language' in choice) return { languageCode: choice.language };
  const { country } = choice;
  return country === AE ? { languageCode: EN, countryCode: AE } : { countryCode: country };
}

const unanswered = { errorCode: ERROR_ANALYTICS.NETWORK_ERR };

/**
 * Tells the server, whose own messages follow the choice. What it answers doesn't matter, but it has to: without a
 * network the session would be lost, and a browser would find no application to start anew.
 */
async function tellServer(data: ReturnType<typeof localeOf>) {
  const { userId } = preferences().loggedInUser;
  if (!userId && connectivity.isConnected() === false) throw unanswered;
  if (!userId) return;
  try {
    await sendRequest(updateLocaleData, { params: { userId, data }, timeoutMs: SHORT_TIMEOUT_MS });
  } catch (error) {
    const { errorCode } = error as ApiError;
    if (typeof errorCode !== 'number' || errorCode === SESSION_EXPIRED) throw error;
  }
}

async function changeCountry(country: CountryCode) {
  const identity = preferences().loggedInUser.userId || (await device.id());
  // The addresses are still those of the market that is left: its server has to end the session.
  store.dispatch(userPreferencesCreators.setReduxCountryCode(country));
  setUserProprtyFunc({ selectedCountry: country });
  await Promise.all([fetchFlagsFor(identity, country), endMarketSession()]);

  await handleAppEnvConfiguration();
  await updateWindowObject();
  // Forgets what the other market's server has said, its guest's token too.
  store.dispatch(leaveMarket());
}

/** Everything is done before the application starts anew, since nothing is certain to run after that. */
async function change(choice: Choice, language: string) {
  store.dispatch(contentCacheCreators.clearHomeCMSData());
  await saveValueToAsyncStorage(LANGUAGE_CHANGED, 'true');
  if ('country' in choice) await changeCountry(choice.country);
  else {
    // After a change of language the splash isn't shown again. The position is looked up anew, since addresses are
    // written in the language.
    await saveValueToAsyncStorage('splashHidden', 'hide');
    store.dispatch(userPreferencesCreators.setIsLocationPermissionRequired(true));
  }
  store.dispatch(userPreferencesCreators.setReduxLanguageCode(language));
  await updateLocaleCheck(language, true);
}

/** Changes country or language by a restart. Where the server isn't reached, everything stays as it was. */
export async function updateLanguageCode(choice: Choice, category: string) {
  const locale = localeOf(choice);
  const language = locale.languageCode ?? (preferences().storedLanguageCode || EN);
  store.dispatch(showLoader());
  try {
    if (!(await hasTexts(language))) throw unanswered;
    await tellServer(locale);
    if ('country' in choice) analyticsCountryChange(choice.country, category);
    else analyticsLanguageChange(choice.language, category);
    await change(choice, language);
  } catch (error) {
    errorToast(error);
  } finally {
    store.dispatch(hideLoader());
  }
}
