import { persistor } from '@/base/store/handle';
import { supportedLanguageCodes, type LanguageCode } from '@/base/constants/app';
import { acrossSessions } from '@/base/helpers/promises';
import { turnLayout } from '@/platform/layoutDirection';
import { restartApplication } from '@/platform/restart';
import { openedRooms, readRooms, type Room } from './rooms';
import { currentLanguage, showTexts } from './text';

/** What the start of the application gives: the texts and its wait for the restored store. */
interface Setup {
  texts: Room;
  preloadData: () => Promise<void>;
}

let setup: Setup | undefined;

export const setUpLanguages = (given: Setup) => void (setup = given);

/** The restart waits this long, so that what has just been sent, the report of the change too, still gets out. */
const FAREWELL_MS = 1000;

/** Whether the layout runs from right to left. The platform's own switch knows it only on phones. */
export const isRTL = () => currentLanguage() === supportedLanguageCodes.AR;

const supported = (language?: string | null) =>
  Object.values(supportedLanguageCodes).find(code => code === language) ?? supportedLanguageCodes.EN;

const textsIn = (language: LanguageCode) => readRooms([setup!.texts, ...openedRooms], language);

/** Whether the texts of a language are there. A browser loads them when they are first wanted. */
export const hasTexts = (language: string) =>
  textsIn(supported(language)).then(
    () => true,
    () => false,
  );

async function startAnew() {
  await persistor.flush();
  await Promise.all([setup!.preloadData(), acrossSessions.pause(FAREWELL_MS)]);
  await restartApplication();
}

/**
 * Turns the application to a language, at once or by a restart. Until that comes, what is on the screen stays as it is
 * instead of turning half-way.
 */
export async function updateLocaleCheck(language: string | null | undefined, restart: boolean) {
  try {
    const next = supported(language);
    await textsIn(next);
    turnLayout(next === supportedLanguageCodes.AR, next);
    try {
      if (restart) await startAnew();
    } finally {
      // Asked for again, for another screen can have been opened meanwhile.
      showTexts(next, ...(await textsIn(next)));
    }
  } catch (error) {
    console.log('error', error);
  }
}

/** Between the words of a list. */
export const comma = () => (isRTL() ? '، ' : ', ');
