import { supportedCountryCodes, supportedLanguageCodes } from '@/base/constants/app';
import { getMarket } from '@/base/constants/markets';
import { getValueFromAsyncStorage, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { processValues } from '@/base/store/singletons/processValues';
import { store } from '@/base/store/store';

/** The key of the flag that tells the next run of a change of language. */
export const LANGUAGE_CHANGED = 'LANGUAGE_CHANGED';

/**
 * Updates the values of market and user in `processValues`. `consumeLanguageChange` also reads and resets the flag of a
 * change of language, so only the first call of a run sets this option.
 */
export async function updateWindowObject(consumeLanguageChange = false) {
  const { storedLanguageCode, storedCountryCode, loggedInUser } = store.getState().userReducer;
  processValues.countryCode = storedCountryCode || supportedCountryCodes.AE;
  processValues.languageCode = storedLanguageCode || supportedLanguageCodes.EN;
  processValues.timeZoneString = getMarket().timeZone;
  processValues.userId = loggedInUser?.userId ?? '';

  if (!consumeLanguageChange) return;
  const hasChanged = await getValueFromAsyncStorage(LANGUAGE_CHANGED);
  processValues.disableLocalAPICache = hasChanged === 'true';
  await saveValueToAsyncStorage(LANGUAGE_CHANGED, 'false');
}
