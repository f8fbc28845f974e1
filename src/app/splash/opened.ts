import type { ComponentType } from 'react';
import type { UserPreferences } from '@/base/store/slices/userPreferences';
import { readEntry } from '@/base/store/storedEntries';
import { supportedLanguageCodes } from '@/base/constants/app';
import { showTexts } from '@/base/texts/text';
import { setLayoutDirection } from '@/platform/layoutDirection';
import { openTextFile } from '@/platform/storage';
import { chooseDisplay, type Display } from './display';
import ar from './texts/ar.json';
import en from './texts/en.json';

/** What one sees before the application is there. The splash goes on with it. */
export interface Opened {
  display: Display;
  since: number;
  country?: string | null;
  language?: string | null;
  /** The screen that is there at once, in place of the splash. */
  first?: string;
  /** The first question, where it has taken the place of the picture. */
  Question?: ComponentType;
}

let opened: Opened | undefined;

async function readPreferences() {
  try {
    return (readEntry(await openTextFile('root'), 'userReducer')?.value ?? {}) as Partial<UserPreferences>;
  } catch {
    // A storage that fails is dealt with by the application itself.
    return {};
  }
}

/** Finds out what to open with. The language is that of the last run. */
export async function open(): Promise<Opened> {
  const [{ storedLanguageCode: language, storedCountryCode: country }, display] = await Promise.all([
    readPreferences(),
    chooseDisplay(),
  ]);
  const isArabic = language === supportedLanguageCodes.AR;
  const shown = isArabic ? supportedLanguageCodes.AR : supportedLanguageCodes.EN;
  setLayoutDirection(isArabic, shown);
  showTexts(shown, isArabic ? ar : en);
  opened = { display, since: Date.now(), country, language };
  return opened;
}

/** What `open` has found so far. */
export const openedWith = () => opened;

/** The first question has taken the place of the picture. */
export const setAsking = (Question: ComponentType) => void (opened &&= { ...opened, Question });

/** The application begins with this screen instead of the splash. */
export const setFirst = (first?: string) => void (opened &&= { ...opened, first });

/** What `setFirst` has named, once: a navigation that begins anew finds its way by the splash. */
export function takeFirst() {
  const first = opened?.first;
  if (first) opened = undefined;
  return first;
}

/** For the splash, once: what stands there already, and how long it has to stay. */
export function takeOpened() {
  const taken = opened;
  opened = undefined;
  if (!taken || taken.display.url) return taken;
  const { display, since } = taken;
  return { ...taken, display: { ...display, ms: display.ms - (Date.now() - since) } };
}
