import { supportedLanguageCodes, type LanguageCode } from '@/base/constants/app';
import { acrossSessions } from '@/base/helpers/promises';
import { persistor } from '@/base/store/store';
import { setLayoutDirection } from '@/platform/layoutDirection';
import { restartApplication } from '@/platform/restart';
import { currentLanguage, showTexts } from './text';
import { openedTextBundles, readTextBundles, type TextBundle } from './textBundles';

/** Provided by the app's start: the texts, and a function that waits for the restored store. */
interface Setup {
  texts: TextBundle;
  preloadData: () => Promise<void>;
}

let setup: Setup | undefined;

export const setUpLanguages = (options: Setup) => void (setup = options);

/** The restart waits this long, so that pending requests are sent, including the report of the language change. */
const RESTART_DELAY_MS = 1000;

/** Whether the layout runs from right to left. React Native's own `I18nManager` only knows this on phones. */
export const isRTL = () => currentLanguage() === supportedLanguageCodes.AR;

const toSupportedLanguage = (language?: string | null) =>
  Object.values(supportedLanguageCodes).find(code => code === language) ?? supportedLanguageCodes.EN;

const loadTextsIn = (language: LanguageCode) =>
  readTextBundles([setup!.texts, ...openedTextBundles], language);

/** Whether the texts of a language can be loaded. A browser loads them over the network when they are first needed. */
export const hasTexts = (language: string) =>
  loadTextsIn(toSupportedLanguage(language)).then(
    () => true,
    () => false,
  );

async function saveAndRestart() {
  await persistor.flush();
  await Promise.all([setup!.preloadData(), acrossSessions.delay(RESTART_DELAY_MS)]);
  await restartApplication();
}

/**
 * Changes the app's language, either immediately or with a restart. Until the restart, the screen keeps its texts, so
 * that it doesn't change only partly.
 */
export async function updateLocaleCheck(language: string | null | undefined, restart: boolean) {
  try {
    const newLanguage = toSupportedLanguage(language);
    await loadTextsIn(newLanguage);
    setLayoutDirection(newLanguage === supportedLanguageCodes.AR, newLanguage);
    try {
      if (restart) await saveAndRestart();
    } finally {
      // Load the texts again, since another screen may have opened meanwhile.
      showTexts(newLanguage, ...(await loadTextsIn(newLanguage)));
    }
  } catch (error) {
    console.log('error', error);
  }
}

/** The separator between the items of a list. */
export const getListSeparator = () => (isRTL() ? '، ' : ', ');
