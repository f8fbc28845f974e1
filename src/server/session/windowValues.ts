import { supportedCountryCodes, supportedLanguageCodes } from '@/base/constants/app';
import { getValueFromAsyncStorage, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';

/** The key under which a change of language leaves its mark for the next run. */
export const LANGUAGE_CHANGED = 'LANGUAGE_CHANGED';

/**
 * Sets the process-wide values of market and user. `consumeLanguageChange` also reads and clears the mark that a
 * change of language has left, so it is for the first call of a run only.
 */
export async function updateWindowObject(consumeLanguageChange = false) {
  const { storedLanguageCode, storedCountryCode, loggedInUser } = store.getState().userReducer;
  processValues.countryCode = storedCountryCode || supportedCountryCodes.AE;
  processValues.languageCode = storedLanguageCode || supportedLanguageCodes.EN;
  processValues.timeZoneString =
    storedCountryCode === supportedCountryCodes.SA ? 'Asia/Riyadh' : 'Asia/Dubai';
  processValues.userId = loggedInUser?.userId ?? '';

  if (!consumeLanguageChange) return;
  const mark = await getValueFromAsyncStorage(LANGUAGE_CHANGED);
  processValues.disableLocalAPICache = mark === 'true';
  await saveValueToAsyncStorage(LANGUAGE_CHANGED, 'false');
}
