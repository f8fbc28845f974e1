import { clearGuestToken } from '@/App/network/authService';
import { updateLocaleData } from '@/App/network/commonService';
import { handleAppEnvConfiguration } from '@/App/network/environment';
import { ask } from '@/App/network/wrapper';
import { logoutProcess, postLogoutDataReset } from '@/App/session/logout';
import { LANGUAGE_CHANGED, updateWindowObject } from '@/App/session/windowValues';
import { store } from '@/App/store/handle';
import { hideLoader, showLoader } from '@/App/store/slices/commonUI';
import { contentCacheCreators } from '@/App/store/slices/contentCache';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { createEvent } from '@/common/analytics/events';
import { setUserProprtyFunc } from '@/common/analytics/user';
import {
  supportedCountryCodes,
  supportedLanguageCodes,
  type CountryCode,
  type LanguageCode,
} from '@/common/constants/app';
import { GA_OPTION } from '@/common/analytics/names/eventValues';
import { GA_LOG_EVENT_HOME } from '@/common/analytics/names/homeEvents';
import { GA_SCREEN_NAME } from '@/common/analytics/names/screenNames';
import { saveValueToAsyncStorage } from '@/common/helpers/deviceStorage';
import { fetchFlagsFor } from '@/common/helpers/flags';
import { PATIENCE_MS, within } from '@/common/helpers/promises';
import { hasTexts, updateLocaleCheck } from '@/common/texts/language';
import { getLocalizedText } from '@/common/texts/text';
import { device } from '@/platform/device';
import { errorMessageToast } from '@/App/network/toasts';

/** What somebody has chosen: another country or another language. */
export type Choice = { country: CountryCode } | { language: LanguageCode };

const { AE } = supportedCountryCodes;
const { EN } = supportedLanguageCodes;
const preferences = () => store.getState().userReducer;

/** The change goes on without a step that fails or takes too long. */
const attempt = (step: Promise<unknown>) =>
  within(PATIENCE_MS, step).catch(error => console.log('A step of the change failed:', error));

/** What a choice means for country and language. The Emirates' pages are English only. */
function localeOf(choice: Choice): { countryCode?: CountryCode; languageCode?: LanguageCode } {
  if ('language' in choice) return { languageCode: choice.language };
  const { country } = choice;
  return country === AE ? { languageCode: EN, countryCode: AE } : { countryCode: country };
}

/** The server's own messages follow the choice. */
async function tellServer(data: ReturnType<typeof localeOf>) {
  const { userId } = preferences().loggedInUser;
  if (userId) await ask(updateLocaleData, { params: { userId, data } });
}

/** A session ends with its market, whatever that market's server answers. */
async function endSession() {
  await attempt(logoutProcess());
  if (preferences().loggedInUser.userId) await attempt(postLogoutDataReset());
}

async function changeCountry(country: CountryCode) {
  const identity = preferences().loggedInUser.userId || (await device.id());
  // The addresses are still those of the market that is left: its server has to end the session.
  store.dispatch(userPreferencesCreators.setReduxCountryCode(country));
  setUserProprtyFunc({ selectedCountry: country });
  await Promise.all([fetchFlagsFor(identity, country), endSession()]);

  await handleAppEnvConfiguration();
  await updateWindowObject();
  // A guest's token of one market opens nothing in the other.
  store.dispatch(clearGuestToken());
}

function optionChangeEvent(choice: Choice, pellio_category: string) {
  const { COUNTRY_SELECT, LANGUAGE_SELECT } = GA_LOG_EVENT_HOME;
  const [name, code] =
    'country' in choice ? [COUNTRY_SELECT, choice.country] : [LANGUAGE_SELECT, choice.language];
  void createEvent(name, {
    screen_name: GA_SCREEN_NAME.LOCALE_LANGUAGE_SCREEN,
    page_type: GA_SCREEN_NAME.Settings_Page,
    pellio_category,
    referrer_page: GA_SCREEN_NAME.MORE_MENU,
    option: GA_OPTION[code.toUpperCase()],
  });
}

/**
 * Changes country or language and starts the application anew. Everything else is done before that, since nothing is
 * certain to run after it.
 */
export async function updateLanguageCode(choice: Choice, category: string) {
  const locale = localeOf(choice);
  const language = locale.languageCode ?? (preferences().storedLanguageCode || EN);
  if (!(await hasTexts(language)))
    return errorMessageToast(getLocalizedText('InternetAlert.connectToNetwork'));

  store.dispatch(showLoader());
  optionChangeEvent(choice, category);
  store.dispatch(contentCacheCreators.clearHomeCMSData());
  await Promise.all([saveValueToAsyncStorage(LANGUAGE_CHANGED, 'true'), attempt(tellServer(locale))]);
  if (locale.countryCode) await changeCountry(locale.countryCode);

  store.dispatch(userPreferencesCreators.setReduxLanguageCode(language));
  await updateLocaleCheck(language, true);
  store.dispatch(hideLoader());
}
