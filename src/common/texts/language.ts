import { persistor } from '@/App/store/handle';
import { supportedLanguageCodes, type LanguageCode } from '@/common/constants/app';
import { pause } from '@/common/helpers/promises';
import { turnLayout } from '@/platform/layoutDirection';
import { restartApplication } from '@/platform/restart';
import { languageInUse, showTexts } from './text';

/** The texts of each language, loaded when it is chosen. */
type LocalizedStrings = Record<LanguageCode, () => Promise<{ default: Record<string, string> }>>;

/** What the start of the application gives: the texts and its wait for the restored store. */
interface Setup {
  texts: LocalizedStrings;
  preloadData: () => Promise<void>;
}

let setup: Setup | undefined;

export const setUpLanguages = (given: Setup) => void (setup = given);

/** The restart waits this long, so that what has just been sent, the report of the change too, still gets out. */
const FAREWELL_MS = 1000;

/** Whether the layout runs from right to left. The platform's own switch knows it only on phones. */
export const isRTL = () => languageInUse() === supportedLanguageCodes.AR;

const supported = (language?: string | null) =>
  Object.values(supportedLanguageCodes).find(code => code === language) ?? supportedLanguageCodes.EN;

/** Whether the texts of a language are there. A browser loads them when they are first wanted. */
export const hasTexts = (language: string) =>
  setup!.texts[supported(language)]().then(
    () => true,
    () => false,
  );

async function startAnew() {
  await persistor.flush();
  await Promise.all([setup!.preloadData(), pause(FAREWELL_MS)]);
  await restartApplication();
}

/**
 * Turns the application to a language, at once or by a restart. Until that comes, what is on the screen stays as it is
 * instead of turning half-way.
 */
export async function updateLocaleCheck(language: string | null | undefined, restart: boolean) {
  try {
    const next = supported(language);
    const { default: texts } = await setup!.texts[next]();
    turnLayout(next === supportedLanguageCodes.AR, next);
    try {
      if (restart) await startAnew();
    } finally {
      showTexts(next, texts);
    }
  } catch (error) {
    console.log('error', error);
  }
}
