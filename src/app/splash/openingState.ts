import type { ComponentType } from 'react';
import { supportedLanguageCodes } from '@/base/constants/app';
import type { UserPreferences } from '@/base/store/slices/userPreferences';
import { readEntry } from '@/base/store/storedEntries';
import { showTexts } from '@/base/texts/text';
import { setLayoutDirection } from '@/platform/layoutDirection';
import { openTextFile } from '@/platform/storage';
import { chooseDisplay, type Display } from './display';
import ar from './texts/ar.json';
import en from './texts/en.json';

/** What the user sees while the app is loading. The splash screen continues with it. */
export interface OpeningState {
  display: Display;
  startedAt: number;
  country?: string | null;
  language?: string | null;
  /** The app starts with this screen instead of the splash screen. */
  firstScreen?: string;
  /** The first question, if it has replaced the picture. */
  Question?: ComponentType;
}

let openingState: OpeningState | undefined;

async function readPreferences() {
  try {
    return (readEntry(await openTextFile('root'), 'userReducer')?.value ?? {}) as Partial<UserPreferences>;
  } catch {
    // The app itself handles a storage that fails.
    return {};
  }
}

/** Chooses what to show while the app is loading, in the language of the last run. */
export async function createOpeningState(): Promise<OpeningState> {
  const [{ storedLanguageCode: language, storedCountryCode: country }, display] = await Promise.all([
    readPreferences(),
    chooseDisplay(),
  ]);
  const isArabic = language === supportedLanguageCodes.AR;
  const textLanguage = isArabic ? supportedLanguageCodes.AR : supportedLanguageCodes.EN;
  setLayoutDirection(isArabic, textLanguage);
  showTexts(textLanguage, isArabic ? ar : en);
  openingState = { display, startedAt: Date.now(), country, language };
  return openingState;
}

/** What `createOpeningState` has returned, if it has finished. */
export const getOpeningState = () => openingState;

/** Call this when the first question has replaced the picture. */
export const setFirstQuestion = (Question: ComponentType) =>
  void (openingState &&= { ...openingState, Question });

/** Lets the app start with this screen instead of the splash screen. */
export const setFirstScreen = (firstScreen?: string) =>
  void (openingState &&= { ...openingState, firstScreen });

/** The screen from `setFirstScreen`, once: if the navigation starts again, it begins with the splash screen. */
export function takeFirstScreen() {
  const firstScreen = openingState?.firstScreen;
  if (firstScreen) openingState = undefined;
  return firstScreen;
}

/** For the splash screen, once: what is visible already, and how much longer it has to stay. */
export function takeOpeningState() {
  const current = openingState;
  openingState = undefined;
  if (!current || current.display.url) return current;
  const { display, startedAt } = current;
  return { ...current, display: { ...display, durationMs: display.durationMs - (Date.now() - startedAt) } };
}
